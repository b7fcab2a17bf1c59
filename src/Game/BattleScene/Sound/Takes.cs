using VexoGame.Base;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.BattleScene.Sound;

/// <summary>One of several takes of a sound: never the same twice running, and a little higher or lower.</summary>
sealed class Takes(AudioManager audio, IRandom random)
{
    readonly Dictionary<string, int> _last = [];

    /// <param name="group">A row of the sound groups.</param>
    public void Play(string group)
    {
        if (
            UIHost.Current.GameData.AudioGameData.GetAudioGroupByID(group)?.AudioDefinitionIDs
            is not { Count: > 0 } takes
        )
            return;
        int take = _last.TryGetValue(group, out int last)
            ? last + 1 + random.Next(0, takes.Count - 1)
            : random.Next(0, takes.Count);
        _last[group] = take %= takes.Count;
        audio.PlaySfx(takes[take], 0.96f + 0.08f * random.Next01());
    }
}
