/*
 * Checks the exact form in which records and options leave the client. Records are turned to data
 * by Model.ToData and compared as JSON text, so field order and written nulls count too. Options
 * are attached to a request whose Prepare spreads them over query, headers and body. The helpers
 * Is, Text and Send at the end carry out these two paths.
 */
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Records and options that go out in another form than their properties suggest.</summary>
public class BodyTests
{
    [Fact]
    public void Records_go_out_as_the_backend_wants_them()
    {
        var hello = new Localize("hello", "Hello", [], "Hallo");
        // Plain content wins when both are set. Alone, the localized content is passed on as the
        // same object.
        Assert.Equal("plain", new Broadcast { Content = "plain", LocalizeContent = hello }.ToDictionary()["content"]);
        Assert.Same(hello, new Broadcast { LocalizeContent = hello }.ToDictionary()["content"]);

        var news = new MatchUpdateNotification("goal", ["a"], new() { ["x"] = 1 });
        // The same notification has two forms: the custom one says "notification" and "target"
        // where the usual one says "name" and "to_type".
        Is("""{"data":{"x":1},"name":"goal","to_type":"list","to_list":["a"]}""", news);
        Is(
            """{"data":{"x":1},"notification":"goal","target":"list","to_list":["a"]}""",
            news.ToCustomNotificationDictionary()
        );
        Is("""{"to_type":"all"}""", new MatchUpdateNotification(RecipientPreset.Everyone));

        var percent = new UserContentItemRatingType { TypeClass = UserContentItemRatingClass.Percent, MaxScore = 5 };
        Is("""{"type_slug":null,"max_score":5,"type_class":"percent"}""", percent);

        Is("""{"id":"p","party_type_slug":"duo","members":[]}""", new Party { Id = "p", PartyTypeSlug = "duo" });

        var role = new ClanRole { Permissions = [new ClanSendNotificationPermission { SendNotification = true }] };
        // Only the end of the text is compared, so the role's other fields are free to change.
        // Trim removes the space that the raw string needs before its first quote.
        Assert.EndsWith(
            """ "permissions":[{"name":"send_notification","options":{"send_notification":true}}]}""".Trim(),
            Text(role)
        );

        Is(
            """{"feature_type":"product","feature_settings":{"product_feature_name":"visible","slug":"s"}}""",
            new QueriedProductControlledFeature(CalendarProductFeature.Visible, "s").ToMap()
        );
        Is(
            """{"feature_type":"sale","feature_settings":{"slug":"s"}}""",
            new QueriedSaleControlledFeature("-1", "s").ToMap()
        );
    }

    [Fact]
    public void Options_go_out_as_texts_numbers_and_headers()
    {
        // The unset Fields stay out of the query, while page and count go out with their defaults.
        var broadcasts = new BroadcastListOptions { Sorting = Sort.Descending, Fields = null };
        Assert.Equal("/x?sort=-1&page=1&count=25", Send(broadcasts).Request.RelativeUrl);
        // The same options are changed and sent again, which works because Send builds a new
        // request for each call. Default leaves the sort out, and a number outside the enum is
        // refused.
        broadcasts.Sorting = Sort.Default;
        Assert.Equal("/x?page=1&count=25", Send(broadcasts).Request.RelativeUrl);
        broadcasts.Sorting = (Sort)2;
        Assert.Throws<InvalidOperationException>(() => Send(broadcasts));

        var catalog = new CatalogProductLoadOptions
        {
            Backends = [ProductPaymentBackend.AppleService, ProductPaymentBackend.GoogleService],
        };
        Assert.Equal("/x?backends=apple-service&backends=google-service", Send(catalog).Request.RelativeUrl);

        // The token travels as a header and is absent from the body.
        var (request, body) = Send(new PurchaseOptions { FirstPartyAuthToken = "secret" });
        Assert.Equal("secret", request.Headers["http-authorization"]);
        Is("""{"bypass_backend":false}""", body);

        // False is still sent, written with a capital letter.
        Assert.Contains("mutual=False", Send(new FollowingListOptions { Mutual = false }).Request.RelativeUrl);
        // Options with nothing set give no body, not an empty object.
        Assert.Null(Send(new ObjectUpdateOptions()).Body);
    }

    static (OrvixRequest Request, object? Body) Send(Options options) =>
        new OrvixRequest("/x", RequestMethod.Get, null, options).Prepare();

    static void Is(string json, object? sent) => Assert.Equal(json, Text(sent));

    static string Text(object? sent) => Json.Serialize(Model.ToData(sent));
}
