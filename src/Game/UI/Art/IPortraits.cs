using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Pictures of wrestlers, by the character's id. None while a picture hasn't been rendered yet.</summary>
public interface IPortraits
{
    /// <summary>Head and shoulders, for cards and avatars.</summary>
    Texture? Bust(string characterId);

    /// <summary>From head to foot, for the pages that are about one wrestler.</summary>
    Texture? Body(string characterId);

    /// <summary>The part of <see cref="Body"/> that the wrestler fills with arms and legs, from 0,0 to 1,1.</summary>
    SKRect Outline(string characterId) => new(0.2f, 0.15f, 0.8f, 1);

    /// <summary>The empty ring, as the ground of a page.</summary>
    Texture? Arena => null;

    /// <summary>Behind both wrestlers on the poster of a match: its arena, by the scene's id, in two colours.</summary>
    Texture? Poster(string sceneId) => null;

    /// <summary>Tells who will soon be seen, and where they fight, so that their pictures are ready by then.</summary>
    void Expect(IEnumerable<string> characterIds, IEnumerable<string> sceneIds) { }

    /// <summary>Whether pictures are still being rendered. Otherwise it is no use to wait for one.</summary>
    bool IsBusy => false;

    /// <summary>
    /// The wrestler in person, for the place of honour on a page; without a window to draw it, the node stays empty.
    /// </summary>
    /// <param name="pride">Whenever it grows, the wrestler shows off.</param>
    /// <param name="isWhole">From head to foot, as in <see cref="Body"/>; otherwise as large as the place allows.</param>
    /// <param name="speaks">Whether the lips move. Whoever speaks has a kind face, and another gesture for each reason.</param>
    LivePicture? InPerson(
        Func<string?> characterId,
        Func<int> pride,
        bool isWhole = false,
        Func<bool>? speaks = null
    ) => null;

    /// <summary>The pitch of the wrestler's voice; 2 is an octave higher.</summary>
    float Pitch(string characterId) => 1;

    /// <summary>How tall the wrestler is, compared with most others.</summary>
    float Height(string characterId) => 1;

    /// <summary>The wrestler showing a move.</summary>
    LivePicture? InAction(string characterId, string clipId) => null;

    /// <summary>The wrestler in the best moment of a move, by the clip's id.</summary>
    Texture? Move(string characterId, string clipId) => null;
}

public static class PortraitsExtensions
{
    const double Patience = 10;

    /// <summary>At the very first start they may need a moment; nobody has to wait long for them.</summary>
    public static Task UntilPictures(this Node node, Func<bool> areThere)
    {
        double end = node.Stage!.RealNow + Patience;
        return node.Until(() => areThere() || !UIHost.Current.Portraits.IsBusy || node.Stage.RealNow > end);
    }
}

/// <summary>No pictures at all: every wrestler is a silhouette.</summary>
public sealed class NoPortraits : IPortraits
{
    public Texture? Bust(string characterId) => null;

    public Texture? Body(string characterId) => null;
}
