using VexoGame.Base;
using VexoGame.BattleScene.Match;
using VexoGame.Integrations.Support;
using VexoGame.Player;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Integrations.Analytics;

/// <summary>Battles: how they begin and end, and every move between.</summary>
public static partial class AnalyticsManager
{
    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    /// <summary>The backend has opened a battle against the game's own wrestlers.</summary>
    public static void SendPveStartEvent(MatchController match) => Send("pve_start", () =>
        {
            var data = new JsonMap
            {
                ["matchId"] = match.MatchID,
                ["eventType"] = GetEventType(match),
                ["eventId"] = match.SelectedBattle!.Id,
                ["energyConsumed"] = (long)match.SelectedBattle.Cost,
            };
            AddWrestler(data, match.SelectedWrestler);
            AddOpponent(data, match.EnemyWrestler);
            return data;
        });

    /// <param name="battle">None where the battle was won without a fight.</param>
    public static void SendPveEndEvent(
        string eventId,
        string matchId,
        GameplayDataStore? battle,
        WrestlerTemplate? wrestler,
        WrestlerTemplate? opponent,
        CostProgressionDetailDefinition? autoPlayCost = null
    ) => Send("pve_end", () =>
        {
            var data = new JsonMap
            {
                ["matchId"] = matchId,
                ["eventType"] = GetEventType(Match),
                ["eventId"] = eventId,
            };
            AddCourse(data, battle);
            data["rushTicketUsed"] = (long)(autoPlayCost?.Amount ?? 0);
            AddWrestler(data, wrestler);
            AddOpponent(data, opponent);
            return data;
        });

    /// <summary>The first battle of a campaign begins, or its last one is won.</summary>
    public static void SendCampaignStartOrEndEvent(
        CampaignDefinition campaign,
        EventBattleDetailDefinition battle,
        WrestlerTemplate? wrestler,
        WrestlerTemplate? opponent,
        bool isStart
    )
    {
        if (isStart)
            Send("campaign_start", () => new()
                {
                    ["eventId"] = campaign.Id,
                    ["min_energy_reqd"] = (long)battle.Cost,
                    ["wrestlerPowerscore"] = (long)(wrestler?.Power ?? 0),
                    ["advWrestlerPowerscore"] = (long)(opponent?.Power ?? 0),
                });
        else
        {
            Send("campaign_end", () => new() { ["eventId"] = campaign.Id });
            BranchManager.SendCampaignEndEvent();
        }
    }

    public static void SendPvpStartEvent(WrestlerTemplate wrestler, MatchController match, GameData game) =>
        Send("pvp_start", () =>
        {
            var rival = match.PvpOpponentData!;
            var data = new JsonMap
            {
                ["matchId"] = match.MatchID,
                ["wrestlerId"] = wrestler.ID,
                ["eventType"] = GetEventType(match),
                ["eventId"] = match.SelectedEvent!.Id,
                ["energyConsumed"] = (long)(match.PvpEventData?.CostProgressionDetails?.Amount ?? 0),
            };
            AddWrestler(data, wrestler);
            data["advPlayerId"] = rival.UserId;
            data["advPlayerLevel"] = rival.AccountLevel;
            data["advPlayerRank"] = rival.AccountRank;
            AddFacts(data, "advWrestler", InventoryWrestler.Read(rival.CharacterData, game), ascension: null);
            data["advWrestlerPowerscore"] = (long)rival.Power;
            data["playerRank"] = PvpScore;
            data["playerLeaderboardPosition"] = match.PlayerLeaderBoardPosition;
            data["advLeaderboardPosition"] = match.OpponentLeaderBoardPosition;
            return data;
        });

    public static void SendPvpEndEvent(
        string eventId,
        string matchId,
        GameplayDataStore battle,
        WrestlerTemplate wrestler
    ) => Send("pvp_end", () =>
        {
            var data = new JsonMap
            {
                ["matchId"] = matchId,
                ["eventType"] = GetEventType(Match),
                ["eventId"] = eventId,
            };
            AddCourse(data, battle);
            data["pointsWon"] = PvpScore - Match.PvpTrophies;
            data["totalPoints"] = PvpScore;
            data["wrestlerId"] = wrestler.ID;
            data["wrestlerLevel"] = (long)wrestler.Level;
            data["wrestlerRank"] = (long)wrestler.Rank;
            data["wrestlerAscension"] = Ascension(wrestler);
            return data;
        });

    /// <summary>Every opponent on the board of a versus event has been beaten.</summary>
    public static void SendPvpClearBoardAnalytic(string eventId) => Send("pvp_clear_board", () => new()
            {
                ["eventType"] = "pvp",
                ["eventId"] = eventId,
                ["totalTrophies"] = PvpScore,
                ["trophiesWon"] = PvpScore - Match.PvpTrophies,
            });

