/*
 * Hands JSON to the shared codec, which decodes from UTF-8 bytes; null text gives null without
 * reaching it.
 */
using System.Text;

namespace PellamGames.Orvix.Util;

/// <summary>JSON text to plain values and back.</summary>
public static class Json
{
    public static object? Deserialize(string? text) =>
        text == null ? null : VexoGame.Base.Json.Decode(Encoding.UTF8.GetBytes(text));

    public static string Serialize(object? value, bool pretty = false) => VexoGame.Base.Json.Encode(value, pretty);
}
