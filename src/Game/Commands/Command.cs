using System.Reflection;
using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules.Content;

namespace VexoGame.Commands;

/// <summary>What the program can do besides being played. The answer is its exit code.</summary>
sealed record Command(string Name, string Arguments, string Does, Func<string[], Task<int>> Start)
{
    public const int Success = 0;
    public const int Failure = 1;
    public const int WrongUse = 2;

    /// <summary>The first command is the one that needs no name.</summary>
    public static async Task<int> Run(string[] args, IReadOnlyList<Command> all)
    {
        var command = args is [var name, ..] ? all.FirstOrDefault(one => one.Name == name) : all[0];
        if (command == null)
        {
            await Console.Error.WriteLineAsync(Help(all));
            return args is ["help" or "--help" or "-h"] ? Success : WrongUse;
        }
        Logger.Threshold = command == all[0] ? Logger.LogLevel.All : Logger.LogLevel.Warning;
        Logger.Setup();
        try
        {
            return command.Arguments == "" && args.Length > 1
                ? throw new UsageException($"'{command.Name}' takes nothing else.")
                : await command.Start(args.Length > 0 ? args[1..] : []);
        }
        catch (Exception fault)
            when (fault
                    is UsageException
                        or NoDisplayException
                        or DamagedGameException
                        or IOException
                        or UnauthorizedAccessException
            )
        {
            await Console.Error.WriteLineAsync(fault.Message);
            return fault is UsageException ? WrongUse : Failure;
        }
        catch (TargetInvocationException reading) when (reading.InnerException is FormatException mistake)
        {
            await Console.Error.WriteLineAsync(mistake.Message); // in a clip's text, as the troupe was read
            return Failure;
        }
        finally
        {
            Logger.Clean();
        }
    }

    static string Help(IReadOnlyList<Command> all)
    {
        int longest = all.Max(one => one.Use.Length);
        return string.Join('\n', all.Select(one => $"{one.Use.PadRight(longest)}  {one.Does}"));
    }

    string Use => $"{Name} {Arguments}";
}

/// <summary>The command was given something that it can't use; the message says what it wants.</summary>
sealed class UsageException(string message) : Exception(message);
