using System.Globalization;
using VexoGame.Base;
using VexoGame.Player.Progress;
using VexoGame.Player.Stores;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player;

/// <summary>
/// The part of the profile that only the backend writes. A part that is missing or can't be read keeps what it held,
/// so that one bad value never costs the player's level.
/// </summary>
public sealed class ProfileServerData(GameData game)
{
    HashSet<string> _activeEvents = [];
    HashSet<string> _activeCampaigns = [];
    HashSet<string> _completedChapters = [];

    public int Level { get; private set; }

    /// <summary>The level before the last rise.</summary>
    public int PreviousLevel { get; private set; }
    public int Experience { get; private set; }
    public int Rank { get; private set; }
    public int RankExperience { get; private set; }
    public int UserNameChangedAmount { get; private set; }
    public int ChallengesCompleted { get; private set; }

    /// <summary>What the player has spent so far, in US dollars.</summary>
    public float LTV { get; private set; }

    /// <summary>How far this player's clock runs ahead of the backend's, in milliseconds.</summary>
    public long TimeWarpMS { get; private set; }
    public string CustomUserName { get; private set; } = "";
    public WalletInfo? WalletInfo { get; set; }
    public UserStoreInfo UserStoreInfo { get; private set; } = new([]);
    public AgeAndConsentServerData AgeAndConsentServerData { get; private set; } = new([]);
    public TermsAndConditionsServerData TermsAndConditionsServerData { get; private set; } =
        new([], game.LinksGameData);
    public AppRatingServerData AppRatingServerData { get; private set; } = new([]);
    public BattlePassServerData? BattlePassServerData { get; private set; }
    public CampaignTotalStars CampaignTotalStars { get; set; } = new([], game.CampaignGameData);

    public IReadOnlySet<string> CurrentlyActiveEvents => _activeEvents;
    public IReadOnlySet<string> CurrentlyActiveCampaigns => _activeCampaigns;
    public IReadOnlySet<string> CompletedChapters => _completedChapters;

    public PlayerLevelXpDefinition PlayerLevelXpDefinition => game.PlayerLevelXpGameData.GetReached(Level);

    public void LoadFromDeserializedObject(JsonMap data)
    {
        Read("level", () => SetLevel(data.Int("level", 1)));
        Read("levelXP", () => Experience = data.Int("levelXP"));
        Read("rank", () => Rank = data.Int("rank", 1));
        Read("rankXP", () => RankExperience = data.Int("rankXP"));
        Read("timeOffset", () => TimeWarpMS = data.Long("timeOffset"));
        Read("username", () => CustomUserName = data.Text("username"));
        Read("challengesCompleted", () => ChallengesCompleted = data.Int("challengesCompleted"));
        Read("wallet", () => WalletInfo = data.ContainsKey("wallet") ? new WalletInfo(data.Map("wallet")) : null);
        Read("battlePass", () =>
            BattlePassServerData = data.ContainsKey("battlePass") ? new(data.Map("battlePass"), game) : null
        );
        Read("storeInfo", () => UserStoreInfo = new UserStoreInfo(data));
        IfThere("inGameServiceCount", counts => UserNameChangedAmount = counts.Int("update_username"));
        IfThere("iap", iap =>
            LTV = Convert.ToSingle(iap.GetValueOrDefault("lifetimeValueUSD"), CultureInfo.InvariantCulture)
        );
        IfThere("ageAndConsent", consent => AgeAndConsentServerData = new(consent));
        IfThere("termsAndConditions", terms => TermsAndConditionsServerData = new(terms, game.LinksGameData));
        IfThere("appRating", rating => AppRatingServerData = new(rating));
        IfThere("events", events => _activeEvents = Ids(events, "activeEvents") ?? _activeEvents);
        IfThere("campaigns", campaigns =>
        {
            _activeCampaigns = Ids(campaigns, "activeCampaigns") ?? _activeCampaigns;
            _completedChapters = Ids(campaigns, "completedChapters") ?? _completedChapters;
            if (campaigns.ContainsKey("stars"))
                CampaignTotalStars = new(campaigns.Map("stars").Values.OfType<JsonMap>(), game.CampaignGameData);
        });

        void IfThere(string part, Action<JsonMap> read) => Read(part, () =>
            {
                if (data.ContainsKey(part))
                    read(data.Map(part));
            });
    }

    /// <summary>Holds until the profile is read again, which then says the same.</summary>
    public void RegisterInEvent(string eventID) => _activeEvents.Add(eventID);

    public bool IsRegisteredInEvent(string eventID) => _activeEvents.Contains(eventID);

    public void RegisterInCampaign(string campaignId) => _activeCampaigns.Add(campaignId);

    public bool IsRegisteredInCampaign(string campaignId) => _activeCampaigns.Contains(campaignId);

    public bool IsCompletedChapter(string campaignChapterId) => _completedChapters.Contains(campaignChapterId);

    void SetLevel(int level)
    {
        if (level != Level || PreviousLevel == 0)
            PreviousLevel = Level != 0 ? Level : Math.Max(level - 1, 1);
        Level = level;
    }

    static HashSet<string>? Ids(JsonMap part, string key) => part.ContainsKey(key) ? [.. part.Texts(key)] : null;

    static void Read(string part, Action read)
    {
        try
        {
            read();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"[ProfileServerData.LoadFromDeserializedObject] Error while deserialize '{part}'");
        }
    }
}
