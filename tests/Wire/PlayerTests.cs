using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Core.PersistentData;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Tests.Wire;

/// <summary>The game's own services and records against the real backend, on a thread like the game's.</summary>
public sealed class PlayerTests : IAsyncLifetime
{
    readonly TemporaryFolder _folder = new();
    readonly GameThread _game = new();
    TestBackend _backend = null!;
    OrvixSDK _orvix = null!;
    User _user = null!;

    public async ValueTask InitializeAsync()
    {
        Preferences.Current = new Preferences(_folder.Path);
        _backend = await TestBackend.StartAsync();
        await _game.Run(async () =>
        {
            var config = new OrvixConfig
            {
                EnvName = "test",
                GameDataSlug = "latest",
                URL = _backend.Backend.Address,
                API = _backend.Backend.ApiKey,
                ProfileHeader = "X-Profile-Type",
                ProfileType = "Default_Profile",
            };
            _orvix = new OrvixSDK(config, new DeviceInfo("", "device"));
            _orvix.Initialize();
            _game.EveryFrame = _orvix.Update;
            Assert.True(await _orvix.Connect());
            _user = new User(_orvix, await LoadGameData());
            await _user.InitializeAsync();
        });
    }

    public async ValueTask DisposeAsync()
    {
        await _game.Run(() =>
        {
            _game.EveryFrame = null;
            _orvix.Disconnect();
            return Task.CompletedTask;
        });
        _game.Dispose();
        await _backend.DisposeAsync();
        _folder.Dispose();
    }

    [Fact]
    public Task Player_wins_a_battle_and_trains_a_wrestler() =>
        _game.Run(async () =>
        {
            PlayerLevelUpNotificationData? risen = null;
            _orvix.ProfileNotified += news => risen ??= news as PlayerLevelUpNotificationData;
            Assert.True((await Enter()).IsNextChapterUnlocked());
            var (campaign, chapter, battle) = await WinNextBattle();

            Assert.Equal(3, _user.GetBattleStarsCount(campaign, battle, chapter));
            Assert.NotEqual(battle, _user.CampaignProgress[campaign].CurrentBattleId);
            Assert.Contains(campaign, _user.ProfileServerData.CurrentlyActiveCampaigns);
            Assert.True(_user.Level > 1);
            await GameThread.Until(() => risen != null);
            Assert.Equal((1, _user.Level), (risen!.OldLevel, risen.NewLevel));

            var item = _user.UserInventory.GetItemsFromSpecificCategory(ERewardType.XpItemReward).First();
            int missing = _user.GameData.Characters.Levels[Wrestler.Level + 1].Experience - Wrestler.Experience;
            int count = 1 + missing / _user.GameData.ItemXpGamedata.Entries[item.ItemId].Experience;
            var spent = new Dictionary<string, int> { [item.ItemId] = count };
            int level = Get(await _orvix.CharacterServices.LevelUpCharacter(Wrestler.InventoryId, spent));
            await _user.WaitForUpdate();
            Assert.Equal(level, Wrestler.Level);
            Assert.Equal(item.Amount - count, _user.GetItemCount(item.ItemId));
        });

