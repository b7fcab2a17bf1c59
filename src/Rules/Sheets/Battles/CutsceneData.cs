using System.Diagnostics.CodeAnalysis;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>Where a speaker stands.</summary>
public enum EDialoguePosition
{
    None,
    Right,
    Left,
}

/// <summary>What wrestlers say to each other before and after battles.</summary>
public sealed class CutsceneData(GameData game)
    : Table<Cutscene>(
        game,
        new("cutscene", BadSheet.StopsBuild)
        {
            FailedLine = "[CutsceneData] Error while loading json data",
            BadRowLine = "[Cutscene] Error while loading json data.",
        },
        row => new(row)
    )
{
    public bool TryGetCutscene(string? id, [NotNullWhen(true)] out Cutscene? cutscene) =>
        (cutscene = Find(id, noRows: "[CutsceneData.TryGetCutscene] No defined cutscene entries found")) != null;

    public bool TryGetRandomCutscene(IRandom random, [NotNullWhen(true)] out Cutscene? cutscene)
    {
        cutscene = Entries.Count == 0 ? null : Entries.Values.ElementAt(random.Next(0, Entries.Count));
        return cutscene != null;
    }
}

/// <summary>One scene, page by page.</summary>
public sealed class Cutscene(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<CutscenePage> CutscenePages { get; } =
        row.Details(
            "cutscenePage",
            page => new CutscenePage(page),
            badRowLine: "[CutscenePage] Error while loading json data."
        );
}

/// <summary>One page: who stands where, and the lines in order.</summary>
public sealed class CutscenePage(Row row)
{
    public int PageId { get; } = row.Int("page");

    public IReadOnlyList<CutsceneDialogue> CutsceneDialogues { get; } =
        row.Details(
            "cutscenePageDetail",
            line => new CutsceneDialogue(line),
            badRowLine: "[CutsceneDialogue] Error while loading json data."
        );

    /// <summary>The first who speaks from each side.</summary>
    public IReadOnlyDictionary<EDialoguePosition, string> Characters =>
        CutsceneDialogues
            .DistinctBy(line => line.Position)
            .ToDictionary(line => line.Position, line => line.CharacterId);
}

/// <summary>One line.</summary>
public sealed class CutsceneDialogue(Row row)
{
    public string CharacterId { get; } = row.Link("characterId", "character");
    public string DialogueLocalizationId { get; } = row.Text("dialogueLocalizationId");
    public string AnimationAssetsId { get; } = row.Text("animationAssetsId");
    public EDialoguePosition Position { get; } = row.Enum("position", EDialoguePosition.Right);
    public int Duration { get; } = row.Int("duration");
    public bool Repeat { get; } = row.Bool("repeat");
}
