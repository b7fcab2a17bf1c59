namespace VexoGame.UI;

/// <summary>A line that comes letter by letter, with a sound for every few of them.</summary>
/// <param name="seconds">How long it takes; without a duration it is there at once.</param>
/// <param name="pitch">Of the voice.</param>
public sealed class Speech(string words, float seconds, Func<float> pitch)
{
    const int LettersPerSound = 4;

    float _spoken;
    int _heard;

    int Letters => seconds <= 0 ? words.Length : Math.Clamp((int)(_spoken / seconds * words.Length), 0, words.Length);

    /// <summary>Letters are still to come.</summary>
    public bool IsPrinting => Letters < words.Length;

    /// <summary>What is still to come takes its place already, so that no word jumps to another line.</summary>
    public string Text => $"{words[..Letters]}<alpha=#00>{words[Letters..]}";

    /// <summary>The rest is there at once.</summary>
    public void Finish() => _spoken = seconds;

    public void Step(float time)
    {
        _spoken += time;
        if (!IsPrinting || Letters < _heard + LettersPerSound)
            return;
        _heard = Letters;
        float tune = words[Letters] % 7 * 0.04f; // the same words always sound the same
        UIHost.Current.Play(UISound.Syllable, pitch() * (0.9f + tune));
    }
}
