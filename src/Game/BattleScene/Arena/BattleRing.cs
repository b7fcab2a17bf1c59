using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>
/// The match that one sees. It follows a battle: step that first, then this. What it tells through
/// <see cref="Happened"/> is for sounds and numbers.
/// </summary>
sealed class BattleRing : RingScene
{
    const float HeavyFall = 1.7f; // only finishers fall harder

    readonly Battle _battle;
    readonly MatchStage _stage;
    readonly BattleCamera _camera = new();
    readonly Impacts _impacts = new();
    readonly (Expression Face, Vector4 Glow, float Shade)[] _looks =
    [
        (new(0.5f, 0, 0), default, 1),
        (new(0.5f, 0, 0), default, 1),
    ];
    readonly Vector4[] _outlines = new Vector4[2];
    Camera3D _filmed;
    Performer? _winner;
    Take _take;
    float _excitement;
    bool _shadowsAreOld;

    public BattleRing(Battle battle, Troupe troupe)
        : base(troupe)
    {
        _battle = battle;
        BodyShape BodyOf(bool isAI) => troupe.Cast[battle.Data.GetParticipant(isAI).WrestlerTemplate.Data.ID];
        _stage = new MatchStage(troupe.Repertoire, BodyOf(false), BodyOf(true));
        // Whoever has pinned stands there, even if the fight asked for more than a pin and is lost.
        battle.Data.OnGameOver += () =>
            _stage.Celebrate(
                battle.Data.CurrentAttacker is { IsAI: true } ? 1 : 0,
                battle.Data.CurrentAttacker == battle.Data.Winner
            );
        // Not in every step: a move has shifted the spots by the time its clip begins.
        battle.Ring.OnWrestlersPlaced += _ => _stage.Duel.HeadFor(battle.Ring);
        battle.Animation.OnRestStarted += () => _stage.Duel.HeadFor(battle.Ring);
        battle.Ring.OnRopesSideChanged += side => View?.Ropes.SetState(side);
        battle.Animation.OnRopeTime += () => TouchRopes();
        Step(0);
    }

    /// <summary>Blows, landings, counts and cheers of the last step.</summary>
    public IReadOnlyList<Happening> Happened => _stage.Happened;

    public MatchStage Performance => _stage;

    protected override IReadOnlyList<Performer> Performers => _stage.Duel.Performers;

    public override Camera3D Camera => _filmed;

    /// <summary>Another picture has begun: whoever stood in one place may be in another now.</summary>
    public bool HasCut { get; private set; }

    /// <summary>Above a wrestler's head, for numbers and signs.</summary>
    public Vector3 HeadOf(bool isAI) => _stage.Duel.Performers[isAI ? 1 : 0].Figure.HeadCentre;

    public Vector3 HipsOf(bool isAI) => _stage.Duel.Performers[isAI ? 1 : 0].Hips;

    public void Step(float seconds)
    {
        for (int who = 0; who < 2; who++)
            _stage.SetBeaten(who, _battle.Data.GetParticipant(who == 1).WrestlerTemplate.IsDead);
        _stage.Follow(Played(_battle.Animation.Player), Played(_battle.Animation.AI), seconds);
        if (_stage.HasCut)
            _impacts.Forget();
        foreach (var happening in _stage.Happened)
            Feel(happening);
        if (_battle.Animation.ChecksRopes && TouchRopes())
            _battle.Animation.ChecksRopes = false;
        ChooseCamera(seconds);
        _filmed =
            _winner == null
                ? _camera.Step(_stage.Duel.Performers, _stage.Star, seconds / Pace)
                : WinnerCamera.Film(_winner);
        _impacts.Step(seconds / Pace);
        _excitement *= MathF.Exp(-0.7f * seconds);
        if (View != null)
        {
            View.Step(seconds);
            View.Hall.Light += ((_camera.Place.IsDark ? 0.45f : 1) - View.Hall.Light) * (1 - MathF.Exp(-7 * seconds));
            View.Hall.Excitement = MathF.Min(1, 0.15f + _excitement);
        }
    }

    static Playing Played(CharacterAnimatorController driver) =>
        new(driver.Animator.Clip.Id, driver.Animator.Time, driver.Animator.ClipsPlayed);

    bool FeelsBlows => !_battle.Context.Tuning.DisableCameraShake;

    void Feel(Happening happening)
    {
        var (name, power) = (happening.Beat.Name, happening.Beat.Power);
        var self = _stage.Duel.Performers[happening.Who];
        switch (name)
        {
            case "hit":
                if (FeelsBlows)
                    _camera.Hit(power);
                _impacts.Show(StruckAt(self), 1, 0.8f * power);
                break;
            case "land":
                if (FeelsBlows)
                    _camera.Land(power);
                if (self.Floor > 0 == _stage.Duel.Stand.IsOutside)
                    View?.Ropes.Shake(power);
                _impacts.Show(self.Figure.At[Bone.Spine] + new Vector3(0, -0.1f, 0.2f), 0.7f, 0.9f * power);
                if (power > HeavyFall)
                    _impacts.Flash(0.6f);
                break;
            case "ropes":
                View?.Ropes.Touch(self.InHall);
                break;
        }
        if (name is "hit" or "land" && !_stage.Duel.Stand.IsInMiddle)
            View?.Ropes.ShowActionAnimation(_stage.Duel.Stand, power);
        _excitement = MathF.Max(_excitement, name is "cheer" or "count" or "lift" ? 0.9f : 0.35f * power);
    }

