using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI.Audio;

/// <summary>The game's sounds by their ids. One without a file is silent, and told of once.</summary>
sealed class SoundLibrary
{
    static readonly string _folder = Path.Combine(ContentFolder.Path, "sounds");

    readonly Dictionary<AudioDefinition, AudioClip?> _clips = [];

    public AudioClip? Find(AudioDefinition definition)
    {
        if (_clips.TryGetValue(definition, out var known))
            return known;
        AudioClip? clip = null;
        string file = Path.Combine(_folder, definition.AudioAssetId + ".ogg");
        if (File.Exists(file))
            clip = new AudioClip(file) { Loops = definition.IsLoopable, Volume = definition.Volume };
        else
            Logger.LogError(
                $"[AudioAsset.LoadAudioClip] Clip not found!\n Audio definition: '{definition.ID}' "
                    + $"Asset iD: '{definition.AudioAssetId}'"
            );
        if (clip != null && definition.IsSubClip)
            clip = clip.Cut(definition.StartTime, definition.EndTime);
        return _clips[definition] = clip;
    }
}
