using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>What the rules let a wrestler play: which clip, for how long already, and the how manieth it is.</summary>
public readonly record struct Playing(string Clip, float Time, int Number);

/// <summary>
/// Shows what the rules play. They decide which clip runs on whom since when; here it is performed, and whatever lies
/// between two clips: getting up, falling when beaten, waiting.
/// </summary>
public sealed class MatchStage(Repertoire repertoire, BodyShape player, BodyShape opponent)
{
    const float LongestStep = 1 / 60f;
    const float CheerInterval = 5.5f;
    const float Patience = 0.15f; // two moves often follow each other without a breath between

    readonly bool[] _beaten = new bool[2];
    readonly bool[] _falling = new bool[2]; // from a clip that was cut off; what comes next waits for the canvas
    readonly Playing[] _seen = new Playing[2];
    readonly List<Happening> _happened = [];
    readonly List<Scene> _scenes = [];
    Scene? _scene;
    float _frozen;
    float _idle;
    int? _celebrating;
    string _cheer = "";
    bool _isInFront;
    int? _climbing;
    float _sinceCheer;

    /// <summary>One choreography within a clip of the rules, or a rest in which both get to their feet.</summary>
    sealed record Scene(Choreography Clip, float Start, float Offset, bool Rests);

    public Duel Duel { get; } = new(repertoire, player, opponent);
    public IReadOnlyList<Happening> Happened => _happened;

    /// <summary>Seconds by which the picture was behind the rules before the last step.</summary>
    public float Late { get; private set; }

    /// <summary>The picture begins anew: cut instead of follow.</summary>
    public bool HasCut { get; private set; }

    /// <summary>How the running clip wants to be filmed.</summary>
    public Take Take =>
        _celebrating != null ? new(_isInFront ? "winner" : "pin", 0, 1, true)
        : _climbing != null ? new("climb", 0, 1, false)
        : _scene is not { Rests: false, Clip: var clip } ? default
        : Take.Of(clip, Duel.Time - Duel.Approach);

    /// <summary>Whoever is beaten falls, and stays down.</summary>
    public void SetBeaten(int who, bool beaten)
    {
        if (_beaten[who] == beaten)
            return;
        _beaten[who] = beaten;
        if (beaten)
            Duel.Performers[who].Tired = 1;
    }

    /// <summary>The fight is over: one gets up from the cover and celebrates now and then.</summary>
    /// <param name="hasWon">Otherwise the pin wasn't enough, and he can only shrug.</param>
    public void Celebrate(int who, bool hasWon = true) =>
        (_scene, _celebrating, _cheer, _sinceCheer) = (null, who, hasWon ? "victory" : "talk_shrug", CheerInterval);

    /// <summary>After a cut, nobody lies between the winner and the camera any more.</summary>
    public void StepForward(int who)
    {
        if (_isInFront)
            return;
        Duel.Performers[who].Vanish();
        if (Duel.Performers[1 - who] is { Lying: true, FaceUp: true })
            Duel.PlaySolo(repertoire.Clips["defeat"], 1 - who);
        (_sinceCheer, _isInFront) = (CheerInterval, true);
    }

    /// <summary>Whom a close picture is about.</summary>
    public int Star => _celebrating ?? _climbing ?? Duel.Attacker;

    public void Follow(Playing player, Playing opponent, float seconds)
    {
        _happened.Clear();
        (HasCut, _climbing) = (false, null);
        if (_celebrating is { } winner)
            Cheer(winner, seconds);
        else if (IsLed(player))
            Follow(player, 0, [player, opponent], seconds);
        else if (IsLed(opponent))
            Follow(opponent, 1, [player, opponent], seconds);
        else if (Climbs(player) || Climbs(opponent))
            Climb([player, opponent], seconds);
        else
            Wait(seconds);
    }

    /// <summary>Now and then, once the last move has ended.</summary>
    void Cheer(int winner, float seconds)
    {
        if (Duel is not { Done: false, Clip.Phase.Loops: false })
        {
            Duel.Stop();
            _sinceCheer += seconds;
            if (_sinceCheer > CheerInterval)
            {
                bool covers = Duel.Performers[winner] is { Performs: true, Rides: true };
                HasCut = !covers && !_isInFront;
                if (HasCut)
                    StepForward(winner);
                var clip = repertoire.Clips[covers ? "uncover" : _cheer];
                Duel.PlaySolo(clip, winner);
                _sinceCheer = covers ? CheerInterval - clip.Length : 0;
            }
        }
        Advance(seconds, null);
    }

