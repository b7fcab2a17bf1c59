using System.Text.Json;
using System.Text.Json.Serialization;

namespace VexoGame.Tests.Wire;

public sealed class SaveTests
{
    /// <summary>As the first edition wrote it. Take out only what the game may forget.</summary>
    const string OldSave = """
        {
          "Id": "1", "PublicId": "P-1", "CreatedAt": "2027-01-08T12:00:00Z", "UpdatedAt": "2027-01-08T12:00:00Z",
          "Data": "YAEwBHNlZW4C", "Username": "Ringo", "NameChanges": 1, "Birthdate": "1990-03-14T00:00:00Z",
          "CountryZone": "DE", "IsConfirmedAdult": true, "Segments": ["adult_user"], "Terms": { "terms": "1" },
          "StarRating": 5, "RatedAt": "2027-01-08T12:00:00Z", "Avatars": { "rook_bastion": "2027-01-08T12:00:00Z" },
          "Level": 7, "LevelXp": 40, "Currencies": { "Coins": { "Count": 5, "RechargedAt": "2027-01-08T12:00:00Z" } },
          "Items": {
            "brawn_xp_1": { "Id": "1", "Kind": "itemXP", "Count": 2, "UpdatedAt": "2027-01-08T12:00:00Z" },
            "move_tape": { "Id": "2", "Kind": "itemMove" }, "foam": { "Id": "3", "Kind": "itemGear" },
            "rook_bastion_Shard": { "Id": "4", "Kind": "character_shard" },
            "Premium_BattlePass_Ticket": { "Id": "5", "Kind": "battle_pass_ticket" }
          },
          "Wrestlers": [{
            "Id": "6", "Slug": "rook_bastion", "Level": 9, "Rank": 2, "Xp": 300, "GearTier": 2,
            "Moves": { "headlock": 2 }, "Gear": { "boots": "foam" }, "IsAscended": true,
            "UpdatedAt": "2027-01-08T12:00:00Z"
          }],
          "Match": { "Id": "7", "Place": "c1", "BattleId": "c1_b2", "WrestlerId": "6" },
          "Campaigns": {
            "c1": {
              "ChapterId": "c1_1", "BattleId": "c1_b2", "CharacterId": "6", "IsCompleted": true,
              "Battles": { "c1_b1": { "Tries": 3, "Wins": 2, "AutoWins": 1, "Stars": 3, "LastMatchId": "8" } }
            }
          },
          "Events": {
            "tip_jar": {
              "Season": "2027-01-08T00:00:00Z", "WinsToday": 1, "WinDay": "2027-01-08T00:00:00Z", "Battles": {}
            }
          },
          "Duels": {
            "duel": {
              "Season": "2027-01-08T00:00:00Z", "DefenderId": "6", "Score": 30, "Step": 2, "ClaimedSteps": [1],
              "HasClaimedLeague": true,
              "Board": {
                "Token": "9", "Day": "2027-01-08T00:00:00Z",
                "Opponents": [{
                  "Id": "10", "Name": "Gloria", "Score": 20, "Power": 900, "IsDefeated": true,
                  "Wrestler": { "Id": "", "Slug": "big_tundra" }
                }]
              }
            }
          },
          "DuelsWon": 4, "DuelsLost": 2,
          "Pass": {
            "Id": "winter", "Season": "2027-01-08T00:00:00Z", "Points": 90, "BonusSteps": 1,
            "Claimed": { "1": "2027-01-08T12:00:00Z" }, "Tickets": ["Premium_BattlePass_Ticket"]
          },
          "EarlierPass": { "Id": "autumn" },
          "Missions": { "daily": { "Period": "2027-01-08", "Counts": { "daily_farm": 1 }, "Claimed": ["daily_farm"] } },
          "ChallengesCompleted": 12,
          "Calendars": {
            "month": { "Season": "2027-01-01T00:00:00Z", "FirstDay": "2027-01-02T00:00:00Z", "Claimed": [1] }
          },
          "Messages": [{
            "Id": "11", "Inbox": "news", "SentAt": "2027-01-08T12:00:00Z", "ExpiresAt": "2027-02-08T12:00:00Z",
            "Data": "YAEwBHNlZW4C", "State": "read", "IsConsumed": true
          }],
          "Stores": {
            "tapes": { "Step": 1, "Purchases": 2, "Pulls": 1, "LastPurchase": "2027-01-08T12:00:00Z", "Loops": 1 }
          },
          "Receipts": { "12": "gem_pouch" }, "LifetimeValueUsd": 2.99,
          "Wallet": { "Key": "13", "Address": "0x1", "LinkedAt": "2027-01-08T12:00:00Z" }
        }
        """;

    /// <summary>
    /// A member with another name would be empty for all who have played before, unless
    /// <see cref="JsonPropertyNameAttribute"/> keeps the old one. A new member can't be required.
    /// </summary>
    [Fact]
    public void Every_part_of_an_old_save_is_still_known() =>
        JsonSerializer.Deserialize<LocalBackend.Storage.Player>(
            OldSave,
            new JsonSerializerOptions
            {
                UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
                Converters = { new JsonStringEnumConverter() },
            }
        );
}
