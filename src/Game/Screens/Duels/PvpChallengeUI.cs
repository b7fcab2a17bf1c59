using VexoGame.Base;
using VexoGame.BattleScene.Match;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>The managers who can be challenged, from the easiest to the hardest, below the track of steps.</summary>
public sealed class PvpChallengeUI : PvpTabPage
{
    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    static PvpEventServices Services => UIHost.Current.Orvix.PvpEventServices;

    /// <summary>Those without power have nobody who could fight, nor have those whose wrestler nobody knows.</summary>
    static IEnumerable<PvpOpponentData> Opponents =>
        Match.PvpMatchMakingData?.Entries.Where(opponent =>
            opponent.Power > 0 && UIHost.Current.GameData.Characters.Characters.ContainsKey(opponent.CharacterSlugId)
        )
        ?? [];

    static Price Price =>
        Duel?.CostProgressionDetails is { } step ? new(step.CurrencyId ?? "", step.Amount) : Price.Free;

    static bool IsCleared => Opponents.Any() && Opponents.All(opponent => opponent.Defeated);

    protected override bool IsEmpty => !Opponents.Any();

    /// <summary>After the last day there is another duel, to which the game itself leads.</summary>
    protected override bool IsNewEachDay => Duel is { IsActive: true };

    protected override async Task<bool> Fetch(PvpEventData duel)
    {
        var progress = Services.GetPvpUserRewardsProgress(duel.Id);
        var board = await Services.GetPvpEventMatchmaking(duel.Id, reroll: false);
        await progress;
        if (!board.Failed(out var error))
            Show(board.Value, duel);
        else if (error.Name == EventServices.Closed)
            await UIManager.Explain(error, duel);
        return board.Succeeded;
    }

    /// <summary>A board only changes by defeats: the same one stays hanging, and a cleared one is told of once.</summary>
    static void Show(PvpMatchMakingData board, PvpEventData duel)
    {
        if (Match.PvpMatchMakingData is { } hanging && hanging.Token == board.Token && Beaten(hanging) == Beaten(board))
            return;
        Match.SetPvpMatchMakingData(board);
        if (IsCleared)
            AnalyticsManager.SendPvpClearBoardAnalytic(duel.Id);
    }

    static int Beaten(PvpMatchMakingData board) => board.Entries.Count(opponent => opponent.Defeated);

    protected override Node Content() =>
        Column(
            new PvpStepRewardUI().High(158),
            Stack(
                    Row(() => Opponents, Poster)
                        .Gap(Theme.WideGap)
                        .With(wall => wall.Bind(() => wall.Touchable = !IsAtWork)), // others are on their way
                    Notice()
                )
                .Grow()
        );

    /// <summary>Lies over the buttons, which are of no use then.</summary>
    static Node Notice() =>
        Stack(
                Column(
                        Text(NextOpponents, Theme.Heading).Centred().Named("Cleared").ShownIf(() => IsCleared),
                        Text(Loc("Duel_NoTicket"), Theme.Heading)
                            .Centred()
                            .Named("NoTicket")
                            .ShownIf(() => !Price.CanBePaid)
                    )
                    .Gap(0)
                    .Middle()
            )
            .On(Theme.Stand(Theme.Gold, 4))
            .High(106)
            .Align(Side.Fill, Side.End)
            .Moved(0, 4)
            .ShownIf(() => IsCleared || !Price.CanBePaid);

    static string NextOpponents() =>
        Duel is { NextDay: var next } && next.IsSet()
            ? Loc("Duel_Cleared").Replace("{0}", TimerComponentUI.TimeLeft(next))
            : Loc("Duel_ClearedLast");

    static int PlaceOf(PvpOpponentData opponent) => Opponents.ToList().IndexOf(opponent) + 1;

    Node Poster(PvpOpponentData opponent) =>
        new UserBannerInfo(opponent, OwnPower, Price, () => Challenge(opponent))
            .Named($"Opponent{PlaceOf(opponent)}")
            .Grow();

    /// <summary>A duel may be for some only.</summary>
    static float OwnPower() =>
        UIHost
            .Current.Wrestlers.Where(wrestler =>
                WrestlerHelpers.IsAvailableByCharacterList(wrestler, Duel?.CharacterList)
            )
            .Select(wrestler => wrestler.Power)
            .DefaultIfEmpty(1)
            .Max();

    public override Node BottomButton() =>
        PriceButton(Loc("Refresh"), () => new(Duel?.CurrencyId ?? "", Duel?.ChallengerRefreshCost ?? 0), Refresh)
            .With(button => button.Face = Theme.Second);

    /// <summary>Others in place of these. It says its price, so it doesn't ask.</summary>
    async Task Refresh()
    {
        var duel = Duel!;
        var board = await WaitFor(Services.GetPvpEventMatchmaking(duel.Id, reroll: true));
        if (board.Failed(out var error))
        {
            await UIManager.Explain(error, duel);
            return;
        }
        Show(board.Value, duel);
        AnalyticsManager.SendCurrencySpentEvent(
            new(duel.CurrencyId, duel.ChallengerRefreshCost),
            ECurrencySpentType.PvpBoardRefresh,
            $"{ECurrencySpentType.PvpBoardRefresh}"
        );
    }

    Task Challenge(PvpOpponentData opponent)
    {
        var duel = Duel!;
        return UIManager.OpenAbout(EScreenNames.PreBattleScreen, () =>
        {
            duel.Choose();
            Match.SetPvpEventData(duel);
            Match.SetPvpEventOpponent(opponent);
        });
    }
}
