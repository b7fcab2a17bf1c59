using VexoGame.Base;

namespace VexoGame.Player;

/// <summary>The profile pictures, and which of them the player has.</summary>
public sealed class ProfileIconsData(IEnumerable<JsonMap> icons)
{
    public IReadOnlyDictionary<string, ProfileIconDefinition> Entries { get; } =
        icons.Select(icon => new ProfileIconDefinition(icon)).ToDictionary(icon => icon.Id);

    public ProfileIconDefinition? GetIconDefinition(string avatarId) => Entries.GetValueOrDefault(avatarId);
}

public sealed class ProfileIconDefinition(JsonMap data)
{
    public string Id { get; } = data.Text("id");
    public string AssetId { get; } = data.Text("assetsId");
    public bool Unlocked { get; } = data.Flag("unlocked");
    public DateTime UnlockDate { get; } = data.Moment("unlockDate");
}
