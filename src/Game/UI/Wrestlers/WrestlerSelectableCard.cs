using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.UI;

/// <summary>
/// One wrestler in a list. It can be chosen; one that isn't the player's yet shows its shards, and can be unlocked
/// with them once there are enough.
/// </summary>
public sealed class WrestlerSelectableCard : TapButton
{
    readonly WrestlerTemplate _wrestler;
    readonly Func<WrestlerTemplate, Task>? _select;

    public WrestlerSelectableCard(WrestlerTemplate wrestler, Func<WrestlerTemplate, Task>? select = null)
    {
        (_wrestler, _select) = (wrestler, select);
        Name = "Card_" + wrestler.ID;
        Cached = true;
        Solid = select != null;
        Bind(() => Back = Theme.Card(Colour) with { Glow = IsSelected() || CanBeUnlocked ? Theme.Gold : default });
    }

    /// <summary>Lit, since it is the one that counts now.</summary>
    public Func<bool> IsSelected { get; init; } = () => false;

    /// <summary>Usable here: the player's own, and allowed.</summary>
    public Func<bool> IsAvailable { get; init; } = () => true;

    /// <summary>There is something to improve, which anybody's own wrestler says by itself.</summary>
    public Func<bool>? HasNews { get; init; }

    /// <summary>Unlocks the wrestler; without it, a wrestler that isn't available just looks locked.</summary>
    public Func<WrestlerTemplate, Task>? Unlock { get; init; }

    /// <summary>The mouse has come over it.</summary>
    public Action<WrestlerTemplate>? Pointed { get; init; }

    WrestlerData Data => _wrestler.Data;

    SKColor Colour =>
        CanBeUnlocked ? Theme.Gold
        : IsAvailable() ? Theme.Rarity(Data.Rarity)
        : Theme.Mix(Theme.Ghost, Theme.Rarity(Data.Rarity), 0.25f);

    int Shards => UIHost.Current.Player.GetItemCount(Data.ShardItem);

    bool CanBeUnlocked => Unlock != null && !IsAvailable() && Shards >= Data.UnlockShards;

    bool CanImprove() => _wrestler.InventoryId != "" && _wrestler.AnyUpgradePossible(UIHost.Current.Player);

    protected override void OnHover(bool over)
    {
        if (over)
            Pointed?.Invoke(_wrestler);
    }

    protected override Task OnTap() => _select?.Invoke(_wrestler) ?? Task.CompletedTask;

    protected override void OnCreate()
    {
        base.OnCreate();
        Add(
            Bust(() => Data)
                .Pad(5, 8, 5, 5)
                .With(bust =>
                    bust.Bind(() =>
                        bust.Find<Picture>()!.Tint = IsAvailable() || CanBeUnlocked ? SKColors.White : Theme.Unmet
                    )
                ),
            Stack(new Foil(() => _wrestler.IsNFT)).Pad(5, 5, 5, 5).With(foil => foil.Clip = 14),
            Stack().On(Theme.Fade(Theme.Night, 14)).High(150).Align(Side.Fill, Side.End),
            Facts().Align(Side.Fill, Side.End).Pad(12, 0, 12, 10),
            Badge(() => $"{_wrestler.Level}").Align(Side.Start, Side.Start).Moved(10, 10).ShownIf(IsAvailable),
            AffinityBadge(() => Data.Affinity, 44).Align(Side.End, Side.Start).Moved(-10, 10),
            Stack()
                .On(() =>
                    IsSelected() ? Theme.Frame(Theme.White, 7) : Theme.Frame(_wrestler.IsNFT ? Theme.Cyan : Colour)
                ),
            CanGrow(HasNews ?? CanImprove).Align(Side.End, Side.Start).Moved(14, -14),
            News(() => CanBeUnlocked).Size(38, 38).Align(Side.End, Side.Start).Moved(14, -14)
        );
        if (_wrestler.IsFirstEdition)
            Add(FirstEdition());
    }

    static Node FirstEdition() =>
        Stack(Icon("laurel-crown", 32, Theme.Gold).Middle())
            .On(Theme.Badge)
            .Named("FirstEdition")
            .Size(44, 44)
            .Align(Side.End, Side.Start)
            .Moved(-10, 60);

    Node Facts() =>
        Column(
                Text(Data.Name, Theme.CardName).Wrapped().Centred(),
                RankStars(() => _wrestler.Rank, 24).Align(Side.Middle).ShownIf(IsAvailable),
                Row(Icon("muscle-up", 24, Theme.Gold), Text(() => $"{_wrestler.Power}", Theme.Strong).Named("Power"))
                    .Gap(6)
                    .Align(Side.Middle)
                    .ShownIf(IsAvailable),
                ShardBar().ShownIf(() => !IsAvailable() && !CanBeUnlocked),
                SignButton(_wrestler, UnlockWrestler)
                    .Named("buttonUnlockWrestler" + _wrestler.ID)
                    .ShownIf(() => CanBeUnlocked)
            )
            .Gap(3);

    Node ShardBar() =>
        Column(
                Bar(() => (float)Shards / Math.Max(1, Data.UnlockShards), Theme.Violet, 14).Pad(14, 0),
                Text(() => $"{Shards}/{Data.UnlockShards}", Theme.Small).Centred()
            )
            .Gap(6);

    async Task UnlockWrestler()
    {
        Enabled = false;
        try
        {
            await Unlock!(_wrestler);
        }
        finally
        {
            Enabled = true;
        }
    }
}
