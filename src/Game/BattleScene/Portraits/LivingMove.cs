using System.Numerics;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Portraits;

/// <summary>Who shows a move, by the ids of wrestler and clip.</summary>
sealed record ShownMove(string Wrestler, string Clip);

/// <summary>A wrestler who shows a move to somebody patient, again and again.</summary>
sealed class LivingMove(Cast cast, Repertoire repertoire, BodyMeshCache cache, Func<ShownMove?> move)
    : LivingPicture<ShownMove>(cache, MeshDetail.Battle, move)
{
    const float Rest = 0.9f;
    const float LongestStep = 1 / 60f;
    const float Margin = 0.7f;

    Rehearsal? _rehearsal;
    Vector3 _middle;
    float _width;
    float _height;

    protected override IReadOnlyList<Performer> Performers => _rehearsal?.Duel.Performers ?? [];

    protected override IEnumerable<BodyShape> BodiesOf(ShownMove shown) => [cast[shown.Wrestler], cast.Extra];

    protected override void Begin(ShownMove shown)
    {
        string clip = repertoire.Showing(shown.Clip);
        _rehearsal = new Rehearsal(repertoire, clip, cast[shown.Wrestler], cast.Extra);
        Follow(1);
    }

    protected override Expression FaceOf(int performer) => performer == 0 ? new(0.8f, 0, 0.2f) : new(0, 0.4f, 0.7f);

    protected override void Step(float seconds)
    {
        var rehearsal = _rehearsal!;
        for (float left = seconds; left > 0; left -= LongestStep)
            rehearsal.Step(MathF.Min(left, LongestStep));
        Follow(1 - MathF.Exp(-7 * seconds));
        if (rehearsal.Time < rehearsal.Length + Rest)
            return;
        Begin(Subject!);
        ComeInAgain();
    }

    /// <summary>Keeps both in the picture.</summary>
    void Follow(float share)
    {
        var points = Performers.SelectMany(performer => performer.Figure.At).ToList();
        var low = points.Aggregate(Vector3.Min);
        var high = points.Aggregate(Vector3.Max);
        _middle = Vector3.Lerp(_middle, (low + high) / 2, share);
        _width = float.Lerp(_width, high.X - low.X + Margin, share);
        _height = float.Lerp(_height, high.Y - low.Y + Margin, share);
    }

    protected override (Vector3 Middle, float Height) Frame(float aspect) =>
        (_middle, MathF.Max(_height, _width * aspect));
}
