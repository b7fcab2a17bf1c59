using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Integrations.Notifications;

/// <summary>
/// Reminds players of a game that lies open behind other windows. Whoever comes back is left alone, and with the game
/// its reminders end.
/// </summary>
/// <param name="mayRemind">Whether the player wants it, or mustn't be asked; nothing as long as only they can tell.</param>
/// <param name="show">Tells it in a few words.</param>
public sealed class MobileNotificationsManager(NotificationGameData sheet, Func<bool?> mayRemind, Action<string> show)
    : Node
{
    const string Permission = "reminders";
    const string Allowed = "allowed";
    const string Refused = "refused";

    readonly GameNotificationDialogsHandler _question = new();
    readonly List<(double Due, NotificationDefinition Reminder)> _pending = [];
    double _rested;
    bool _hasAsked;

    public bool NotificationsEnabled => mayRemind() ?? Answer == Allowed;

    /// <summary>Nobody but the player has a say in it.</summary>
    public bool IsForPlayerToChoose => mayRemind() == null;

    public static void Choose(bool allows) => Preferences.Current.Set(Permission, allows ? Allowed : Refused);

    double Now => Stage!.RealNow + _rested;

    static string Answer => Preferences.Current.Get(Permission, "");

    /// <summary>The game begins anew at midnight, when few are there to see it.</summary>
    protected override void OnCreate()
    {
        Add(_question);
        Stage!.Rested += OnRested;
        if (!Stage.HasFocus)
            OnApplicationFocus(false);
    }

    protected override void OnEnd() => Stage!.Rested -= OnRested;

    /// <summary>Counts from the moment of leaving, by time that has passed and not by any clock.</summary>
    public void OnApplicationFocus(bool hasFocus)
    {
        _pending.Clear();
        if (!hasFocus && NotificationsEnabled)
            _pending.AddRange(
                from reminder in sheet.Entries.Values
                where reminder.Enabled
                orderby reminder.Priority
                select (Now + reminder.Delay / 1000.0, reminder)
            );
        else if (hasFocus && !_hasAsked && mayRemind() == null && Answer == "")
            AskOnce();
    }

    /// <summary>The first time that somebody comes back, they know what it is about.</summary>
    void AskOnce()
    {
        _hasAsked = true;
        _question.Enqueue(async () =>
        {
            Choose(await ReferenceHolder.Instance.UIManagerInstance.Ask("Reminder_Title", "Reminder_Question"));
        });
    }

    protected override void OnFrame(float seconds) => TellDue();

    void OnRested(double seconds)
    {
        _rested += seconds;
        TellDue();
    }

    void TellDue()
    {
        for (int i = 0; i < _pending.Count; i++)
            if (_pending[i] is var (due, reminder) && due <= Now)
            {
                _pending.RemoveAt(i--);
                Stage!.Desktop.CallPlayer();
                show($"{Kit.Loc(reminder.TitleLocalizationId)}. {Kit.Loc(reminder.MessageLocalizationId)}");
            }
    }
}
