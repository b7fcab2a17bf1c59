using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Support;
using VexoGame.Rules;
using VexoGame.Tests.Play.BattleScene;
using VexoGame.UI;
using static VexoGame.Integrations.Analytics.AnalyticsManager;

namespace VexoGame.Tests.Play.Integrations;

public sealed class AnalyticsTests
{
    const string Wrestler =
        "wrestlerId wrestlerLevel wrestlerRank wrestlerStatsJson wrestlerMovesJson wrestlerGearJson "
        + "wrestlerAscension wrestlerPowerscore";

    const string Opponent =
        "advWrestlerId advWrestlerLevel advWrestlerRank advWrestlerStatsJson advWrestlerMovesJson "
        + "advWrestlerGearJson advWrestlerAscension advWrestlerPowerscore";

    const string Course =
        "matchId eventType eventId matchEndType finishType matchTime damageDone damageReceived hpLeft advHpLeft "
        + "movesUsedJson starsResult battleRecordJson";

    const string DeviceData =
        "timestamp date localTime localTz platform connectionType deviceId deviceName country ltv timewarp "
        + "buildVersion clientVersion buildType eventStage environment dataVersion sessionId playerId playerName "
        + "playerLevel playerRank walletId playerWalletJson experimentsJson userCreationTime segmentsJson "
        + "notifications_enabled walletCreated ownedWrestlerCount ownedMovesCount ownedGearCount";

    /// <summary>Each event's members, as whoever reads them relies on their names and order.</summary>
    static readonly Dictionary<string, string> _members = new()
    {
        ["pveStartData"] = $"matchId eventType eventId energyConsumed {Wrestler} {Opponent}",
        ["pveEndData"] = $"{Course} rushTicketUsed {Wrestler} {Opponent}",
        ["campaignStartData"] = "eventId min_energy_reqd wrestlerPowerscore advWrestlerPowerscore",
        ["campaignEndData"] = "eventId",
        ["pvpStartData"] =
            "matchId wrestlerId eventType eventId energyConsumed "
            + Wrestler.Replace("wrestlerId ", "")
            + " advPlayerId advPlayerLevel advPlayerRank "
            + Opponent.Replace("advWrestlerAscension ", "")
            + " playerRank playerLeaderboardPosition advLeaderboardPosition",
        ["pvpEndData"] = $"{Course} pointsWon totalPoints wrestlerId wrestlerLevel wrestlerRank wrestlerAscension",
        ["pvpClearBoardData"] = "eventType eventId totalTrophies trophiesWon",
        ["movesUsedData"] =
            "matchId moveSource moveId damageChange statusChangesJson statusJson advStatusJson hpLeft advHpLeft matchTime",
        ["appLaunchData"] =
            "osVersion playerWalletJson ownedWrestlers loadTime bundleDownloadTime remoteConfigResponseTime "
            + "remoteConfigEndpointName",
        ["heartbeatData"] = "pingTime errorStatesJson",
        ["sessionStatusData"] = "sessionTrigger",
        ["appFocusData"] = "focusDirection",
        ["currencySpentData"] = "playerWalletJson ltv currencyName currencyAmt spendType spendTarget rewardsJson",
        ["iapPurchaseData"] =
            "playerWalletJson ltv iapType iapTarget iapStoreId localCurrency localValue iapValue iapCurrency iapStatus "
            + "rewardsJson",
        ["gameRewardData"] = "playerWalletJson ltv rewardSource bundleId rewardsJson",
        ["calendarRewardData"] = "calendarId calendarDay rewardsJson",
        ["wrestlerUpgradeData"] =
            "playerWalletJson ltv upgradeType wrestlerId wrestlerLevel wrestlerRank currencyName currencyAmt "
            + "newUpgradeLevel wrestlerGearJson wrestlerMovesJson wrestlerAscension itemsUsed",
        ["mintedWrestlerData"] =
            "wrestlerId nftId wrestlerRank wrestlerLevel wrestlerMovesJson wrestlerGearJson wrestlerAscension",
        ["playerImproveData"] = "improveType newImproveLevel",
        ["menuNavData"] = "accessType sceneFrom sceneTo menuType",
        ["ftueStatusData"] = "ftueStepStatus ftueStepId ftueMicrostepId ftueMicrostepTag",
        ["segmentsData"] = "segmentStatus segmentId segmentsJson",
        ["walletConnectionData"] = "connectionResult walletId",
        ["settingsSetData"] = "previousSettingType previousSettingParameter newSettingType newSettingParameter",
        ["missionStepData"] = "missionStatus missionId rewardsJson",
        ["battlePassData"] = "battle_pass_status battle_pass_step",
        ["skipDialogueData"] = "eventId dialogueId",
        ["promotionalmodalImpressionData"] = "promodalAction promodalId promodalButtonLabel",
        ["inboxMessageData"] = "inboxStatus messageId rewardsJson",
        ["ratingPromptData"] = "ratingpromptStep ratingpromptStars ratingpromptFeedback",
        ["playerInstallData"] = "uaCampaignId",
        ["pushNotificationsData"] = "pushNotificationId pushNotificationInteraction openingDate analyticsJson",
        ["experimentsData"] = "experimentStatus experimentId experimentsJson",
    };

