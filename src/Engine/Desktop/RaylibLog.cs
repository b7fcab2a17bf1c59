using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using VexoGame.Base;

namespace VexoGame.Engine;

/// <summary>What Raylib has to say goes into the game's log.</summary>
static unsafe class RaylibLog
{
    /// <summary>GLFW's codes for: no OpenGL, none new enough, no fitting format, no display.</summary>
    static readonly string[] _fatal =
    [
        "Error: 65542",
        "Error: 65543",
        "Error: 65545",
        "Error: 65550",
        "GLFW: Failed to init",
    ];

    public static void Start()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* args)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)args);
        // Raylib would go on without a window and crash in its next line, and no exception can pass through it
        if (_fatal.Any(message.Contains))
        {
            Logger.Log($"[Raylib] {message}");
            Logger.Clean();
            Console.Error.WriteLine(NoDisplayException.Advice);
            Environment.Exit(1);
        }
        Logger.LogWarning($"[Raylib] {message}");
    }
}
