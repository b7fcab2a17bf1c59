using PellamGames.Orvix.Models;

namespace PellamGames.Orvix
{
    public class InboxLoadOptions(string state = "") : Options(state)
    {
        [Option("tags", OptionType.Body)]
        public List<string>? Tags { get; set; } = [];

        /// <summary>The states of the messages that are wanted.</summary>
        [Option("states", OptionType.Body)]
        public List<InboxMessageState>? ParticipantProfileField { get; set; } = [];

        [Option("advanced_filter", OptionType.Body)]
        public TagFilterTree? AdvancedFilter { get; set; }

        [Option("include_expired", OptionType.Body)]
        public bool IncludeExpired { get; set; }
    }

    public class CreateInboxMessageOptions(string state = "") : Options(state)
    {
        [Option("data", OptionType.Body)]
        public Dictionary<string, object?>? Data { get; set; } = [];

        [Option("server_data", OptionType.Body)]
        public Dictionary<string, object?>? ServerData { get; set; } = [];

        [Option("message", OptionType.Body)]
        public Localize? Message { get; set; }

        [Option("tags", OptionType.Body)]
        public List<string>? Tags { get; set; }

        [Option("template_slug", OptionType.Body)]
        public string? TemplateSlug { get; set; }

        /// <summary>Made by <see cref="InboxMessageExpirationOptionsData.ToDictionary"/>.</summary>
        [Option("expiration", OptionType.Body)]
        public Dictionary<string, object?>? ExpirationOptions { get; set; }
    }

    /// <summary>When a message expires: some time after it was sent ("relative"), or at a moment ("absolute").</summary>
    public class InboxMessageExpirationOptionsData
    {
        public bool Enabled { get; set; }
        public bool CanReadExpired { get; set; }
        public string? Type { get; set; }
        public Dictionary<object, object?>? TypeOptions { get; set; }
        public int? RelativeTtl { get; set; }
        public DateTime? AbsoluteExpirationTime { get; set; }

        public Dictionary<string, object?> ToDictionary()
        {
            var map = new Dictionary<string, object?>();
            if (Type != "")
            {
                map["type"] = Type;
                TypeOptions = Type switch
                {
                    "relative" => new() { ["ttl"] = RelativeTtl },
                    "absolute" => new() { ["expiration_time"] = AbsoluteExpirationTime },
                    _ => [],
                };
                if (Type is "relative" or "absolute")
                    map["type_options"] = TypeOptions;
            }
            map["enabled"] = Enabled;
            map["can_read_expired"] = CanReadExpired;
            return map;
        }
    }
}

namespace PellamGames.Orvix.Services
{
    /// <summary>Players' inboxes; each is known by its type and its owner.</summary>
    public sealed class InboxService(Context context) : Service(context)
    {
        public Task<List<InboxMessage>?> LoadMessages(
            string inboxTypeSlug,
            string ownerId,
            InboxLoadOptions? options = null
        ) => Get<List<InboxMessage>>(PathOf(inboxTypeSlug, ownerId), options);

        public Task<InboxMessage?> CreateInboxMessage(
            string inboxTypeSlug,
            string ownerId,
            CreateInboxMessageOptions? options = null
        ) => Post<InboxMessage>(PathOf(inboxTypeSlug, ownerId), null, options);

        public Task<List<InboxMessage>?> BulkUpdateInboxMessageState(
            string inboxTypeSlug,
            string ownerId,
            List<string> messageIds,
            InboxMessageState state,
            Options? options = null
        ) =>
            Put<List<InboxMessage>>(
                $"{PathOf(inboxTypeSlug, ownerId)}/state",
                new { ids = messageIds, state = Text(state) },
                options
            );

        public Task<InboxMessage?> ConsumeInboxMessage(
            string inboxTypeSlug,
            string ownerId,
            string messageId,
            Options? options = null
        ) => Put<InboxMessage>($"{PathOf(inboxTypeSlug, ownerId)}/{messageId}/consume", null, options);

        public Task<InboxMessage?> UpdateInboxMessage(
            string inboxTypeSlug,
            string ownerId,
            ModelUpdate modelUpdate,
            Options? options = null
        ) => Put<InboxMessage>(PathOf(inboxTypeSlug, ownerId), modelUpdate.ConvertToRequest(), options);

        static string PathOf(string inboxTypeSlug, string ownerId) => $"/inbox/{inboxTypeSlug}/{ownerId}/messages";
    }
}
