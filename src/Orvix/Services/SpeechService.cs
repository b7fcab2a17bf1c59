/*
 * Sends speech or text to the backend and hands back the one value wanted from the answer.
 * Transcription and synthesis go through Ask, which PUTs the body and reads one key;
 * LoadSpeechOptions is a plain GET.
 */
using System.Collections;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>Turns speech into text, and text into speech.</summary>
public sealed class SpeechService(Context context) : Service(context)
{
    public Task<string?> TranscribeSpeech(string backend, byte[] audio, CommonSpeechOptions? options = null) =>
        Ask<string>($"/speech/transcribe", new { backend, audio }, options, "transcript");

    public Task<byte[]?> SynthesizeSpeechFromText(
        string backend,
        string text,
        SynthesizeSpeechOptions? options = null
    ) => Ask<byte[]>($"/speech/synthesize", new { backend, text }, options ?? new(), "audio");

    /// <summary>
    /// Shares its endpoint with SynthesizeSpeechFromText; the body's ssml member, named after the
    /// parameter, tells them apart.
    /// </summary>
    public Task<byte[]?> SynthesizeSpeechFromSSML(
        string backend,
        string ssml,
        SynthesizeSpeechOptions? options = null
    ) => Ask<byte[]>($"/speech/synthesize", new { backend, ssml }, options ?? new(), "audio");

    public Task<SpeechOptionsResponse?> LoadSpeechOptions(Options? options = null) =>
        Get<SpeechOptionsResponse>($"/speech/options", options);

    /// <summary>Gives what lies under the key, if it is what is wanted.</summary>
    async Task<T?> Ask<T>(Route path, object body, Options? options, string key)
        where T : class
    {
        var answer = await Put(path, body, options).ConfigureAwait(false);
        // An answer that is no map throws, through the task. A value of another type than T
        // becomes null instead.
        return answer.Data is IDictionary map ? map[key] as T : throw new InvalidOperationException("Invalid Response");
    }
}