    /// <summary>The settings name a region that has no name here.</summary>
    static TestGame StartWithAnalytics() =>
        TestGame.Start(prepare: game =>
        {
            game.Backend.Settings["analyticsConfig"] = new JsonMap { ["enable"] = true };
            game.Backend.Settings["debugConfig"] = new JsonMap { ["overrideISOCountryZoneCode"] = "UK" };
        });

    /// <summary>Whatever could speak to somebody is on, and the player has agreed to all of it.</summary>
    static TestGame StartWithEverything()
    {
        var game = TestGame.Begin(game =>
        {
            var on = new JsonMap { ["enable"] = true };
            foreach (string link in (string[])["analyticsConfig", "oneTrustConfig", "nftConfig"])
                game.Backend.Settings[link] = on;
            Preferences.Current.Set("reminders", "allowed");
        });
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.Until(() => game.Shows("ConsentModal/Accept"));
        game.Tap("ConsentModal/Accept");
        game.Until(() => game.Shows("ConnectAccountModal/Connect"));
        game.Tap("ConnectAccountModal/Connect");
        game.FollowInBrowser("sign-in");
        game.UntilMainMenu();
        Assert.True(game.Core.AdsManager.IsInitialized);
        Assert.True(BranchManager.IsValid);
        return game;
    }

    /// <summary>Waits for events, and gives all so far with the keys of their data.</summary>
    static List<(string Key, JsonMap Data)> ReadUntil(TestGame game, params IEnumerable<string> dataKeys)
    {
        game.Until(() => dataKeys.All(key => game.Events().Any(line => line.Contains($"\"{key}\""))));
        var told = new List<(string, JsonMap)>();
        foreach (var envelope in game.Events().Select(Json.DecodeMap))
        {
            Assert.Equal(["analyticsData", "analyticsType", "deviceData"], envelope.Keys);
            Assert.Equal(DeviceData.Split(' '), envelope.Map("deviceData").Keys);
            var (key, data) = Assert.Single(envelope.Map("analyticsData"));
            Assert.Equal(_members[key].Split(' '), ((JsonMap)data!).Keys);
            told.Add((key, (JsonMap)data));
        }
        return told;
    }

