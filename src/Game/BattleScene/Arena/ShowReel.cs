using Raylib_cs;
using VexoGame.Engine;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>What a show reel is showing.</summary>
enum ReelScene
{
    Introduction,
    Finisher,
    Cheers,
}

/// <summary>A wrestler shows off: alone in the light, then with their finisher on somebody unlucky, then to the crowd.</summary>
sealed class ShowReel : RingScene
{
    const float IntroductionSeconds = 2.4f;

    /// <summary>A submission goes on in place of a pin, and would leave no time to cheer.</summary>
    const float LongestFinisher = 3.9f;

    readonly Duel _duel;
    readonly Choreography _finisher;
    readonly BattleCamera _camera = new();
    readonly Impacts _impacts = new();
    readonly List<Happening> _happened = [];
    Camera3D _filmed;
    Take _take = new("", 0, 1, true);
    float _time;
    float _pace = 1;

    /// <param name="clip">The finisher's.</param>
    public ShowReel(Troupe troupe, string wrestlerId, string clip)
        : base(troupe)
    {
        _finisher = troupe.Repertoire.Clips[troupe.Repertoire.Showing(clip)];
        _duel = new Duel(troupe.Repertoire, troupe.Cast[wrestlerId], troupe.Cast.Extra);
        _duel.PlaySolo(Clip("idle"), 1); // out of the picture
        _duel.PlaySolo(Clip("victory"), 0);
        _camera.Place = CameraPlace.Find("solo")!.Value;
        Step(LongestStep);
    }

    public ReelScene Scene { get; private set; }

    /// <summary>Blows and landings of the last step.</summary>
    public IReadOnlyList<Happening> Happened => _happened;

    Performer Star => _duel.Performers[0];

    protected override IReadOnlyList<Performer> Performers => _duel.Performers;

    public override Camera3D Camera => _filmed;

    Choreography Clip(string id) => Troupe.Repertoire.ClipFor(Star.Figure.Body.Look.Stance, id);

    public void Step(float seconds)
    {
        _happened.Clear();
        _time += seconds;
        if (Scene == ReelScene.Introduction && _time > IntroductionSeconds)
            Cut(ReelScene.Finisher, () => _duel.Play(_finisher, 0));
        else if (Scene == ReelScene.Finisher && (_duel.Done || _duel.Time - _duel.Approach > LongestFinisher))
            Cut(ReelScene.Cheers, () => _duel.PlaySolo(Clip("victory"), 0));
        if (Scene == ReelScene.Finisher)
            Direct();
        _pace += (_take.Pace - _pace) * (1 - MathF.Exp(-18 * seconds));
        for (float left = seconds * _pace; left > 0; left -= LongestStep)
        {
            _duel.Step(MathF.Min(left, LongestStep), MathF.Min(left, LongestStep));
            _happened.AddRange(_duel.Happened);
        }
        _happened.ForEach(Feel);
        _filmed = Scene == ReelScene.Cheers ? WinnerCamera.Film(Star) : _camera.Step(_duel.Performers, 0, seconds);
        _impacts.Step(seconds);
        if (View == null)
            return;
        View.Step(seconds);
        View.Hall.Light = _camera.Place.IsDark && Scene != ReelScene.Cheers ? 0.45f : 1;
    }

    void Cut(ReelScene scene, Action play)
    {
        Scene = scene;
        Star.Vanish();
        if (scene == ReelScene.Finisher)
            Star.Other.Vanish();
        else
            _duel.Stop();
        play();
        _take = _take with { Pace = 1 };
        _camera.Cuts = true;
        _impacts.Flash(0.6f);
    }

    /// <summary>The move brings its own cameras.</summary>
    void Direct()
    {
        var take = Take.Of(_finisher, _duel.Time - _duel.Approach);
        _camera.Cuts |= take.Cuts && take.Camera != _take.Camera;
        _take = take;
        _camera.Place = CameraPlace.Find(take.Camera) ?? CameraPlace.Front;
        _impacts.Rushes = _camera.Place.Subject == Subject.Lift;
    }

    void Feel(Happening happening)
    {
        var (name, power) = (happening.Beat.Name, happening.Beat.Power);
        if (name == "hit")
        {
            _camera.Hit(power);
            _impacts.Show(BattleRing.StruckAt(_duel.Performers[happening.Who]), 1, 0.8f * power);
        }
        else if (name == "land")
        {
            _camera.Land(power);
            View?.Ropes.Shake(power);
            _impacts.Flash(0.3f * power);
        }
    }

    protected override void SetHall(Hall hall) => hall.Excitement = 0.8f;

    protected override void Dress(int who, WrestlerModel model) =>
        model.Face = who == 0 ? new(0.6f, 0, 0.3f) : new(0, 0.4f, 0.7f);

    public override void Draw(View3D view)
    {
        base.Draw(view);
        _impacts.Draw(_filmed, view.Area);
    }
}
