using VexoGame.Base;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What something costs: an amount of a currency, or a price in real money that a store has written.</summary>
public readonly record struct Price(string CurrencyId, int Amount, string Original = "")
{
    public static readonly Price Free = new("", 0);

    /// <summary>The store's own text, such as "$9.99".</summary>
    public string Money { get; init; } = "";

    public bool IsFree => Money == "" && Amount < 1;

    /// <summary>Real money is the store's affair.</summary>
    public bool CanBePaid => Money != "" || IsFree || UIHost.Current.Player.GetCurrencyBalance(CurrencyId) >= Amount;

    public string Text => Money != "" ? Money : NumberUtils.FormatLarge(Amount);
}

/// <summary>
/// A button with a price. It is locked as long as the player can't pay; what costs nothing says so.
/// </summary>
public sealed class CustomButtonController : TapButton
{
    readonly Func<Price> _price;

    public CustomButtonController(string text, Func<Price> price, Func<Task> tapped)
        : base(tapped)
    {
        _price = price;
        Face = Theme.Confirm;
        TakesQuickTaps = false; // nobody pays twice by a double click
        this.Pad(24, 10);
        Add(
            Column(
                    Row(
                            Text(text, Theme.Action).ShownIf(() => text != ""),
                            Text(() => price().Original, Theme.OldPrice)
                                .Named("Original")
                                .ShownIf(() => price() is { IsFree: false, Original: not "" }),
                            AssetArt(() => Currency(price()), 44)
                                .ShownIf(() => price() is { IsFree: false, Money: "" }),
                            Text(() => price().IsFree ? Loc("Free") : price().Text, Theme.Action).Named("Price")
                        )
                        .Align(Side.Middle),
                    Text(() => TimerComponentUI.TimeLeft(TimeUntilPaid(price()), Loc("Price_ReadyIn")), Theme.Strong)
                        .Centred()
                        .Named("ReadyIn")
                        .ShownIf(() => TimeUntilPaid(price()) > TimeSpan.Zero)
                )
                .Gap(0)
                .Middle()
        );
        Bind(() => Enabled = IsAvailable && (!ChecksBalance || price().CanBePaid));
    }

    /// <summary>Off where the answer to a tap is how to get what is missing.</summary>
    public bool ChecksBalance { get; set; } = true;

    /// <summary>Off: locked, whatever the player owns.</summary>
    public bool IsAvailable { get; set; } = true;

    protected override void OnStart() => Engine.Stage.Run(KeepWord);

    /// <summary>Whoever waits here can pay when the button has said so, not only when all balances are read again.</summary>
    async Task KeepWord()
    {
        while (UIHost.Current.IsLive)
        {
            await Until(() => IsActive && TimeUntilPaid(_price()) > TimeSpan.Zero);
            await WaitReal((float)TimeUntilPaid(_price()).TotalSeconds + 1);
            await UIHost.Current.User.UserInventory.UpdateCurrencies();
        }
    }

    static string Currency(Price price) =>
        UIHost.Current.GameData.Currencies.TryGetCurrencyById(price.CurrencyId, out var currency)
            ? currency.SmallAssetId
            : "";

    /// <summary>Energy and tickets come back by themselves; whoever lacks some is told how long that takes.</summary>
    static TimeSpan TimeUntilPaid(Price price) =>
        !price.CanBePaid
        && UIHost.Current.GameData.Currencies.TryGetCurrencyById(price.CurrencyId, out var currency)
        && currency.RechargeRate > 0
            ? TimeSpan.FromMinutes(currency.RechargeRate)
                * (price.Amount - UIHost.Current.Player.GetCurrencyBalance(price.CurrencyId))
            : TimeSpan.Zero;
}
