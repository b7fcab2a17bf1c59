using VexoGame.Engine;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>The player has reached a level: what it brings, and what it opens.</summary>
[Page(EScreenNames.PlayerLevelUpPopUp)]
public sealed class PlayerLevelUpPopUp : ModalBase
{
    const float Step = 0.15f;

    PlayerLevelUpNotificationData _data = new(0, 0, 0, []);
    Action? _onContinue;

    protected override string Title => Loc("PlayerLevelUp_Title").Replace("{0}", $"{_data.NewLevel}");

    /// <summary>The only way out is to go on.</summary>
    protected override bool HasCloseButton => false;

    static PlayerLevelXpGameData Levels => UIHost.Current.GameData.PlayerLevelXpGameData;

    /// <param name="onContinue">Runs once, in whatever way it is left.</param>
    public void Setup(PlayerLevelUpNotificationData data, Action onContinue) =>
        (_data, _onContinue) = (data, onContinue);

    protected internal override void Preview()
    {
        var rewards = Levels.GetPlayerLevelUpDefinitionById(15).RewardPack.Rewards;
        Setup(new(14, 15, 0, [.. rewards.Select(UIHost.Current.GameData.CreateDetails)]), () => { });
    }

    public override void OnBackButtonClicked() => Close();

    protected override void OnDisable()
    {
        _onContinue?.Invoke();
        _onContinue = null;
    }

    protected override float PanelWidth => 1180;

    /// <summary>Made anew for each level, since the page is kept.</summary>
    protected override Node Layout() => About(() => _data, Show);

    Node Show(PlayerLevelUpNotificationData data) =>
        Row(
                WrestlerParts
                    .LivingStature(() => UIHost.Current.Wrestlers.MaxBy(wrestler => wrestler.Power))
                    .On(Theme.Card(Theme.Violet))
                    .With(hero => hero.Clip = 16)
                    .Wide(440),
                Column([
                        new PopIn(
                            0,
                            Stack(new Shine(), Text($"{data.NewLevel}", Theme.Giant).Named("Level").Centred())
                        ),
                        Text(Loc("PlayerLevelUp_Text").Replace("{0}", $"{data.NewLevel}"))
                            .Wrapped()
                            .Centred()
                            .ShownIf(() => !HasBeenUsed(data.NewLevel)),
                        new PopIn(Step, Energy(data)),
                        .. Openings(data),
                        new PopIn(Step * 2, Rewards(data.Rewards)).ShownIf(() => data.Rewards.Count > 0),
                        Button(Loc("Continue"), Close, Theme.Primary)
                            .Named("Continue")
                            .Size(420, 100)
                            .Align(Side.Middle),
                    ])
                    .Gap(Theme.WideGap)
                    .Grow()
            )
            .Gap(Theme.WideGap);

    /// <summary>The news may come late, after a wrestler has already grown into the new level.</summary>
    static bool HasBeenUsed(int level) => UIHost.Current.Wrestlers.Any(wrestler => wrestler.Level >= level);

    /// <summary>What each level opens: several may come at once.</summary>
    static IEnumerable<Node> Openings(PlayerLevelUpNotificationData data) =>
        Levels
            .Entries.Values.Where(level => level.Level > data.OldLevel && level.Level <= data.NewLevel)
            .Where(level => level.FeaturesUnlocked != "")
            .Select(level =>
                Text(Loc(level.FeaturesUnlocked), Theme.Strong with { Colour = Theme.Gold })
                    .Wrapped()
                    .Centred()
                    .Named($"Opened_{level.Level}")
            );

    /// <summary>More energy fits in. The highest level says only how much.</summary>
    static Node Energy(PlayerLevelUpNotificationData data)
    {
        int Cap(int level) => Levels.GetPlayerLevelUpDefinitionById(level).CampaignEnergyCap;
        bool isHighest = data.NewLevel == Levels.GetMaxLevel;
        return Row(
                AssetArt(() => UIHost.Current.GameData.Currencies.GetCurrencyById("CampaignEnergy")?.SmallAssetId, 54),
                Text(Loc("PlayerLevelUp_Energy")).Align(null, Side.Middle),
                Text($"{Cap(data.OldLevel)}", Theme.Heading).Named("OldCap").ShownIf(() => !isHighest),
                Icon("plain-arrow", 34, Theme.Green)
                    .With(arrow => arrow.Angle = -90)
                    .Align(null, Side.Middle)
                    .ShownIf(() => !isHighest),
                Text($"{Cap(data.NewLevel)}", Theme.Heading).Named("NewCap")
            )
            .Align(Side.Middle);
    }

    /// <summary>More than four have room only when they are small.</summary>
    static Node Rewards(IReadOnlyList<RewardDetails> rewards) =>
        rewards.Count <= 4
            ? Row(rewards.Select(reward => new RewardBaseUI(reward))).Align(Side.Middle).Named("Rewards")
            : Grid(6, rewards.Select(reward => new RewardBaseUI(reward, width: 92).Align(Side.Middle)))
                .With(grid => grid.CentresLast = true)
                .Named("Rewards");
}
