namespace VexoGame.Rules.Sheets;

/// <summary>Which volume a sound obeys.</summary>
public enum EAudioType
{
    SoundEffect,
    Music,
}

/// <summary>Every sound by name, and the sounds that belong to wrestlers and to groups.</summary>
public sealed class AudioGameData(GameData game)
{
    /// <summary>What is heard in every fight.</summary>
    static readonly string[] _blows = ["hit_slap", "hit_chop", "hit_punch", "hit_kick", "body_fall", "whoosh", "ropes"];

    readonly AudioTable<AudioDefinition> _definitions = new(game, "audioDefinition", "Definition", row => new(row));
    readonly AudioTable<CharacterAudio> _characters = new(game, "audioCharacter", "Character", row => new(row));
    readonly AudioTable<AudioGroup> _groups = new(game, "audioGroup", "Group", row => new(row), _blows);

    public IReadOnlyDictionary<string, AudioDefinition> AudioDefinitions => _definitions.Entries;
    public IReadOnlyDictionary<string, CharacterAudio> AudioCharacters => _characters.Entries;
    public IReadOnlyDictionary<string, AudioGroup> AudioGroups => _groups.Entries;

    public AudioDefinition? GetAudioDefinitionByID(string? audioId) =>
        _definitions.Get(
            audioId,
            "[AudioGameData.GetAudioAssetById] Could not find Audio ID: {0} in the Audio Definition sheet",
            "[AudioGameData.GetAudioAssetById] No defined Audio entries found",
            "[AudioGameData.GetAudioAssetById] Audio ID cannot be null or empty"
        );

    public CharacterAudio? GetCharacterAudioByID(string? characterAudioID) =>
        _characters.Get(
            characterAudioID,
            "[AudioGameData.GetCharacterAudioByID] Could not find Character Audio ID: {0} in the Character Audio sheet"
        );

    public AudioGroup? GetAudioGroupByID(string? audioGroupID) =>
        _groups.Get(
            audioGroupID,
            "[AudioGameData.GetAudioGroupByID] Could not find Audio Group ID: {0} in the Audio Group sheet",
            "[AudioGameData.GetAudioGroupByID] No defined Audio Group entries found",
            "[AudioGameData.GetAudioGroupByID] Audio Group ID cannot be null or empty"
        );

    sealed class AudioTable<T>(
        GameData game,
        string sheet,
        string rowName,
        Func<Row, T> read,
        IReadOnlyList<string>? needs = null
    )
        : Table<T>(
            game,
            new(sheet)
            {
                Quiet = true,
                Needs = needs ?? [],
                FailedLine = "[AudioGameData.LoadFromDeserializedObject] Error while deserializing data.",
                BadRowLine = $"[Audio{rowName}.LoadFromDeserializedObject] Error while deserializing data.",
            },
            read
        )
        where T : class
    {
        public T? Get(string? id, string unknown, string? noRows = null, string? noId = null) =>
            Find(id, unknown, noRows, noId);
    }
}

/// <summary>One sound: where it is, how loud, and which part of it.</summary>
public sealed class AudioDefinition(Row row)
{
    // Sheets from elsewhere spell it with a Cyrillic "es" as its sixth letter.
    const string IsSubClipElsewhere = "isSub\u0441lip";

    public string ID { get; } = row.Text("id");
    public EAudioType AudioType { get; } = row.Enum<EAudioType>("audioType");
    public string AudioAssetId { get; } = row.Text("audioAssetsId");
    public bool IsLoopable { get; } = row.Bool("isLoopable");
    public bool IsSubClip { get; } = IsPart(row);
    public float Volume { get; } = row.Float("volume", 1);

    /// <summary>Seconds into the clip; sounds that are played whole have no use for them.</summary>
    public float StartTime { get; } = (IsPart(row) ? row : row.Idle).Float("startTime");
    public float EndTime { get; } = (IsPart(row) ? row : row.Idle).Float("endTime", needed: IsPart(row));

    static bool IsPart(Row row) => row.Bool("isSubClip") | row.Bool(IsSubClipElsewhere);
}

/// <summary>A wrestler's sounds by what it does.</summary>
public sealed class CharacterAudio(Row row)
{
    /// <summary>Keys are actions followed by "AudioDefinitionId".</summary>
    public IReadOnlyDictionary<string, string?> CharacterSoundIDs { get; } = row.TextsByCell("");

    public string? GetSoundIDByActionID(string actionID) =>
        CharacterSoundIDs.TryGetValue(actionID, out string? soundId) ? soundId : "";
}

/// <summary>Up to ten sounds of which any will do.</summary>
public sealed class AudioGroup(Row row)
{
    public string ID { get; } = row.Text("id");

    public IReadOnlyList<string> AudioDefinitionIDs { get; } =
    [
        .. Enumerable
            .Range(1, 10)
            .Select(number => row.Link($"audio{number}AudioDefinitionId", "audioDefinition"))
            .Where(id => id.Length > 0),
    ];
}
