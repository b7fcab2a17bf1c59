using VexoGame.Engine;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Missions;

/// <summary>One mission: what to do, how much of it is done, and what it pays. Once paid, it is a thin line.</summary>
sealed class MissionCardElement : Node
{
    const string Currency = "{CurrencyId}";

    readonly MissionItemProgress _progress;

    public MissionCardElement(MissionItemProgress progress, Func<Task> collect)
    {
        _progress = progress;
        this.Named(Mission.InternalId);
        Add(progress.Claimed ? Done() : Open(collect));
    }

    DailyMissionItemDetailDefinition Mission => _progress.DailyMissionItemDetailDefinition;

    bool HasChest =>
        Mission.RewardPackDetails.Any(line => line.ItemRewardDefinition.RewardType == ERewardType.ChestItemReward);

    /// <summary>Newcomers are told when they can begin.</summary>
    Condition? Obstacle =>
        Mission.MilestoneType switch
        {
            MilestoneType.FarmingBattle => EventsUtils.FindObstacle(EventType.FARMINGEVENT),
            MilestoneType.PVPBattle => EventsUtils.FindObstacle(EventType.PVPEVENT),
            _ => null,
        };

    static GameData Game => UIHost.Current.GameData;

    string Description
    {
        get
        {
            string text = Loc(Mission.DescriptionLocalizationId);
            return text.Contains(Currency) && Game.Currencies.GetCurrencyById(Mission.ItemId) is { } currency
                ? text.Replace(Currency, Loc(currency.NamePluralLocalizationId))
                : text;
        }
    }

    Node Done() =>
        Row(
                Icon("check-mark", 30, Theme.Green).Align(null, Side.Middle),
                Text(Loc(Mission.NameLocalizationId), Theme.Strong with { Colour = Theme.Muted })
                    .Align(null, Side.Middle)
            )
            .Gap(16)
            .Pad(28, 0)
            .On(Theme.Row)
            .High(50);

    Node Open(Func<Task> collect) =>
        Row(
                Column(
                        Text(Loc(Mission.NameLocalizationId), Theme.Heading).Named("Name"),
                        Text(Description, Theme.Body).Named("Description")
                    )
                    .Gap(2)
                    .Wide(560)
                    .Align(null, Side.Middle),
                (
                    Obstacle is { } obstacle
                        ? EventInfoCard.Line(obstacle).Named("Obstacle")
                        : FillBar(
                            () => Math.Min(_progress.MilestoneStats, Mission.Goal),
                            () => Mission.Goal,
                            Theme.Cyan,
                            34,
                            alwaysBoth: true
                        )
                )
                    .Wide(440 - 90 * Math.Max(0, Mission.RewardPackDetails.Count - 3)) // leaves room for many rewards
                    .Align(null, Side.Middle),
                Space(),
                IconButton("info", () => UIManager.Tell(Mission.NameLocalizationId, Description))
                    .Size(54, 50)
                    .Align(null, Side.Middle)
                    .ShownIf(() => HasChest),
                Row(Mission.RewardPackDetails.Select(line => new RewardBaseUI(Game.CreateDetails(line), width: 92)))
                    .Align(null, Side.Middle),
                Button(Loc("Collect_Rewards"), collect, Theme.Primary)
                    .Named("Collect")
                    .Size(250, 84)
                    .Align(null, Side.Middle)
                    .ShownIf(() => _progress.CanBeClaimed)
            )
            .Gap(26)
            .Pad(28, 0)
            .On(_progress.CanBeClaimed ? Theme.Glowing : Theme.Row)
            .High(112); // low enough for a seventh one to look out below the sixth

    static UIManager UIManager => ReferenceHolder.Instance.UIManagerInstance;
}
