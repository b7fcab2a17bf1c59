using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Codes that are good for something; players can make some for others.</summary>
public abstract class RedemptionCodeBaseService(Context context) : Service(context)
{
    public Task<OrvixResponse> DeleteReferralCode(
        string codeTypeSlug,
        string campaignSlug,
        string codeId,
        Options? options = null
    ) => Delete($"/redemption/types/{codeTypeSlug}/campaigns/{campaignSlug}/instances/{codeId}", options);

    protected Task<RedemptionCode?> RedeemCodeInternal(string ownerId, string code, RedeemOptions options) =>
        Put<RedemptionCode>($"/redemption/codes/redeem/owner/{ownerId}", new { code }, options);

    protected Task<RedemptionCodesPagedResult?> LoadRedeemedCodesInternal(string ownerId, PagedListOptions? options) =>
        Get<RedemptionCodesPagedResult>($"/redemption/codes/instances/owner/{ownerId}", options);

    protected Task<RedemptionCode?> CreateReferralCodeInternal(
        string accountId,
        string codeTypeSlug,
        string campaignSlug,
        Options? options
    ) => Post<RedemptionCode>(ReferralsOf(accountId, codeTypeSlug, campaignSlug), null, options);

    protected Task<List<RedemptionCode>?> LoadReferralCodesInternal(
        string accountId,
        string codeTypeSlug,
        string campaignSlug,
        FieldsOptions? options
    ) => Get<List<RedemptionCode>>(ReferralsOf(accountId, codeTypeSlug, campaignSlug), options);

    static Route ReferralsOf(string accountId, string codeTypeSlug, string campaignSlug) =>
        $"/redemption/types/{codeTypeSlug}/campaigns/{campaignSlug}/referral_code/creator/{accountId}";
}

/// <summary>The player's own codes.</summary>
public sealed class RedemptionCodeClientService(Context context) : RedemptionCodeBaseService(context)
{
    public Task<RedemptionCode?> RedeemCode(string code, RedeemOptions? options = null) =>
        RedeemCodeInternal("me", code, options ?? new());

    public Task<RedemptionCodesPagedResult?> LoadRedeemedCodes(PagedListOptions? options = null) =>
        LoadRedeemedCodesInternal("me", options);

    public Task<RedemptionCode?> CreateReferralCode(
        string codeTypeSlug,
        string campaignSlug,
        Options? options = null
    ) => CreateReferralCodeInternal("me", codeTypeSlug, campaignSlug, options);

    public Task<List<RedemptionCode>?> LoadReferralCodes(
        string codeTypeSlug,
        string campaignSlug,
        FieldsOptions? options = null
    ) => LoadReferralCodesInternal("me", codeTypeSlug, campaignSlug, options);
}

/// <summary>Everybody's codes, for game servers.</summary>
public sealed class RedemptionCodeServerService(Context context) : RedemptionCodeBaseService(context)
{
    public Task<RedemptionCode?> RedeemCode(string ownerId, string code, ServerRedeemOptions? options = null) =>
        RedeemCodeInternal(ownerId, code, options ?? new());

    public Task<RedemptionCodesPagedResult?> LoadRedeemedCodes(string ownerId, PagedListOptions? options = null) =>
        LoadRedeemedCodesInternal(ownerId, options);

    public Task<RedemptionCode?> CreateReferralCode(
        string accountId,
        string codeTypeSlug,
        string campaignSlug,
        Options? options = null
    ) => CreateReferralCodeInternal(accountId, codeTypeSlug, campaignSlug, options);

    public Task<List<RedemptionCode>?> LoadReferralCodes(
        string accountId,
        string codeTypeSlug,
        string campaignSlug,
        FieldsOptions? options = null
    ) => LoadReferralCodesInternal(accountId, codeTypeSlug, campaignSlug, options);

    public Task<RedemptionCode?> AwardCode(
        string ownerId,
        string codeTypeSlug,
        string campaignSlug,
        Options? options = null
    ) =>
        Put<RedemptionCode>(
            $"/redemption/types/{codeTypeSlug}/campaigns/{campaignSlug}/award_code/owner/{ownerId}",
            null,
            options
        );
}
