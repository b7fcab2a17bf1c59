using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player;

/// <summary>The wrestlers that the player has; of one wrestler there may be several copies.</summary>
public sealed class OwnedWrestlersService(UserInventory inventory, GameData game)
{
    IReadOnlyList<WrestlerTemplate> _wrestlers = [];
    Dictionary<string, WrestlerTemplate> _firstCopies = [];

    /// <summary>All copies, in the order in which they came.</summary>
    public IReadOnlyList<WrestlerTemplate> GetAllOwnedWrestlers => _wrestlers;
    public int GetTotalAmountOfOwnedWrestlers => _wrestlers.Count;

    /// <summary>The id of every copy's wrestler; whoever is there twice is named twice.</summary>
    public IEnumerable<string> GetOwnedWrestlersNames => _wrestlers.Select(wrestler => wrestler.ID);

    /// <summary>The strongest first.</summary>
    public IReadOnlyList<WrestlerTemplate> GetOwnedWrestlerByPower =>
        [.. _wrestlers.OrderByDescending(wrestler => wrestler.Power)];

    /// <summary>The copies that are held in a wallet.</summary>
    public int GetTotalAmountOfAscendedWrestlers => _wrestlers.Count(wrestler => wrestler.IsNFT);

    /// <summary>A failed load keeps the wrestlers known so far.</summary>
    public async Task<bool> UpdateWrestlers()
    {
        if (await inventory.LoadInventory("LoadWrestlers", ["Wrestler"]) is not { } items)
            return false;
        _wrestlers = [.. items.Select(item => InventoryWrestler.Read(item, game)).OfType<WrestlerTemplate>()];
        _firstCopies = _wrestlers.DistinctBy(wrestler => wrestler.ID).ToDictionary(wrestler => wrestler.ID);
        Logger.Log(
            $"[User] Wrestlers Loaded! \nOwned Wrestlers: {_firstCopies.Count}",
            payload: _firstCopies.ToDictionary(one => one.Key, one => (object?)one.Value.Power)
        );
        return true;
    }

    public bool WrestlerOwned(string wrestlerId) => GetWrestlerTemplateById(wrestlerId) != null;

    /// <summary>The first copy of a wrestler.</summary>
    public WrestlerTemplate? GetWrestlerTemplateById(string wrestlerId) => _firstCopies.GetValueOrDefault(wrestlerId);

    /// <summary>The player's copy, as it is now, of a wrestler that a screen holds.</summary>
    public WrestlerTemplate? GetOwnedWrestler(WrestlerTemplate wrestler) =>
        GetOwnedWrestlerTemplateByInventoryId(wrestler.InventoryId);

    public WrestlerTemplate? GetOwnedWrestlerTemplateByInventoryId(string inventoryId) =>
        _wrestlers.FirstOrDefault(wrestler => wrestler.InventoryId == inventoryId);

    /// <summary>No more copies of the wrestler may ascend.</summary>
    public bool HasReachedMintLimit(string wrestlerId) =>
        game.Characters.GetWrestler(wrestlerId) is { MintLimit: > 0 and var limit }
        && _wrestlers.Count(wrestler => wrestler.ID == wrestlerId && wrestler.IsNFT) >= limit;
}
