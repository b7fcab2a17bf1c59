namespace VexoGame.Wrestling;

/// <summary>Who must be in the picture, from head to foot.</summary>
public enum Subject
{
    Pair,

    /// <summary>Both, the attacker only down to the knees: for whoever is carried high.</summary>
    Lift,

    /// <summary>The attacker down to the knees, and whom he faces.</summary>
    Attacker,

    /// <summary>The attacker from head to foot, whoever else is there.</summary>
    Alone,

    /// <summary>The other one from head to foot.</summary>
    Foe,

    /// <summary>The attacker's head and shoulders.</summary>
    Face,
}

/// <summary>Where a camera stands. How far away follows from what it has to show.</summary>
/// <param name="Yaw">Degrees to the right of the plain view over the ropes.</param>
/// <param name="Pitch">Degrees from above.</param>
/// <param name="Nearest">Metres that it never comes closer than.</param>
/// <param name="Tilt">Leans the picture.</param>
public readonly record struct CameraPlace(float Yaw, float Pitch, float Nearest, float Tilt = 0)
{
    public static readonly CameraPlace Front = new(4, 5, 4.7f);

    /// <summary>The places that the battle switches between from move to move.</summary>
    public static readonly CameraPlace[] Pool =
    [
        Front,
        new(-9, 3, 4.6f),
        new(15, 6, 4.7f),
        new(-16, 8, 4.7f),
        new(2, 12, 4.8f),
    ];

    /// <summary>What clips call the places that belong to their own show.</summary>
    static readonly Dictionary<string, CameraPlace> _named = new()
    {
        ["special"] = new(-8, 1, 4.4f, 0.03f),
        ["power"] = new(16, 3, 3.9f, -0.05f),
        ["finisher"] = new(10, -3, 3.9f, 0.05f) { IsFilm = true, IsDark = true },
        ["pin"] = new(9, 14, 2.9f) { IsFilm = true, Headroom = 0.36f },
        ["over"] = new(7, -5, 3.4f, 0.04f) { Subject = Subject.Foe },
        ["outside"] = new(-8, -2, 3.9f),
        ["climb"] = new(-3, 9, 5.4f),
        ["entrance"] = new(3, 2, 4.2f) { IsFilm = true },
        ["face"] = new(30, -3, 1.6f, -0.05f)
        {
            Subject = Subject.Face,
            IsFilm = true,
            IsDark = true,
        },
        ["star"] = new(16, -6, 2.4f, 0.04f)
        {
            Subject = Subject.Attacker,
            IsFilm = true,
            IsDark = true,
        },
        ["solo"] = new(12, -10, 2.6f, 0.05f)
        {
            Subject = Subject.Alone,
            IsFilm = true,
            IsDark = true,
        },
        ["winner"] = new(8, -7, 2.8f, 0.03f) { Subject = Subject.Alone, IsFilm = true },
        ["foe"] = new(-12, -10, 2.6f, -0.05f)
        {
            Subject = Subject.Foe,
            IsFilm = true,
            IsDark = true,
        },
        ["low"] = new(12, -9, 3.0f, 0.07f)
        {
            Subject = Subject.Lift,
            IsFilm = true,
            IsDark = true,
        },
        ["floor"] = new(-14, 2, 3.2f, -0.06f) { IsFilm = true, IsDark = true },
        ["sky"] = new(-8, 27, 3.6f, 0.05f) { IsFilm = true, IsDark = true },
    };

    public Subject Subject { get; init; }

    /// <summary>The whole picture may be filled: no cards lie over it.</summary>
    public bool IsFilm { get; init; }

    /// <summary>The lights in the hall go down; only the ring counts.</summary>
    public bool IsDark { get; init; }

    /// <summary>The share of the picture above the wrestlers, for what is written there.</summary>
    public float Headroom { get; init; } = 0.09f;

    public static CameraPlace? Find(string? name) =>
        name != null && _named.TryGetValue(name, out var place) ? place : null;
}
