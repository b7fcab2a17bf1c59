using VexoGame.Core.PersistentData;

namespace VexoGame.UI.Audio;

/// <summary>Sounds that the player makes louder and softer together. The choice stays on this device.</summary>
sealed class VolumeControl(string volumeKey, string muteKey)
{
    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get;
        set => Preferences.Current.Set(volumeKey, field = value);
    } = Preferences.Current.Get(volumeKey, 1f);

    public bool IsMuted
    {
        get;
        set => Preferences.Current.Set(muteKey, (field = value) ? 1L : 0L);
    } = Preferences.Current.Get(muteKey, 0L) != 0;
}