    /// <summary>The ropes ring beside whoever is there; false if nobody is.</summary>
    bool TouchRopes()
    {
        var there = _stage.Duel.Performers.Where(performer => RingRopes.AreNear(performer.InHall)).ToList();
        there.ForEach(performer => View?.Ropes.Touch(performer.InHall));
        return there.Count > 0;
    }

    /// <summary>Between the striking limb and the face.</summary>
    public static Vector3 StruckAt(Performer striker)
    {
        int[] limbs = [Bone.Hand, Bone.Hand + Bone.OtherArm, Bone.Foot, Bone.Foot + Bone.OtherLeg, Bone.Head];
        var foe = striker.Other.Figure;
        var at = striker.Figure.At;
        int nearest = limbs.MinBy(limb => (at[limb] - foe.At[Bone.Neck]).Length());
        return Vector3.Lerp(at[nearest], foe.HeadCentre, 0.3f);
    }

    public void Shake(CameraShakeData? tremble)
    {
        if (tremble != null && FeelsBlows)
            _camera.Shake(tremble);
    }

    /// <summary>A comic's panel rushes over the picture, the faster the shorter.</summary>
    public void Sweep(float speed) => _impacts.Sweep(speed);

    void ChooseCamera(float seconds)
    {
        var take = _stage.Take;
        if (_stage.HasCut)
            _impacts.Flash(0.6f);
        HasCut = _stage.HasCut || take.Cuts && take.Camera != _take.Camera;
        _camera.Cuts |= HasCut;
        _take = take;
        _camera.Place = CameraPlace.Find(take.Camera ?? "") ?? Place;
        _camera.Sight = _stage.Duel.Stand.Sight;
        _impacts.Rushes = _winner == null && _camera.Place.Subject == Subject.Lift;
        float pace = take.Camera == null ? 1 : take.Pace;
        if (pace < 1)
            pace *= _battle.Context.Tuning.SlowMotionTimeScale;
        Pace += (pace - Pace) * (1 - MathF.Exp(-18 * seconds));
    }

    /// <summary>How fast time passes: the great moments are shown slowly, and the rules wait for the picture.</summary>
    public float Pace { get; private set; } = 1;

    /// <summary>Films whatever no clip has a camera of its own for.</summary>
    public CameraPlace Place { get; set; } = CameraPlace.Front;

    /// <summary>From now on the picture is about one wrestler, who stands on its left.</summary>
    public void FilmWinner(bool isAI)
    {
        int who = isAI ? 1 : 0;
        _stage.StepForward(who);
        _winner = _stage.Duel.Performers[who];
    }

    /// <summary>What a wrestler's face and skin show from the next picture on.</summary>
    public void SetLook(bool isAI, Expression face, Vector4 glow, float shade) =>
        _looks[isAI ? 1 : 0] = (face, glow, shade);

    public (Expression Face, Vector4 Glow, float Shade) LookOf(bool isAI) => _looks[isAI ? 1 : 0];

    /// <summary>The colour of the ink around a wrestler, from the first picture on.</summary>
    public void SetOutline(bool isAI, Vector4 colour) => _outlines[isAI ? 1 : 0] = colour;

    /// <summary>Every other time: they take a seventh of a frame, and nobody sees them lag.</summary>
    protected override bool CastsShadows => _shadowsAreOld = !_shadowsAreOld;

    protected override void Dress(int who, WrestlerModel model) =>
        ((model.Face, model.Glow, model.Shade), model.Side) = (_looks[who], _outlines[who]);

    public override void Draw(View3D view)
    {
        base.Draw(view);
        _impacts.Draw(_filmed, view.Area);
    }

    protected override void Film(RingView ring, SKRect area)
    {
        base.Film(ring, area);
        if (_battle.Context.Tuning.ShowPositionSpheres)
            MarkSpots();
    }

    /// <summary>For testers: the spots of the ring's graph on which a move begins, and those that it leads to.</summary>
    void MarkSpots()
    {
        var spots = Stand.SpotsOf(_battle.Ring);
        float apart = Vector3.Distance(spots.First, spots.Second);
        var end = Stand.Nearest(spots, (Performers[0].Destination, Performers[1].Destination));
        for (int who = 0; who < 2; who++)
        {
            Raylib.DrawSphere(_stage.Duel.Stand.Spot(who, apart), 0.09f, Color.Green);
            Raylib.DrawSphere(end.Spot(who, apart) + Vector3.UnitY * 0.08f, 0.06f, Color.Red);
        }
    }
}
