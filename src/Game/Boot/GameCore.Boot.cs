using System.Net;
using PellamGames.Orvix;
using VexoGame.Base;
using VexoGame.Boot.Screens;
using VexoGame.Core.Config;
using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Platform;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Content;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Boot;

/// <summary>The way from the window to the main menu.</summary>
public sealed partial class GameCore
{
    CancellationTokenSource? _boot;

    /// <summary>Starts from the beginning. Whatever an earlier start has left running ends first.</summary>
    void InitGame()
    {
        StopServices();
        _timeToLoad.Restart();
        _bootTexts = new BootTexts(PlayerPrefsUtils.GetLanguage());
        ReferenceHolder.Instance.UIManagerInstance = new UIManager(new UIScreenDatabase());
        Run([
            InitVersion,
            InitBuildInfo,
            InitCrashReports,
            InitDeviceInfo,
            InitNuvraServices,
            InitRemoteConfig,
            CheckForUpgrade,
            InitOrvix,
            .. BootSequence,
        ]);
    }

    /// <summary>Goes on from the content, for which nothing before it has to be done again.</summary>
    public void RunBootSequence() => Run(BootSequence);

    IReadOnlyList<Func<Task>> BootSequence =>
        [
            InitAssets,
            LoadMinimalGameData,
            LoadExtraGameData,
            InitUser,
            ValidateLegalData,
            InitPlayerServices,
            LoadMainMenu,
        ];

    /// <summary>One start at a time: a new one ends the one before.</summary>
    async void Run(IReadOnlyList<Func<Task>> steps)
    {
        _boot?.Cancel();
        var boot = _boot = new CancellationTokenSource();
        try
        {
            foreach (var step in steps)
            {
                await step().WaitAsync(boot.Token);
                boot.Token.ThrowIfCancellationRequested();
            }
        }
        catch (OperationCanceledException) when (boot.IsCancellationRequested) { }
        catch (PlayerWasToldException) { }
        catch (Exception fault) when (Trouble(fault) is { } trouble && _platform.SavedGame is { } game)
        {
            Logger.LogException(fault, "[GameCore] The saved game can't be used");
            Raise(new SavedGameScreen()).Setup(trouble, game);
        }
        catch (Exception fault)
        {
            Logger.LogException(
                fault,
                fault is RequestFailedException
                    ? "[Game Core] Failed to initialize RemoteConfig. Probably there's no internet"
                    : $"[GameCore] The start ended at {InitializationState.CurrentState}"
            );
            HandleRemoteConfigError(ToConfigException(fault));
        }
        finally
        {
            // A start that was broken off leaves this to the one that takes its place
            if (!boot.IsCancellationRequested)
                RestartedGame = false;
        }
    }

    /// <summary>Ends the start without another message.</summary>
    sealed class PlayerWasToldException : Exception;

    static RemoteConfigException? ToConfigException(Exception fault) =>
        fault switch
        {
            RemoteConfigException known => known,
            _ when IsDamagedContent(fault) => new(RemoteConfigException.ErrorCode.InvalidConfiguration),
            _ when IsLostConnection(fault) => new(RemoteConfigException.ErrorCode.ConnectionError),
            _ => null,
        };

    /// <summary>The backend can find out at its start, or when it first stores something.</summary>
    static SaveTrouble? Trouble(Exception? fault) =>
        fault switch
        {
            null => null,
            SaveException known => known.Trouble,
            RequestException { StatusCode: (int)HttpStatusCode.InsufficientStorage } => SaveTrouble.Full,
            _ => Trouble(fault.InnerException),
        };

    /// <summary>Trying again won't help, but installing the game will.</summary>
    static bool IsDamagedContent(Exception? fault) =>
        fault != null && (fault is DamagedGameException || IsDamagedContent(fault.InnerException));

    static bool IsLostConnection(Exception? fault) =>
        fault != null
        && (
            fault is RequestFailedException
            || OrvixErrorInfo.From(fault).Name is OrvixErrorInfo.NoConnection or OrvixErrorInfo.Timeout
            || IsLostConnection(fault.InnerException)
        );
}
