using System.Numerics;
using SkiaSharp;
using VexoGame.BattleScene.Talk;
using VexoGame.UI;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// A wrestler in person, where a page has room for a hero: breathes and blinks, and shows off when tapped or when there
/// is a reason to be proud.
/// </summary>
sealed class LivingWrestler(
    Cast cast,
    Repertoire repertoire,
    BodyMeshCache cache,
    Func<string?> wrestlerId,
    Func<int> pride,
    bool isWhole,
    Func<bool>? speaks
) : LivingPicture<string>(cache, MeshDetail.Battle, wrestlerId)
{
    const float Wide = 1.25f; // metres that are seen
    const float High = 1.75f;
    const float Highest = 2.2f; // for whoever spreads the arms
    const float AboveHead = 0.28f;
    const float CommonTop = 2.2f;

    static readonly string[] _shows = ["talk_proud", "talk_wave", "talk_laugh", "talk_cross"];
    static readonly string[] _gestures = ["talk_proud", "talk_wave", "talk_shrug", "talk_laugh"];

    readonly LivingFace _face = new();
    Performer[] _performers = [];
    float _top;
    float _span;
    int _pride;
    int _shown;

    protected override IReadOnlyList<Performer> Performers => _performers;

    Performer Self => _performers[0];

    protected override IEnumerable<BodyShape> BodiesOf(string id) => [cast[id]];

    protected override void Begin(string id)
    {
        _performers = [Mannequin.Hold(cast[id], PoseOf(cast[id]))];
        _top = float.Lerp(CommonTop, Crown + AboveHead, 0.8f); // giants stay giants
        _span = 2 * Self.Figure.At.Max(joint => MathF.Abs(joint.X)) + 0.16f;
        _pride = speaks == null ? pride() : 0;
    }

    float[] PoseOf(BodyShape body) => repertoire.Poses.Copy(PortraitStudio.PoseOf(body.Look.Stance));

    /// <summary>Hats count.</summary>
    float Crown
    {
        get
        {
            var body = Self.Figure.Body;
            float top = Cache
                .Load(body, MeshDetail.Battle)
                .Where(mesh => mesh.Part == BodyPart.Head)
                .SelectMany(mesh => mesh.Vertices)
                .Max(vertex => vertex.Position.Y);
            return Self.Figure.HeadCentre.Y + (top - body.Frame.HeadCentre.Y) * Self.Figure.Scale;
        }
    }

    protected override Expression FaceOf(int performer) => _face.Shown;

    protected override (Vector3 Middle, float Height) Frame(float aspect)
    {
        if (isWhole)
            return (PortraitStudio.BodyMiddle, PortraitStudio.BodyHeight);
        float height = Math.Clamp(_span * aspect, MathF.Min(High, Wide * aspect), Highest);
        return (new(0, _top - height / 2, 0), height);
    }

    protected override void Step(float seconds)
    {
        int reason = pride();
        if (reason > _pride)
            Perform(speaks == null ? "talk_proud" : _gestures[reason % _gestures.Length]);
        _pride = reason;
        if (speaks != null)
            (_face.Speaks, _face.Anger) = (speaks(), LivingFace.Kind);
        _face.Step(seconds);
        if (Self.Track.Length > 0 && Self.Time > Self.Track.Length)
            Mannequin.Stand(Self, PoseOf(Self.Figure.Body));
        Self.Begin(seconds, seconds);
        while (Self.TakeBeat(out var beat))
            _face.Show(beat.Name, beat.Power);
        Self.SolveTrunk();
        Self.SolveLimbs();
    }

    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (!tapped || !HasBegun)
            return;
        UIHost.Current.Play(UISound.Tap);
        Perform(_shows[_shown++ % _shows.Length]);
    }

    /// <summary>Towards the camera, whatever way the clip was written for.</summary>
    void Perform(string clipId)
    {
        var clip = repertoire.Clips[clipId];
        float facing = clip.Attacker[1].Pose[Channel.Turn] * Turns.Degrees;
        var place = new Placement(default, -MathF.PI / 2 - facing, false);
        Self.Perform(new Track(clip.Attacker), clip.AttackerBeats, place, mirrored: false, fade: 0.3f);
    }
}
