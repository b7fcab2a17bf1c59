using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Tutorial.Widgets;

/// <summary>
/// The coach leans in from an edge and speaks. The first tap lets the whole text be there at once, the next one ends it.
/// </summary>
sealed class TutorialCoachElement : Node
{
    const float LettersPerSecond = 48;
    const float EntranceSeconds = 0.25f;

    /// <summary>Whoever has more to say doesn't leave in between.</summary>
    const float Linger = 0.1f;

    readonly Func<IReadOnlyCollection<SKRect>> _lit;
    readonly UITouchInputArea _person;
    readonly UITouchInputArea _words;
    WrestlerData? _coach;
    EAnchorType _anchor;
    Speech _speech = new("", 0, () => 1);
    CoachPlace _place;
    float _here;
    float _closedFor = Linger;
    int _texts;

    /// <param name="lit">What must not be covered.</param>
    public TutorialCoachElement(Action onClick, Func<IReadOnlyCollection<SKRect>> lit)
    {
        _lit = lit;
        (Layer, Name, Shown) = (UILayer.Tutorial + 3, "Coach", false);
        Add(
            _person = new UITouchInputArea(onClick) { Solid = true, Name = "Person" },
            _words = new UITouchInputArea(onClick)
            {
                Solid = true,
                GoesOn = true,
                Name = "Speech",
            }
        );
    }

    /// <summary>The last text hasn't been read to its end.</summary>
    public bool IsOpen { get; private set; }

    public bool IsHeldBack { get; set; }

    /// <param name="textId">What is said, in the player's language.</param>
    /// <param name="anchor">Where the coach stands, unless something lit would be covered.</param>
    public void Show(WrestlerData? coach, string textId, EAnchorType anchor)
    {
        string words = Loc(textId);
        if (coach != _coach || _closedFor >= Linger)
            _here = 0;
        (_coach, _anchor) = (coach, anchor);
        _speech = new(words, words.Length / LettersPerSecond, () => PitchOf(coach));
        (IsOpen, _texts) = (true, _texts + 1);
        StandAt(CoachPlace.Find(anchor, _lit()));
    }

    static float PitchOf(WrestlerData? coach) => coach == null ? 1 : UIHost.Current.Portraits.Pitch(coach.ID);

    /// <summary>The rest of the text, or the end of it.</summary>
    public void MoveOn()
    {
        if (_speech.IsPrinting)
            _speech.Finish();
        else
            Close();
    }

    public void Close() => IsOpen = false;

    protected override void OnCreate()
    {
        var living = UIHost.Current.Portraits.InPerson(
            () => _coach?.ID,
            () => _texts,
            speaks: () => IsOpen && _speech.IsPrinting
        );
        _person.Add(WrestlerParts.HalfLength(() => _coach).ShownIf(() => living?.IsPossible != true));
        if (living != null)
            _person.Add(living);
    }

    void StandAt(CoachPlace place)
    {
        if (place == _place && _words.Children.Count > 0)
        {
            _words.Find<SpeechBalloon>()!.Spring();
            return;
        }
        (_place, _here) = (place, 0);
        _person.Back = place.IsStanding ? null : Theme.Stand(Theme.Gold);
        _person.Clip = place.IsStanding ? null : 18;
        foreach (var picture in _person.Children)
            (picture.Pivot, picture.Scale) = (new(0.5f, 0.2f), place.IsStanding ? 1 : 1.6f); // in a frame the face counts
        _words.Clear();
        _words.Add(
            new SpeechBalloon(
                place.Side == Side.End ? BalloonTail.Right : BalloonTail.Left,
                place.Mouth,
                lean: 20,
                () => _coach?.Name ?? "",
                () => _speech.Text,
                () => !_speech.IsPrinting
            )
        );
        Relayout();
    }

    protected override void Arrange(SKRect inner)
    {
        _person.Place(_place.Person);
        _words.Place(_place.Words);
    }

    /// <summary>Called while hidden, too: the coach decides when to come.</summary>
    public void Follow(float seconds)
    {
        _closedFor = IsOpen ? 0 : _closedFor + seconds;
        bool comes = _closedFor < Linger && !IsHeldBack;
        if (comes && _place.Covers(_lit()) && CoachPlace.Find(_anchor, _lit()) is var place && place != _place)
            StandAt(place);
        _here = Math.Clamp(_here + (comes ? seconds : -seconds) / EntranceSeconds, 0, 1);
        Shown = _here > 0;
        float away = 1 - Ease.Out(_here);
        _person.Shift = _place.Side switch
        {
            Side.Start => new(-away * _place.Person.Right, 0),
            Side.End => new(away * (Stage.Canvas.Width - _place.Person.Left), 0),
            _ => new(0, away * (Stage.Canvas.Height - _place.Person.Top)),
        };
        _words.Shown = comes && _here > 0.5f;
        if (_words.Shown)
            _speech.Step(seconds);
    }
}
