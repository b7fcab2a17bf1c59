using System.Runtime.CompilerServices;
using VexoGame.Base;
using VexoGame.UI;

namespace VexoGame.Integrations.Analytics;

/// <summary>
/// Tells how the game is played: one method for each thing that can happen. Nothing is gathered unless somebody wants
/// to know, and no caller ever waits or hears of a failure.
/// </summary>
public static partial class AnalyticsManager
{
    /// <summary>Who sends it on; nobody until the start has come that far.</summary>
    public static AnalyticsService? Service { get; set; }

    /// <param name="dataKey">Under which the data stands, if not under the type's own name.</param>
    static void Send(string type, Func<JsonMap> describe, string? dataKey = null, [CallerMemberName] string caller = "")
    {
        if (Service is not { IsOn: true } service)
            return;
        try
        {
            service.SendAnalyticsAsync(type, new() { [dataKey ?? DataKeyOf(type)] = describe() });
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, $"[AnalyticsManager - {caller}] Error when sending analytics");
        }
    }

    /// <summary>"pve_start" is described by "pveStartData".</summary>
    static string DataKeyOf(string type)
    {
        string[] words = type.Split('_');
        return words[0]
            + string.Concat(words.Skip(1).Select(word => char.ToUpperInvariant(word[0]) + word[1..]))
            + "Data";
    }

    static float LifetimeValue => UIHost.Current.User.ProfileServerData.LTV;

    static string PlayerWallet => GetPlayerWallet(UIHost.Current.User.UserInventory);

    /// <summary>What the player has of each currency.</summary>
    internal static string GetPlayerWallet(Player.UserInventory inventory) =>
        Amounts(inventory.Currencies.Select(owned => (owned.Key, owned.Value.Balance)));

    /// <summary>Of one id, the amounts are added up.</summary>
    static string Amounts(IEnumerable<(string Id, int Amount)> amounts) =>
        ToJson(
            amounts
                .GroupBy(entry => entry.Id)
                .Select(same => (same.Key, (object?)same.Sum(entry => (long)entry.Amount)))
        );

    static string ToJson(IEnumerable<(string Key, object? Value)> entries)
    {
        var map = new JsonMap();
        foreach (var (key, value) in entries)
            map[key] = value;
        return Json.Encode(map);
    }
}
