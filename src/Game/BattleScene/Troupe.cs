using SkiaSharp;
using VexoGame.BattleScene.Portraits;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Rules.Content;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene;

/// <summary>Who can be seen in an arena, and all that they can do: read once for all matches.</summary>
public sealed class Troupe : SingletonObject<Troupe>
{
    static readonly string _clips = Path.Combine(ContentFolder.Path, "clips");

    static string CacheFolder => Path.Combine(Preferences.Current.Folder, "cache");

    internal Cast Cast { get; } = new(ContentFolder.Path);
    internal Repertoire Repertoire { get; } = Repertoire.Load(_clips);
    internal BodyMeshCache Bodies { get; } = new(Path.Combine(CacheFolder, "bodies"));

    /// <summary>Their pictures for all pages. A window takes the missing ones between its frames.</summary>
    internal PortraitAlbum Portraits => field ??= new(Path.Combine(CacheFolder, "portraits"), Cast, Repertoire, Bodies);

    /// <summary>The crowd's pictures, drawn from our own wrestlers. Needs OpenGL, and may not be called within a frame.</summary>
    internal SKImage DrawSpectators() => Portraits.Take(PortraitOrder.Spectators);

    /// <summary>Grows a wrestler's body ahead of time; the first time this takes a second.</summary>
    internal void Prepare(string wrestlerId) => Bodies.Prepare(Cast[wrestlerId]);
}
