using System.Numerics;
using VexoGame.UI.Scenes;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.BattleScene.Places;

/// <summary>What tells one arena from another: its air, its light, its ring, and what stands around it.</summary>
sealed record Venue
{
    /// <summary>By the names that battles call them.</summary>
    static readonly Dictionary<ESceneName, Venue> _byScene = new()
    {
        [ESceneName.Stadium] = Stadium.Venue,
        [ESceneName.Warehouse] = Warehouse.Venue,
        [ESceneName.Gymnasium] = Gymnasium.Venue,
        [ESceneName.ClubHouse] = ClubHouse.Venue,
        [ESceneName.OutDoorStadium] = Fairground.Venue,
        [ESceneName.Coliseum] = Coliseum.Venue,
        [ESceneName.Arena_TvStudio] = TvStudio.Venue,
        [ESceneName.HalloweenWarehouse] = HauntedDock.Venue,
    };

    public static IEnumerable<string> Scenes => _byScene.Keys.Select(scene => scene.ToString());

    /// <summary>An unknown scene looks like the stadium.</summary>
    public static Venue Of(string? sceneId) =>
        Enum.TryParse(sceneId, out ESceneName scene) && _byScene.TryGetValue(scene, out var venue)
            ? venue
            : Stadium.Venue;

    /// <summary>Sets up all that one sees beyond the ropes.</summary>
    public required Action<Scenery> Furnish { get; init; }

    /// <summary>What things far away fade into.</summary>
    public Vector3 Fog { get; init; } = new(0.13f, 0.07f, 0.30f);

    /// <summary>The light on everything that doesn't shine by itself: above 1 it is day.</summary>
    public Vector3 Daylight { get; init; } = new(0.80f, 0.74f, 1.10f);

    /// <summary>The light on the wrestlers.</summary>
    public Lighting Light { get; init; } = new();

    public uint[] Ropes { get; init; } = [0xFF3B5C, 0xF4F1FF, 0x2BD9FE];
    public uint Posts { get; init; } = 0x8F8AB0;

    /// <summary>The ring's skirt and the border of its canvas.</summary>
    public uint Cloth { get; init; } = 0x3A1E8C;

    /// <summary>What the canvas is made of; the game's name is printed over it.</summary>
    public Action<Brush> Mat { get; init; } = Mats.Rays(0x4B2BC0, 0x3A1E8C);

    /// <summary>Who comes to this place only.</summary>
    public Spectator? Locals { get; init; }

    /// <summary>How loud the crowd is: 1 is a full stadium.</summary>
    public float Noise { get; init; } = 1;
}
