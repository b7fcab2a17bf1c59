using SkiaSharp;
using VexoGame.Base;

namespace VexoGame.UI;

/// <summary>An icon and its colour, which stand for an item, a currency or a move.</summary>
public readonly record struct Symbol(string Icon, SKColor Colour);

/// <summary>The symbols of everything that content names by asset id, from symbols.json.</summary>
public static class Symbols
{
    static readonly Symbol _unknown = new("perspective-dice-six-faces-random", Theme.Muted);

    static readonly Lazy<Dictionary<string, Symbol>> _all = new(() =>
        Json.DecodeMap(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "assets", "symbols.json")))
            .ToDictionary(pair => pair.Key, pair => Read((string)pair.Value!))
    );

    /// <summary>An id without a symbol of its own takes that of its family: "item_boots" that of "item".</summary>
    public static Symbol Find(string? assetId)
    {
        for (string id = assetId ?? ""; id != ""; id = id[..Math.Max(0, id.LastIndexOf('_'))])
            if (_all.Value.TryGetValue(id, out var symbol))
                return symbol;
        return _unknown;
    }

    public static bool Knows(string assetId) => Find(assetId) != _unknown;

    static Symbol Read(string text) =>
        text.Split(' ') is [var icon, var colour] ? new(icon, SKColor.Parse(colour)) : new(text, Theme.White);
}
