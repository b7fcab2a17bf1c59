namespace VexoGame.Core;

/// <summary>The screens that own alerts.</summary>
public enum AlertScreen
{
    MainMenu,
}

/// <summary>
/// Which alerts the player has looked at since signing in. An alert lights up when it is first shown, until it is
/// left for the first time.
/// </summary>
public sealed class AlertBadgeManager : MonoSingleton<AlertBadgeManager>
{
    readonly Dictionary<(AlertScreen, string), bool> _viewed = [];

    /// <summary>Whether the badge of an alert is lit, now that there is something new or no longer.</summary>
    public bool IsLit(AlertScreen alertScreen, string alertId, bool isNew)
    {
        if (isNew)
            AddAlert(alertScreen, alertId);
        else
            MarkAlertAsViewed(alertScreen, alertId);
        return isNew && !HasAlertViewed(alertScreen, alertId);
    }

    public bool AlertExists(AlertScreen alertScreen, string alertId) => _viewed.ContainsKey((alertScreen, alertId));

    public void AddAlert(AlertScreen alertScreen, string alertId) => _viewed.TryAdd((alertScreen, alertId), false);

    public bool HasAlertViewed(AlertScreen alertScreen, string alertId) =>
        _viewed.GetValueOrDefault((alertScreen, alertId));

    /// <summary>It will light up again.</summary>
    public void RemoveAlert(AlertScreen alertScreen, string alertId) => _viewed.Remove((alertScreen, alertId));

    public void MarkAlertAsViewed(AlertScreen alertScreen, string alertId)
    {
        if (AlertExists(alertScreen, alertId))
            _viewed[(alertScreen, alertId)] = true;
    }
}
