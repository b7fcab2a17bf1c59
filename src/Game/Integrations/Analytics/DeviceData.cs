using System.Globalization;
using System.Net.NetworkInformation;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Player;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using Version = VexoGame.Core.Version;

namespace VexoGame.Integrations.Analytics;

/// <summary>Who plays, on what, and how far they are. Children are told by what stands in place of their names.</summary>
static class DeviceData
{
    const string TimeFormat = "yyyy-MM-dd HH:mm:ss";

    /// <summary>The settings may name a region that isn't known here, which is then told by its code.</summary>
    static string CountryOf(string region)
    {
        try
        {
            return new RegionInfo(region).DisplayName;
        }
        catch (ArgumentException)
        {
            return region;
        }
    }

    public static JsonMap Describe(
        User user,
        OrvixSDK orvix,
        DeviceInfo device,
        Version version,
        string? eventStage,
        string region,
        bool notificationsEnabled
    )
    {
        var now = DateTimeOffset.Now;
        var (profile, inventory) = (user.ProfileServerData, user.UserInventory);
        return new()
        {
            ["timestamp"] = now.ToUnixTimeSeconds(),
            ["date"] = now.UtcDateTime.ToString(TimeFormat, CultureInfo.InvariantCulture),
            ["localTime"] = now.ToString(TimeFormat, CultureInfo.InvariantCulture),
            ["localTz"] = now.Offset.ToString("c", CultureInfo.InvariantCulture),
            ["platform"] = DeviceInfo.Platform,
            ["connectionType"] = NetworkInterface.GetIsNetworkAvailable()
                ? "ReachableViaLocalAreaNetwork"
                : "NotReachable",
            ["deviceId"] = user.IsAdult ? device.OwnId : PlayerPrefsUtils.GetUnderageDeviceName(),
            ["deviceName"] = device.Model,
            ["country"] = CountryOf(region),
            ["ltv"] = profile.LTV,
            ["timewarp"] = profile.TimeWarpMS.ToString(CultureInfo.InvariantCulture),
            ["buildVersion"] = (long)version.BuildNumber,
            ["clientVersion"] = version.BuildVersion,
            ["buildType"] = version.VersionSuffix,
            ["eventStage"] = eventStage,
            ["environment"] = orvix.Environment,
            ["dataVersion"] = orvix.HealthService.GameDataVersion,
            ["sessionId"] = orvix.Session?.Id,
            ["playerId"] = user.PublicId,
            ["playerName"] = user.IsAdult ? user.Username : PlayerPrefsUtils.GetUnderageUserName(),
            ["playerLevel"] = (long)profile.Level,
            ["playerRank"] = "",
            ["walletId"] = profile.WalletInfo?.Address ?? "",
            ["playerWalletJson"] = AnalyticsManager.GetPlayerWallet(inventory),
            ["experimentsJson"] = null,
            ["userCreationTime"] = user.Account?.CreatedAt,
            ["segmentsJson"] = Json.Encode(user.UserSegments.Segments),
            ["notifications_enabled"] = notificationsEnabled ? 1L : 0L,
            ["walletCreated"] = profile.WalletInfo != null,
            ["ownedWrestlerCount"] = (long)user.OwnedWrestlersService.GetTotalAmountOfOwnedWrestlers,
            ["ownedMovesCount"] = CountOf(ERewardType.MoveItemReward),
            ["ownedGearCount"] = CountOf(ERewardType.GearItemReward),
        };

        long CountOf(ERewardType kind) => inventory.GetItemsFromSpecificCategory(kind).Count();
    }
}