    [Fact]
    public Task Every_list_that_the_screens_show_can_be_read() =>
        _game.Run(async () =>
        {
            var game = _user.GameData;
            Assert.NotEmpty(Get(await _orvix.ProfileServices.LoadProfileIcons()).Entries);
            Assert.NotEmpty(Get(await _orvix.StoreServices.LoadUserStoreItems()).UserStoreDetails);
            Assert.NotEmpty(Get(await _orvix.InboxServices.LoadMessages(EInboxType.Inbox)));
            Get(await _orvix.InboxServices.LoadMessages(EInboxType.Global));
            Get(await _orvix.WalletServices.GetNftMarketPlaceItems("0"));
            var missions = game.DailyMissionGameData.Entries.Values.First(set =>
                set.IsValid(_user.UserSegments.Segments)
            );
            Assert.NotEmpty(Get(await _orvix.MissionService.GetMissionProgress(missions)).Entries);
            var calendar = game.DailyLoginGameData.DailyLogins.Values.First(login => login.IsValid);
            Assert.NotEmpty(Get(await _orvix.MissionService.GetDailyLoginProgress(calendar.OwnerDailyLoginId)));
            string pass = _user.ProfileServerData.BattlePassServerData!.BattlePassDefinition.Id;
            Assert.NotEmpty(Get(await _orvix.BattlePassServices.GetBattlePassProgress(pass)).Steps);
            Assert.Same(_user.BattlePassProgress[pass], _user.CurrentBattlePassProgress);
            var fight = game.EventsGameData.Entries.Values.First(data => data.IsActive);
            await Enter();
            while (!fight.IsUnlockPerRequirementType(_user))
                await WinNextBattle();
            Get(await _orvix.EventServices.RegisterInEvent(fight.Id));
            Assert.NotEqual("", Get(await _orvix.EventServices.GetEventProgress(fight.Id)).NextBattleId);
        });

    [Fact]
    public Task Player_fights_a_duel() =>
        _game.Run(async () =>
        {
            var services = _orvix.PvpEventServices;
            var contest = _user.GameData.PvpEventsGameData.GetEventsData.Values.First(data => data.IsActive);
            string duel = contest.Id;
            await Enter();
            while (!contest.IsUnlockPerRequirementType(_user))
                await WinNextBattle();

            Get(await services.RegisterInPvpEvent(duel));
            Get(await services.SetDefender(duel, Wrestler.InventoryId));
            Assert.Equal(Wrestler.ID, Get(await services.GetPvpEventLeaderboardInfo(duel)).DefenderId);
            var offer = Get(await services.GetPvpEventMatchmaking(duel, reroll: false));
            Assert.Equal(
                offer.Entries[0].Power,
                InventoryWrestler.Read(offer.Entries[0].CharacterData, _user.GameData).Power
            );
            var match = Get(await services.PlayPvpEventMatch(duel, offer, offer.Entries[0], Contestant));
            Get(await services.FinishPvpEvent(duel, Contestant, new(match.Id, new(true, true, true))));
            await _user.WaitForUpdate(); // one that began before the end of the duel may still bring the old figures

            Assert.Equal(1, _user.PvpMatchStats.MatchesWon);
            Assert.Equal(_user.PvpPoints.Total, _user.PvpProgress!.Score);
            Assert.NotEmpty(Get(await services.GetPvpEventLeaderboard(duel)));
            Get(await services.GetPvpUserRewardsProgress(duel));
        });

    [Fact]
    public Task What_the_game_keeps_in_the_profile_comes_back() =>
        _game.Run(async () =>
        {
            string? avatar = null;
            _user.OnUpdateAvatar += id => avatar = id;
            var writes = new[]
            {
                _user.UpdateAvatarAsync("av1"),
                _user.UpdateLastViewedCampaign("c1"),
                _user.UpdatePromotionalModalCustomDataAsync([("sale", 2)], _backend.Clock.UtcNow),
                _user.RequestUpdateUserAsync(),
                _user.RequestUpdateUserAsync(),
                _user.RequestUpdateUserAsync(),
            };
            await Task.WhenAll(writes);

            Assert.Equal(("av1", "av1", "c1"), (avatar, _user.GetAvatar, _user.LastViewedCampaign));
            Assert.True(_user.PromotionalModalProgress.Entries["sale"].CanShow);
            // Refreshes that were asked for while one ran are one.
            Assert.Same(writes[4], writes[5]);
        });

    [Fact]
    public Task Tester_goes_by_one_name_after_another() =>
        _game.Run(async () =>
        {
            Get(await _orvix.ProfileServices.SetBirthdateToUserProfile("1990-01-01", "", false));
            Get(await _orvix.ProfileServices.SetConfirmAdultAccountToUserProfile(true, false));
            foreach (string name in new[] { "Ringo", "Ringa" })
            {
                Assert.True(await _user.UpdateUsername(name));
                Assert.Equal((true, name), (_user.IsAdult, _user.Username));
            }
        });

