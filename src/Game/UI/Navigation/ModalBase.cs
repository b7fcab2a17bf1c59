using SkiaSharp;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>A pop-up: a panel in the middle with a title and a button that closes it.</summary>
public abstract class ModalBase : AbstractPage
{
    Node? _panel;
    bool _isClosing;

    /// <summary>What has opened it may be clicked once too often; that is no tap beside the panel.</summary>
    protected ModalBase() => TakesQuickTaps = false;

    /// <summary>Runs once when the player closes it, and is then forgotten.</summary>
    public Action? OnClosePage { get; set; }

    protected virtual float PanelWidth => 960;

    protected virtual SKColor Colour => Theme.Gold;

    /// <summary>Off for what must be answered.</summary>
    protected virtual bool HasCloseButton => true;

    public override void OnShow() => UIHost.Current.Play(UISound.OpenPopup);

    public override void ClosePage() => UIHost.Current.Play(UISound.ClosePopup);

    /// <summary>The back key does what the close button does.</summary>
    public override void OnBackButtonClicked()
    {
        if (HasCloseButton)
            OnCloseButtonClicked();
    }

    /// <summary>A tap beside the panel closes it, too.</summary>
    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (!tapped || UIHost.Current.IsTutorialRunning || _panel is not { } panel)
            return;
        if (!SKRect.Create(panel.Box.Size).Contains(panel.FromCanvas(point)))
            OnBackButtonClicked();
    }

    protected virtual void OnCloseButtonClicked()
    {
        var listeners = OnClosePage;
        OnClosePage = null;
        listeners?.Invoke();
        Close();
    }

    /// <summary>Opens where there is no menu yet, over whatever is there.</summary>
    public async Task OpenAlone(Node place)
    {
        Back = Theme.Veil;
        place.Add(this);
        await InitializePage(ReferenceHolder.Instance.UIManagerInstance);
        Open(onComingBack: false, setup: null);
    }

    /// <summary>Goes back as soon as nothing else moves, and only if nothing lies above it by then.</summary>
    public void Close()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        Stage.Run(async () =>
        {
            while (UIManager.IsBusy)
                await NextFrame();
            _isClosing = false;
            GoBack();
        });
    }

    protected override Node Frame(Node content) =>
        _panel = Stack(
                Column(Text(() => Title, Theme.Heading).Centred().Pad(60, 0).ShownIf(() => Title != ""), content)
                    .Gap(Theme.WideGap)
                    .Pad(44, 30),
                IconButton("close", OnCloseButtonClicked, Theme.Danger)
                    .Named("Close")
                    .Size(66, 60)
                    .Align(Side.End, Side.Start)
                    .Moved(18, -18)
                    .ShownIf(() => HasCloseButton)
            )
            .On(Theme.Stand(Colour))
            .Named("Panel")
            .Wide(PanelWidth)
            .Middle();
}
