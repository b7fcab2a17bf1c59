using System.Text;
using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Player.Progress;
using VexoGame.Player.Pvp;
using VexoGame.Player.Stores;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using EType = VexoGame.Rules.Sheets.BattlePassContainerGameData.EType;

namespace VexoGame.Player;

/// <summary>
/// The signed-in player as the backend knows them. Nothing is decided here: after each action the records are read
/// anew, and <see cref="OnProfileUpdate"/> tells the screens.
/// </summary>
public sealed partial class User : IPlayerView
{
    readonly OrvixSDK _orvix;
    readonly string? _contentVersion;
    readonly Dictionary<string, CampaignProgress> _campaignProgress = [];
    readonly Dictionary<string, BattlePassProgress> _battlePassProgress = [];
    readonly Dictionary<string, EventProgress> _eventProgress = [];
    readonly Dictionary<string, PvpRewardsProgressData> _pvpRewardsProgress = [];
    readonly Dictionary<string, IReadOnlyList<PvpLeaderboardUser>> _pvpLeaderboards = [];

    /// <summary>Takes the records that the sign-in brought; <see cref="InitializeAsync"/> fetches the rest.</summary>
    public User(OrvixSDK orvix, GameData gameData, DebugAttributes? settings = null, string? contentVersion = null)
    {
        _contentVersion = contentVersion;
        (_orvix, GameData) = (orvix, gameData);
        (Account, Profile) = (orvix.GetClient().MyAccount, orvix.GetClient().MyProfile);
        ProfileServerData = new ProfileServerData(gameData);
        UserInventory = new UserInventory(this, orvix, gameData, settings ?? new DebugAttributes());
        OwnedWrestlersService = new OwnedWrestlersService(UserInventory, gameData);
        TutorialProgress = new([], gameData.TutorialContainerGameData);
        UserStoreCustomData = new([], gameData.Stores);
        orvix.User = this;
    }

    /// <summary>Everything has been read anew.</summary>
    public event Action? OnProfileUpdate;
    public event Action? OnProfileServerDataUpdatedEvent;
    public event Action? OnUpdateWrestlers;
    public event Action? OnUsernameChange;
    public event Action<string>? OnUpdateAvatar;
    public event Action? OnUpdateUserStoreInfoCustomDataEvent;

    public GameData GameData { get; }
    public Account? Account { get; private set; }

    public Profile? Profile
    {
        get;
        private set => (field, CustomData) = (value, Reply.ToMap(value?.Data));
    }

    public ProfileServerData ProfileServerData { get; }
    public UserInventory UserInventory { get; }
    public OwnedWrestlersService OwnedWrestlersService { get; }
    public UserSegments UserSegments { get; } = new();
    public ProfileIconsData ProfileIconsData { get; set; } = new([]);
    public AlertBadgesContainerData? AlertBadgesContainerData { get; private set; }

    public TutorialProgress TutorialProgress { get; private set; }
    public PromotionalModalProgress PromotionalModalProgress { get; private set; } = new([]);
    public MissionProgress? MissionProgress { get; set; }
    public UserStore? UserStore { get; set; }
    public UserStoreCustomData UserStoreCustomData { get; private set; }
    public MarketPlace? MarketPlace { get; set; }
    public PvpProgress? PvpProgress { get; set; }
    public PvpMatchStats PvpMatchStats { get; set; } = new();
    public PvpPoints PvpPoints { get; set; } = PvpPoints.None;
    public PvpEventState PvpEventState => field ??= new(this);

    public IReadOnlyDictionary<string, CampaignProgress> CampaignProgress => _campaignProgress;
    public IReadOnlyDictionary<string, BattlePassProgress> BattlePassProgress => _battlePassProgress;
    public IReadOnlyDictionary<string, EventProgress> EventProgress => _eventProgress;
    public IReadOnlyDictionary<string, PvpRewardsProgressData> PvpRewardsProgress => _pvpRewardsProgress;

    /// <summary>The ranking of each duel that was looked at, the best first.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<PvpLeaderboardUser>> PvpLeaderboards => _pvpLeaderboards;

    public string PublicId => Account?.PublicId ?? "";

