using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Notifications;

/// <summary>Something that the backend tells the player; its command says who cares.</summary>
public sealed class Notification : EntityModel
{
    object? _record;

    [Key("cmd")]
    public string? Cmd { get; set; }

    [Key("header")]
    public string? Header { get; set; }

    [Key("payload")]
    public Dictionary<string, object?>? Payload
    {
        get;
        set => (field, _record) = (value, null);
    }

    [Key("state", Converter = typeof(NumberOrTextConverter))]
    public NotificationState State { get; set; }

    [Key("consumed")]
    public bool IsConsumed { get; set; }

    /// <summary>The payload as a record of its command, which is the same for all who hear it.</summary>
    public T? GetPayloadAs<T>()
        where T : class
    {
        if (_record is T known)
            return known;
        var payload = Model.ToType<T>(Payload, Context);
        if (payload is IContentNotification content)
            content.Content = Header;
        _record = payload;
        return payload;
    }

    public void Dispatch()
    {
        var client = Context?.RequireClient("PellamGames.Orvix.Notifications.Notification.Dispatch")
            ?? throw new InvalidOperationException(
                "Attempting to dispatch notification as server, using client only method."
            );
        client.Notifications.DispatchNotification(this);
    }

    public override string ToString() => $"{Cmd} - {Header}";

    /// <summary>Stored notifications hold the state's number, pushed ones its text.</summary>
    sealed class NumberOrTextConverter : StringToEnumConverter<NotificationState>
    {
        public override object? ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
            source is long number
                ? (NotificationState)number
                : base.ConvertToDestinationType(destinationType, source, context);
    }
}

/// <summary>A payload that takes its notification's text along.</summary>
public interface IContentNotification
{
    string? Content { get; set; }
}

/// <summary>A payload that carries its notification's text.</summary>
public abstract class ContentNotification : ContextModel, IContentNotification
{
    public string? Content { get; set; }
}

/// <summary>Who has sent a notification.</summary>
public enum ProfileNotificationSourceType
{
    [StrValue("session")]
    Session = 0,

    [StrValue("server-api-key")]
    ServerApiKey = 1,
}

/// <summary>News of the player's own profile.</summary>
public sealed class ProfileNotification(Notification notification)
{
    readonly IDictionary _payload = notification.Payload ?? [];

    public string? Text { get; } = notification.Header;
    public Dictionary<string, object?>? Data { get; } = notification.Data;
    public string? SourceId => HelperUtil.GetString(Source, "id");
    public ProfileNotificationSourceType SourceType =>
        HelperUtil.GetEnum<ProfileNotificationSourceType>(Source, "type");
    public string? Template => HelperUtil.GetString(_payload, "template");
    public string? AccountId => HelperUtil.GetString(_payload, "account_id");

    IDictionary Source => HelperUtil.GetMap(_payload, "frm") ?? new Hashtable();
}