    [Fact]
    public void The_first_battle_is_told_from_its_start_to_its_last_blow_and_to_nobody_outside()
    {
        using var outside = new OutsideWorld();
        using var game = StartWithEverything();
        var rules = game.Core.DebugAttributes;
        rules.DisableCutScene = rules.DisableAiSignature = true;
        rules.NormalBreakOutChance = rules.FinisherBreakOutChance = 0;

        game.Tap("MainMenu/FirstFight");
        game.Until(() => game.Page == EScreenNames.CampaignChapterScreen && !game.Pages.IsBusy);
        game.Tap("BattleInfo/Fight");
        game.Until(() => game.Page == EScreenNames.PreBattleScreen && !game.Pages.IsBusy);
        game.Tap("PreBattleUI/Fight");
        game.Until(() => game.Page == EScreenNames.ResultScreen, 300);

        var told = ReadUntil(game, "pveEndData");
        string[] battle = ["campaignStartData", "pveStartData", "movesUsedData", "pveEndData"];
        Assert.Equal(battle, told.Select(entry => entry.Key).Distinct().Intersect(battle));
        var end = told.Single(entry => entry.Key == "pveEndData").Data;
        var blows = Json.DecodeMap(end.Text("battleRecordJson")).Values.Cast<JsonMap>().SelectMany(blow => blow);
        Assert.Equal(
            end.Long("damageDone"),
            blows.Where(blow => !blow.Key.StartsWith("adv_")).Sum(blow => (long)blow.Value!)
        );
        Assert.Equal(end.Long("damageDone"), Sum("self"));
        Assert.Equal(end.Long("damageReceived"), Sum("adv"));
        Assert.All(told.Where(entry => entry.Key == "movesUsedData"), move =>
            Assert.Matches(@"^\[.*\]\[.*\]$", move.Data.Text("statusJson") + move.Data.Text("advStatusJson"))
        );
        Assert.NotEmpty(outside.Paths);
        Assert.Empty(outside.Called);

        long Sum(string side) =>
            told.Where(entry => entry.Key == "movesUsedData" && entry.Data.Text("moveSource") == side)
                .Sum(entry => entry.Data.Long("damageChange"));
    }

    [Fact]
    public void Every_event_keeps_the_names_and_the_order_of_its_members()
    {
        using var game = StartWithAnalytics();
        game.Do(() => MatchTests.BeginCampaignBattle(game));
        MatchTests.WaitForBell(game);
        var (data, match) = (game.Core.GameData, ReferenceHolder.Instance.MatchControllerInstance);
        var (wrestler, campaign, battle) = (match.SelectedWrestler!, match.SelectedCampaign!, match.SelectedBattle!);
        var store = data.Stores.Stores.Values.First();
        var rewards = store.ListStoreDetails[0].RewardDetailsCollection;
        var mission = data.DailyMissionGameData.Entries.Values.First().DailyMissionItemDetailDefinitions[0];
        var price = new Price("Coins", 5);

        SendPveStartEvent(match);
        SendPveEndEvent(battle.Id, "", null, wrestler, null);
        SendCampaignStartOrEndEvent(campaign, battle, wrestler, null, isStart: true);
        SendCampaignStartOrEndEvent(campaign, battle, null, null, isStart: false);
        match.SetBaseEventData(data.EventsGameData.Entries.Values.First());
        match.SetPvpEventOpponent(new(new() { ["character"] = new JsonMap { ["slug"] = wrestler.ID } }));
        SendPvpStartEvent(wrestler, match, data);
        SendPvpEndEvent("", "", NuvraGameManager.Instance.Battle.Data, wrestler);
        SendPvpClearBoardAnalytic("");
        SendMovesUsedAnalytic(NuvraGameManager.Instance.Battle.Data, 12);
        SendHeartbeat(3);
        SendAppFocusAnalytic("on");
        SendCurrencySpentEvent(price, "offers", store.Id, rewards);
        SendIapPurchaseAnalytic(store, store.ListStoreDetails[0], "start");
        SendGameRewardDetailsAnalytic(rewards, "", "StoreScreen");
        SendCalendarRewardAnalytic("", 1, rewards);
        SendWrestlerUpgradeEvent(wrestler, EWrestlerUpgradeType.LevelUp, 2, price);
        SendMintedWrestlerEvent(wrestler);
        SendPlayerImproveAnalytic("playerlevelup", 2);
        SendFtueStatusAnalytic("Started", "", "", "");
        SendWalletConnectionAnalytic("fail", "", isConnected: false);
        SendSettingsSetAnalytic("music", "1", "music", "0.5");
        SendMissionStepAnalytic("available", mission);
        SendBattlePassAnalytic("claimed", 3);
        SendSkipDialogueAnalytic("", "");
        SendPromotionalModalImpressionAnalytic("shown", "", EButtonEffectType.Buy);
        SendInboxMessageAnalytic("", "message_read", "");
        SendRatingPromptAnalytic("Rated", 5, "");
        SendPlayerInstallAnalytic("");
        SendPushNotificationAnalytic("", "", DateTime.UnixEpoch, "");
        SendExperimentsAnalytic("", "", "");

        ReadUntil(game, _members.Keys);
    }
}
