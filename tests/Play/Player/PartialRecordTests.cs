using VexoGame.Base;
using VexoGame.Gallery;
using VexoGame.Player;

namespace VexoGame.Tests.Play.Player;

/// <summary>What one part of a record lacks or garbles costs no other part.</summary>
public sealed class PartialRecordTests
{
    [Fact]
    public void A_list_that_is_missing_stays_as_it_was()
    {
        var known = new ProfileServerData(new SampleHost().GameData);
        Read(
            """{ "campaigns": { "activeCampaigns": ["c1"], "completedChapters": ["a"] }, "events": { "activeEvents": ["e1"] } }"""
        );
        Read("""{ "campaigns": { "completedChapters": [] }, "events": {} }""");

        Assert.Equal(
            (true, false, true),
            (known.IsRegisteredInCampaign("c1"), known.IsCompletedChapter("a"), known.IsRegisteredInEvent("e1"))
        );

        void Read(string data) => known.LoadFromDeserializedObject(Json.DecodeMap(data));
    }

    [Fact]
    public void One_garbled_marker_leaves_the_others()
    {
        var markers = new AlertBadgesContainerData(
            Json.DecodeMap("""{ "missions": 7, "inbox": { "unreadCount": 2 } }"""),
            new SampleHost().GameData
        );

        Assert.Equal((0, 2), (markers.MissionAlertBadge.UnclaimedCount, markers.InboxAlertBadge.UnreadCount));
    }
}
