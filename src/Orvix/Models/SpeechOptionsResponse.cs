using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>Who can turn speech into text and back, and what each offers.</summary>
public class SpeechOptionsResponse : Model
{
    [Key("backend_choices")]
    public List<string>? Backends { get; set; }

    public Dictionary<string, BackedChoices> BackendChoices { get; private set; } = [];

    /// <summary>The choices lie beside the list, each under its backend's name.</summary>
    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        BackendChoices = [];
        foreach (string name in Backends ?? [])
            if (HelperUtil.GetMap(map, name) is { } choices)
                BackendChoices[name] = ToType<BackedChoices>(choices)!;
    }
}

/// <summary>What one backend offers.</summary>
public class BackedChoices : Model
{
    [Key("transcription")]
    public SpeechTranscriptionChoices? TranscriptionChoices { get; set; }

    [Key("synthesis")]
    public SpeechSynthesisChoices? SynthesisChoices { get; set; }
}

/// <summary>What speech can be turned into text.</summary>
public class SpeechTranscriptionChoices : Model
{
    [Key("file_format_choices")]
    public List<string>? FileFormatChoices { get; set; }

    [Key("language_choices")]
    public List<string>? LanguageChoices { get; set; }
}

/// <summary>What speech can be made of text.</summary>
public class SpeechSynthesisChoices : SpeechTranscriptionChoices
{
    [Key("gender_choices")]
    public List<string>? GenderChoices { get; set; }

    [Key("voice_name_choices")]
    public List<string>? VoiceNameChoices { get; set; }
}
