using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Services;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>What a player starts with, by the kind of profile.</summary>
static class NewPlayer
{
    public const string UsualProfile = "Default_Profile";

    public static readonly Endpoint[] DebugEndpoints =
    [
        Endpoint.Game("PUT", "reset-profile", Reset),
        Endpoint.Game("POST", "add-xp", AddXp),
    ];

    public static void Create(Call call, string id, string profileType)
    {
        var kinds = call.Sheets.NewPlayers.Entries;
        var kind = kinds.GetValueOrDefault(profileType) ?? kinds[UsualProfile];
        call.Player = new Player
        {
            Id = id,
            PublicId = $"P-{id[^6..].ToUpperInvariant()}",
            CreatedAt = call.UtcNow,
            Data = new Dictionary<object, object?>
            {
                ["profileType"] = kind.Id,
                [Profiles.Portrait] = call.Game.ItemAvatarGameData.Entries.GetValueOrDefault(kind.WrestlerId)?.AssetId
                    ?? "",
                ["ftue"] = Plain.From(call.Game.Tutorials(kind.IsTutorialDone)),
            },
        };
        call.Earn(Wallet.Energy, call.EnergyCap());
        foreach (var wrestler in call.Game.Characters.Characters.Values)
            if (
                wrestler.ID == kind.WrestlerId
                || (kind.OwnsEveryWrestler && wrestler is { ShowInRoster: true, IsNFT: false })
            )
                call.Sign(wrestler);
        call.Grant(kind.RewardPackId);
        foreach (var letter in call.Sheets.Letters.Entries.Values.Where(letter => !letter.IsForEverybody))
            call.SendLetter(letter);
    }

    /// <summary>Whoever has lost every wrestler to a new edition gets the one whom new players begin with.</summary>
    public static void SignSomebody(Call call)
    {
        var usual = call.Sheets.NewPlayers.Entries[UsualProfile];
        if (!call.Wrestlers().Any() && call.Game.Characters.GetWrestler(usual.WrestlerId) is { } first)
            call.Sign(first);
    }

    /// <summary>No tutorial starts that isn't on record as open.</summary>
    static object Tutorials(this GameData game, bool areDone) =>
        game
            .TutorialContainerGameData.TutorialsGameData.Entries.Values.Where(tutorial => tutorial.IsActive)
            .ToDictionary(
                tutorial => tutorial.Id,
                tutorial => new
                {
                    isCompleted = areDone,
                    currentVersion = tutorial.Version,
                    versions = areDone
                        ? new Dictionary<string, object>
                        {
                            [tutorial.Version] = new { isCompleted = true, steps = new { } },
                        }
                        : [],
                }
            );

    static object Reset(Call call, string profileType)
    {
        Check.That(
            call.Sheets.NewPlayers.Entries.ContainsKey(profileType),
            "UnknownProfileType",
            "There is no such kind of profile."
        );
        call.LeaveWallet();
        Create(call, call.Player.Id, profileType);
        return new { };
    }

    static object AddXp(Call call, string model, int xp)
    {
        Check.That(model == "profile", "InvalidData", "Only a profile can gain experience.");
        Check.That(xp > 0, "InvalidData", "That is no experience at all.");
        call.GainXp(xp);
        return new { };
    }
}
