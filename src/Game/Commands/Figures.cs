using SkiaSharp;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.BattleScene.Portraits;
using VexoGame.Core.PersistentData;
using VexoGame.Rules.Content;
using VexoGame.UI;
using VexoGame.UI.Gallery;

namespace VexoGame.Commands;

/// <summary>Pictures of wrestlers and their moves, for those who write looks and clips.</summary>
static class Figures
{
    public static readonly string Clips = Path.Combine(ContentFolder.Path, "clips");

    static readonly string _cacheFolder = Path.Combine(Preferences.DefaultFolder, "cache");

    public static BodyMeshCache Cache => new(Path.Combine(_cacheFolder, "bodies"));

    static string PortraitFolder => Path.Combine(_cacheFolder, "portraits");

    public static Task<int> DrawCast(string[] args)
    {
        if (args is not [var file, .. var ids])
            throw new UsageException("Use 'cast FILE.png [WRESTLER...]'.");
        using var window = new HiddenWindow();
        var cast = new Cast(ContentFolder.Path);
        using var picture = LineUp.Draw(cast, PoseBook.Load(Clips), Cache, ids is [] ? [.. cast.Ids] : ids);
        Save(picture, file);
        return Task.FromResult(Command.Success);
    }

    public static Task<int> DrawStrip(string[] args)
    {
        if (args is not [var clip, var file, .. var pair])
            throw new UsageException("Use 'strip CLIP FILE.png [ATTACKER DEFENDER]'.");
        using var window = new HiddenWindow();
        var cast = new Cast(ContentFolder.Path);
        var repertoire = Repertoire.Load(Clips);
        var (attacker, defender) = pair is [var one, var other] ? (one, other) : ("rook_bastion", "el_voltaje");
        using var spectators = Spectators.Draw([.. cast.Ids.Take(6).Select(id => cast[id])], PoseBook.Load(Clips), Cache);
        using var strip = FilmStrip.Draw(
            new Rehearsal(repertoire, clip, cast[attacker], cast[defender]),
            Cache,
            spectators
        );
        Save(strip, file);
        return Task.FromResult(Command.Success);
    }

    /// <summary>Measures clips on three pairs of bodies, and tells what looks wrong.</summary>
    public static Task<int> CheckClips(string[] args)
    {
        var cast = new Cast(ContentFolder.Path);
        var repertoire = Repertoire.Load(Clips);
        int faults = 0;
        foreach (string clip in args is [] ? repertoire.Playable : args)
        foreach (var (attacker, defender) in ClipCheck.Pairs)
        foreach (var finding in ClipCheck.Run(repertoire, clip, cast[attacker], cast[defender]).Where(found => found.IsOver))
        {
            Console.WriteLine($"{clip}, {attacker} against {defender}: {finding}");
            faults++;
        }
        Console.WriteLine(faults == 0 ? "All clips look right." : $"{faults} flaws.");
        return Task.FromResult(faults == 0 ? Command.Success : Command.Failure);
    }

    /// <summary>Takes all portraits now, so that no silhouette is ever seen.</summary>
    public static Task<int> Bake(string[] args)
    {
        using var window = new HiddenWindow();
        var cast = new Cast(ContentFolder.Path);
        using var album = new PortraitAlbum(PortraitFolder, cast, Repertoire.Load(Clips), Cache);
        PortraitKind[] kinds = [PortraitKind.Bust, PortraitKind.Body];
        album.Bake(cast.Ids.SelectMany(id => kinds.Select(kind => new PortraitOrder(kind, id))));
        album.Bake(
            from wrestler in new SampleHost().Everybody
            from move in wrestler.MovesController.SpecialAndFinisher()
            let clip = WrestlerParts.ClipOf(move)
            where clip != ""
            select new PortraitOrder(PortraitKind.Move, wrestler.ID, clip)
        );
        return Task.FromResult(Command.Success);
    }

    public static void Save(SKImage picture, string file)
    {
        using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }
}
