namespace PellamGames.Orvix.Models;

/// <summary>A few players who share a state, and go places together.</summary>
public class Party
{
    readonly SessionSlot _session = new();

    [Key("id")]
    public string? Id { get; set; }

    [Key("party_type_slug")]
    public string? PartyTypeSlug { get; set; }

    /// <summary>The accounts of the members when the party was found; who is there now, its session tells.</summary>
    [Key("members")]
    public List<string> Members { get; set; } = [];

    /// <summary>Stays behind when the party is sent to somebody.</summary>
    [Key(IsSerializable = false)]
    public RealtimeSession? Session => _session.Session;

    /// <summary>Joins with what the backend gave for it, a <see cref="PartyNotificationJoinPayload"/>.</summary>
    public Task<RealtimeSession> JoinSession(Context context, object? joinData) =>
        _session.Join(
            context,
            new SessionWish(Id!, LogicType.Party, joinData)
            {
                NoContext = "Client Context was null",
                NotConnected = "Could not join party session, not connected to realtime",
                Refused = $"Session for party {Id} could not join",
                TimedOut = "JoinPartySession timeout",
            }
        );

    public Task LeaveSession() => _session.Leave();

    public void OnDispose() => _session.Dispose();
}

/// <summary>A kind of party.</summary>
public class PartyType : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    /// <summary>Null if the name is localized: then it is in <see cref="NameLocalization"/> only.</summary>
    [Form("name")]
    public string? Name { get; set; }

    [Form("name")]
    public Localize? NameLocalization { get; set; }

    [Form("description", Rendered = true)]
    public string? Description { get; set; }

    [Form("description")]
    public Localize? DescriptionLocalization { get; set; }

    [Key("max_players")]
    public int MaxPlayers { get; set; }
}

/// <summary>What it takes to join a party.</summary>
public class CreateJoinPartyResult
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("join_token")]
    public string? JoinToken { get; set; }
}

/// <summary>The parties that a search has found.</summary>
public class SearchPartyResult
{
    [Key("parties")]
    public List<Party> Parties { get; set; } = [];
}

/// <summary>Proves to a party's session that one may join it.</summary>
public class PartyNotificationJoinPayload
{
    [Key("join_token")]
    public string? JoinToken { get; set; }
}
