using SkiaSharp;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Places;
using VexoGame.BattleScene.Portraits;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Commands;

/// <summary>Pictures of wrestlers and their moves, for those who write looks and clips.</summary>
static class Figures
{
    public static Task<int> DrawCast(string[] args)
    {
        if (args is not [var file, .. var ids])
            throw new UsageException("Use 'cast FILE.png [WRESTLER...]'.");
        RequireKnown(ids);
        using var window = GlWindow.Hidden();
        var troupe = Troupe.Instance;
        using var picture = LineUp.Draw(troupe, ids is [] ? [.. troupe.Cast.Ids] : ids);
        Save(picture, file);
        return Task.FromResult(Command.Success);
    }

    public static Task<int> DrawStrip(string[] args)
    {
        if (args is not [var clip, var file, .. var pair] || pair.Length is not (0 or 2))
            throw new UsageException("Use 'strip CLIP FILE.png [ATTACKER DEFENDER]'; 'CLIP+' also shows what follows.");
        RequireKnown(pair);
        using var window = GlWindow.Hidden();
        var troupe = Troupe.Instance;
        var (attacker, defender) = pair is [var one, var other] ? (one, other) : ClipCheck.Pairs[0];
        string shown = Find(troupe.Repertoire, clip.TrimEnd('+'));
        IRehearsal rehearsal = clip.EndsWith('+')
            ? new Aftermath(troupe.Repertoire, shown, troupe.Cast[attacker], troupe.Cast[defender])
            : new Rehearsal(troupe.Repertoire, shown, troupe.Cast[attacker], troupe.Cast[defender]);
        using var spectators = troupe.DrawSpectators();
        using var strip = FilmStrip.Draw(rehearsal, troupe.Bodies, spectators, clip.EndsWith('+') ? 20 : 10);
        Save(strip, file);
        return Task.FromResult(Command.Success);
    }

    /// <summary>The picture that each move has on its card.</summary>
    public static Task<int> DrawMoves(string[] args)
    {
        if (args is not [var wrestler, var file])
            throw new UsageException("Use 'moves WRESTLER FILE.png'.");
        RequireKnown(wrestler);
        using var window = GlWindow.Hidden();
        using var picture = LineUp.DrawMoves(Troupe.Instance, wrestler);
        Save(picture, file);
        return Task.FromResult(Command.Success);
    }

    /// <summary>Measures clips on three pairs of bodies, and tells what looks wrong.</summary>
    public static Task<int> CheckClips(string[] args)
    {
        var troupe = Troupe.Instance;
        var flaws = (args is [] ? troupe.Repertoire.Playable : args.Select(clip => Find(troupe.Repertoire, clip)))
            .SelectMany(clip => ClipCheck.Flaws(troupe, clip))
            .ToList();
        flaws.ForEach(Console.WriteLine);
        Console.WriteLine(flaws is [] ? "All clips look right." : $"{flaws.Count} flaws.");
        return Task.FromResult(flaws is [] ? Command.Success : Command.Failure);
    }

    /// <summary>Takes all portraits now, so that no silhouette is ever seen.</summary>
    public static Task<int> Bake(string[] args)
    {
        UIHost.Current = new SampleHost(); // knows what the signs say
        using var window = GlWindow.Hidden();
        var troupe = Troupe.Instance;
        troupe.Portraits.Bake([PortraitOrder.EmptyArena, .. Venue.Scenes.Select(PortraitOrder.PosterOf)]);
        PortraitKind[] kinds = [PortraitKind.Bust, PortraitKind.Body];
        troupe.Portraits.Bake(troupe.Cast.Ids.SelectMany(id => kinds.Select(kind => new PortraitOrder(kind, id))));
        troupe.Portraits.Bake(
            from wrestler in new SampleHost().Everybody
            from move in wrestler.MovesController.SpecialAndFinisher()
            let clip = WrestlerParts.ClipOf(move)
            where clip != ""
            select new PortraitOrder(PortraitKind.Move, wrestler.ID, clip)
        );
        return Task.FromResult(Command.Success);
    }

    /// <summary>A clip by its id, or by the move that it shows.</summary>
    static string Find(Repertoire repertoire, string name)
    {
        string clip = repertoire.Showing(name);
        return repertoire.Clips.TryGetValue(clip, out var found) && !found.IsRest
            ? clip
            : throw new UsageException($"There is no clip '{name}'.");
    }

    /// <summary>Whoever has no file would be drawn plain.</summary>
    public static void RequireKnown(params IEnumerable<string> wrestlers)
    {
        if (wrestlers.Except(Troupe.Instance.Cast.Ids).FirstOrDefault() is { } unknown)
            throw new UsageException($"Nobody is called '{unknown}'.");
    }

    public static void Save(SKImage picture, string file)
    {
        using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }
}
