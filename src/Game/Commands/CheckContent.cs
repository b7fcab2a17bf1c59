using System.Diagnostics;
using VexoGame.Base;
using VexoGame.Rules.Content;
using VexoGame.Rules.Content.Checks;

namespace VexoGame.Commands;

/// <summary>
/// Names everything wrong in the content folder, with file and line; or the texts that languages lack which have only
/// begun.
/// </summary>
static class CheckContent
{
    public static Task<int> Run(string[] args)
    {
        // The pages that are looked into would complain of the same faults again.
        Logger.Threshold = Logger.LogLevel.Off;
        if (args is ["translations"])
        {
            var lacks = ContentCompiler
                .Compile(ContentFolder.Path, DateTime.UtcNow)
                .Problems.Where(problem => problem.Kind is ProblemKind.Unfinished or ProblemKind.Unreadable)
                .DistinctBy(problem => problem.Message) // one wording is translated once
                .ToList();
            lacks.ForEach(Console.WriteLine);
            return Task.FromResult(lacks is [{ Kind: ProblemKind.Unreadable }, ..] ? Command.Failure : Command.Success);
        }
        if (args is not [])
            throw new UsageException("Add nothing, or 'translations' for the texts that unfinished languages lack.");
        var watch = Stopwatch.StartNew();
        var problems = ContentCheck.Run(ContentFolder.Path, DateTime.UtcNow, new GameKnowledge(ContentFolder.Path));
        foreach (var problem in problems)
            Console.WriteLine(problem);
        Console.WriteLine(
            problems.Count == 0
                ? $"The content is in order ({watch.Elapsed.TotalSeconds:0.0} s)."
                : $"{problems.Count} thing{(problems.Count == 1 ? "" : "s")} to mend ({watch.Elapsed.TotalSeconds:0.0} s)."
        );
        return Task.FromResult(problems.Count == 0 ? Command.Success : Command.Failure);
    }
}
