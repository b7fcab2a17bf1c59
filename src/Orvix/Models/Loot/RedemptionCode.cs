/*
 * Holds redemption codes as the backend records them: each carries its batch, campaign, owner and
 * state, and the page type hands the name "codes" to the paging base class.
 */
namespace PellamGames.Orvix.Models;

/// <summary>Whether a code can still be redeemed.</summary>
public enum RedemptionCodeState
{
    [StrValue("CREATED")]
    Created = 0,

    [StrValue("REDEEMED")]
    Redeemed = 1,

    [StrValue("ERRORED")]
    Errored = 2,
}

/// <summary>A code that is good for something.</summary>
public class RedemptionCode : EntityModel
{
    [Key("code_type_slug")]
    public string? CodeTypeSlug { get; set; }

    [Key("campaign_slug")]
    public string? CampaignSlug { get; set; }

    [Key("batch_id")]
    public string? BatchId { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("creator_id")]
    public string? CreatorId { get; set; }

    /// <summary>
    /// Created is the zero value, so a record whose state nothing has set looks like a fresh code.
    /// </summary>
    [Key("state")]
    public RedemptionCodeState State { get; set; }

    [Key("code")]
    public string? Code { get; set; }
}

public sealed class RedemptionCodesPagedResult() : PagedResults<RedemptionCode>("codes");
