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
        LadderRules.FindBeyond,
        EconomyRules.Find,
        CalendarRules.Find,
        LinkRules.Find,
        DuelRules.Find,
        MissionRules.Find,
        NameRules.Find,
        TutorialRules.Find,
        TutorialRules.FindTooHigh,
        TutorialRules.FindVain,
    ];

    /// <param name="folder">The content folder.</param>
    /// <param name="now">The day from which a year is walked through.</param>
    public static IReadOnlyList<ContentProblem> Run(string folder, DateTime now, IGameKnowledge game)
    {
        var content = ContentCompiler.Compile(folder, now);
        if (content.Problems.Any(problem => problem.Kind == ProblemKind.Unreadable))
            return content.Problems;

        var audit = SheetAudit.Run(content.Document, new FixedClock(now), new English(), game.ReadSheets);
        List<ContentProblem> problems = [.. content.Problems.Where(problem => problem.Kind != ProblemKind.Unfinished)];
        Add(ProblemKind.Source, audit.Unread);
        Add(ProblemKind.Row, audit.Faults);
        Add(
            ProblemKind.Row,
            from asset in audit.Assets
            where !content.Clips.Clips.ContainsKey(asset.Problem) && !game.HasAsset(asset.Problem)
            select new SheetFault(asset.Sheet, asset.Row, asset.Cell, $"there is no asset '{asset.Problem}'")
        );
        problems.AddRange(game.FindProblems(content));
        Add(ProblemKind.Rule, _rules.SelectMany(find => find(content)));
        // Pages would only stumble over the same once more.
        if (problems.All(problem => problem.Kind == ProblemKind.Text))
            Add(ProblemKind.Rule, TutorialRules.FindLost(content, game.FindObstacle));
        return [.. Summarize(problems)];

        void Add(ProblemKind kind, IEnumerable<SheetFault> faults) =>
            problems.AddRange(
                faults.Select(fault => new ContentProblem(
                    content.OriginOf(fault.Sheet, fault.Row, fault.Cell),
                    $"{fault.Sheet} / {fault.Row} / {fault.Cell}",
                    fault.Problem,
                    kind
                ))
            );
    }

    /// <summary>
    /// Causes first, one line for each place and each kind of trouble. What may be only an effect of something above is
    /// summed up all the more: a misread table breaks many a rule, and many a text has lost its translation.
    /// </summary>
    static IEnumerable<ContentProblem> Summarize(List<ContentProblem> problems)
    {
        var first = problems.Select(problem => problem.Kind).DefaultIfEmpty().Min();
        return from problem in problems
                .OrderBy(problem => problem.Kind)
                .ThenBy(problem => problem.Origin.File, StringComparer.Ordinal)
                .ThenBy(problem => problem.Origin.Line)
                .DistinctBy(problem =>
                    (problem.Origin, problem.Kind == ProblemKind.Text ? problem.Message : problem.Place)
                )
            group problem by problem.Kind switch
            {
                ProblemKind.Text when first < ProblemKind.Text => "",
                ProblemKind.Rule when first == ProblemKind.Source => problem.Place.Split('/', '.')[^1],
                _ => problem.Message,
            } into same
            select same.Count() > 1
                ? same.First() with
                {
                    Message = $"{same.First().Message} (and {same.Count() - 1} more like this)",
                }
                : same.First();
    }
}
