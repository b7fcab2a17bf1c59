using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Finds everything wrong with the content in one run, and says in which file and line.</summary>
public static class ContentCheck
{
    static readonly Func<CompiledContent, IEnumerable<SheetFault>>[] _rules =
    [
        RosterRules.Find,
        OpponentRules.Find,
        BattleRules.Find,
        LadderRules.Find,
        EconomyRules.Find,
        CalendarRules.Find,
        TutorialRules.Find,
        TutorialRules.FindTooHigh,
    ];

    /// <param name="folder">The content folder.</param>
    /// <param name="now">The day from which a year is walked through.</param>
    /// <param name="hasAsset">Whether the game has a picture or sound; left out, only clips are checked.</param>
    /// <param name="hasElement">Whether a page has an element of a name; left out, none is looked for.</param>
    public static IReadOnlyList<ContentProblem> Run(
        string folder,
        DateTime now,
        Func<string, bool>? hasAsset = null,
        Func<string, string, bool>? hasElement = null
    )
    {
        var content = ContentCompiler.Compile(folder, now);
        var audit = SheetAudit.Run(content.Document, new FixedClock(now), new English());
        var faults = audit
            .Faults.Concat(
                audit
                    .Assets.Where(asset =>
                        !content.Clips.Clips.ContainsKey(asset.Problem) && hasAsset?.Invoke(asset.Problem) == false
                    )
                    .Select(ToFault)
            )
            .Concat(_rules.SelectMany(find => find(content)))
            .Concat(hasElement == null ? [] : TutorialRules.FindLost(content, hasElement))
            .Select(fault => ToProblem(content, fault));
        return
        [
            .. content
                .Problems.Concat(faults)
                .Distinct()
                .OrderBy(problem => problem.Origin.ToString(), StringComparer.Ordinal),
        ];
    }

    static SheetFault ToFault(SheetFault asset) => asset with { Problem = $"there is no asset '{asset.Problem}'" };

    static ContentProblem ToProblem(CompiledContent content, SheetFault fault) =>
        new(content.OriginOf(fault.Sheet, fault.Row), $"{fault.Sheet} / {fault.Row} / {fault.Cell}", fault.Problem);
}
