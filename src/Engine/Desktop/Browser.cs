using System.ComponentModel;
using System.Diagnostics;
using VexoGame.Base;

namespace VexoGame.Engine;

/// <summary>The player's own browser.</summary>
static class Browser
{
    static readonly TimeSpan _longestRefusal = TimeSpan.FromSeconds(1);

    /// <summary>False if there is none, as far as can be known: Linux and macOS have a helper that looks for it.</summary>
    public static async Task<bool> OpenAsync(Uri page)
    {
        string why;
        try
        {
            using var helper = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            if (OperatingSystem.IsWindows() || helper == null)
                return true;
            await helper.WaitForExitAsync().WaitAsync(_longestRefusal);
            if (helper.ExitCode == 0)
                return true;
            why = $"exit code {helper.ExitCode}";
        }
        catch (TimeoutException)
        {
            return true; // it has become the browser
        }
        catch (Exception fault) when (fault is Win32Exception or FileNotFoundException)
        {
            why = fault.GetType().Name; // its message has the address
        }
        Logger.LogWarning($"[Desktop] There is no browser: {why}");
        return false;
    }
}
