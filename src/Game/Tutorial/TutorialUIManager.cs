using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Tutorial.Widgets;
using VexoGame.UI;

namespace VexoGame.Tutorial;

/// <summary>What the player sees and touches of a tutorial, over whatever page is open.</summary>
public sealed class TutorialUIManager : Node, ITutorialUI
{
    readonly TutorialFadeUI _fade;
    readonly TutorialCoachElement _coach;
    readonly Dictionary<string, TutorialHighlightElement> _lit = [];
    readonly Dictionary<string, FoundElement> _hidden = [];
    readonly Dictionary<EScreenNames, Button> _lastTapped = [];
    FoundElement? _asked;

    public TutorialUIManager()
    {
        Name = "Tutorial";
        Add(
            _fade = new TutorialFadeUI(OnTappedBeside),
            _coach = new TutorialCoachElement(OnTappedBeside, () =>
                [.. _lit.Values.Where(one => one.IsLit).Select(one => one.Area)]
            )
        );
    }

    public bool IsHeldBack
    {
        set
        {
            _coach.IsHeldBack = value;
            foreach (var one in _lit.Values)
                one.IsHeldBack = value;
        }
    }

    public bool IsLastTutorialPopupOpen => _coach.IsOpen;

    static EScreenNames CurrentPage => ReferenceHolder.Instance.UIManagerInstance.CurrentPage;

    /// <summary>What was tapped last on this page still works on it. It may ask the player something on another.</summary>
    public bool IsAnswering => _lastTapped.GetValueOrDefault(CurrentPage).Alive() is { IsBusy: true };

    public void ShowPopup(TutorialStepDetailDefinition step) =>
        Speak(step.WrestlerData, step.LocalizationId, step.AnchorType);

    public void Speak(WrestlerData? coach, string textId, EAnchorType anchor) => _coach.Show(coach, textId, anchor);

    public void ClosePopUp() => _coach.Close();

    public void Highlight(string elementId)
    {
        if (!_lit.ContainsKey(elementId))
            Add(_lit[elementId] = new TutorialHighlightElement(elementId));
    }

    public void WaitButtonTap(string elementId, Action tapped)
    {
        if (_lit.TryGetValue(elementId, out var one))
            one.Tapped = button =>
            {
                _lastTapped[CurrentPage] = button;
                tapped();
            };
    }

    public bool CanBeTapped(string elementId)
    {
        if (_asked?.Id != elementId)
            _asked = new FoundElement(elementId);
        return _asked.Look(Stage!)?.Find<Button>() is { Enabled: true };
    }

    public void ResetValues()
    {
        foreach (var one in _lit.Values)
        {
            one.Restore();
            one.Destroy();
        }
        _lit.Clear();
    }

    public void Enable(string elementId, bool enable)
    {
        if (!enable)
            _hidden.TryAdd(elementId, new FoundElement(elementId));
        else if (_hidden.Remove(elementId, out var found) && found.Look(Stage!) is { } element)
            element.Opacity = 1;
    }

    public void Clean()
    {
        ResetValues();
        ClosePopUp();
        foreach (string id in _hidden.Keys.ToArray())
            Enable(id, true);
    }

    void OnTappedBeside()
    {
        if (_coach.IsOpen)
            _coach.MoveOn();
        foreach (var one in _lit.Values.Where(one => one is { IsLit: true, Tapped: not null }))
        {
            UIHost.Current.Play(UISound.Tap, 0.6f); // a soft knock
            one.Nod();
        }
    }

    protected override void OnFrame(float seconds)
    {
        seconds = Stage!.RealSeconds; // a paused match stands still
        bool isLit = _lit.Values.Any(one => one.IsLit);
        bool speaks = _coach is { IsOpen: true, IsHeldBack: false };
        if (CurrentPage == EScreenNames.ModalGeneralInfo) // it must be read
            _fade.Vanish();
        _fade.Follow(
            isDark: isLit || speaks || IsAnswering,
            isSolid: speaks || IsAnswering || _lit.Values.Any(one => one is { IsLit: true, Tapped: not null }),
            seconds
        );
        _coach.Follow(seconds);
    }

    /// <summary>After all that pages think of their own elements.</summary>
    protected override void OnLateFrame()
    {
        foreach (var found in _hidden.Values)
            if (found.Look(Stage!) is { } element)
                element.Opacity = 0;
    }

    protected override void OnEnd() => Clean();
}
