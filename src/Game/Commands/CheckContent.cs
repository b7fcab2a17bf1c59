using System.Diagnostics;
using VexoGame.Base;
using VexoGame.BattleScene.Effects;
using VexoGame.Core.AssetManagement;
using VexoGame.Rules.Content;
using VexoGame.Rules.Content.Checks;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.Commands;

/// <summary>Names everything wrong in the content folder, with file and line.</summary>
static class CheckContent
{
    static readonly string[] _soundStarts = ["sfx_", "bgm_", "amb_"];
    static readonly string[] _portraits = ["", "_Portrait", "_Pose", "_FullBody"];
    static readonly string[] _offerFrames = ["Store_Banner_Small", "Store_Banner_Medium", "Store_Banner_Big"];

    public static Task<int> Run(string[] args)
    {
        // The pages that are looked into would complain of the same faults again.
        Logger.Threshold = Logger.LogLevel.Off;
        var watch = Stopwatch.StartNew();
        var problems = ContentCheck.Run(ContentFolder.Path, DateTime.UtcNow, HasAsset, HasElement);
        foreach (var problem in problems)
            Console.WriteLine(problem);
        Console.WriteLine(
            problems.Count == 0
                ? $"The content is in order ({watch.Elapsed.TotalSeconds:0.0} s)."
                : $"{problems.Count} things to mend ({watch.Elapsed.TotalSeconds:0.0} s)."
        );
        return Task.FromResult(problems.Count == 0 ? Command.Success : Command.Failure);
    }

    static bool HasAsset(string id) =>
        IsSound(id)
            ? File.Exists(Path.Combine(ContentFolder.Path, "sounds", id + ".ogg"))
            : Symbols.Knows(id)
                || LocalBundles.Installed.Has(id)
                || _offerFrames.Contains(id)
                || Enum.TryParse<ESceneName>(id, out _)
                || StatusColours.Of(id) != null
                || IsWrestler(id);

    /// <summary>Looks at the page itself, as a player who has come some way sees it.</summary>
    static bool HasElement(string page, string path)
    {
        if (!Showcase.Names.Contains(page))
            return false;
        using var showcase = new Showcase();
        showcase.Open(page);
        return showcase.Stage.Root.TryAt(path) != null;
    }

    static bool IsSound(string id) => _soundStarts.Any(id.StartsWith);

    /// <summary>Wrestlers are drawn from their files, in every size that a page wants.</summary>
    static bool IsWrestler(string id) =>
        _portraits.Any(ending =>
            id.EndsWith(ending)
            && File.Exists(Path.Combine(ContentFolder.Path, "wrestlers", id[..^ending.Length] + ".json"))
        );
}
