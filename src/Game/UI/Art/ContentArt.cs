using SkiaSharp;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>
/// What content names in place of the usual look: a picture of its own, or a symbol. What the game doesn't have changes
/// nothing.
/// </summary>
public static class ContentArt
{
    public static bool Knows(string assetId) => IsPicture(assetId) || Symbols.Knows(assetId);

    /// <summary>In the place of a wrestler's portrait; the asset may also be another wrestler.</summary>
    /// <param name="portrait">How wrestlers are shown there.</param>
    /// <param name="usual">Who is seen otherwise.</param>
    public static Node Poster(string assetId, Func<Func<WrestlerData?>, Node> portrait, Func<WrestlerData?>? usual) =>
        Knows(assetId) ? Show(assetId, isFaint: false)
        : Featured.Find(assetId) is { } featured ? portrait(() => featured)
        : usual != null ? portrait(usual)
        : new Node();

    /// <summary>A player's picture: head and shoulders of a wrestler, or something else.</summary>
    public static Node Avatar(Func<string> assetId) =>
        Kit.About(assetId, chosen => Poster(chosen, WrestlerParts.Bust, usual: () => null));

    /// <summary>Behind the content of a card, within its frame.</summary>
    public static Node Ground(string assetId) =>
        Knows(assetId) ? Kit.Stack(Show(assetId, isFaint: true).With(art => art.Clip = 14)).Pad(4, 4) : new Node();

    public static bool IsPicture(string assetId) => AssetManager.Exists && AssetManager.Instance.Has(assetId);

    static Node Show(string assetId, bool isFaint) =>
        IsPicture(assetId) ? Kit.Stack(new ContentPicture(() => assetId)) : new Emblem(Symbols.Find(assetId), isFaint);

    /// <summary>A symbol on its own colour, as large as the place allows.</summary>
    sealed class Emblem : Node
    {
        /// <param name="isFaint">Texts and other symbols will stand on it.</param>
        public Emblem(Symbol symbol, bool isFaint)
        {
            Back = Theme.Card(Theme.Darker(symbol.Colour, isFaint ? 0.72f : 0.4f)) with { Shadow = false };
            Add(new Icon(symbol.Icon, 0, symbol.Colour) { Opacity = isFaint ? 0.14f : 1 });
        }

        protected override void Arrange(SKRect inner)
        {
            inner.Inflate(-inner.Width / 6, -inner.Height / 6);
            Children[0].Place(inner.AspectFit(new(1, 1)));
        }
    }
}
