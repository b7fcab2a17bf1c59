using System.Globalization;
using VexoGame.Core.AssetManagement;
using VexoGame.Core.PersistentData;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Integrations.Platform;

/// <summary>What the game needs of the machine it runs on. A test gives it other ones.</summary>
public sealed record PlatformServices
{
    public required IOnlineServices OnlineServices { get; init; }
    public required IContentBundles ContentBundles { get; init; }
    public required CredentialStore Credentials { get; init; }
    public required IDeviceIdentity DeviceIdentity { get; init; }

    /// <summary>
    /// The player's two-letter region, read before the game sets its own culture. Where the system names none, the most
    /// common one stands in.
    /// </summary>
    public string Region { get; init; } =
        CultureInfo.CurrentCulture is { IsNeutralCulture: false, Name: not "" } culture
        && new RegionInfo(culture.Name).TwoLetterISORegionName is { Length: 2 } region // and not "001", the world
            ? region
            : "US";

    /// <summary>The player's saved game, where it lies on this machine.</summary>
    public SavedGame? SavedGame { get; init; }

    /// <summary>Where faults are reported to; none unless the build names a place.</summary>
    public ICrashReporter? CrashReporter { get; init; }

    /// <summary>The shop that takes money for the game's offers; without one, nothing is sold for money.</summary>
    public Func<OrvixSDK, GameData, IPurchasing>? Purchasing { get; init; }

    /// <summary>Where players can review the game; none unless it came from a shop.</summary>
    public IReviewService? ReviewService { get; init; }

    /// <summary>Asks what the player allows.</summary>
    public IConsentPlatform? Consent { get; init; }

    /// <summary>Signs players in with a wallet, where there is such a thing.</summary>
    public IWalletService? Wallet { get; init; }

    /// <summary>Brings messages while the game is closed; none at home.</summary>
    public IPushService? Push { get; init; }

    /// <summary>Shows films for a reward, if there are any.</summary>
    public IAdService? Ads { get; init; }

    /// <summary>Who wants to know where players came from; nobody at home.</summary>
    public IAttributionService? Attribution { get; init; }
}
