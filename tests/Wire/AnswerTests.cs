/*
 * Checks how backend answers become typed records, above all where a kind is unknown, a part is
 * missing or a property is gathered from several fields. A case names a record type, a JSON
 * answer, a path into the record and the text expected there. Answer_becomes sends the JSON
 * through the binary form and Model.ToType, then lets Step walk the path one name at a time. A new
 * case therefore needs only another line of data.
 */
using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Answers whose outcome surprises: unknown kinds, missing parts, fields that are made from others.</summary>
public class AnswerTests
{
    /// <summary>
    /// This is a piece of an object without its outer braces, so that cases can add "win" and
    /// "loss" beside it. In a string with two dollar signs, three opening braces are one literal
    /// brace followed by an interpolation. "gone" and "x" are ids without a player: they drop out,
    /// and the winners come in the order of "all", so c follows a.
    /// </summary>
    const string Players = """
        "players":{"all":[{"account_id":"a"},{"account_id":"b"},{"account_id":"c"}],"current":["b","gone"]}
        """;

    /// <summary>
    /// Unknown kinds end in three ways. An unknown permission is dropped, so the count is 1. An
    /// unknown aggregate or payment option becomes null but keeps its key or place, which is why
    /// the steam option is still at index 1. Unknown comparators, files and clan events become a
    /// general record. Where the kind itself is missing, as with a player source or an interval's
    /// config, the part is null even though its data is there. Missing lists come out empty, not
    /// null, so "Count" can be read from "{}". Speech backends count only if they have a section of
    /// their own.
    /// </summary>
    [Theory]
    [InlineData(typeof(Clan), "{}", "Rollups.Count", "0")]
    [InlineData(
        typeof(Clan),
        """{"aggregates":{"x":{"type_class":"total_count","avg":3}}}""",
        "Aggregates.x.Average",
        "3"
    )]
    [InlineData(typeof(Clan), """{"aggregates":{"x":{"type_class":"new"}}}""", "Aggregates.x", "")]
    [InlineData(
        typeof(Clan),
        """{"aggregates":{"x":{"type_class":"dictionary_aggregate","values":{"y":{"type_class":"distinct_count","count":2}}}}}""",
        "Aggregates.x.Values.y.Count",
        "2"
    )]
    [InlineData(
        typeof(ClanRole),
        """{"permissions":[{"name":"fly"},{"name":"edit_clan"}]}""",
        "Permissions.Count",
        "1"
    )]
    [InlineData(
        typeof(ClanRole),
        """{"permissions":[{"name":"edit_clan","options":{"delete_clan":true}}]}""",
        "Permissions.0.CanDeleteClan",
        "True"
    )]
    [InlineData(
        typeof(ClanEvent),
        """{"event_type_slug":"orvix:clan-member-kick","data":{"officer":{"id":"o"}}}""",
        "EventData.Officer.Id",
        "o"
    )]
    [InlineData(typeof(ClanEvent), """{"event_type_slug":"party","data":{}}""", "EventData", "CustomClanEvent")]
    [InlineData(typeof(ClanEvent), """{"event_type_slug":"party"}""", "EventData", "")]
    [InlineData(typeof(Match), "{}", "Result.WinningTeam.Count", "0")]
    [InlineData(typeof(Match), $$"""{{{Players}},"win":["c","a","x"],"loss":["b"]}""", "Result.WinningTeam.1.Id", "c")]
    [InlineData(typeof(Match), $$"""{{{Players}},"win":["c","a","x"],"loss":["b"]}""", "Result.WinningTeam.Count", "2")]
    [InlineData(typeof(Match), $$"""{{{Players}}}""", "CurrentPlayers.Count", "1")]
    [InlineData(typeof(MatchPlayer), """{"source":{"id":"r"}}""", "PlayerSource", "")]
    [InlineData(
        typeof(MatchPlayer),
        """{"source":{"id":"r","type":"matchmaking-fixed"}}""",
        "PlayerSource.SourceType",
        "MatchMakingFixed"
    )]
    [InlineData(typeof(MatchMakingResult), """{"stats":{}}""", "Stats.ComparatorStats.Count", "0")]
    [InlineData(
        typeof(MatchmakingStatistics),
        """{"scoring":{"comparators":[{"type":"new"},{"type":"match-full","playerCount":4}]}}""",
        "ComparatorStats.1.PlayerCount",
        "4"
    )]
    [InlineData(
        typeof(MatchmakingStatistics),
        """{"scoring":{"comparators":[{"type":"new"}]}}""",
        "ComparatorStats.0",
        "MatchMakingFieldComparatorStats"
    )]
    [InlineData(
        typeof(GameServerInstance),
        """{"backend":"gamelift_queues","launch_config":{"queue_name":"q"}}""",
        "LaunchConfig.QueueName",
        "q"
    )]
    [InlineData(typeof(GameServerInstance), """{"backend":"gamelift_queues"}""", "LaunchConfig", "")]
    [InlineData(
        typeof(GameServerInstance),
        """{"backend":"multiplay","optional_launch_config_params":{}}""",
        "OptionalLaunchConfig",
        ""
    )]
    [InlineData(typeof(GameServerInstance), """{"owner":{"match":{"id":"m"}}}""", "OwnerMatch.Id", "m")]
    [InlineData(
        typeof(UserContentItem),
        """{"ratings":{"fun":{"type_class":"plusminus","total_score":5}}}""",
        "Ratings.fun.TotalScore",
        "5"
    )]
    [InlineData(
        typeof(UserContentVersion),
        """{"files":[{"file_class":"image"},{"file_class":"new"}]}""",
        "Files.1",
        "BlobUserContentFile"
    )]
    [InlineData(
        typeof(ProfileFeedEntry),
        """{"event":{"event_class":"profile","event_type_slug":"orvix:match-complete","data":{"match":{"id":"m"}}}}""",
        "Event.EventData.Match.Id",
        "m"
    )]
    [InlineData(typeof(ProfileFeedEntry), """{"event":{"data":{}}}""", "Event", "UserContentItemEvent")]
    [InlineData(typeof(GenericObject), """{"owner":{"clan":{"id":"c"}}}""", "OwnerClan.Id", "c")]
    [InlineData(typeof(RelationshipSessionStatus), """{"environment":{"id":"e"}}""", "EnvironmentId", "e")]
    [InlineData(typeof(ChatMessage), """{"moderation":{"topics":[{"topic":7}]}}""", "Moderation.Topics.0.Topic", "7")]
    [InlineData(typeof(ChatType), """{"moderation":{"enabled":true}}""", "Enabled", "True")]
    [InlineData(typeof(AccountChatMessage), """{"data":[1]}""", "Data", "")]
    [InlineData(typeof(SpeechOptionsResponse), """{"backend_choices":["a","b"],"a":{}}""", "BackendChoices.Count", "1")]
    [InlineData(typeof(SpeechOptionsResponse), "{}", "BackendChoices.Count", "0")]
    [InlineData(
        typeof(Interval),
        """{"type_class":"weekly","type_config":{"max_intervals":12}}""",
        "TypeConfig.MaxIntervals",
        "12"
    )]
    [InlineData(
        typeof(Interval),
        """{"type_class":"daily","type_config":{"first_hour":4}}""",
        "TypeConfig.RawData.first_hour",
        "4"
    )]
    [InlineData(typeof(Interval), """{"type_config":{"max_intervals":12}}""", "TypeConfig", "")]
    [InlineData(
        typeof(CatalogProduct),
        """{"payment_options":[{"backend_name":"barter"},{"backend_name":"steam-mtx","final_price":{"currencies":{"EUR":2}}}]}""",
        "PaymentOptions.1.FinalPrice.Currencies.EUR",
        "2"
    )]
    [InlineData(typeof(CatalogProduct), """{"payment_options":[{"backend_name":"barter"}]}""", "PaymentOptions.0", "")]
    [InlineData(typeof(Purchase), "{}", "InventoryModifications.Count", "0")]
    [InlineData(
        typeof(CalendarEvent),
        """{"controlled_features":[{"feature_name":"sale","feature_settings":{"sale_lookups":[{},{"slug":"s"}]}}]}""",
        "ControlledFeatures.0.Sales.1.Slug",
        "s"
    )]
    [InlineData(
        typeof(CalendarEvent),
        """{"controlled_features":[{"feature_name":"new","feature_settings":{"features":[{"product_feature_value":true}]}}]}""",
        "ControlledFeatures.0.ProductFeatures.0.ProductFeatureValue",
        "True"
    )]
    [InlineData(typeof(CalendarEvent), """{"controlled_features":[{}]}""", "ControlledFeatures.0.Products.Count", "0")]
    [InlineData(
        typeof(CalendarEventsResponse),
        """{"controlled_models":{"GlobalConfiguration":[{},{"slug":"g"}]}}""",
        "ControlledModels.Values.0.1.Slug",
        "g"
    )]
    [InlineData(typeof(ArenaParticipant), "{}", "FinalizedTransition", "")]
    public void Answer_becomes(Type type, string answer, string path, string expected)
    {
        // The answer is packed to bytes and decoded again before it is mapped, so the records are
        // built from the value types that the binary form yields and not from those of the JSON
        // reader.
        object? wire = BinaryPacker.decode(Model.ToBytes(Json.Deserialize(answer)));
        // Null is accepted only as the end of a path. A further step on it throws, so a case that
        // expects nothing must stop at the part that is missing.
        object? value = path.Split('.').Aggregate(Model.ToType(type, wire), Step);
        // A record is compared by its class name, which is how a case shows the subclass that was
        // chosen. Other values are compared as text: null becomes an empty text, true becomes
        // "True" and an enum gives its member's name.
        Assert.Equal(expected, value is Model record ? record.GetType().Name : $"{value}");
    }

    /// <summary>
    /// The order of the arms matters. A dictionary key goes before a property, so "x" finds an
    /// entry, while "Values" is no key and falls through to the property. That collection has no
    /// indexer, so the third arm counts through it: "Values.0.1.Slug" takes the first value, then
    /// the second item of that list. "Count" on a list is no number and is read by reflection. A
    /// misspelt step throws, as there is no such property.
    /// </summary>
    static object? Step(object? value, string step) =>
        value switch
        {
            IList list when int.TryParse(step, out int index) => list[index],
            IDictionary map when map.Contains(step) => map[step],
            ICollection values when int.TryParse(step, out int index) => values.Cast<object?>().ElementAt(index),
            _ => value!.GetType().GetProperty(step)!.GetValue(value),
        };
}
