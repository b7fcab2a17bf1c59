using VexoGame.Base;

namespace VexoGame.UI.Scenes;

public enum ESceneName
{
    InitScene = 0,
    MainMenu = 1,
    WrestlerLevelUp = 2,
    WrestlerUnlock = 3,
    Cutscene = 4,
    Stadium = 5,
    Warehouse = 6,
    Gymnasium = 7,
    ClubHouse = 8,
    OutDoorStadium = 9,
    Coliseum = 10,
    Arena_TvStudio = 11,
    HalloweenWarehouse = 12,
    InvalidValue = 13,
    HouseFilm = 14,
}

/// <summary>A scene as code and content name it. Battles are fought in gameplay scenes.</summary>
public readonly record struct ScenesData(bool IsGameplay, ESceneName SceneKey, string? SceneId);

/// <summary>All scenes, and the arenas that are never drawn by lot.</summary>
public sealed class ScenesLoadData(IReadOnlyList<ScenesData> allScenes, IReadOnlyList<ScenesData> excludedRandomScenes)
{
    /// <summary>Every scene of the game under its own name.</summary>
    public static readonly ScenesLoadData Default = new(
        [
            .. Enum.GetValues<ESceneName>()
                .Where(key => key != ESceneName.InvalidValue)
                .Select(key => new ScenesData(
                    key is >= ESceneName.Stadium and not ESceneName.HouseFilm,
                    key,
                    key.ToString()
                )),
        ],
        []
    );

    public ScenesData GetSceneData(ESceneName scene) => allScenes.FirstOrDefault(row => row.SceneKey == scene);

    public ScenesData GetSceneData(string? sceneId) => allScenes.FirstOrDefault(row => row.SceneId == sceneId);

    /// <summary>Any arena but the excluded ones; the empty row when none is left.</summary>
    public ScenesData GetRandomGameplayScene(IRandom random) =>
        Utils.GetRandomObject([.. allScenes.Where(row => row.IsGameplay).Except(excludedRandomScenes)], random);
}
