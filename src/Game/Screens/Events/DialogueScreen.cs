using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Places;
using VexoGame.BattleScene.Talk;
using VexoGame.Core;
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

    const int LettersPerSound = 4;

    static readonly EDialoguePosition[] Positions = [EDialoguePosition.Right, EDialoguePosition.Left];

    readonly Dictionary<EDialoguePosition, string> _standing = [];
    CutscenePage[] _pages = [];
    TalkView? _view;
    int _page;
    int _line;
    float _spoken;
    int _heard;
    bool _didSkip;

    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    CutsceneDialogue Line => _pages[_page].CutsceneDialogues[_line];

    string Words => Loc(Line.DialogueLocalizationId);

    /// <summary>How many letters have been spoken. A line without a duration is there at once.</summary>
    int Letters =>
        Line.Duration <= 0 || !Match.Tuning.ShowCharacterByCharacter
            ? Words.Length
            : Math.Clamp((int)(_spoken / Line.Duration * Words.Length), 0, Words.Length);

    bool IsPrintingText => Letters < Words.Length;

    /// <summary>Everybody who will come in grows ahead of time.</summary>
    public override async Task Load(Action<float> progress)
    {
        if (!Match.TryGetCurrentCutscene(out var cutscene) || cutscene == null)
            return;
        _pages = [.. cutscene.CutscenePages.Where(page => page.CutsceneDialogues.Count > 0)];
        if (_pages.Length == 0)
            return;
        var troupe = await Task.Run(() => Troupe.Instance);
        string[] cast = [.. _pages.SelectMany(page => page.Characters.Values).Distinct()];
        foreach (var (index, id) in cast.Index())
        {
            await Task.Run(() => troupe.Prepare(id));
            progress((index + 1f) / cast.Length);
        }
        _view = new TalkView(troupe, Venue.Of(Match.SelectedBattle?.SceneId));
    }

    protected override void OnCreate()
    {
        if (_view != null)
            Add(new SceneFrame(Data.SceneId!, new SceneView(_view)), Layout());
    }

    protected override void OnStart()
    {
        SceneLoadManager.Instance.HideLoadingScreen();
        if (_view == null)
            Skip();
        else
            ShowLine(-Entrance);
    }

    Node Layout() =>
        Stack(
            Press(null, () => Do(OnNextButtonClicked), []).With(all => all.Sound = null).Named("Next"),
            Stack(Positions.Select(Balloon)).ShownIf(() => _spoken >= 0),
            Button(Loc("Skip"), Skip, icon: "fast-forward-button")
                .Size(300, 78)
                .Align(Side.End, Side.Start)
                .Moved(-48, 36)
        );

    Node Balloon(EDialoguePosition position) =>
        new DialogueData(
            position,
            () => _standing.TryGetValue(position, out string? id) ? WrestlerOf(id)?.Name ?? "" : "",
            () => Line.Position == position ? $"{Words[..Letters]}<alpha=#00>{Words[Letters..]}" : "",
            () => !IsPrintingText
        )
            .Size(1240, 284)
            .Align(position == EDialoguePosition.Left ? Side.Start : Side.End, Side.End)
            .Moved(position == EDialoguePosition.Left ? 110 : -110, -36)
            .ShownIf(() => Line.Position == position);

    static WrestlerData? WrestlerOf(string id) => UIHost.Current.GameData.Characters.GetWrestler(id);

    /// <summary>Who stands where on this page. Everybody stays until somebody else speaks from the same side.</summary>
    void UpdateCharacterUI(CutscenePage page)
    {
        foreach (var position in Positions)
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

    void ShowLine(float from = 0)
    {
        (_spoken, _heard) = (from, 0);
        UpdateCharacterUI(_pages[_page]);
        _view!.Speak(Line.Position == EDialoguePosition.Right, Line.AnimationAssetsId);
    }

    protected override void OnFrame(float seconds)
    {
        if (_view == null)
            return;
        _spoken += seconds;
        foreach (var position in Positions)
            if (_view.Find(position == EDialoguePosition.Right) is { } talker)
                Talk(talker, position == Line.Position && IsPrintingText && _spoken > 0);
        _view.Step(seconds);
    }

    void Talk(Talker talker, bool speaks)
    {
        talker.Face.Speaks = speaks;
        if (!speaks || Letters < _heard + LettersPerSound)
            return;
        _heard = Letters;
        float tune = Words[Letters] % 7 * 0.04f; // the same words always sound the same
        UIHost.Current.Play(UISound.Syllable, talker.Pitch * (0.9f + tune));
    }

    void OnNextButtonClicked()
    {
        if (IsPrintingText)
            _spoken = Line.Duration;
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
