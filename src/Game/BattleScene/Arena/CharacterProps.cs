using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>Hands a wrestler what a clip's events name, and takes it away again.</summary>
sealed class CharacterProps(Performer wrestler)
{
    /// <summary>Does what a clip's event names, if that is a matter of props.</summary>
    public void Play(ClipEvent happened)
    {
        if (happened.Function == nameof(ShowPropEvent))
            ShowPropEvent(happened.Text);
        else if (happened.Function == nameof(HidePropEvent))
            HidePropEvent(happened.Text);
    }

    public void ShowPropEvent(string propName)
    {
        if (HandProps.Names.Contains(propName))
            wrestler.Handed = propName;
        else
            Warn(nameof(ShowPropEvent));
    }

    public void HidePropEvent(string propName)
    {
        if (!HandProps.Names.Contains(propName))
            Warn(propName == "" ? "Last prop name is empty" : nameof(HidePropEvent));
        else if (wrestler.Handed == propName)
            HideAll();
    }

    public void HideAll() => wrestler.Handed = null;

    static void Warn(string trouble) => Logger.LogWarning($"[CharacterAnimatorController:ShowPropEvent] - {trouble}");
}
