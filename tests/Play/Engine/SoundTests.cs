using VexoGame.Engine;
using VexoGame.Rules.Content;

namespace VexoGame.Tests.Play.Engine;

public sealed class SoundTests : EngineTests
{
    readonly string _file = Path.GetTempFileName();

    public override void Dispose()
    {
        base.Dispose();
        File.Delete(_file);
    }

    /// <summary>
    /// The first and the last page of a file at 48,000 samples a second; nothing here listens to the rest.
    /// </summary>
    AudioClip Clip(int seconds)
    {
        byte[] pages = new byte[100];
        "OggS"u8.CopyTo(pages);
        "vorbis"u8.CopyTo(pages.AsSpan(29));
        BitConverter.TryWriteBytes(pages.AsSpan(40), 48_000);
        "OggS"u8.CopyTo(pages.AsSpan(60));
        BitConverter.TryWriteBytes(pages.AsSpan(66), 48_000L * seconds);
        File.WriteAllBytes(_file, pages);
        return new AudioClip(_file);
    }

    [Fact]
    public void A_sound_ends_in_its_own_time_without_a_sound_card()
    {
        var source = Show(new AudioSource { Sound = Clip(seconds: 60), Pitch = 2 });
        source.Play();
        Stage.Run(29);
        Assert.True(source.IsPlaying);
        Stage.Run(2);
        Assert.False(source.IsPlaying);

        source.Sound = new AudioClip(_file) { Loops = true }.Cut(10, 20);
        Assert.Equal(10, source.Sound.Length);
        source.Play();
        Stage.Run(100);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void What_follows_begins_with_the_very_next_sample_and_a_loop_follows_itself()
    {
        var (intro, loop) = (Recording("star_1"), Recording("star_2", loops: true));
        Stage.Until(() => intro.Waveform != null && loop.Waveform != null, 60);
        short[] expected = [.. intro.Waveform!.Data, .. loop.Waveform!.Data, .. loop.Waveform.Data];
        var tape = new Tape(intro, loop);
        Assert.Equal(intro.Waveform, tape.Waveform);

        var heard = new List<short>();
        for (short[] part = new short[4321]; heard.Count < expected.Length; heard.AddRange(part))
            Assert.True(tape.Copy(part));

        Assert.True(heard.Take(expected.Length).SequenceEqual(expected));
        Assert.Equal(loop, tape.Clip);
    }

    [Fact]
    public void What_has_another_rate_is_left_to_another_voice_and_silence_follows()
    {
        var (effect, broken) = (Recording("star_1"), Clip(seconds: 1));
        Stage.Until(() => effect.Waveform != null && broken.Waveform != null, 60);
        Assert.NotEqual(effect.Waveform!.Channels, broken.Waveform!.Channels);
        var tape = new Tape(effect, broken);
        Assert.Equal(effect.Waveform, tape.Waveform);

        short[] rest = new short[effect.Waveform.Data.Length + 1];
        rest[^1] = 1;
        Assert.True(tape.Copy(rest));
        Assert.True(rest.SequenceEqual([.. effect.Waveform.Data, (short)0]));
        Assert.False(tape.Copy(rest));
        Assert.Equal(effect, tape.Clip);
    }

    static AudioClip Recording(string name, bool loops = false) =>
        new(Path.Combine(ContentFolder.Path, "sounds", $"sfx_ui_{name}.ogg")) { Loops = loops };

    [Fact]
    public void What_is_no_sound_stays_silent()
    {
        var source = Show(new AudioSource { Sound = new AudioClip("missing.ogg") });
        source.Play();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void The_deepest_press_wins_and_lets_go_slowly()
    {
        var music = Show(new Ducking());
        music.Press(-3, hold: 2);
        music.Press(-12, hold: 1);
        Stage.Run(0.5);
        Assert.Equal(0.25f, music.Gain, 0.01f);
        Stage.Run(1.2);
        Assert.Equal(0.71f, music.Gain, 0.02f);
        Stage.Run(3);
        Assert.Equal(1, music.Gain, 0.01f);
    }
}
