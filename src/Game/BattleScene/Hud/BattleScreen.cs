using VexoGame.BattleScene.Match;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>
/// What lies over the arena during a match. It reads the battle before each frame and hands taps on to it; it never
/// changes the battle itself.
/// </summary>
[Page(EScreenNames.MatchScreen)]
public sealed partial class BattleScreen : AbstractPage
{
    /// <summary>For clean pictures of the arena; what can't be seen at all could not be tapped either.</summary>
    const float Unseen = 0.001f;

    readonly Hint _hint = new();
    NuvraGameManager? _arena;
    MatchController? _match;

    public override PageLayout PageLayout => PageLayout.None;

    Battle Battle => _arena!.Battle;
    GameplayDataStore Data => Battle.Data;

    /// <summary>Binds the page to a battle that is about to begin.</summary>
    public void Setup(NuvraGameManager arena, MatchController match)
    {
        if (_arena == arena)
            return;
        (_arena, _match) = (arena, match);
        FollowVisibility();
        ExpectResult();
    }

    /// <summary>Ten seconds into a match that stands still.</summary>
    protected internal override void Preview()
    {
        const float step = 1 / 50f;
        var wrestlers = UIHost.Current.GameData.Characters.Characters.Keys;
        var match = Exhibition.Arrange(
            wrestlers.FirstOrDefault(id => id == "rook_bastion", wrestlers.First()),
            wrestlers.FirstOrDefault(id => id == "el_voltaje", wrestlers.First())
        );
        var arena = new NuvraGameManager(match, Troupe.Instance, match.Seed());
        Setup(arena, match);
        while (arena.Battle.Timers.Time < 10)
            arena.Battle.Step(step);
    }

    public override void OnShow() { }

    /// <summary>A pause or a tooltip has ended.</summary>
    public override void OnComingBack()
    {
        if (Data.IsGamePause)
            Data.ResumeGameEvent?.Invoke();
    }

    /// <summary>The back key pauses, as the button does.</summary>
    public override void OnBackButtonClicked()
    {
        if (_showsTopPanel)
            Stage.Run(PauseButtonClicked);
    }

    Task PauseButtonClicked()
    {
        Data.PauseGameEvent?.Invoke();
        return UIManager.ShowPage(EScreenNames.PauseScreen);
    }

    /// <summary>Up to the edges: the arena has no menu around it.</summary>
    protected override Node Frame(Node content) => content;

    protected override Node Layout() =>
        Stack(
                new HealthNumbers(Battle, _arena!.Ring),
                new MatchScreenCharacterSection(Battle, isAI: false, _hint).ShownIf(() => _showsFight),
                new MatchScreenCharacterSection(Battle, isAI: true, _hint).ShownIf(() => _showsFight),
                Timer(),
                new HypeFillBar(Data.PlayerData.Hype).ShownIf(() => _showsFight),
                Cards(),
                new FinisherMoveButton(Battle),
                IconButton("pause-button", PauseButtonClicked)
                    .Named("Pause")
                    .Size(150, 78)
                    .Align(Side.End, Side.End)
                    .Moved(-30, -30)
                    .ShownIf(() => _showsTopPanel),
                new EntranceTitle(Battle, _arena.Ring),
                new FinisherTitle(Battle),
                new BattleScreenActionUI(Battle),
                new PinCount(Battle),
                new WrestlerDebugUI(Battle, isAI: false, () => _showsTopPanel),
                new WrestlerDebugUI(Battle, isAI: true, () => _showsTopPanel),
                _hint
            )
            .With(hud => hud.Bind(() => hud.Opacity = Battle.Context.Tuning.DisableUIVisibility ? Unseen : 1));

    /// <summary>Only for matches that the clock can decide.</summary>
    Node Timer() =>
        Text(() => Battle.MatchTimer.GetRemainingTimeString(), Theme.Name)
            .Centred()
            .On(Theme.Panel with { Border = Theme.Gold })
            .Named("Timer")
            .Size(250, 96)
            .Align(Side.Middle, Side.Start)
            .Moved(0, 20)
            .ShownIf(() =>
                _showsTopPanel && Battle.MatchTimer.HasLimit && Battle.Context.VictoryConditions.Any(IsTimed)
            );

    static bool IsTimed(EVictoryConditionType condition) =>
        condition is EVictoryConditionType.LiveUntilTimeLimit or EVictoryConditionType.WinBeforeTimeLimit;

    /// <summary>In the corner: the ring is free down to the canvas.</summary>
    Node Cards() =>
        Row(Data.PlayerData.SpecialCards.Select((_, index) => new SpecialMoveButton(Battle, index, _hint)))
            .Gap(22)
            .Align(Side.End, Side.End)
            .Pad(0, 0, 206, 30)
            .ShownIf(() => _showsFight && _showsSpecials);
}
