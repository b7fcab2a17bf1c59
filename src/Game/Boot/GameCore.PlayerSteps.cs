using System.Runtime.InteropServices;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Support;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.Boot.EInitializationState;

namespace VexoGame.Boot;

/// <summary>The second half of the start: who plays, and what they have agreed to.</summary>
public sealed partial class GameCore
{
    async Task InitUser()
    {
        Logger.Log($"[GameCore] Game {Version.GetVersion()} on {RuntimeInformation.FrameworkDescription}");
        InitializationState.ChangeState(EInitializationState.InitUser);
        TaskTools.CheckAndCatchExceptions(Clock.SynchronizeClockAsync());
        await SignInUser();
        AskForPictures();
    }

    /// <summary>
    /// Pictures are taken while a new player still answers questions, in the order in which they will be seen: the
    /// player's own and the first fight's, the next opponents, those on the campaigns' posters, and everybody else.
    /// </summary>
    void AskForPictures()
    {
        var campaigns = GameData.CampaignGameData.Entries.Values;
        var chapters = campaigns.SelectMany(campaign => campaign.Chapters).ToList();
        var first = chapters.Take(1).SelectMany(chapter => chapter.EventBattleDetailDefinitions);
        var bosses = campaigns
            .SelectMany(campaign => campaign.Chapters.TakeLast(1))
            .SelectMany(chapter => chapter.EventBattleDetailDefinitions.TakeLast(1));
        var all = chapters.SelectMany(chapter => chapter.EventBattleDetailDefinitions);
        Expect(User.OwnedWrestlers.Select(wrestler => wrestler.ID), first.Take(1));
        Expect([], first);
        Expect([], bosses.Concat(all));

        static void Expect(IEnumerable<string> own, IEnumerable<EventBattleDetailDefinition> battles) =>
            UIHost.Current.Portraits.Expect(
                own.Concat(battles.Select(battle => battle.Enemy?.CharacterId).OfType<string>()),
                battles.Select(battle => battle.SceneId)
            );
    }

    Task SignInUser()
    {
        Session = new PlayerSession(this);
        Add(Session);
        return User.InitializeAsync();
    }

    /// <summary>Asks for what the profile doesn't know, which is only at the first start.</summary>
    async Task ValidateLegalData()
    {
        var brokenOff = _boot!.Token;
        var validators = new InitializationValidators(this, _systemScreens, brokenOff);
        await validators.CheckAge();
        AdsManager.SetIsAdult(validators.IsAdult);
        await validators.CheckLegalDocs();
        AdsManager.TryInit();
        await validators.CheckTrackingPermission();
        if (await validators.SendLegalData())
            await User.RequestUpdateUserAsync();
        brokenOff.ThrowIfCancellationRequested();
        BranchManager.Init(User.PublicId, _platform.Attribution);
        if (!Config.NftConfig.Enable)
            return;
        await ImxManager.SetupAsync(Config.ImxConfig);
        await validators.CheckLogin();
    }

    Task InitPlayerServices()
    {
        InitializationState.ChangeState(InitTutorialManager);
        HelpshiftManager.Init(Config.HelpshiftConfig, Links.OpenHelp);
        if (_platform.CrashReporter is { } reporter)
            CrashKeys.Set(this, reporter);
        _timeToLoad.Stop();
        Session.Begin(_platform, _banner);
        return Task.CompletedTask;
    }
}
