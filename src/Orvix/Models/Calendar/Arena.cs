namespace PellamGames.Orvix
{
    /// <summary>Who takes part in an arena.</summary>
    public enum ArenaOwnershipModel
    {
        [StrValue("account")]
        Account = 0,

        [StrValue("clan")]
        Clan = 1,
    }
}

namespace PellamGames.Orvix.Models
{
    /// <summary>What decides between equal scores.</summary>
    public enum ArenaRankHandling
    {
        [StrValue("")]
        None = 0,

        [StrValue("last_score_update")]
        LastScoreUpdate = 1,
    }

    /// <summary>What decides when old runs are deleted.</summary>
    public enum ArenaCleaupBasis
    {
        [StrValue("")]
        None = 0,

        [StrValue("number_to_keep")]
        NumberToKeep = 1,
    }

    /// <summary>How participants are spread over a tier's groups.</summary>
    public enum ArenaTierDistributionType
    {
        [StrValue("flowover")]
        Flowover = 0,

        [StrValue("most_full_group")]
        MostFullGroup = 1,
    }

    /// <summary>How far a run of an arena has come.</summary>
    public enum ArenaInstanceState
    {
        [StrValue("pending")]
        Pending = 0,

        [StrValue("running")]
        Running = 1,

        [StrValue("finalizing")]
        Finalizing = 2,

        [StrValue("building")]
        Building = 3,

        [StrValue("complete")]
        Complete = 4,

        [StrValue("error")]
        Error = 5,
    }

    /// <summary>A competition that comes again and again, with tiers to rise through.</summary>
    public class ArenaType : EntityModel
    {
        [Key("slug")]
        public string? Slug { get; set; }

        [Key("name")]
        public string? Name { get; set; }

        [Key("description")]
        public string? Description { get; set; }

        [Key("deletion_options")]
        public CleanupOptions? DeletionOptions { get; set; }

        [Key("demote_inactive")]
        public bool DemoteInactive { get; set; }

        [Key("rank_handling")]
        public ArenaRankHandling? RankHandling { get; set; }

        [Key("tiers")]
        public List<ArenaTier>? Tiers { get; set; }

        [Key("events")]
        public Dictionary<string, List<EventNotificationConfig>>? Events { get; set; }

        [Key("ownership_model")]
        public ArenaOwnershipModel? OwnershipModel { get; set; }
    }

    /// <summary>One run of an arena.</summary>
    public class ArenaInstance : EntityModel
    {
        [Key("arena_type_slug")]
        public string? ArenaTypeSlug { get; set; }

        [Key("ranks_finalized")]
        public bool RanksFinalized { get; set; }

        [Key("start_at")]
        public DateTime StartDate { get; set; }

        [Key("end_at")]
        public DateTime EndDate { get; set; }

        [Key("state")]
        public ArenaInstanceState State { get; set; }

        [Key("tiers")]
        public List<ArenaTier>? Tiers { get; set; }
    }

    /// <summary>When old runs are deleted.</summary>
    public class CleanupOptions : Model
    {
        [Key("basis")]
        public ArenaCleaupBasis? Basis { get; set; }

        [Key("criteria", SerializeNull = false)]
        public long? Criteria { get; set; }
    }

    /// <summary>A step of an arena's ladder.</summary>
    public class ArenaTier : Model
    {
        [Key("slug")]
        public string? Slug { get; set; }

        [Key("name")]
        public string? Name { get; set; }

        [Key("distribution")]
        public ArenTierDistribution? Distribution { get; set; }

        [Key("transitions")]
        public TierTransition? Transitions { get; set; }
    }

    /// <summary>How a tier is split into groups.</summary>
    public class ArenTierDistribution : Model
    {
        [Key("max_group_size")]
        public int MaxGroupSize { get; set; }

        [Key("type")]
        public ArenaTierDistributionType Type { get; set; }
    }

    /// <summary>The shares of a group, in percent, that rise and fall.</summary>
    public class TierTransition : Model
    {
        [Key("promote")]
        public int PromotePercent { get; set; }

        [Key("demote")]
        public int DemotePercent { get; set; }
    }

    /// <summary>How players are told of an event.</summary>
    public class EventNotificationConfig : Model
    {
        [Key("name")]
        public string? Name { get; set; }

        [Key("template")]
        public string? Template { get; set; }

        [Key("notification_delivery_template_slug")]
        public string? NotificationDeliveryConfig { get; set; }

        [Key("delivery")]
        public Dictionary<string, object?>? Delivery { get; set; }

        [Key("online_only")]
        public bool OnlineOnly { get; set; }
    }
}