    /// <summary>The chosen name is for adults; everybody else goes by the name that the backend made up.</summary>
    public string Username =>
        IsAdult && ProfileServerData.CustomUserName != ""
            ? ProfileServerData.CustomUserName
            : Account?.Identity?.Username ?? "";

    public bool IsAdult => UserSegments.IsAdult && ProfileServerData.AgeAndConsentServerData.IsConfirmedAdult;

    /// <summary>The player has come of age since the last time, and must be asked.</summary>
    public bool IsAdultOnReachingLegalAge =>
        UserSegments.IsAdult && ProfileServerData.AgeAndConsentServerData.IsReachingLegalAge;

    /// <summary>What the game itself keeps in the profile.</summary>
    public JsonMap CustomData { get; private set; } = [];

    public int Level => ProfileServerData.Level;
    public IEnumerable<WrestlerData> OwnedWrestlers =>
        OwnedWrestlersService.GetAllOwnedWrestlers.Select(wrestler => wrestler.Data);

    public BattlePassProgress? CurrentBattlePassProgress =>
        _battlePassProgress.GetValueOrDefault(ProfileServerData.BattlePassServerData?.BattlePassDefinition.Id ?? "");

    /// <summary>The best tier that the player holds a ticket for.</summary>
    public EType BattlePassType =>
        UserInventory
            .GetItemsFromSpecificCategory(ERewardType.BattlePassTicket)
            .Where(ticket => ticket.Amount > 0)
            .Select(ticket => ticket.BattlePassType)
            .Append(EType.Free)
            .Max();

    public BattlePassTypeDefinition? BattlePassTypeDefinition =>
        GameData.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition(BattlePassType.ToString());

    /// <summary>A reward of the battle pass waits.</summary>
    public bool CanClaimBattlePass =>
        CurrentBattlePassProgress is { } pass
        && (
            pass.HasAnyStepsPendingToClaim(BattlePassTypeDefinition?.IncludedRewards ?? [])
            || pass.HasAnyStepsPendingToClaimInPostView
        );

    public bool IsAnyWrestlerReadyToUnlock =>
        GameData.Characters.Characters.Values.Any(wrestler =>
            wrestler.ShowInRoster
            && !IsWrestlerOwned(wrestler.ID)
            && GetItemCount(wrestler.ShardItem) >= wrestler.UnlockShards
        );

    public bool IsWrestlerOwned(string wrestlerId) => OwnedWrestlersService.WrestlerOwned(wrestlerId);

    public WrestlerTemplate? GetOwnedWrestler(WrestlerTemplate wrestler) =>
        OwnedWrestlersService.GetOwnedWrestler(wrestler);

    public bool IsOnSegment(string segment) => UserSegments.IsOnSegment(segment);

    public bool IsCompletedChapter(string campaignChapterId) => ProfileServerData.IsCompletedChapter(campaignChapterId);

    public int GetCurrencyBalance(string currencyId) => UserInventory.GetCurrencyBalance(currencyId);

    public int GetItemCount(string itemId) => UserInventory.GetItemAmountById(itemId);

    public void SetCampaignProgress(CampaignProgress progress) => _campaignProgress[progress.CampaignId] = progress;

    public void SetBattlePassProgress(BattlePassProgress progress) =>
        _battlePassProgress[progress.BattlePassDefinition.Id] = progress;

    public void SetEventProgress(EventProgress progress) => _eventProgress[progress.Definition.Id] = progress;

    public void SetPvpRewardsProgress(string eventId, PvpRewardsProgressData progress) =>
        _pvpRewardsProgress[eventId] = progress;

    public void SetPvpLeaderboard(string eventId, IReadOnlyList<PvpLeaderboardUser> board) =>
        _pvpLeaderboards[eventId] = board;

    public void StartSyncingCurrencies() => UserInventory.StartSyncingCurrencies();

    public void StopSyncingCurrencies() => UserInventory.StopSyncingCurrencies();

    public void Clean() => StopSyncingCurrencies();

    /// <summary>What support and analytics get in place of the name and the device of those who are not adults.</summary>
    void WriteUnderageValues()
    {
        long now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        PlayerPrefsUtils.SetUnderageUserName(Encode(Username) + now);
        PlayerPrefsUtils.SetUnderageDeviceName(Encode(_orvix.DeviceInfo.OwnId) + now);

        static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
    }
}
