using SkiaSharp;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.BattleScene.Portraits;
using VexoGame.Rules.Content;

namespace VexoGame.Commands;

/// <summary>Pictures of wrestlers and their moves, for those who write looks and clips.</summary>
static class Figures
{
    static readonly string _clips = Path.Combine(ContentFolder.Path, "clips");

    static BodyMeshCache Cache => new(Path.Combine(Path.GetTempPath(), "ruckus-bodies"));

    public static Task<int> DrawCast(string[] args)
    {
        if (args is not [var file, .. var ids])
            throw new UsageException("Use 'cast FILE.png [WRESTLER...]'.");
        using var window = new HiddenWindow();
        var cast = new Cast(ContentFolder.Path);
        using var picture = LineUp.Draw(cast, PoseBook.Load(_clips), Cache, ids is [] ? [.. cast.Ids] : ids);
        Save(picture, file);
        return Task.FromResult(Command.Success);
    }

    public static Task<int> DrawStrip(string[] args)
    {
        if (args is not [var clip, var file, .. var pair])
            throw new UsageException("Use 'strip CLIP FILE.png [ATTACKER DEFENDER]'.");
        using var window = new HiddenWindow();
        var cast = new Cast(ContentFolder.Path);
        var repertoire = Repertoire.Load(_clips);
        var (attacker, defender) = pair is [var one, var other] ? (one, other) : ("rook_bastion", "el_voltaje");
        using var spectators = Spectators.Draw([.. cast.Ids.Take(6).Select(id => cast[id])], PoseBook.Load(_clips), Cache);
        using var strip = FilmStrip.Draw(
            new Rehearsal(repertoire, clip, cast[attacker], cast[defender]),
            Cache,
            spectators
        );
        Save(strip, file);
        return Task.FromResult(Command.Success);
    }

    static void Save(SKImage picture, string file)
    {
        using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }
}
