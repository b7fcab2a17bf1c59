using System.Text.RegularExpressions;
using VexoGame.Rules.Content;

namespace VexoGame.Tests.Play;

public sealed partial class LayerTests
{
    static readonly string _root = Path.GetDirectoryName(ContentFolder.Path)!;

    [GeneratedRegex(@"`(Core < [\w+< ]+)`")]
    private static partial Regex Order { get; }

    [GeneratedRegex(@"^using (?:static )?VexoGame\.(\w+)", RegexOptions.Multiline)]
    private static partial Regex Using { get; }

    /// <summary>The order that the README promises to newcomers.</summary>
    [Fact]
    public void Folders_of_the_game_know_only_those_before_them()
    {
        string readme = File.ReadAllText(Path.Combine(_root, "README.md"));
        var places = Order
            .Match(readme)
            .Groups[1]
            .Value.Split('<')
            .SelectMany((names, place) => names.Split('+').Select(name => (Name: name.Trim(), place)))
            .ToDictionary(folder => folder.Name, folder => folder.place);
        Assert.Contains("Commands", places.Keys);

        var upwards =
            from folder in places
            from file in Directory.GetFiles(
                Path.Combine(_root, "src", "Game", folder.Key),
                "*.cs",
                SearchOption.AllDirectories
            )
            from Match used in Using.Matches(File.ReadAllText(file))
            where places.GetValueOrDefault(used.Groups[1].Value) > folder.Value
            select $"{Path.GetRelativePath(_root, file)}: {used.Value}";

        Assert.Empty(upwards);
    }
}
