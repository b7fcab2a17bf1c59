using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Notices;

/// <summary>Holds a notice's poster, which the notice chooses by name.</summary>
[Page(EScreenNames.PromotionalModalPopUp)]
public sealed class PromotionModalPopUp : ModalBase
{
    /// <summary>Whoever draws a new kind of poster adds it here.</summary>
    static readonly Dictionary<string, Func<PromotionalModalBase>> _templates = new()
    {
        ["PromotionalModal"] = () => new PromotionalModalBase(),
        ["PromotionalModalBattlePass"] = () => new PromotionalModalBattlePass(),
        ["PromotionalModalPreRateApp"] = () => new PromotionalModalPreRateApp(),
    };

    GlobalMessageContainer? _notice;
    PromotionalModalBase? _poster;
    Action? _closed;

    public static bool Knows(string template) => _templates.ContainsKey(template);

    protected override float PanelWidth => 1240;

    /// <param name="closed">Told in whatever way the player leaves it.</param>
    public void Setup(GlobalMessageContainer notice, Action closed) => (_notice, _closed) = (notice, closed);

    protected internal override void Preview() => Setup(PreviewNotices.Sale(UIHost.Current.GameData), () => { });

    protected override Node Layout() => About(() => _notice, Poster);

    Node Poster(GlobalMessageContainer notice)
    {
        string template = notice.GlobalMessagesDataContainer.AssetId;
        if (!_templates.TryGetValue(template, out var make))
        {
            Logger.LogError($"[GlobalMessagesManager.InitializePool] Failed to load inbox prefab... {template}");
            make = _templates["PromotionalModal"];
        }
        _poster = make();
        _poster.Setup(notice, this);
        return _poster;
    }

    /// <summary>The cross and the back key do what the poster's own "not now" does.</summary>
    protected override void OnCloseButtonClicked()
    {
        if (_poster != null)
            Stage.Run(_poster.Dismiss);
        base.OnCloseButtonClicked();
    }

    /// <summary>Whoever has followed it to another page is done with it.</summary>
    protected internal override bool StaysBehind(EPageOpenType next) => next == EPageOpenType.Popup;

    protected override void OnDisable()
    {
        var closed = _closed;
        _closed = null;
        closed?.Invoke();
    }
}
