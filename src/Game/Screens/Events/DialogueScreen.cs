using SkiaSharp;
using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Core.Scenes;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>
/// What wrestlers have to say to each other before a match or after it. Each tap finishes the line, or brings the next.
/// </summary>
[Plays(ESceneName.Cutscene)]
public sealed class DialogueScreen : Scene
{
    const float Tall = 960;

    CutscenePage[] _pages = [];
    int _page;
    int _line;
    float _spoken;
    bool _didSkip;

    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    CutsceneDialogue Line => _pages[_page].CutsceneDialogues[_line];

    string Words => Loc(Line.DialogueLocalizationId);

    /// <summary>How many letters have been spoken. A line without a duration is there at once.</summary>
    int Letters =>
        Line.Duration <= 0 || !Match.Tuning.ShowCharacterByCharacter
            ? Words.Length
            : Math.Min(Words.Length, (int)(_spoken / Line.Duration * Words.Length));

    protected override void OnCreate()
    {
        if (Match.TryGetCurrentCutscene(out var cutscene) && cutscene != null)
            _pages = [.. cutscene.CutscenePages.Where(page => page.CutsceneDialogues.Count > 0)];
        if (_pages.Length > 0)
            Add(new SceneFrame(Data.SceneId!, Layout()));
    }

    protected override void OnStart()
    {
        SceneLoadManager.Instance.HideLoadingScreen();
        if (_pages.Length == 0)
            Skip();
    }

    protected override void OnFrame(float seconds) => _spoken += seconds;

    Node Layout() =>
        Stack(
            new Backdrop(),
            Art(() => UIHost.Current.Portraits.Arena),
            Stack().On(Theme.Fade(Theme.Ink)),
            Press(null, () => Do(Next), []).Named("Next"),
            Figure(EDialoguePosition.Left, -470),
            Figure(EDialoguePosition.Right, 470),
            Bubble().Size(1500, 250).Align(Side.Middle, Side.End).Moved(0, -50),
            Button(Loc("Skip"), Skip, icon: "fast-forward-button")
                .Size(350, 84)
                .Align(Side.End, Side.Start)
                .Moved(-48, 40)
        );

    /// <summary>Whoever listens stands back.</summary>
    Node Figure(EDialoguePosition position, float aside) =>
        WrestlerParts
            .Body(() => WhoStands(position))
            .Size(Tall * 2 / 3, Tall)
            .Align(Side.Middle, Side.End)
            .Moved(aside, -90)
            .ShownIf(() => WhoStands(position) != null)
            .With(body =>
                body.Bind(() =>
                {
                    bool speaks = Line.Position == position;
                    body.Scale = speaks ? 1 : 0.92f;
                    body.Find<Picture>()!.Tint = speaks ? SKColors.White : Theme.Muted;
                })
            );

    /// <summary>Everybody stays until somebody else speaks from the same side.</summary>
    WrestlerData? WhoStands(EDialoguePosition position) =>
        _pages
            .Take(_page + 1)
            .Select(page => page.Characters.GetValueOrDefault(position))
            .LastOrDefault(id => id != null)
            is { } character
            ? UIHost.Current.GameData.Characters.GetWrestler(character)
            : null;

    Node Bubble() =>
        Stack(
            Text(() => $"{Words[..Letters]}<alpha=#00>{Words[Letters..]}", Theme.Body with { Size = 40 })
                .Wrapped()
                .Named("Words")
                .Pad(54, 50, 54, 20)
                .On(Theme.Stand(Theme.Gold)),
            Speaker(EDialoguePosition.Left, Side.Start, 44),
            Speaker(EDialoguePosition.Right, Side.End, -44),
            Icon("next-button", 44, Theme.Gold)
                .Align(Side.End, Side.End)
                .Moved(-26, -22)
                .ShownIf(() => Letters == Words.Length)
        );

    Node Speaker(EDialoguePosition position, Side side, float inwards) =>
        Text(() => WhoStands(position)?.Name ?? "", Theme.Name)
            .Align(side, Side.Start)
            .Moved(inwards, -44)
            .ShownIf(() => Line.Position == position);

    void Next()
    {
        if (Letters < Words.Length)
            _spoken = Line.Duration;
        else if (_line + 1 < _pages[_page].CutsceneDialogues.Count)
            (_line, _spoken) = (_line + 1, 0);
        else if (_page + 1 < _pages.Length)
            (_page, _line, _spoken) = (_page + 1, 0, 0);
        else
            Skip();
    }

    /// <summary>The match begins, or the menu comes back.</summary>
    void Skip()
    {
        if (_didSkip)
            return;
        _didSkip = true;
        SendSkipDialogueAnalytics();
        Match.OnCutsceneEnd();
    }

    static void SendSkipDialogueAnalytics()
    {
        var battle = Match.SelectedBattle;
        string? dialogue = Match.GetCurrentMatchState() switch
        {
            EMatchState.PreMatch => battle?.OpeningCutsceneId,
            EMatchState.PostMatch => battle?.ClosingCutsceneId,
            _ => null,
        };
        if (dialogue != null)
            AnalyticsManager.SendSkipDialogueAnalytic(battle!.Id, dialogue);
    }
}
