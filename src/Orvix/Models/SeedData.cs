/*
 * Holds a flag and four maps, each under a key of its own; a map is null until something sets it,
 * so null and empty can be told apart.
 */
namespace PellamGames.Orvix.Models;

/// <summary>What a new item of the catalogue starts with.</summary>
public sealed class SeedData
{
    [Key("override_none")]
    public bool OverrideNone { get; set; }

    [Key("data")]
    public Dictionary<object, object?>? Data { get; set; }

    [Key("server_data")]
    public Dictionary<object, object?>? ServerData { get; set; }

    [Key("server_owner_data")]
    public Dictionary<object, object?>? ServerOwnerData { get; set; }

    [Key("private_data")]
    public Dictionary<object, object?>? PrivateData { get; set; }
}
