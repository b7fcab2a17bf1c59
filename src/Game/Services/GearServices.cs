namespace VexoGame.Services;

/// <summary>The gear that wrestlers wear.</summary>
public sealed class GearServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<bool>> CraftGear(string characterId, string gearSlot) =>
        Post("craft-gear", "CraftGear", new { characterId, gearSlot }, Refresh.Awaited);

    public Task<Outcome<bool>> IncreaseGearTier(string characterId) =>
        Post("increase-geartier", "IncreaseGearTier", new { characterId }, Refresh.Awaited);
}
