using VexoGame.BattleScene;
using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Places;
using VexoGame.BattleScene.Talk;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Scenes;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>
/// What wrestlers have to say to each other before a match or after it. Each tap finishes the line, or brings the next.
/// </summary>
[Plays(ESceneName.Cutscene)]
public sealed class DialogueScreen : Scene
{
    /// <summary>Time to come in, before the first word.</summary>
    const float Entrance = 0.7f;

    static readonly EDialoguePosition[] _positions = [EDialoguePosition.Right, EDialoguePosition.Left];

    readonly Dictionary<EDialoguePosition, string> _standing = [];
    CutscenePage[] _pages = [];
    TalkView? _view;
    int _page;
    int _line;
    float _untilSpeech = Entrance;
    Speech _speech = new("", 0, () => 1);
    bool _didSkip;

    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    CutsceneDialogue Line => _pages[_page].CutsceneDialogues[_line];

    /// <summary>Everybody who will come in grows ahead of time.</summary>
    public override async Task Load(Action<float> progress)
    {
        if (!Match.TryGetCurrentCutscene(out var cutscene) || cutscene == null)
            return;
        _pages = [.. cutscene.CutscenePages.Where(page => page.CutsceneDialogues.Count > 0)];
        if (_pages.Length == 0)
            return;
        var venue = Venue.Of(Match.GetCurrentMatchSceneId());
        var painting = PaintedPlace.Prepare(venue, Stage!);
        var troupe = await Task.Run(() => Troupe.Instance);
        string[] cast = [.. _pages.SelectMany(page => page.Characters.Values).Distinct()];
        foreach (var (index, id) in cast.Index())
        {
            await Task.Run(() => troupe.Prepare(id));
            progress((index + 1f) / cast.Length);
        }
        await painting;
        _view = new TalkView(troupe) { Venue = venue };
    }

    protected override void OnCreate()
    {
        if (_view != null)
            Add(new SceneFrame(Data.SceneId!, new SceneView(_view)), Layout());
    }

    protected override void OnStart()
    {
        if (_view == null)
        {
            SceneLoadManager.Instance.HideLoadingScreen();
            Skip();
            return;
        }
        ShowLine();
        Stage.Run(OpenCurtain);
    }

    /// <summary>The hall is built when it is first drawn, and that takes long.</summary>
    async Task OpenCurtain()
    {
        await NextFrame();
        await NextFrame();
        SceneLoadManager.Instance.HideLoadingScreen();
    }

    Node Layout() =>
        Stack(
            Press(null, () => Do(OnNextButtonClicked), [])
                .With(all => (all.Sound, all.GoesOn) = (null, true))
                .Named("Next"),
            Stack(_positions.Select(Balloon)).ShownIf(() => _untilSpeech <= 0),
            Button(Loc("Skip"), Skip, icon: "fast-forward-button")
                .Size(300, 78)
                .Align(Side.End, Side.Start)
                .Moved(-48, 36)
        );

    Node Balloon(EDialoguePosition position) =>
        new DialogueData(
            position,
            () => _standing.TryGetValue(position, out string? id) ? WrestlerOf(id)?.Name ?? "" : "",
            () => Line.Position == position ? _speech.Text : "",
            () => !_speech.IsPrinting
        )
            .Size(1240, 326)
            .Align(position == EDialoguePosition.Left ? Side.Start : Side.End, Side.End)
            .Moved(position == EDialoguePosition.Left ? 110 : -110, -36)
            .ShownIf(() => Line.Position == position);

    static WrestlerData? WrestlerOf(string id) => UIHost.Current.GameData.Characters.GetWrestler(id);

    /// <summary>Who stands where on this page. Everybody stays until somebody else speaks from the same side.</summary>
    void UpdateCharacterUI(CutscenePage page)
    {
        foreach (var position in _positions)
            if (
                page.Characters.TryGetValue(position, out string? character)
                && _standing.GetValueOrDefault(position) != character
                && WrestlerOf(character) != null
            )
            {
                _standing[position] = character;
                _view!.Enter(position == EDialoguePosition.Right, character);
            }
    }

    void ShowLine()
    {
        bool isOnRight = Line.Position == EDialoguePosition.Right;
        _speech = new Speech(
            Loc(Line.DialogueLocalizationId),
            Match.Tuning.ShowCharacterByCharacter ? Line.Duration : 0,
            () => _view!.Find(isOnRight)?.Pitch ?? 1
        );
        UpdateCharacterUI(_pages[_page]);
        _view!.Speak(isOnRight, Line.AnimationAssetsId);
    }

    protected override void OnFrame(float seconds)
    {
        if (_view == null)
            return;
        _untilSpeech -= seconds;
        if (_untilSpeech <= 0)
            _speech.Step(seconds);
        foreach (var position in _positions)
            if (_view.Find(position == EDialoguePosition.Right) is { } talker)
                talker.Face.Speaks = position == Line.Position && _speech.IsPrinting && _untilSpeech <= 0;
        _view.Step(seconds);
    }

    void OnNextButtonClicked()
    {
        if (_speech.IsPrinting)
            _speech.Finish();
        else if (_line + 1 < _pages[_page].CutsceneDialogues.Count)
        {
            _line++;
            ShowLine();
        }
        else if (_page + 1 < _pages.Length)
        {
            (_page, _line) = (_page + 1, 0);
            ShowLine();
        }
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

    protected override void OnEnd() => _view?.Dispose();
}