    void Follow(Playing leading, int leader, ReadOnlySpan<Playing> both, float seconds)
    {
        if (leading.Clip != _seen[leader].Clip || leading.Number != _seen[leader].Number)
            Begin(leading.Clip, leader);
        both.CopyTo(_seen);
        _idle = 0;
        // By reference: whoever cuts in may play the same clip, and its scene would equal the one that it ends.
        if (_scenes.FindLast(scene => leading.Time >= scene.Start) is { } due && !ReferenceEquals(due, _scene))
            Enter(due, leader);
        Advance(seconds, _scene is { Rests: false } scene ? leading.Time - scene.Offset - Duel.Time : null);
    }

    /// <summary>A clip that shows something for both; reactions and idling follow it.</summary>
    bool IsLed(Playing playing) =>
        playing.Clip != "idle"
        && repertoire.Clips.TryGetValue(playing.Clip, out var clip)
        && (clip.IsRest || !clip.IsSolo);

    bool Climbs(Playing playing) =>
        repertoire.Clips.TryGetValue(playing.Clip, out var clip) && clip is { IsSolo: true, LeadsOver: true };

    /// <summary>One goes back into the ring; the other waits for his turn, or is there already.</summary>
    void Climb(ReadOnlySpan<Playing> both, float seconds)
    {
        int who = Climbs(both[0]) ? 0 : 1;
        if (both[who].Number != _seen[who].Number)
        {
            Duel.Stop();
            Duel.Climb(repertoire.Clips[both[who].Clip], who);
        }
        both.CopyTo(_seen);
        _climbing = who;
        (_scene, _idle) = (null, 0);
        Advance(seconds, null);
    }

    void Begin(string id, int leader)
    {
        var clip = repertoire.Clips[id];
        _scenes.Clear();
        bool goesOn = clip.Begins > 0 && Duel.Clip?.Text == clip.Text && Duel.Attacker == leader;
        if (goesOn)
        {
            Duel.GoOn(clip);
            _scene = new Scene(clip, 0, -clip.Begins - Duel.Approach, false);
            _scenes.Add(_scene);
        }
        else if (!clip.IsRest)
            _scenes.Add(new Scene(clip, 0, 0, false));
        AddRest(clip, clip.Phase.Approach + clip.Phase.Played);
    }

    /// <summary>What follows within the same clip of the rules.</summary>
    void AddRest(Choreography clip, float start)
    {
        if (clip.Phase.Rest > 0)
            _scenes.Add(new Scene(clip, start, start, true));
        start += clip.Phase.Rest;
        if (clip.Phase.Then.Length == 0)
            return;
        var next = repertoire.Clips[clip.Phase.Then];
        _scenes.Add(new Scene(next, start, start, false));
        AddRest(next, start + next.Phase.Approach + next.Phase.Played);
    }

    void Enter(Scene scene, int leader)
    {
        _scene = scene;
        if (scene.Rests)
        {
            GetUp(scene.Clip.Phase.Rest);
            return;
        }
        var clip = scene.Clip;
        bool wantsFeet = clip.Defender.Count > 0 && clip.Defender[0].Pose[Channel.Lying] < 0.5f;
        bool offFeet = Duel.Performers.Any(performer =>
            performer.Performs && (performer.Rides || performer.Airborne || performer.Hips.Y - performer.Floor < 0.55f)
        );
        bool follows = Duel.Clip?.Phase.Then == clip.Text.Id;
        bool jumps =
            clip.Phase.Cuts
            || wantsFeet && offFeet && clip.Phase.Camera.Length > 0
            || !follows && Duel.IsOutOfReach(clip);
        if (jumps)
            Array.ForEach(Duel.Performers, performer => performer.Vanish());
        HasCut |= jumps || !Duel.Performers[0].Performs;
        Array.Clear(_falling);
        Duel.Play(clip, leader, clip.Approach);
    }

    /// <summary>Between the rules' clips: stand, breathe, gloat over the beaten, or help oneself up.</summary>
    void Wait(float seconds)
    {
        bool isPinned = _scene?.Clip.Text.Id is "pin" or "commoncelebration";
        if (isPinned && _beaten[1 - Duel.Attacker])
        {
            Advance(seconds, null); // a tester's count may outlast the clip
            return;
        }
        _idle += seconds;
        if (_idle >= Patience && _idle - seconds < Patience || !Duel.Performers[0].Performs)
        {
            _scene = null;
            _scenes.Clear();
            Array.Clear(_seen);
            if (isPinned)
                Duel.Play(repertoire.Clips["kickout"], Duel.Attacker, 0);
            else
                GetUp(2.2f);
        }
        Advance(seconds, null);
    }

