using System.Globalization;
using VexoGame.LocalBackend.Http;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>What players say of themselves: name, portrait, age and consent.</summary>
static class Identity
{
    const string AdultSegment = "adult_user";
    const int UsualAdultAge = 18;

    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "profile-services", ChangeName),
        Endpoint.Game("GET", "get-profile-icons", Portraits),
        Endpoint.Game("POST", "unlock-profile-icon", UnlockPortrait),
        Endpoint.Game("POST", "set-birthdate", SetBirthdate),
        Endpoint.Game("POST", "confirm-adult-account", ConfirmAdult),
        Endpoint.Game("POST", "terms-and-conditions", AcceptTerms),
        Endpoint.Game("POST", "record-app-rating", Rate),
        // There is no push service, so the token is not kept.
        Endpoint.Game("POST", "register-notification-token", () => new { }),
    ];

    /// <summary>The first change is free. A name that can't be had is an answer, not a refusal, to clients.</summary>
    static object ChangeName(Call call, string profileService, string updateData)
    {
        Check.That(profileService == "update_username", "InvalidData", "There is no such service.");
        int changes = call.Player.NameChanges;
        if (!call.TakeName(updateData))
            return new { success = false };
        var price = call.Game.CostProgressionGameData.GetDefaultCostProgressionDetailDefinition(
            "Profile_UsernameChange"
        );
        if (changes > 0)
            call.Pay(price?.CurrencyId, price?.Amount ?? 0);
        call.Achieve(MilestoneType.SetupProfile);
        return new { success = true };
    }

    /// <summary>Gives the player a name, unless it is unfit or somebody else's.</summary>
    public static bool TakeName(this Call call, string name)
    {
        bool isFit =
            name.Length > 0
            && name.Length <= call.Game.GameplayConstants.USERNAME_MAX_CHARS
            && !name.Any(char.IsWhiteSpace)
            && !name.Any(char.IsControl);
        if (!isFit || call.Backend.Store.IsNameTaken(name, call.Player.Id) || call.IsRival(name))
            return false;
        call.Player.Username = name;
        call.Player.NameChanges++;
        return true;
    }

    static object Portraits(Call call) =>
        new
        {
            icons = call.Game.ItemAvatarGameData.Entries.Values.Select(avatar => new
            {
                id = avatar.Id,
                assetsId = avatar.AssetId,
                unlocked = avatar.Cost == 0 || call.Player.Avatars.ContainsKey(avatar.Id),
                unlockDate = call.Player.Avatars.TryGetValue(avatar.Id, out var date) ? date : (DateTime?)null,
            }),
        };

    static object UnlockPortrait(Call call, string itemAvatarId)
    {
        var avatar = Check.Found(
            call.Game.ItemAvatarGameData.Entries.GetValueOrDefault(itemAvatarId),
            "UnknownAvatar",
            "There is no such portrait."
        );
        Check.That(
            avatar.Cost > 0 && !call.Player.Avatars.ContainsKey(itemAvatarId),
            "AlreadyOwned",
            "You have this portrait already."
        );
        call.Pay(avatar.Currency?.Id, avatar.Cost);
        call.Player.Avatars[itemAvatarId] = call.UtcNow;
        return new { success = true };
    }

    static object SetBirthdate(Call call, string birthdate, string countryZone)
    {
        var player = call.Player;
        Check.That(player.Birthdate == null, "AlreadySet", "Your date of birth is set already.");
        Check.That(
            DateTime.TryParseExact(
                birthdate,
                "yyyy-M-d",
                CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
                out var date
            )
                && date < call.UtcNow
                && date.Year >= call.UtcNow.Year - 120,
            "InvalidData",
            "This can't be your date of birth."
        );
        player.Birthdate = date;
        player.CountryZone = countryZone;
        call.WatchAge();
        // The notice about coming of age is for those who do so later.
        player.IsConfirmedAdult = player.Segments.Contains(AdultSegment);
        return new { success = true };
    }

    /// <summary>Puts a player who has come of age among the adults.</summary>
    public static void WatchAge(this Call call)
    {
        var player = call.Player;
        if (player.Birthdate is not { } birthdate || player.Segments.Contains(AdultSegment))
            return;
        int adultAge = call.Game.UnderageThresholdGameData.Entries.GetValueOrDefault(
            player.CountryZone ?? ""
        )?.Threshold
            ?? UsualAdultAge;
        if (birthdate.AddYears(adultAge) <= call.UtcNow)
            player.Segments.Add(AdultSegment);
    }

    static object ConfirmAdult(Call call, bool isConfirmedAdult)
    {
        Check.That(call.Player.Segments.Contains(AdultSegment), "NotAdult", "You aren't of age yet.");
        call.Player.IsConfirmedAdult = isConfirmedAdult;
        return new { success = true };
    }

    static object AcceptTerms(Call call, List<object?> terms)
    {
        foreach (var term in terms.OfType<Dictionary<object, object?>>())
        {
            string? id = term.GetValueOrDefault("id") as string;
            var link = Check.Found(
                call.Game.Terms().FirstOrDefault(link => link.Id == id),
                "UnknownTerms",
                "There are no such terms."
            );
            Check.That(
                link.Version == term.GetValueOrDefault("version") as string,
                "OldTerms",
                "These terms have changed since."
            );
            call.Player.Terms[link.Id] = link.Version;
        }
        return new { success = true };
    }

    /// <summary>Every document that wants consent, accepted or not.</summary>
    public static object DescribeTerms(this Call call) =>
        call
            .Game.Terms()
            .ToDictionary(
                link => link.Id,
                link => new { lastAcceptedVersion = call.Player.Terms.GetValueOrDefault(link.Id, "") }
            );

    static IEnumerable<LinkDefinitionData> Terms(this GameData game) =>
        game.LinksGameData.Entries.Values.Where(link => link is { Enabled: true, RequiresAcceptance: true });

    static object Rate(Call call, int rating)
    {
        Check.That(rating is >= 1 and <= 5, "InvalidData", "A rating has one to five stars.");
        call.Player.StarRating = rating;
        call.Player.RatedAt = call.UtcNow;
        foreach (string mission in call.MissionsToSendFor().ToList())
            call.Complete(mission);
        return new { success = true };
    }
}
