namespace VexoGame.Sound.People;

/// <summary>Where the tongue and the lips put a voice's three lowest resonances.</summary>
readonly record struct Vowel(double F1, double F2, double F3)
{
    public static readonly Vowel Ah = new(760, 1250, 2550);
    public static readonly Vowel Eh = new(600, 1800, 2550);
    public static readonly Vowel Ee = new(300, 2200, 2900);
    public static readonly Vowel Oh = new(480, 850, 2450);
    public static readonly Vowel Oo = new(340, 800, 2300);
    public static readonly Vowel Uh = new(640, 1150, 2450);
}

/// <summary>One moment of speech. Between two of them everything glides.</summary>
/// <param name="At">In seconds.</param>
/// <param name="Pitch">Times the speaker's own.</param>
/// <param name="Voiced">How much the vocal cords sound.</param>
/// <param name="Breath">Noise from the throat, through the same mouth.</param>
/// <param name="Hiss">Noise at the teeth, as in s and t, around <paramref name="HissHz"/>.</param>
readonly record struct Mouth(
    double At,
    double Pitch,
    double Voiced,
    double Breath,
    double Hiss,
    double HissHz,
    double F1,
    double F2,
    double F3
)
{
    public Mouth(
        double at,
        double pitch,
        double voiced,
        double breath,
        Vowel vowel,
        double hiss = 0,
        double hissHz = 3000
    )
        : this(at, pitch, voiced, breath, hiss, hissHz, vowel.F1, vowel.F2, vowel.F3) { }

    /// <param name="way">From 0, here, to 1, at the other.</param>
    public Mouth Towards(Mouth other, double way)
    {
        double Glide(double from, double to) => from + (to - from) * way;
        return new(
            Glide(At, other.At),
            Glide(Pitch, other.Pitch),
            Glide(Voiced, other.Voiced),
            Glide(Breath, other.Breath),
            Glide(Hiss, other.Hiss),
            Glide(HissHz, other.HissHz),
            Glide(F1, other.F1),
            Glide(F2, other.F2),
            Glide(F3, other.F3)
        );
    }
}

/// <param name="Hz">How high the voice is.</param>
/// <param name="Size">Of the resonances: 1 is a man, 1.17 a woman, 0.9 a giant.</param>
/// <param name="Effort">0 talks, 1 shouts.</param>
/// <param name="Rough">0 is clean, 1 growls.</param>
readonly record struct Speaker(double Hz, double Size = 1, double Effort = 0.8, double Rough = 0.15)
{
    public static readonly Speaker Man = new(125);
    public static readonly Speaker Giant = new(88, 0.9);
    public static readonly Speaker Light = new(160, 1.04);
    public static readonly Speaker Woman = new(225, 1.17);
    public static readonly Speaker Referee = new(150, 1, 0.9);
    public static readonly Speaker Kolvin = new(138, 0.98, 0.9, 0.25);
    public static readonly Speaker Vatch = new(158, 1.01, 0.9);

    /// <summary>Somebody in the crowd.</summary>
    public static Speaker Anyone(Dice dice, double effort) =>
        dice.Next() < 0.65
            ? new(
                dice.Range(105, 170) * (1 + 1.6 * effort * effort),
                dice.Range(0.94, 1.06),
                effort,
                dice.Range(0.1, 0.4)
            )
            : new(
                dice.Range(180, 260) * (1 + 1.3 * effort * effort),
                dice.Range(1.1, 1.22),
                effort,
                dice.Range(0.05, 0.3)
            );
}