    /// <summary>Whoever lies there rises within the time; the other makes room.</summary>
    void GetUp(float time)
    {
        Duel.Stop();
        if (
            Duel.IsElsewhere
            && !Duel.Performers.Any(performer => performer is { Performs: true, Airborne: true, Lying: false })
        )
        {
            HasCut = true;
            Duel.Return();
        }
        for (int who = 0; who < 2; who++)
            Settle(who, time);
        if (!_beaten.Contains(true) && !_falling.Contains(true))
            Duel.Regroup();
    }

    void Settle(int who, float time)
    {
        var performer = Duel.Performers[who];
        _falling[who] = IsFalling(who);
        if (_falling[who])
            return;
        if (_beaten[who])
            Duel.PlaySolo(repertoire.Clips[performer.Lying ? "writhe" : "collapse"], who);
        else if (performer is { Performs: true, Lying: true })
            Rise(who, time);
        else if (performer is { Performs: true, Sitting: true })
            Duel.StandClear(repertoire.Clips["standup"], who);
        else if (performer.Performs && (_beaten[1 - who] ? Duel.IsInTheWay(who) : performer.Other.Lying))
            Duel.StandClear(repertoire.Clips["giveway"], who);
        else if (!_beaten[1 - who] || performer is not { Performs: true, Walks: true }) // or he is just making room
            Duel.PlaySolo(repertoire.Clips[_beaten[1 - who] ? "gloat" : "idle"], who);
    }

    /// <summary>Nobody turns round in the air: a body on its way down gets there, carried by nobody.</summary>
    bool IsFalling(int who) =>
        Duel.Performers[who] is { Performs: true, Lying: false, Rides: false } performer
        && performer.Time < performer.Track.Length
        && (_beaten[who] || performer.Airborne)
        && WillLie(who);

    /// <summary>On his feet and out of the way, while the other stays down.</summary>
    bool IsReadyToGloat(int who) =>
        _beaten[1 - who]
        && !_beaten[who]
        && (_scene, _celebrating, Duel.Clip) is (null, null, null)
        && Duel.Performers[who] is { Performs: true, Loops: false } performer
        && performer.Time >= performer.Track.Length;

    void Rise(int who, float time)
    {
        var performer = Duel.Performers[who];
        var clip = repertoire.ClipFor(performer.Stance, performer.FaceUp ? "rise" : "rollup");
        var aside =
            !performer.Other.Lying ? default
            : _beaten[1 - who] ? Duel.WayOff(who)
            : Duel.WayApart(who);
        Duel.PlaySolo(clip, who, 0.35f, Math.Min(1, time / (clip.Length + 0.05f)), aside);
    }

    /// <param name="behind">Seconds by which the picture lags behind the rules; nothing if it runs freely.</param>
    void Advance(float seconds, float? behind)
    {
        Late = behind ?? 0;
        float held = Math.Min(_frozen, seconds);
        _frozen -= held;
        if (held > 0)
            Step(0, held * 0.35f);
        for (int who = 0; who < 2; who++)
            if (_falling[who] ? !IsFalling(who) : IsReadyToGloat(who))
                Settle(who, 2);
        // A frozen blow makes the picture late; then it hurries a little.
        float left = seconds - held;
        if (behind is { } late)
            left = late > 0.5f ? late : Math.Clamp(late, 0, left * 1.6f);
        while (left > 0.0001f && _frozen <= 0)
        {
            float step = Math.Min(left, LongestStep);
            Step(step, step);
            left -= step;
        }
    }

    void Step(float seconds, float springSeconds)
    {
        Duel.Step(seconds, springSeconds);
        foreach (var happening in Duel.Happened)
        {
            _happened.Add(happening);
            _frozen = happening.Beat.Name switch
            {
                "hit" => 0.050f + 0.045f * happening.Beat.Power,
                "land" => 0.035f * happening.Beat.Power,
                _ => _frozen,
            };
            int victim = happening.Beat.Name == "hit" ? 1 - happening.Who : happening.Who;
            if (_beaten[victim] && happening.Beat.Name == "hit" && !WillLie(victim))
            {
                Duel.PlaySolo(repertoire.Clips["collapse"], victim);
                Duel.BackOff(1 - victim);
            }
        }
    }

    bool WillLie(int who) => Duel.Performers[who].Track.Keys[^1].Pose[Channel.Lying] > 0.5f;
}
