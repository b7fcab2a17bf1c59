using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>Gives every region its age of adulthood.</summary>
static class Adulthood
{
    public static void Add(Document document, JsonMap file)
    {
        foreach (var (age, lines) in file)
        foreach (string region in ((lines as JsonList) ?? []).OfType<string>().SelectMany(line => line.Split(' ')))
            document.Add(
                "underageThreshold",
                region,
                new() { ["isoCode"] = region, ["threshold"] = long.Parse(age, CultureInfo.InvariantCulture) },
                file
            );
    }
}
