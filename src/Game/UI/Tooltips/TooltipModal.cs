using SkiaSharp;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Explains what was tapped, right beside it. A tap anywhere closes it.</summary>
public abstract class TooltipModal : ModalBase
{
    Node? _explained;
    SKRect _anchor = SKRect.Create(Stage.Canvas.Width / 2, Stage.Canvas.Height / 2, 0, 0);
    Action? _onModalClosed;

    protected override bool HasCloseButton => false;

    protected override float PanelWidth => 520;

    /// <param name="explained">What was tapped: it stays lit above the darkened page.</param>
    public void SetupModal(Node explained, Action? onModalClosed = null)
    {
        (_explained, _onModalClosed) = (explained, onModalClosed);
        (explained.Layer, explained.Touchable) = (UILayer.Tooltip, false);
        Relayout();
    }

    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (tapped)
            OnCloseButtonClicked();
    }

    public override void OnBackButtonClicked() => OnCloseButtonClicked();

    protected internal override bool StaysBehind(EPageOpenType next) => false;

    public override void ClosePage()
    {
        base.ClosePage();
        if (_explained.Alive() is { } explained)
            (explained.Layer, explained.Touchable) = (0, true);
        _explained = null;
        var closed = _onModalClosed;
        _onModalClosed = null;
        closed?.Invoke();
    }

    protected override Node Frame(Node content) =>
        new Beside(Anchor).Add(
            Column(Text(() => Title, Theme.Heading).Named("Title"), content)
                .Gap(8)
                .Pad(28, 22)
                .Wide(PanelWidth)
                .On(Theme.Stand(Colour))
        );

    /// <summary>While it closes it stays where it was.</summary>
    SKRect Anchor()
    {
        if (_explained.Alive() is { } explained)
            _anchor = explained.ToCanvas.MapRect(SKRect.Create(explained.Box.Size));
        return _anchor;
    }
}
