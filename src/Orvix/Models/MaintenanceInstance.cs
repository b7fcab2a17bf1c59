using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Models;

/// <summary>How far a maintenance has come.</summary>
public enum MaintenanceInstanceState
{
    [StrValue("SCHEDULED")]
    Scheduled = 0,

    [StrValue("PENDING")]
    Pending = 1,

    [StrValue("ACTIVATED")]
    Activated = 2,

    [StrValue("COMPLETED")]
    Completed = 3,

    [StrValue("CANCELLED")]
    Cancelled = 4,
}

/// <summary>Who gets in during a maintenance without an account.</summary>
public enum AnonymousAccessPattern
{
    [StrValue("ALLOW_ANY")]
    AllowAny = 0,

    [StrValue("ALLOW_NONE")]
    AllowNone = 1,

    [StrValue("ALLOW_WHITELISTED_DEVICES")]
    AllowWhitelistedDevices = 2,
}

/// <summary>A time in which the backend is closed.</summary>
public class MaintenanceInstance : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("state")]
    public MaintenanceInstanceState State { get; set; }

    [Key("anonymous_access_pattern")]
    public AnonymousAccessPattern AnonymousAccess { get; set; }

    [Key("start_time")]
    public DateTime StartTime { get; set; }

    /// <summary>Minutes from the start until it holds.</summary>
    [Key("relative_start_time")]
    public int RelativeStartTime { get; set; }

    public DateTime ActiveAt => StartTime.AddMinutes(RelativeStartTime);
}

/// <summary>A maintenance has come a step further.</summary>
[NotificationCmd("maintenance-event-notification")]
public class MaintenanceStateNotificationArgs : ContentNotification
{
    [Key("state")]
    public MaintenanceInstanceState State { get; set; }

    [Key("maintenance_instance")]
    public MaintenanceInstance? Maintenance { get; set; }
}

/// <summary>Something that the operators tell of a maintenance.</summary>
[NotificationCmd("maintenance-custom-notification")]
public class MaintenanceCustomNotificationArgs : ContentNotification
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("maintenance_instance")]
    public MaintenanceInstance? Maintenance { get; set; }
}

/// <summary>The player's place in the queue.</summary>
public class LoginQueueNotificationArgs : ContentNotification
{
    [Key("queue_position")]
    public int QueuePosition { get; set; }
}
