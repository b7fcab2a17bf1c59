using System.Text;
using VexoGame.Rules.Content;

namespace VexoGame.Tests.Rules.Content;

/// <summary>The game's content in a folder where it may be spoiled.</summary>
public sealed class ContentCopy : IDisposable
{
    readonly Dictionary<string, byte[]> _spoiled = [];

    public ContentCopy()
    {
        foreach (string file in Directory.GetFiles(ContentFolder.Path, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(Folder, Path.GetRelativePath(ContentFolder.Path, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>Returns the line of the first mistake.</summary>
    public int Replace(string file, string right, string wrong)
    {
        string text = File.ReadAllText(Path.Combine(Folder, file));
        Assert.True(
            text.Contains(right),
            $"{file} says this no more, so the test should quote something else: {right}"
        );
        Write(file, Encoding.UTF8.GetBytes(text.Replace(right, wrong)));
        return text[..text.IndexOf(right, StringComparison.Ordinal)].Count(letter => letter == '\n') + 1;
    }

    public void Write(string file, byte[] content)
    {
        string path = Path.Combine(Folder, file);
        _spoiled.TryAdd(path, File.ReadAllBytes(path));
        File.WriteAllBytes(path, content);
    }

    /// <summary>Mends all that was spoiled.</summary>
    public void Restore()
    {
        foreach (var (path, content) in _spoiled)
            File.WriteAllBytes(path, content);
        _spoiled.Clear();
    }

    public void Dispose() => Directory.Delete(Folder, true);
}
