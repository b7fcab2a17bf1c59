using System.Text.RegularExpressions;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What a countdown says around the time.</summary>
public enum ETimerType
{
    Opens,
    Starts,
    Left,
    Ended,
    Available,
    None,
}

/// <summary>Texts that count down to a moment on the backend's clock; empty once it has come.</summary>
public static partial class TimerComponentUI
{
    /// <summary>"Ends in 2d", with an hourglass; hidden when there is nothing to say.</summary>
    public static Node Timer(Func<string> text) =>
        Row(Icon("hourglass", 30, Theme.Gold), Text(text, Theme.Strong).Named("Timer"))
            .Gap(8)
            .Pad(14, 6)
            .On(Theme.Badge)
            .ShownIf(() => text() != "");

    public static string Countdown(DateTime target, ETimerType type = ETimerType.Left) =>
        type == ETimerType.Ended ? Loc("Loc_TimerView_Ended") : TimeLeft(target, Prefix(type), Suffix(type));

    /// <summary>The time alone, with a text behind it: "3h 20m left".</summary>
    public static string TimeLeft(DateTime target, string prefix = "", string suffix = "") =>
        TimeLeft(target - UIHost.Current.Clock.UtcNow, prefix, suffix);

    /// <summary>The last second counts to its end.</summary>
    public static string TimeLeft(TimeSpan left, string prefix = "", string suffix = "") =>
        left > TimeSpan.Zero
            ? DoubleBlanks()
                .Replace(TimeSpan.FromSeconds(Math.Max(1, left.TotalSeconds)).ToDateString(prefix, suffix).Trim(), " ")
            : "";

    /// <summary>What the card of an event says of its dates.</summary>
    public static string ForEvent(BaseEventData data, ECardState cardState)
    {
        if (data.UseSchedule)
            return data.IsActive ? "" : Countdown(data.NextDay, ETimerType.Starts);
        return data.GetEventState(UIHost.Current.Player) switch
        {
            EventState.InProgress => Countdown(data.EndTime),
            EventState.Preview or EventState.BeforePreview => Countdown(data.StartTime, ETimerType.Starts),
            EventState.Postview when cardState != ECardState.Unlocked => Countdown(data.EndTime, ETimerType.Ended),
            EventState.Ended => Countdown(data.EndTime, ETimerType.Ended),
            _ => "",
        };
    }

    [GeneratedRegex(" {2,}")]
    private static partial Regex DoubleBlanks();

    static string Prefix(ETimerType type) =>
        type switch
        {
            ETimerType.Starts => Loc("Loc_TimerView_Starts in"),
            ETimerType.Left => Loc("Loc_TimerView_Ends_in"),
            ETimerType.Available => Loc("Loc_TimerView_Available_on"),
            _ => "",
        };

    static string Suffix(ETimerType type) => type == ETimerType.Opens ? Loc("Loc_TimerView_Opens") : "";
}
