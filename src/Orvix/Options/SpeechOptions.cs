/*
 * Describes speech requests in both directions, to text and from text. Both option classes share
 * sample rate, language and extra parameters through CommonSpeechOptions and add their own format;
 * the inherited Serialize puts what isn't null into the body under the given keys. The enums hold
 * the names of formats and voices as StrValue texts.
 */
namespace PellamGames.Orvix;

/// <summary>The forms in which speech can be sent.</summary>
public enum TranscriptionFileFormat
{
    [StrValue("AMR")]
    Amr = 0,

    [StrValue("AMR_WEB")]
    AmrWeb = 1,

    [StrValue("FLAC")]
    Flac = 2,

    [StrValue("LINEAR16")]
    Linear16 = 3,

    [StrValue("MULAW")]
    Mulaw = 4,

    [StrValue("OGG_OPUS")]
    OggOpus = 5,

    [StrValue("SPEEX_WITH_HEADER_BYTE")]
    SpeexWithHeaderByte = 6,
}

/// <summary>The forms in which speech comes back.</summary>
public enum SynthesisFileFormat
{
    /// <summary>
    /// The numbers differ from TranscriptionFileFormat, where Linear16 is 3 and OggOpus 5, so a
    /// cast between the two enums picks another format.
    /// </summary>
    [StrValue("LINEAR16")]
    Linear16 = 0,

    [StrValue("OGG_OPUS")]
    OggOpus = 1,

    [StrValue("MP3")]
    Mp3 = 2,
}

/// <summary>Who speaks.</summary>
public enum SynthesisVoiceGenre
{
    [StrValue("FEMALE")]
    Female = 0,

    [StrValue("MALE")]
    Male = 1,

    [StrValue("NEUTRAL")]
    Neutral = 2,

    [StrValue("SSML_VOICE_GENDER_UNSPECIFIED")]
    SsmlVoiceGenderUnspecified = 3,
}

/// <summary>The language and the quality of speech.</summary>
public class CommonSpeechOptions(string state = "") : Options(state)
{
    [Option("sample_rate", OptionType.Body)]
    public int? SampleRate { get; set; }

    [Option("language", OptionType.Body)]
    public string? Language { get; set; }

    /// <summary>
    /// Sent as a map under its own key, not merged into the body's top level.
    /// </summary>
    [Option("additional_params", OptionType.Body)]
    public Dictionary<string, object?>? AdditionalParams { get; set; }
}

/// <summary>Speech that is to be text.</summary>
public class TranscriptionSpeechOptions(string state = "") : CommonSpeechOptions(state)
{
    [Option("file_format", OptionType.Body)]
    public TranscriptionFileFormat? FileFormat { get; set; }
}

/// <summary>Text that is to be speech.</summary>
public class SynthesizeSpeechOptions(string state = "") : CommonSpeechOptions(state)
{
    /// <summary>
    /// Not nullable, so it counts as set from the start, with Linear16 as value 0; transcription
    /// leaves its format out until one is chosen.
    /// </summary>
    [Option("file_format", OptionType.Body)]
    public SynthesisFileFormat FileFormat { get; set; }

    [Option("gender", OptionType.Body)]
    public SynthesisVoiceGenre? Gender { get; set; }

    [Option("voice_name", OptionType.Body)]
    public string? VoiceName { get; set; }
}
