namespace VexoGame.Rules.Sheets;

/// <summary>Whether a rule names wrestlers or what they have in common.</summary>
public enum EListType
{
    CharacterList,
    TagList,
}

/// <summary>Who may take part in something.</summary>
public sealed class CharacterListGameData(GameData game)
    : Table<CharacterListDefinition>(game, new("characterList") { Quiet = true }, row => new(row))
{
    /// <summary>The rules of the first list with the id: none for an empty id, null for an unknown one.</summary>
    public IReadOnlyList<CharacterListRuleDefinition>? GetByIdCharacterListRuleDefinition(string? id) =>
        string.IsNullOrEmpty(id) || Entries.Count == 0
            ? []
            : Entries.Values.FirstOrDefault(list => list.Id == id)?.Rules;

    public int GetAllWrestlersAmount => Entries.Count;
}

/// <summary>One list.</summary>
public sealed class CharacterListDefinition(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<CharacterListRuleDefinition> Rules { get; } =
        row.Details("characterListRule", rule => new CharacterListRuleDefinition(rule), required: row.Has("id"));
}

/// <summary>One rule of a list.</summary>
public sealed class CharacterListRuleDefinition(Row row)
{
    public int ListRule { get; } = row.Idle.Int("listRule", -1);
    public EListType ListType { get; } = row.Idle.StrictEnum<EListType>("listType");

    public IReadOnlyList<CharacterListRuleDetailDefinition> Entries { get; } =
        row.Details("characterListRuleDetail", detail => new CharacterListRuleDetailDefinition(detail));

    public bool ContainsListRule => ListRule >= 0;

    public IReadOnlyList<CharacterListRuleDetailDefinition> GetByIdCharacterListDefinition(string characterId) =>
        [.. Entries.Where(detail => detail.Character?.ID == characterId)];

    public IReadOnlyList<CharacterListRuleDetailDefinition> GetByTagIdCharacterListDefinition(string characterTagId) =>
        [.. Entries.Where(detail => detail.CharacterTag?.Id == characterTagId)];
}

/// <summary>A wrestler or a tag that a rule names.</summary>
public sealed class CharacterListRuleDetailDefinition(Row row)
{
    public WrestlerData? Character { get; } = row.Link("characterId", "character", row.Game.Characters.GetWrestler);

    public CharacterTagData? CharacterTag { get; } =
        row.Link(
            "characterTagId",
            "characterTag",
            row.Game.Characters.GetCharacterTag,
            needed: !row.Has("characterId")
        );

    public bool ContainCharacter => Character != null;
    public bool ContainCharacterTag => CharacterTag != null;
}
