using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(VexoGame.Engine.HotReload))]

namespace VexoGame.Engine;

/// <summary>`dotnet watch` calls this after it has changed the running code.</summary>
public static class HotReload
{
    static bool _happened;

    public static void UpdateApplication(Type[]? changed) => Volatile.Write(ref _happened, true);

    /// <summary>Whether code has changed since the last question.</summary>
    internal static bool Happened() => Interlocked.Exchange(ref _happened, false);
}
