using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Commands;

/// <summary>A move as a match shows it, with the time after it: one gets up, the other makes room or celebrates.</summary>
sealed class Aftermath : IRehearsal
{
    const float Step60 = 1 / 60f;
    const float Breath = 1.5f;
    const float Celebration = 8;

    /// <summary>Where the result page cuts to the winner in front.</summary>
    const float Result = 4;

    /// <summary>Whoever lies on somebody may take this long to get off.</summary>
    const float Patience = 0.7f;

    readonly MatchStage _stage;
    readonly RingTileController _ring;
    readonly List<(string Clip, float Length)> _parts = [];
    readonly bool _wins;
    float _partTime;
    int _part;

    public Aftermath(Repertoire repertoire, string move, BodyShape attacker, BodyShape defender)
    {
        _stage = new MatchStage(repertoire, attacker, defender);
        Clip = repertoire.Clips[move];
        _ring = Duel.SetUp(Clip, 0);
        _ring.ProcessMove(WrestlerType.Player, Clip.Phase.Shifts);
        _wins = Wins(Clip.Phase);
        string[] phases = Clip.Phase.Name == "hit" ? ["start", "hit", "recover"] : [Clip.Phase.Name];
        _parts.Add(("idle", 0.5f));
        foreach (string phase in phases)
            if (repertoire.Book.Clips.GetValueOrDefault(ClipIdOf(phase)) is { } part)
                _parts.Add((part.Id, part.Length));
        _parts.Add(("idle", _wins ? Celebration : Breath));
        Length = _parts.Sum(part => part.Length);
    }

    public Choreography Clip { get; }
    public Duel Duel => _stage.Duel;
    public Take Take => _stage.Take;
    public float Time { get; private set; }
    public float Length { get; }
    public bool Done => Time >= Length;

    /// <summary>Seconds for which nobody has been in a hold.</summary>
    float Free { get; set; }

    string ClipIdOf(string phase) => ClipBook.IdOf(Clip.Text.Id, phase);

    /// <summary>A pin follows, or it is a submission.</summary>
    static bool Wins(ClipPhase phase) => phase.Then.Length > 0 || phase.Camera == "finisher";

    public void Step(float seconds)
    {
        (Time, _partTime) = (Time + seconds, _partTime + seconds);
        while (_part + 1 < _parts.Count && _partTime >= _parts[_part].Length)
        {
            _partTime -= _parts[_part++].Length;
            if (_wins && _part == _parts.Count - 1)
                _stage.Celebrate(0);
        }
        if (_wins && _part == _parts.Count - 1 && _partTime - seconds < Result && _partTime >= Result)
            _stage.StepForward(0);
        _stage.SetBeaten(1, _wins && _part > 0);
        string clip = _parts[_part].Clip;
        _stage.Follow(
            new(clip, _partTime, _part),
            new(clip == "idle" ? clip : clip + "_def", _partTime, _part),
            seconds
        );
        if (_part > 0)
            Duel.HeadFor(_ring);
        Free = Duel.Clip == null && _part > 0 ? Free + seconds : 0;
    }

    /// <summary>Measures how close the two come while they are free to go elsewhere.</summary>
    public static IEnumerable<Finding> Run(Repertoire repertoire, string clip, BodyShape attacker, BodyShape defender)
    {
        var phase = repertoire.Clips[clip].Phase;
        bool endsOnCanvas = phase.Rest > 0 || Wins(phase) || repertoire.Clips[clip].Text.Find("recover") != null;
        if (phase.Camera.Length == 0 && phase.Name is not ("hit" or "counter") || !endsOnCanvas)
            yield break;
        var after = new Aftermath(repertoire, clip, attacker, defender);
        var worst = new Finding(Flaw.Crowding, 0, 0, "");
        while (!after.Done)
        {
            after.Step(Step60);
            if (after.Free > Patience && Solid.Overlap(after.Duel) is var (depth, where) && depth > worst.Value)
                worst = new(Flaw.Crowding, depth, after.Time, where);
        }
        yield return worst;
    }
}
