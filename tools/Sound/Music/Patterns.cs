namespace VexoGame.Sound.Music;

/// <summary>A bar of drums in sixteen steps: X loud, x normal, o soft, - hardly there; O is an open cymbal.</summary>
sealed record Beat(string Kick, string Snare, string Cymbal)
{
    public static readonly Beat Break = new("X..x......Xx....", "....X..-.-..X..-", "x-x-x-x-x-x-x-O.");
    public static readonly Beat Break2 = new("X.x.......X..x..", "....X..-.-.-X...", "x-x-x-x-x-xxx-x-");
    public static readonly Beat Drive = new("X..x..X.x.X.....", "....X.......X..o", "X.x.X.x.X.x.X.x.");
    public static readonly Beat Slow = new("X.....x...x.....", "........X......-", "x.x-x.x-x.x-x.O.");
    public static readonly Beat Lean = new("X.........X.....", "....o.......o...", "x...x...x...x...");
    public static readonly Beat Stomp = new("X...X...X...X...", "....X.......X...", "..x...x...x...x.");
}

/// <summary>What an instrument plays: bars of sixteen steps. A dot rests, _ holds the note.</summary>
sealed record Line(params string[] Bars)
{
    public string this[int bar] => Bars[bar % Bars.Length];

    /// <summary>How many steps the note at a step lasts.</summary>
    public static int Held(string bar, int step)
    {
        int end = step + 1;
        while (end < bar.Length && bar[end] == '_')
            end++;
        return end - step;
    }

    /// <summary>The steps at which a note begins, with its letter.</summary>
    public static IEnumerable<(int Step, char Note)> Notes(string bar) =>
        bar.Index().Where(step => step.Item is not ('.' or '_'));
}

/// <summary>r the root, o its octave, 3 5 7 the chord's other notes, &lt; a half-tone below the next root.</summary>
static class Bass
{
    public static readonly Line Funk = new("r..r..o.7.r.5.7.", "r..r..o...r.7.5<");
    public static readonly Line Push = new("r_.r..r_..5.7.o.", "r_.r..r_..r.5.7<");
    public static readonly Line Drive = new("r.r.r.r.r.r.r.5.", "r.r.r.r.r.r.7.5<");
    public static readonly Line Long = new("r_____..r_..5_..", "r_____..7_..5_.<");
    public static readonly Line Riff = new("r_.r..7.o..7.5r.", "r_.r..7.o_.75.r<");
}

/// <summary>x scratches, c is a short chord, C lets it ring, P is a power chord and p a muted one.</summary>
static class Guitar
{
    public static readonly Line Chuck = new("..x.c.xx..xcx.c.", "..x.c.xx..xc..xx");
    public static readonly Line Skank = new("....c..x....c.x.", "....c..x....c..c");
    public static readonly Line Power = new("P__P__P_..P___..", "P__P__P_..P_P_P_");
    public static readonly Line Chug = new("p.p.P_p.p.P_p.P_", "p.p.P_p.P___P___");
    public static readonly Line Ring = new("C_______....c...", "C_______........");
}

/// <summary>
/// s is a short chord, S a hard one, L a long one, F one that falls off. Digits are a tune in the five-note scale: 0 is
/// the tonic, 5 its octave.
/// </summary>
static class Horns
{
    // csharpier-ignore-start
    public static readonly Line Stabs = new(
        "................", "..........s..S..",
        "................", "......s..s..F___");
    public static readonly Line Hits = new(
        "S..s............", "................",
        "S..s......s.L___", "______..........");

    /// <summary>The game's own tune.</summary>
    public static readonly Line Hook = new(
        "0..01.2...3.4.5_", "__.4.3.2.1..0___",
        "0..01.2...3.4.5_", "__.6.5..4.3.5___");
    public static readonly Line Answer = new(
        "................", "....5.4.3..2.3__",
        "................", "....3.2.1..2.0__");
    public static readonly Line Swell = new(
        "L_______________", "____............",
        "L_______________", "________F___....");
    // csharpier-ignore-end
}

enum Organ
{
    Rests,

    /// <summary>Lies under the whole bar.</summary>
    Lies,

    /// <summary>Comes in for a moment.</summary>
    Pushes,
}
