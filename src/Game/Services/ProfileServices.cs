using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Rules.Sheets;

namespace VexoGame.Services;

/// <summary>The player's name, picture and balances, and the answers that the law asks for.</summary>
public sealed class ProfileServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    /// <summary>The balance of every currency.</summary>
    public Task<Outcome<Dictionary<string, int>>> GetCurrencies(CancellationToken cancellationToken = default) =>
        Get(
            "get-profile-currencies",
            "GetCurrency",
            reply =>
                JsonHelpers
                    .GetListOfDictionary(reply.Body, "currencies")
                    .ToDictionary(currency => currency.Text("item_slug"), currency => currency.Int("count")),
            cancellationToken: cancellationToken
        );

    /// <summary>Refused when the name is taken or too long.</summary>
    public Task<Outcome<bool>> UpdatePlayerProfile(string newUserName) =>
        Post(
            "profile-services",
            "update_username",
            new { profileService = "update_username", updateData = newUserName },
            Success
        );

    /// <summary>The date as year-month-day, and the player's country in two letters.</summary>
    public Task<Outcome<bool>> SetBirthdateToUserProfile(
        string birthdate,
        string countryZone,
        bool updateUserProfile
    ) => Post("set-birthdate", "SetBirthdate", new { birthdate, countryZone }, Success, After(updateUserProfile));

    public Task<Outcome<bool>> AcceptTermsAndConditions(
        IEnumerable<LinkDefinitionData> links,
        bool updateUserProfile
    ) =>
        Post(
            "terms-and-conditions",
            "AcceptTermsAndConditions",
            new { terms = links.Select(link => new { id = link.Id, version = link.Version }) },
            Success,
            After(updateUserProfile)
        );

    public Task<Outcome<bool>> SetConfirmAdultAccountToUserProfile(bool isConfirmedAdult, bool updateUserProfile) =>
        Post(
            "confirm-adult-account",
            "SetConfirmAdultAccount",
            new { isConfirmedAdult },
            Success,
            After(updateUserProfile)
        );

    /// <summary>Tells the backend that the player's day has ended.</summary>
    public Task<Outcome<bool>> SetDailyReset(bool updateUserProfile) =>
        Post("daily-reset", "SetDailyReset", null, Success, After(updateUserProfile));

    public Task<Outcome<ProfileIconsData>> LoadProfileIcons() =>
        Get("get-profile-icons", "GetProfileIcons", reply =>
            User.ProfileIconsData = new ProfileIconsData(JsonHelpers.GetListOfDictionary(reply.Body, "icons"))
        );

    public Task<Outcome<bool>> UnlockProfileIcon(string itemAvatarId) =>
        Post("unlock-profile-icon", "UnlockProfileIcon", new { itemAvatarId });

    static Refresh After(bool updateUserProfile) => updateUserProfile ? Refresh.Started : Refresh.None;
}
