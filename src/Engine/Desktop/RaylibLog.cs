using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using VexoGame.Base;

namespace VexoGame.Engine;

/// <summary>What Raylib has to say goes into the game's log.</summary>
static unsafe class RaylibLog
{
    public static void Start()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* args) =>
        Logger.LogWarning($"[Raylib] {Logging.GetLogMessage((nint)text, (nint)args)}");
}
