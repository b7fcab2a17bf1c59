using System.Numerics;

namespace VexoGame.BattleScene.Arena;

/// <summary>What tells one arena from another: its air, its colours, and how many people fit in.</summary>
sealed record Venue
{
    static readonly Dictionary<string, Venue> _byScene = new()
    {
        ["Stadium"] = new(),
        ["Warehouse"] = new()
        {
            Rows = 4,
            Fog = new(0.06f, 0.13f, 0.25f),
            Lamps = [0xFFB45C, 0xFFD98A, 0x6FB4FF, 0xFFE9C0],
            Strips = [0xFF8A1F, 0xFFC53D],
            Floor = 0x0C1424,
            Cloth = 0x1D4470,
            Rays = 0x2F6CA6,
            Screen = 0x16467C,
        },
        ["Gymnasium"] = new()
        {
            Rows = 5,
            Fog = new(0.07f, 0.20f, 0.22f),
            Lamps = [0xE8FFF8, 0x9BF2E0, 0xFFFFFF, 0xBFE8FF],
            Strips = [0x2BD9C0, 0xFFFFFF],
            Floor = 0x0F2A2E,
            Cloth = 0x14606A,
            Rays = 0x2A8A92,
            Screen = 0x135A64,
        },
        ["ClubHouse"] = new()
        {
            Rows = 3,
            Fog = new(0.24f, 0.04f, 0.10f),
            Lamps = [0xFF3B5C, 0xFFC53D, 0xFF6A8A, 0xFFE08A],
            Strips = [0xFFC53D, 0xFF3B5C],
            Floor = 0x240812,
            Cloth = 0x7A1030,
            Rays = 0xA01C40,
            Screen = 0x7A0E2E,
        },
        ["OutDoorStadium"] = new()
        {
            Fog = new(0.20f, 0.30f, 0.56f),
            Lamps = [0xFFFFFF, 0xFFE9A0, 0xBFD8FF, 0xFFD0A0],
            Strips = [0xFFFFFF, 0x3FA7FF],
            Floor = 0x1A3050,
            Cloth = 0x1E4E9A,
            Rays = 0x3A76C8,
            Screen = 0x2458B8,
        },
        ["Coliseum"] = new()
        {
            Fog = new(0.26f, 0.08f, 0.20f),
            Lamps = [0xFFD070, 0xFF9A3C, 0xFFF0C8, 0xFFB040],
            Strips = [0xFFD070, 0xB0122E],
            Floor = 0x260B1C,
            Cloth = 0x8A1A34,
            Rays = 0xB83A5A,
            Screen = 0x7A1848,
        },
        ["Arena_TvStudio"] = new()
        {
            Rows = 5,
            Fog = new(0.04f, 0.14f, 0.30f),
            Lamps = [0x2BD9FE, 0xFF3BC8, 0xFFFFFF, 0x8A4BFF],
            Strips = [0xFF3BC8, 0x2BD9FE],
            Floor = 0x08182E,
            Cloth = 0x0E3A7A,
            Rays = 0xB02A90,
            Screen = 0x0A5AA0,
        },
        ["HalloweenWarehouse"] = new()
        {
            Rows = 5,
            Fog = new(0.06f, 0.15f, 0.07f),
            Lamps = [0x6DFF7A, 0xFF8A1F, 0xA957FF, 0xB9FBC0],
            Strips = [0xFF8A1F, 0x6DFF7A],
            Floor = 0x0C180E,
            Cloth = 0x4A1E6A,
            Rays = 0xD0601A,
            Screen = 0x2E5A1E,
        },
    };

    /// <summary>Rows of seats.</summary>
    public int Rows { get; init; } = 13;
    public Vector3 Fog { get; init; } = new(0.13f, 0.07f, 0.30f);
    public uint[] Lamps { get; init; } = [0x7B4BFF, 0x2BD9FE, 0xFF3B8C, 0xFFD98A];

    /// <summary>Lights along the barricade.</summary>
    public uint[] Strips { get; init; } = [0xFF3B5C, 0x2BD9FE];
    public uint Floor { get; init; } = 0x120B2E;

    /// <summary>The ring's skirt and the border of its canvas.</summary>
    public uint Cloth { get; init; } = 0x3A1E8C;

    /// <summary>Rays around the name in the middle of the canvas.</summary>
    public uint Rays { get; init; } = 0x4B2BC0;
    public uint Screen { get; init; } = 0x4A1478;

    /// <summary>An unknown scene looks like the stadium.</summary>
    public static Venue Of(string? sceneId) => _byScene.GetValueOrDefault(sceneId ?? "") ?? _byScene["Stadium"];
}
