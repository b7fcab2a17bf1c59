using VexoGame.Engine;
using VexoGame.UI.Audio;

namespace VexoGame.BattleScene.Sound;

/// <summary>How the hall sounds while nothing in particular happens.</summary>
enum CrowdMood
{
    Murmur,
    Clap,
    Cheer,
    Boo,
}

/// <summary>The hall behind everything: a loop for each mood, and soft ways from one to the next.</summary>
sealed class CrowdBed : Node
{
    const float FadeSeconds = 0.8f;
    const float RushSeconds = 0.15f;

    static readonly string[] _sounds = ["amb_crowd_murmur", "amb_crowd_clap", "amb_crowd_cheer", "amb_crowd_boo"];

    readonly AudioPlayerBase[] _players;
    readonly float _noise;
    readonly float[] _shares = new float[_sounds.Length];
    CrowdMood _mood;
    double _until;

    /// <param name="noise">1 is a full stadium.</param>
    public CrowdBed(AudioManager audio, float noise)
    {
        _noise = noise;
        _players = [.. _sounds.Select(_ => audio.CreatePlayer())];
        _players[(int)CrowdMood.Murmur].Ducking = audio.Ducking;
        Add(_players);
    }

    /// <param name="seconds">Then they murmur again.</param>
    public void Change(CrowdMood mood, float seconds = float.PositiveInfinity) =>
        (_mood, _until) = (mood, Stage!.Now + seconds);

    protected override void OnFrame(float seconds)
    {
        if (Stage!.Now >= _until)
            _mood = CrowdMood.Murmur;
        float step = Stage.RealSeconds / (_mood == CrowdMood.Cheer ? RushSeconds : FadeSeconds);
        for (int mood = 0; mood < _players.Length; mood++)
        {
            var player = _players[mood];
            float share = _shares[mood] = Math.Clamp(_shares[mood] + (mood == (int)_mood ? step : -step), 0, 1);
            player.Presence = _noise * MathF.Sin(share * MathF.PI / 2); // together they stay equally loud
            if (share > 0 && player.IsFree)
                player.PlaySound(_sounds[mood]);
        }
    }
}