    /// <summary>Once for each part of a move that did something. Who counters or evades is the one who has moved.</summary>
    public static void SendMovesUsedAnalytic(GameplayDataStore battle, int damageDealt) => Send("moves_used", () =>
        {
            var stats = battle.MoveStats;
            bool isAnswered = stats.IsCurrentMoveCounter || stats.IsCurrentMoveEvasion;
            var mover = isAnswered ? battle.CurrentDefender! : battle.CurrentAttacker!;
            return new()
            {
                ["matchId"] = Match.MatchID,
                ["moveSource"] = mover.IsAI ? "adv" : "self",
                ["moveId"] = mover.CurrentMove?.Id ?? "",
                ["damageChange"] = (long)damageDealt,
                ["statusChangesJson"] = GetActiveStatusEffectsDict(stats.RecentActivatedStatusEffects),
                ["statusJson"] = ListOf(battle.PlayerData.StatusEffects),
                ["advStatusJson"] = ListOf(battle.OpponentData.StatusEffects),
                ["hpLeft"] = (long)battle.PlayerData.WrestlerTemplate.Health,
                ["advHpLeft"] = (long)battle.OpponentData.WrestlerTemplate.Health,
                ["matchTime"] = (long)battle.MatchTimer.GetTimeElapsed(),
            };
        });

    static long PvpScore => UIHost.Current.User.PvpProgress?.Score ?? 0;

    static string GetEventType(MatchController match) =>
        match.SelectedGameMode == EGameMode.Campaign ? "CAMPAIGN" : $"{match.SelectedEvent?.EventType}";

    static string GetActiveStatusEffectsDict(IEnumerable<StatusEffect> effects) =>
        Amounts(effects.CountBy(effect => effect.Id).Select(same => (same.Key, same.Value)));

    static string ListOf(IEnumerable<StatusEffect> effects) =>
        Json.Encode(
            effects.Select(effect => new JsonMap
            {
                ["id"] = effect.Id,
                ["value"] = effect.Value,
                ["remainingTime"] = effect.RemainingTime,
            })
        );

    /// <summary>How a battle went. Whoever gives up leaves no winner; what was never fought was won.</summary>
    static void AddCourse(JsonMap data, GameplayDataStore? battle)
    {
        var (own, foe) = (battle?.PlayerData.WrestlerTemplate, battle?.OpponentData.WrestlerTemplate);
        data["matchEndType"] = battle == null || battle.Winner is { IsAI: false } ? "win" : "loss";
        data["finishType"] =
            battle == null ? ""
            : battle.Winner == null ? "LoseByQuitting"
            : battle.FinishType;
        data["matchTime"] = (long)(battle?.MatchTimer.GetTimeElapsed() ?? 0);
        data["damageDone"] = (long?)foe?.GetDamageDealt;
        data["damageReceived"] = (long?)own?.GetDamageDealt;
        data["hpLeft"] = (long?)own?.Health;
        data["advHpLeft"] = (long?)foe?.Health;
        data["movesUsedJson"] = Amounts(battle?.MovesUsed.Select(used => (used.Key, used.Value)) ?? []);
        data["starsResult"] = (long)Match.GetStarsWon();
        data["battleRecordJson"] = Json.Encode(battle?.DamageByMoves ?? []);
    }

    static void AddWrestler(JsonMap data, WrestlerTemplate? wrestler) =>
        AddFacts(data, "wrestler", wrestler, Ascension(wrestler));

    static void AddOpponent(JsonMap data, WrestlerTemplate? wrestler) =>
        AddFacts(data, "advWrestler", wrestler, ascension: 0);

    static void AddFacts(JsonMap data, string prefix, WrestlerTemplate? wrestler, long? ascension)
    {
        data[prefix + "Id"] = wrestler?.ID;
        data[prefix + "Level"] = (long?)wrestler?.Level;
        data[prefix + "Rank"] = (long?)wrestler?.Rank;
        data[prefix + "StatsJson"] = GetWrestlerStats(wrestler);
        data[prefix + "MovesJson"] = Json.Encode(wrestler?.MovesController.Serialize());
        data[prefix + "GearJson"] = GetWrestlerGears(wrestler);
        if (ascension != null)
            data[prefix + "Ascension"] = ascension;
        data[prefix + "Powerscore"] = (long?)wrestler?.Power;
    }

    static long Ascension(WrestlerTemplate? wrestler) => wrestler is { IsNFT: true } ? 1 : 0;

    static string GetWrestlerStats(WrestlerTemplate? wrestler) =>
        wrestler == null
            ? "{}"
            : ToJson([
                ("hp", wrestler.Health),
                ("spd", wrestler.Speed),
                ("str", wrestler.Strength),
                ("cha", wrestler.Charisma),
                ("sta", wrestler.Stamina),
            ]);

    /// <summary>Each item with the tiers that its slot has been through.</summary>
    static string GetWrestlerGears(WrestlerTemplate? wrestler) =>
        Amounts(
            wrestler?.GearsController is { } gears
                ? gears.GearProgress.Values.Select(slot =>
                    (slot.GearItem.ItemId, gears.GearTier - 1 + (slot.IsEquipped ? 1 : 0))
                )
                : []
        );
}
