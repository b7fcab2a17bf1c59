using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Season;

/// <summary>One step of the season: what it holds, whose ticket opens it, and what can be done with it now.</summary>
sealed class BattlePassCardElement : Node
{
    readonly BattlePassProgressRewardsDetail _step;
    readonly BattlePassDefinition _season;

    /// <param name="collect">None where the steps are only looked at; so for the way to the tickets.</param>
    public BattlePassCardElement(
        BattlePassProgressRewardsDetail step,
        BattlePassDefinition season,
        Func<Task>? collect = null,
        Func<Task>? upgrade = null
    )
    {
        (_step, _season) = (step, season);
        Name = $"Step{step.Order}";
        Width = Math.Max(290, 36 + step.RewardPackDetails.Count * 162);
        Add(
            Column(
                    Row(
                        Text(Loc("BattlePassCardElement_Title").Replace("{0}", $"{step.Order}"), Theme.CardName)
                            .Named("Title")
                            .Align(null, Side.Middle),
                        Space(),
                        AssetArt(() => step.BattlePassTypeDefinition?.SmallAssetId, 38)
                            .ShownIf(() => IsForTickets)
                            .With(ticket => ticket.Bind(() => ticket.Opacity = State.IsIncluded ? 1 : 0.75f))
                    ),
                    Space(),
                    Row(
                            step.RewardPackDetails.Select(line => new RewardBaseUI(
                                UIHost.Current.GameData.CreateDetails(line),
                                width: 150
                            ))
                        )
                        .Align(Side.Middle)
                        .With(rewards => rewards.Bind(() => rewards.Opacity = State.IsClaimed ? 0.4f : 1)),
                    Space(),
                    Stack(collect == null ? [Note()] : [Note(), .. Buttons(collect, upgrade)]).High(72)
                )
                .Pad(18, 14)
        );
        this.On(() =>
            State.CanBeCollected ? Theme.Glowing
            : State.IsClaimed ? Theme.Empty
            : IsForTickets ? Theme.Stand(Theme.Violet, 3)
            : Theme.Panel
        );
    }

    public static int Points => User.CurrentBattlePassProgress?.BattlePassPoints ?? 0;

    static User User => UIHost.Current.User;

    public bool IsForTickets => _step.BattlePassTypeDefinition?.TypeId > BattlePassContainerGameData.EType.Free;

    StepState State => StateOf(_step, _season);

    public static StepState StateOf(BattlePassProgressRewardsDetail step, BattlePassDefinition season) =>
        new(
            step.IsClaimed,
            season.IsPostView,
            IsReached: Points >= step.StepPoints,
            IsIncluded: step.BattlePassTypeDefinition is { } kind
                && User.BattlePassTypeDefinition?.CheckIsUnlockPerTicketType(kind.TypeId) == true,
            step.Claimable
        );

    /// <summary>Where there is nothing to do, it says why.</summary>
    Node Note() =>
        Text(
                () =>
                    State.Action == EStepAction.Claimed ? Loc("Claimed")
                    : State.IsReached ? ""
                    : $"{_step.StepPoints} {Loc(_season.BattlePointsLocalizationId)}",
                Theme.Strong with
                {
                    Colour = Theme.Muted,
                }
            )
            .Centred()
            .Align(Side.Fill, Side.Middle)
            .ShownIf(() => State.Action is EStepAction.Wait or EStepAction.Claimed);

    IEnumerable<Node> Buttons(Func<Task> collect, Func<Task>? upgrade)
    {
        yield return Button(Loc("Collect_Rewards"), collect, Theme.Primary)
            .Named("Collect")
            .EnabledIf(() => State.IsActive)
            .ShownIf(() => State.Action == EStepAction.Collect);
        yield return PriceButton("", () => new(_step.Currency?.Id ?? "", _step.Amount), collect)
            .Named("Pay")
            .With(button => button.Bind(() => button.IsAvailable = State.IsActive))
            .ShownIf(() => State.Action == EStepAction.Pay);
        if (upgrade != null)
            yield return Button(Loc("Upgrade"), upgrade, Theme.Confirm)
                .Named("Upgrade")
                .ShownIf(() => State.Action == EStepAction.Upgrade);
    }
}