    [Fact]
    public Task Failures_reach_their_caller() =>
        _game.Run(async () =>
        {
            var unknown = await _orvix.CharacterServices.RankUpCharacter("nobody");
            Assert.True(unknown.Failed(out var refused));
            Assert.NotEqual("", refused.Message);

            string offer = Get(await _orvix.StoreServices.LoadUserStoreItems()).UserStoreDetails.Values.First().Slug;
            var purchases = await Task.WhenAll(
                _orvix.StoreServices.Purchase(offer),
                _orvix.StoreServices.Purchase(offer)
            );
            Assert.True(purchases[1].Failed(out var busy));
            Assert.Equal("You have another purchase pending.", busy.Message);

            Assert.True(
                (await _orvix.InboxServices.ClaimMessages(["gone"], EInboxType.Inbox)).Failed(out var noLetter)
            );
            Assert.Equal("The message is no longer there.", noLetter.Message);

            await _backend.Backend.DisposeAsync();
            var gone = await _orvix.CampaignServices.PlayCampaign("c1");
            Assert.True(gone.Failed(out var unreachable));
            Assert.Equal("NoConnection", unreachable.Name);
            Assert.Empty(await Unheeded(_user.WaitForUpdate));
            _orvix.Disconnect();
            Assert.True((await _orvix.StoreServices.Purchase(offer)).Failed(out var disconnected));
            Assert.Equal("ClientDisconnected", disconnected.Name);
        });

    /// <summary>The lost connections that nobody has awaited; the game would write each down as a crash.</summary>
    async Task<List<Exception>> Unheeded(Func<Task> work)
    {
        var faults = new List<Exception>();
        string address = new Uri(_backend.Backend.Address).Authority;
        TaskScheduler.UnobservedTaskException += Note;
        await work();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        TaskScheduler.UnobservedTaskException -= Note;
        return faults;

        void Note(object? sender, UnobservedTaskExceptionEventArgs crash) =>
            faults.AddRange(crash.Exception.InnerExceptions.Where(fault => fault.Message.Contains(address)));
    }

    WrestlerTemplate Wrestler => _user.OwnedWrestlersService.GetOwnedWrestlerByPower[0];

    Contestant Contestant => new(Wrestler.InventoryId, Wrestler.ID);

    async Task<CampaignProgress> Enter()
    {
        string campaign = _user.GameData.CampaignGameData.Entries.Keys.First();
        return Get(await _orvix.CampaignServices.PlayCampaign(campaign));
    }

    async Task<(string Campaign, string Chapter, string Battle)> WinNextBattle()
    {
        var progress = _user.CampaignProgress.Values.Single();
        var (campaign, chapter, battle) = (progress.CampaignId, progress.CurrentChapterId, progress.CurrentBattleId);
        var services = _orvix.CampaignServices;
        var match = Get(await services.PlayCampaignBattle(campaign, chapter, battle, Contestant));
        var report = new MatchReport(match.Id, new(Won: true, Health: true, Finisher: true));
        Assert.NotEmpty(Get(await services.FinishCampaignBattle(campaign, chapter, battle, Contestant, report)));
        await _user.WaitForUpdate();
        return (campaign, chapter, battle);
    }

    static T Get<T>(Outcome<T> outcome)
    {
        Assert.False(outcome.Failed(out var error), error?.ToString());
        return outcome.Value;
    }

    /// <summary>The document as the game gets it: from where the backend says it is.</summary>
    async Task<GameData> LoadGameData()
    {
        using var http = new HttpClient();
        string document = await http.GetStringAsync(_orvix.GameDataStorageItem!.DownloadUrl);
        return GameData.Build(Json.DecodeMap(document), _backend.Clock, new English());
    }
}
