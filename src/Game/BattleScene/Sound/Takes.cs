using VexoGame.Base;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.BattleScene.Sound;

/// <summary>One of several takes of a sound: never the same twice running, and a little higher or lower.</summary>
sealed class Takes(AudioManager audio, IRandom random)
{
    readonly Dictionary<string, int> _last = [];

    /// <param name="group">A row of the sound groups.</param>
    /// <param name="presence">From 0 to 1: how much of it is heard.</param>
    /// <param name="pitch">Of whoever makes the sound.</param>
    public void Play(string group, float presence = 1, float pitch = 1)
    {
        if (
            UIHost.Current.GameData.AudioGameData.GetAudioGroupByID(group)?.AudioDefinitionIDs
            is not { Count: > 0 } takes
        )
            return;
        audio.PlaySfx(takes[Choose(group, takes.Count)], pitch * (0.96f + 0.08f * random.Next01()), presence: presence);
    }

    /// <summary>As long as a body needs to answer a blow.</summary>
    public float Soon() => 0.06f + 0.04f * random.Next01();

    /// <summary>Another take than the last time.</summary>
    public int Choose(string group, int count) =>
        _last[group] = _last.TryGetValue(group, out int last)
            ? (last + 1 + random.Next(0, count - 1)) % count
            : random.Next(0, count);
}
