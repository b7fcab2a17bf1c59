using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>How much the player has of a currency. It is counted up from 0, and so is every change.</summary>
public sealed class CurrencyUI : Node
{
    public const float FullWidth = 244;
    const float CountSeconds = 1;

    readonly Currency _currency;
    readonly EScreenNames _targetScreen;
    long _shown;
    long _balance;
    bool _isKnown;

    /// <param name="definition">What the plus button does; none leads to the store.</param>
    public CurrencyUI(Currency currency, CurrencyScreenDefinition? definition = null)
    {
        _currency = currency;
        _targetScreen = TargetOf(definition);
        Name = "Currency_" + currency.Id;
        (Width, Height) = (FullWidth, 60);
        Icon = AssetArt(() => currency.SmallAssetId, 56).Align(Side.Start, Side.Middle).Moved(-16, 0);
        Add(
            Stack().On(Theme.Purse).High(52).Align(Side.Fill, Side.Middle),
            Icon,
            Text(() => Amount, Theme.Strong with { Size = 28 }).ToRight().Named("Amount").Pad(46, 0, 54, 0),
            IconButton("plus", OpenTarget, Theme.Confirm with { Shadow = false, Dots = 0, Radius = 7 }, size: 26)
                .Named("Plus")
                .Size(38, 38)
                .Align(Side.End, Side.Middle)
                .Moved(-4, 0)
                .ShownIf(() => definition?.ShowPlusButton != false && CanOpen)
        );
    }

    public string Id => _currency.Id;

    /// <summary>Takes the place of a counter of the same currency, without beginning anew.</summary>
    public void GoOnFrom(CurrencyUI before) =>
        (_shown, _balance, _isKnown) = (before._shown, before._shown, before._isKnown);

    /// <summary>Where rewards fly to.</summary>
    public Icon Icon { get; }

    int Balance => UIHost.Current.Player.GetCurrencyBalance(_currency.Id);

    string Amount =>
        _currency.RechargeRate > 0
            ? $"{NumberUtils.FormatLarge(_shown)}/{UIHost.Current.GetCurrencyCap(_currency.Id)}"
            : NumberUtils.FormatLarge(_shown);

    bool CanOpen => ReferenceHolder.Instance.UIManagerInstance.Has(_targetScreen);

    static EScreenNames TargetOf(CurrencyScreenDefinition? definition) =>
        definition?.PlusButtonAction == CurrencyScreenDefinition.ButtonAction.OpenPopUp
        && Enum.TryParse(definition.ActionTarget, out EScreenNames target)
            ? target
            : EScreenNames.StoreScreen;

    Task OpenTarget()
    {
        ReferenceHolder.Instance.UIContextHolderInstance.selectedStoreTab = StoreTabData.Currencies;
        return ReferenceHolder.Instance.UIManagerInstance.ShowPage(_targetScreen);
    }

    protected override void OnFrame(float seconds)
    {
        if (_balance == Balance)
            return;
        _balance = Balance;
        Stage.Run(Count);
    }

    async Task Count()
    {
        const double ticksPerSecond = 18;
        bool isHeard = _isKnown;
        _isKnown = true;
        long from = _shown;
        long to = _balance;
        int ticks = 0;
        double begin = Stage!.RealNow;
        await Animate(
            CountSeconds,
            t =>
            {
                if (to != _balance)
                    return; // a newer count is under way
                long next = from + (long)((to - from) * (double)t);
                if (isHeard && next != _shown && Stage!.RealNow - begin >= ticks / ticksPerSecond)
                {
                    ticks++;
                    UIHost.Current.Play(UISound.Tick, to > from ? 1 + t / 2 : 1.5f - t / 2);
                }
                _shown = next;
            },
            real: true
        );
    }

    /// <summary>Something has arrived.</summary>
    public void Bump() =>
        Stage.Run(() => Icon.Animate(0.12f, t => Icon.Scale = 1 + 0.3f * MathF.Sin(t * MathF.PI), real: true));
}
