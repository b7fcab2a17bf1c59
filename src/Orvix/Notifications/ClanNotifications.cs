using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>What has happened to a membership.</summary>
public enum ClanNotificationType
{
    Unknown = 0,
    Invited = 1,
    Applied = 2,
    Approved = 3,
    Rejected = 4,
    Joined = 5,
    Declined = 6,
    Expired = 7,
    Kicked = 8,
    Leave = 9,
}

/// <summary>News of a membership.</summary>
public sealed class ClanMembershipNotificationArgs : ContentNotification
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    /// <summary>Who has brought the change about.</summary>
    [Key("originating_account_id")]
    public string? OriginatingAccountId { get; set; }

    [Key("clan_id")]
    public string? ClanId { get; set; }

    public ClanNotificationType Type { get; internal set; }
    public bool IsBulk { get; internal set; }
    public Account? Account { get; private set; }
    public Account? OriginatingAccount { get; private set; }

    /// <summary>The clan as it was last loaded here, if it was.</summary>
    public Clan? Clan { get; private set; }

    /// <summary>Finds the records that the notification names, and asks for the accounts that aren't known.</summary>
    public async Task LoadEntities(FieldsOptions? options = null)
    {
        var accounts = await Task.WhenAll(
                Context!.Accounts.Find(AccountId, options),
                Context.Accounts.Find(OriginatingAccountId, options)
            )
            .ConfigureAwait(false);
        (Account, OriginatingAccount) = (accounts[0], accounts[1]);
        if (ClanId != null)
            Clan = Context.ObjectCache.Get<Clan>(ClanId);
    }
}

/// <summary>Who has written to a clan.</summary>
public enum ClanNotificationSourceType
{
    [StrValue("")]
    ClanMember = 0,

    [StrValue("server")]
    Server = 1,
}

/// <summary>Something that a member or the game's server tells the whole clan.</summary>
public sealed class ClanCustomNotificationArg : ContentNotification
{
    [Key("clan_id")]
    public string? ClanId { get; set; }

    [Key("custom_notification")]
    public string? CustomNotification { get; set; }

    [Key("sender", "type")]
    public ClanNotificationSourceType SenderType { get; set; }

    [Key("sender", "id")]
    public string? SenderId { get; set; }
}

/// <summary>A member will soon count as idle.</summary>
public sealed class ClanMemberIdleWarningArgs : ContentNotification
{
    [Key("time_to_idle")]
    public int TimeToIdle { get; set; }

    [Key("clan")]
    public Clan? Clan { get; set; }

    [Key("member")]
    public ClanMember? Member { get; set; }
}
