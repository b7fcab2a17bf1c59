using VexoGame.BattleScene.Bodies;

namespace VexoGame.BattleScene.Portraits;

enum PortraitKind { Bust, Body, Move }

/// <summary>One picture that somebody wants to see.</summary>
readonly record struct PortraitOrder(PortraitKind Kind, string Wrestler, string Clip = "")
{
    // Raise it whenever the same order would give another picture.
    const int Version = 1;

    public (int Width, int Height) Size =>
        Kind switch
        {
            PortraitKind.Bust => (640, 860),
            PortraitKind.Body => (800, 1200),
            _ => (400, 400),
        };

    /// <summary>What the files of all versions of this picture begin with.</summary>
    public string FilePrefix => $"{Wrestler}-{(Kind == PortraitKind.Move ? Clip : Kind.ToString().ToLowerInvariant())}-";

    /// <summary>Another look is another file, so that an old picture never stays.</summary>
    public string FileName(WrestlerLook look) =>
        $"{FilePrefix}{Version}{BodyMeshCache.Key(look, MeshDetail.Portrait)}.png";
}
