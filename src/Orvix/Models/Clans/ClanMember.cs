/*
 * Describes a player's membership in a clan and the states it can be in. The status stands in the
 * root namespace and the records in Models, so code that needs both must see both namespaces.
 * Members, invitations and memberships are all pages of ClanMember and differ only in the list
 * name that they give to PagedResults.
 */
namespace PellamGames.Orvix
{
    /// <summary>Where a membership stands.</summary>
    public enum ClanMemberStatus
    {
        /// <summary>
        /// Being zero, this is what a new ClanMember holds until its status is filled in.
        /// </summary>
        [StrValue("")]
        Unknown = 0,

        [StrValue("APPLIED")]
        Applied = 1,

        [StrValue("INVITED")]
        Invited = 2,

        [StrValue("DECLINED")]
        Declined = 3,

        [StrValue("REJECTED")]
        Rejected = 4,

        [StrValue("APPROVED")]
        Approved = 5,

        [StrValue("ACTIVE")]
        Active = 6,

        [StrValue("INACTIVE")]
        Inactive = 7,

        [StrValue("KICKED")]
        Kicked = 8,
    }
}

namespace PellamGames.Orvix.Models
{
    /// <summary>A player's membership in a clan.</summary>
    public class ClanMember : Model
    {
        [Key("id")]
        public string? Id { get; set; }

        [Key("clan_id")]
        public string? ClanId { get; set; }

        [Key("is_idle")]
        public bool IsIdle { get; set; }

        [Key("clan_type_slug")]
        public string? ClanTypeSlug { get; set; }

        [Key("account_id")]
        public string? AccountId { get; set; }

        [Key("role")]
        public string? Role { get; set; }

        [Key("status")]
        public ClanMemberStatus Status { get; set; }

        /// <summary>
        /// Can't be null: until it is filled in it is DateTime.MinValue, which is no real joining
        /// date.
        /// </summary>
        [Key("joined_at")]
        public DateTime JoinedAt { get; set; }

        /// <summary>
        /// Starts as an empty map, whereas Data starts as null; single values can be null in both.
        /// </summary>
        [Key("aggregates", Converter = typeof(Aggregate.Converter))]
        public Dictionary<string, Aggregate?> Aggregates { get; set; } = [];

        [Key("account")]
        public Account? Account { get; set; }

        [Key("profile")]
        public Profile? Profile { get; set; }

        [Key("data")]
        public Dictionary<string, object?>? Data { get; set; }
    }

    public sealed class ClanMemberPagedResult() : PagedResults<ClanMember>("clan_members");

    public sealed class InvitationsPageResult() : PagedResults<ClanMember>("clan_member_invitations");

    public sealed class ClanMembershipPagedResult() : PagedResults<ClanMember>("clan_memberships");
}
