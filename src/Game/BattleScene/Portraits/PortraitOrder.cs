using VexoGame.BattleScene.Places;
using VexoGame.UI;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.BattleScene.Portraits;

/// <summary>What is missed most when it isn't there comes first.</summary>
enum PortraitKind
{
    Crowd,
    Arena,
    Poster,
    Body,
    Bust,
    Move,
}

/// <summary>One picture that somebody wants to see.</summary>
/// <param name="Subject">The clip that a move's picture shows, or the scene on a poster.</param>
/// <param name="Language">Of the signs on a poster.</param>
readonly record struct PortraitOrder(PortraitKind Kind, string Wrestler, string Subject = "", string Language = "")
{
    // Raise it whenever the same order would give another picture.
    int Version =>
        Kind switch
        {
            PortraitKind.Crowd or PortraitKind.Arena or PortraitKind.Poster => 9,
            PortraitKind.Move => 7,
            _ => 6,
        };

    /// <summary>The ring without anybody in it.</summary>
    public static readonly PortraitOrder EmptyArena = new(PortraitKind.Arena, "");

    /// <summary>What stands behind both wrestlers on the posters of a scene; the stadium's, if nobody knows the scene.</summary>
    public static PortraitOrder PosterOf(string sceneId) =>
        new(PortraitKind.Poster, "", Venue.Scenes.Contains(sceneId) ? sceneId : Venue.Scenes.First(), Kit.Language);

    /// <summary>The player has changed the language since: the signs would be painted in another one.</summary>
    public bool IsOutdated => Language != "" && Language != Kit.Language;

    /// <summary>The people from whom all rows are seated; any picture of the ring needs them.</summary>
    public static readonly PortraitOrder Spectators = new(PortraitKind.Crowd, "");

    public (int Width, int Height) Size =>
        Kind switch
        {
            PortraitKind.Bust => (640, 860),
            PortraitKind.Body => (800, 1200),
            PortraitKind.Arena or PortraitKind.Poster => (1920, 1080),
            PortraitKind.Crowd => (Crowd.Columns * Arena.Spectators.Size, Crowd.Rows * Arena.Spectators.Size),
            _ => (400, 400),
        };

    /// <summary>What the files of all versions of this picture begin with.</summary>
    public string FilePrefix => $"{Wrestler}-{(Subject != "" ? Subject : Kind.ToString().ToLowerInvariant())}-";

    /// <summary>Another look is another file, so that an old picture never stays.</summary>
    public string FileName(Cast cast) =>
        $"{FilePrefix}{Version}{Language}{(Wrestler == "" ? "" : BodyMeshCache.Key(cast[Wrestler].Look, MeshDetail.Portrait))}.png";
}
