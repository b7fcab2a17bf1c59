using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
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

    [GeneratedRegex(
        "Window|Monitor|Screen|Render(Width|Height)|Mouse|Cursor|Touch|Gesture|Gamepad|Key|CharPressed|Clipboard|Time|FPS"
            + "|PollInput|Drawing|Mode2D|EndMode3D|EndTextureMode"
    )]
    private static partial Regex AboutTheWindow { get; }

    /// <summary>SDL owns the window. Raylib knows of none, and answers all the same: for it, time stands still.</summary>
    [Fact]
    public void Nobody_asks_raylib_about_the_window()
    {
        var asked = Directory
            .GetFiles(
                AppContext.BaseDirectory,
                "ruckus*.dll",
                new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive }
            )
            .SelectMany(RaylibCalls)
            .ToList();

        Assert.Contains("LoadWaveFromMemory", asked);
        Assert.DoesNotContain(asked, AboutTheWindow.IsMatch);
    }

    static List<string> RaylibCalls(string library)
    {
        using var file = new PEReader(File.OpenRead(library));
        var names = file.GetMetadataReader();
        return
        [
            .. from handle in names.MemberReferences
            let member = names.GetMemberReference(handle)
            where member.Parent.Kind == HandleKind.TypeReference
            let type = names.GetTypeReference((TypeReferenceHandle)member.Parent)
            where names.GetString(type.Name) == nameof(Raylib_cs.Raylib)
            select names.GetString(member.Name),
        ];
    }
}
