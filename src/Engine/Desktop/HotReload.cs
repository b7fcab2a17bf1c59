using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(VexoGame.Engine.HotReload))]

namespace VexoGame.Engine;

/// <summary>`dotnet watch` calls this after it has changed the running code.</summary>
public static class HotReload
{
    static volatile bool _happened;

    public static void UpdateApplication(Type[]? changed) => _happened = true;

    /// <summary>Whether code has changed since the last question.</summary>
    internal static bool Happened()
    {
        bool happened = _happened;
        _happened = false;
        return happened;
    }
}
