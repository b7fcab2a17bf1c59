using System.Text;
using System.Text.RegularExpressions;
using VexoGame.Commands;
using VexoGame.Core;
using VexoGame.Rules.Content;
using VexoGame.Rules.Content.Checks;
using VexoGame.Tests.Rules.Content;

namespace VexoGame.Tests.Play.Commands;

public sealed class CheckContentTests(ContentCopy copy) : IClassFixture<ContentCopy>, IDisposable
{
    static readonly DateTime _today = new(2026, 12, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// A file, what is right in it, what somebody writes instead, and how the first line begins that the check gives:
    /// with an @ where it names the very place, a ~ for some other line of the file, or another file.
    /// </summary>
    const string Slips = """
        settings.json | "local", | "local" | ~  file: is not valid JSON
        settings.json | "debugEnabled": false | "debugEnabled": "no" | @  debugConfig.debugEnabled: 'debugEnabled' holds String no
        settings.json | "nftConfig" | "ntfConfig" | @  ntfConfig: is unknown here
        settings.json | "envName": "local", | | ~  envName: is needed
        texts/en/boot.json | \n}\n | \n}}\n | ~  file: is not valid JSON: '}' is invalid after a single JSON value
        texts/en/boot.json | "Terms_acceptance": | "Terms_acceptanc": | sheets/links.json  linkDefinition / HouseRules / requiresAcceptance: nobody can accept it
        calendar.json | "openDays": 7 | "openDays": "seven" | @  openDays: must be a whole number
        calendar.json | "everyMonths": 3 | "everyMonths": -3 | @  everyMonths: must be a whole number
        calendar.json | "everyDays": 14 | "everyDay": 14 | @  everyDay: is unknown here; there are from, everyDays
        calendar.json | "always": { "from": "2024-01-01" | "always": { "from": "01.01.2024" | @  from: must be a date
        calendar.json | "openDays": 7 | "openDays": 6 | sheets/duels.json  pvpEvent /  / window: no duel is open on 2026-12-06
        calendar.json | "shownMonths": 1 | "shownMonths": 2 | passes.json  battlePass / season_magic / window: two seasons are shown on 2026-12-01
        calendar.json | "from": "2024-03-01", "everyMonths": 3, | "from": "2026-12-01", | events/buffet.json  pveEvent /  / window: no CHARACTEREVENT is open on 2027-03-01
        levels.json | everyFifthReward | everyFfthReward | @  everyFfthReward: is unknown here
        levels.json | "3": "The events | "61": "The events | @  61: is not a level to reach
        levels.json | "levels": 60, | | ~  file: is not written as files of its kind are: 'levels' is needed
        passes.json | bonusRewardCap | bonusRewardCop | @  bonusRewardCop: is unknown here
        gear.json | "price": 150 | "prize": 150 | @  prize: is unknown here
        gear.json | "slots": [ | "slots": [{ "id": "belt", "name": "Belt", "stat": "HP" }, | @  slots: names 7 pieces; nobody can wear more than 6
        gear.json | "dockside_dora": | "dockside_dara": | ~  characterGearOverride / dockside_dara / own: is worn by nobody
        gear.json | "stat": "HP" | "stat": "NONE" | ~  characterGearStats / ring_gear / characterGearStatsDetail[0].gearSlot3[0].slot3Stat: changes nothing
        gear.json | "spandex": 2 | "spandex": 0 | ~  itemGear / boots_1 / gearRecipe[0].amount: must be a number above 0
        gear.json | "level": 18, | "level": 180, | ~  characterGear / ring_gear / characterGearDetail[2].levelRequirement: is 180; nobody gets beyond 60
        gear.json | "rarity": "RARE" | "rarity": "RAR" | ~  itemGear / boots_3 / rarity: 'RAR' is none of
        sheets/audio.json | strikeAudio | strikAudio | ~  audioCharacter / man / strikeAudioDefinitionId: '' is not in 'audioDefinition'
        sheets/audio.json | "whoosh": | "wosh": | ~  audioGroup / whoosh / : is needed
        sheets/audio.json | "sfx_ui_button_back": {}, | | sheets/rules.json  constants /  / sfx_ui_button_back: 'sfx_ui_button_back' is not in
        sheets/audio.json | "sfx_ui_reward": {} | "sfx_ui_reward": { "startTime": 1 } | @  audioDefinition / sfx_ui_reward / startTime: no table reads this cell
        sheets/backend.json | "ownsEveryWrestler": true | "ownsEveryWrestler": 1 | @  newPlayer / Test_User_QA / ownsEveryWrestler: 'ownsEveryWrestler' holds Int64 1
        sheets/backend.json | "wrestlerId": "rook_bastion" | "wrestlerId": "rok_bastion" | @  newPlayer / Default_Profile / wrestlerId: 'rok_bastion' is not in 'character'. (and 3 more like this)
        sheets/backend.json | "Default_Profile": { "wrestlerId": "rook_bastion" | "Default_Profile": { "wrestlerId": "nova_quill" | sheets/tutorial.json  ftueAction / first_wrestler / ftueActionDetail[0].stringValue: players of Default_Profile
        sheets/backend.json | battlePointsPerWin | battlePointPerWin | ~  backendRule / battlePointsPerWin / : is needed
        sheets/backend.json | "rival": | "rivals": | @  rivals /  / : no table reads this sheet
        sheets/backend.json | "category": "gift", | | ~  letter / welcome / category: must name a row of inboxCategory
        sheets/backend.json | "category": "gift", | "category": "gift", "url": "pvpEventScreen", | @  letter / welcome / url: letters can't lead to
        sheets/links.json | openPrefCenter | openPrefCentre | @  linkDefinition / MyChoices / cmd: there is no command
        sheets/links.json | help.html | hepl.html | @  urlLink / help / linkDetails: there is no file 'docs/de/hepl.html'
        sheets/links.json | "country": "US" | "country": "GB" | @  urlLink / house_rules / linkDetails: needs an address for the country US
        sheets/links.json | "requiresAcceptance": false, "cmd": "help | "cmd": "help | ~  linkDefinition / Help / requiresAcceptance: nobody can accept it
        sheets/promotions.json | "NonIAPSale" | "NonIAPSail" | @  promotion / welcome_basket / promoType: 'NonIAPSail' is none of
        sheets/promotions.json | "welcome_bundle" | "welcome_bundel" | @  promotion / welcome_basket / linkedPromo: 'welcome_bundel' is not in 'store'
        sheets/promotions.json | "title": "Mum packed a basket", | | @  promotion / welcome_basket / title: is needed
        sheets/promotions.json | "career_rating" | "career_ratin" | @  promotion / rating / linkedPromo: 'career_ratin' is not a mission
        sheets/promotions.json | ModalPreRateApp | ModalRateApp | @  promotion / rating / template: there is no poster
        sheets/promotions.json | "PVPEvent", | "PVPEvent", "template": "PromotionalModalBattlePass", | @  promotion / thunder_week / template: 'PromotionalModalBattlePass' is for
        sheets/promotions.json | "NonIAPSale", | "NonIAPSale", "template": "PromotionalModalPreRateApp", | @  promotion / welcome_basket / template: 'PromotionalModalPreRateApp' is for
        sheets/duels.json | , "bannerAssetsId": "vera_verdict_FullBody" | | ~  pvpEvent / duel_velvet / bannerAssetsId: is needed
        sheets/screens.json | "StoreScreen" | "StorScreen" | @  currencyScreen / purse / screenDetail[0].actionTarget: 'StorScreen' is not a page
        sheets/screens.json | "CampaignChapterScreen" | "CampaignChapterScren" | @  screen / CampaignChapterScren / : 'CampaignChapterScren' is not a page
        sheets/items.json | "GearItemReward" | "GearItemRewad" | @  rewardType / GearItemRewad / : 'GearItemRewad' is not a kind of reward
        sheets/items.json | "affinity": "AFFINITY1", "rarity": "RARE" | "rarity": "RARE" | ~  itemXp / brawn_xp_2 / affinity: must be that of a wrestler
        sheets/items.json | "xp": 400 | "xp": 0 | @  itemXp / brawn_xp_2 / xp: must be above 0
        sheets/items.json | "costToUse": 80 | "costToUse": 8, "currencyId": "Gems" | @  itemXp / brawn_xp_2 / currencyId: must be that of the others
        sheets/player.json | "MoveItemReward" | "ChestItemReward" | @  inventoryTab / moves / itemCategory: nothing of the kind
        sheets/store_tabs.json | "Free" } | "Free", "characterId": "nova_quill" } | @  storeConditions / no_ticket / characterId: no table reads this cell
        sheets/store_tabs.json | "BattlePassTicket", "conditionType": "Free" | "BattlePasTicket", "conditionType": "Free" | @  storeConditions / no_ticket / filterType: must be
        sheets/store_tabs.json | "conditionType": "Free" | "conditionType": "Fre" | @  storeConditions / no_ticket / conditionType: must be
        sheets/unlocks.json | "characterTagId": "masked" | "characterTagId": "" | @  characterList / masks_only / characterListRule[0].characterListRuleDetail[0].characterTagId: must name a row
        sheets/unlocks.json | "c1_loading_dock", "value": 2 | "c1_loading_dock", "value": 12 | @  unlockRequirement / dock_cleared / unlockRequirementDetail[0].value: asks for 12 of 4 chapters
        sheets/unlocks.json | "PLAYERLEVELREQUIREMENT", "value": 8 | "CHARACTERSOWNEDTAGREQUIREMENT", "value": 8 | @  unlockRequirement / level_8 / unlockRequirementDetail[0].value: asks for 8 of 0 wrestlers
        chests.json | "draws": 3 | "draws": 0 | ~  chestContent / lost_suitcase / draws: must be a number above 0
        sheets/stats.json | "rankMultiplier": 1.25, | | @  characterRank / 2 / rankMultiplier: must be a number, and greater
        sheets/stats.json | "rankMultiplier": 1.25 | "rankMultiplier": "more" | @  characterRank / 2 / rankMultiplier: must be a number, not 'more'
        sheets/stats.json | "cost": 100000, "condition": "Ascended" | "cost": 100000 | ~  characterRank / 7 / condition: must be Ascended
        sheets/stats.json | "speed", "compliance": 1 | "speed" | ~  characterProgressionBase / acrobat / characterTemplateCompliance[0].compliance: must be a number above 0
        sheets/links.json | "version": "1", | | ~  linkDefinition / HouseRules / version: is needed
        sheets/links.json | "requiresAcceptance": true, | | ~  linkDefinition /  / requiresAcceptance: must be true
        sheets/audio.json | "audioAssetsId": "{id}" | "audioAssetsId": "" | ~  audioDefinition / bgm_battle_intro_track_01 / audioAssetsId: must name
        sheets/rules.json | "aiFinisherChance": | "energySoftCap": { "value": 90 }, "aiFinisherChance": | ~  constants /  / energySoftCap: no table reads this cell
        sheets/rules.json | "aiSpecialChance": { "value": 75 | "aiSpecialChance": { "value": -75 | @  constants / aiSpecialChance / value: is -75, and can't
        sheets/rules.json | "aiFinisherChance": | "Attacker_Evasion_Mult": { "value": 1.2 }, "aiFinisherChance": | ~  constants /  / Attacker_Evasion_Mult: must be a whole number
        sheets/duels.json | "pointsRequirement": 500, | | @  pvpLeague / ladder / pvpLeagueDetail[1].pointsRequirement: must be a number, and greater
        sheets/duels.json | "step": 3 | "step": "many" | @  stepReward / duel_track / stepRewardDetail[2].step: must be a number
        sheets/duels.json | "step": 5, "nodeType": "Reward" | "step": 5 | @  stepReward / duel_track / stepRewardDetail[4].nodeType: must be Reward
        sheets/duels.json | "useSchedule": false | "useSchedule": true | @  pvpEvent / duel_thunder / useSchedule: must be false
        sheets/duels.json | "pvpLeagueId": "ladder" | "pvpLeagueId": "lader" | @  pvpEvent / duel_thunder / pvpLeagueId: 'lader' is not in 'pvpLeague'
        sheets/duels.json | "sceneId": "Coliseum" | "sceneId": "Colosseum" | @  pvpEvent / duel_thunder / sceneId: 'Colosseum' is not in 'scene'
        sheets/moves.json | "statModifier": "HP", "value" | "value" | ~  statusEffect / burning / statModifier: changes nothing
        sheets/moves.json | "statModifier": "HP" | "statModifier": "SPEED" | @  statusEffect / burning / statModifier: changes nothing
        sheets/moves.json | "turns": 4, | | ~  statusEffect / stunned / turns: must be a number above 0
        sheets/moves.json | "HP", "value": 2, "turns": 7 | "HP", "value": 2.5, "turns": 7 | @  statusEffect / burning / value: must be a whole number
        sheets/rules.json | "aiFinisherChance": { "value": 60 }, | "finisherHealthLimit": { "value": 10 }, | ~  constants /  / finisherHealthLimit: no table reads this cell
        sheets/moves.json | "value": -20 | "value": 20 | @  statusEffect / weak / value: must be a number below 0
        sheets/moves.json | "currencyId": "Coins", "currencyAmount": 2000 | "currencyAmount": 2000 | ~  moveProgression / Special / moveProgressionDetail[2].currencyId: must name
        sheets/moves.json | Id": "move_notes" | Id": "move_tape" | sheets/duels.json  rewardPack / 3 move_notes, 500 Coins / rewardId: 'move_notes' is given
        sheets/tutorial.json | "PauseGameplayAction" | "DelayAction" | ~  ftueStep / wobble / ftueActionId: no step can do 'Delay'
        sheets/tutorial.json | "EnemyDamagedTrigger" | "CharacterSpawnedTrigger" | @  ftueStep / wobble / triggerType: no step waits for
        sheets/tutorial.json | "triggerTeam": "EnemyTeam", | | ~  ftueStep / wobble / triggerTeam: is needed
        sheets/tutorial.json | CurrentPlayerLevelRequ | CharacterTagOwnedRequ | ~  ftueRequirement / second_level / ftueRequirementDetail: no step waits for
        sheets/tutorial.json | "stringValue": "rook_bastion" | "stringValue": "nova_quill" | @  ftueAction / first_wrestler / ftueActionDetail[0].stringValue: 'nova_quill' is not
        sheets/tutorial.json | "view": "MatchScreen" | "stringValue": "MatchScreen" | @  ftueRequirement / in_the_ring / ftueRequirementDetail[0].stringValue: no table reads
        sheets/unlocks.json | "characterTagId": "AFFINITY1" } | "characterTagId": "AFFINITY1" }, { "characterTagId": "AFFINITY2" } | @  characterList / brawn_only / characterListRule: admits nobody
        missions.json | "ImproveLevel", "count": 1, | "ImproveLevel", "count": 1, "itemId": "rok_bastion", | @  dailyMissionItem / daily / dailyMissionItemDetail[3].itemId: 'rok_bastion' is not in 'character'
        missions.json | "ImproveLevel", "count": 1, | "ImproveLevel", "count": 1, "campaignId": "c1_loading_dock", | @  dailyMissionItem / daily / dailyMissionItemDetail[3].campaignId: no table reads this cell
        missions.json | "amount": 500 | "count": 500 | @  dailyMissionItem / daily / dailyMissionItemDetail[4].count: no table reads this cell
        missions.json | "CompleteMissions", "count": 4 | "CompleteMissions", "count": 14 | ~  dailyMissionItem / daily / dailyMissionItemDetail[5].count: is 14
        missions.json | "4 DuelTickets" | "25% 4 DuelTickets" | @  dailyMissionItem / daily / dailyMissionItemDetail[2].rewardPackId: must be certain
        missions.json | "window": "always", "refreshBehavior": "Daily" | "refreshBehavior": "Daily" | ~  dailyMission / daily / window: is needed
        missions.json | "name": "Hat-Trick", "description" | "description" | ~  dailyMissionItem / daily / dailyMissionItemDetail[0].name: is needed
        missions.json | "description": "Win 3 campaign battles", | | ~  dailyMissionItem / daily / dailyMissionItemDetail[0].description: is needed
        missions.json | "milestoneType": "CampaignBattle", | | ~  dailyMissionItem / daily / dailyMissionItemDetail[0].milestoneType: is needed
        missions.json | , "rewardPackId": "400 Coins, 5 Gems" | | ~  dailyMissionItem / daily / dailyMissionItemDetail[0].rewardPackId: must name
        missions.json | "amount": 500, | | ~  dailyMissionItem / daily / dailyMissionItemDetail[4].amount: must be a number above 0
        daily_logins.json | "name": "The Long Run", | | ~  dailyLogin / month / name: is needed
        daily_logins.json | "300 Coins" | "300-900 Coins" | ~  dailyLogin / month / days: a present is certain
        passes.json | "Premium": "20 Gems" | "Bonus": "20 Gems" | ~  battlePassRewards / season_parking / battlePassRewardsDetail[1].battlePassTypeId: no ticket
        passes.json | "Free": "500 Coins" | "Free": "500 Coins", "Premium": "5 Gems" | @  Premium: a step has one ticket
        store.json | "Gems", "amount": 500, | "Gems", | ~  store / season_premium / storeDetail[0]: needs a price
        store.json | "300 Coins, 1 DuelTickets, 20 CampaignEnergy" | "1 lost_suitcase" | ~  store / daily_gift / confirmation: must be true
        store.json | "5000 Coins" | "10% 5000 Coins" | ~  offerContent / coin_bag_0 / rewardPackId: must be certain
        store.json | "storeTabId": "ItemsTab", "order": 24 | "order": 24 | ~  store / sewing_kit / storeTabId: is needed
        store.json | Ribbon_GoodValue | Ribbon_GodValue | @  store / welcome_bundle / storeDetail[0].valueRibbonContent: 'Ribbon_GodValue' is not in
        store.json | "picture": "currency_gems_chest" | "picture": "photo_of_gems" | @  store / gem_chest / storeDetail[0].storeDetailDisplay[0].displayIconId: there is no asset
        store.json | "pulls": 1, "costCurrencyId": "Coins" | "costCurrencyId": "Coins" | @  store / daily_gift / storeDetail[0].pulls: is needed, since the offer is free
        store.json | "iap": "gem_pouch" | "iap": "gem_chest" | ~  store / gem_chest / storeDetail[0].iap: 'gem_chest' is sold for
        chests.json | "1 EPIC": 2 | "1 EPIC": -2 | ~  gachaPool / headliner_case_1 / weight: is -
        chests.json | "200-400 Coins": 22 | "1 lost_suitcase": 60 | ~  chestContent / lost_suitcase / pool: leads to ever more chests, without an end
        chests.json | "GachaRare" | "GachaRar" | ~  itemReward / tour_trunk / rarity: 'RAR' is none of
        campaigns/c1_loading_dock.json | "enemy": "night_watchman", "level" | "level" | ~  enemyPack / c1_loading_dock_ch1_b1 / enemySubPack[0].enemySubPackDetail[0].characterId: must name
        campaigns/c1_loading_dock.json | "night_watchman", "level": 1 | "night_watchman", "level": "1" | @  level: must be a whole number, without quotes
        campaigns/c1_loading_dock.json | "order": 1, | "order": 1, "active": false, | ~  campaign /  / : newcomers need one
        campaigns/c1_loading_dock.json | "amount": 5, | "amount": -5, | @  eventBattle / c1_loading_dock_ch1 / eventBattleDetail[0].amount: is -5
        campaigns/c1_loading_dock.json | , "costProgressionId": "auto_win" | | ~  eventBattle / c1_loading_dock_ch1 / eventBattleDetail[0].costProgressionId: is needed
        campaigns/c1_loading_dock.json | "chapters": [ | "chapters": [{ "name": "Mind the Forklift" }, | @  eventBattle / c1_loading_dock_ch1 / eventBattleDetail: needs at least one battle
        campaigns/c1_loading_dock.json | "Warehouse" | "Warehose" | ~  eventBattle / c1_loading_dock_ch1 / eventBattleDetail[0].sceneId: 'Warehose' is not in
        campaigns/c1_loading_dock.json | "enemy": "flip_fontaine" | "enemy": "flop_fontaine" | ~  enemyPack / c1_loading_dock_ch1_b3 / enemySubPack[0].enemySubPackDetail[0].characterId: 'flop_fontaine' is not in
        campaigns/c1_loading_dock.json | "as": "wave" | "az": "wave" | @  az: is unknown here
        campaigns/c1_loading_dock.json | "before": [ | "before": ["rook_bastion: Hello.", | @  c1_loading_dock_ch1_b1_before: 'rook_bastion: Hello.' should read like
        campaigns/c1_loading_dock.json | 25% 1 move_tape | 25% move_tape | @  reward: '25% move_tape' should read like
        campaigns/c1_loading_dock.json | 25% 1 move_tape | 25% 3-1 move_tape | @  reward: '25% 3-1 move_tape' should read like
        campaigns/c1_loading_dock.json | 500 Coins | 0 Coins | @  reward: '0 Coins' should read like
        campaigns/c1_loading_dock.json | 500 Coins | 55555555555555555555 Coins | @  reward: '55555555555555555555 Coins' should read like
        campaigns/c1_loading_dock.json | 150 PlayerXp | 99 PlayerXp | sheets/tutorial.json  ftueRequirement / second_level / value: one victory doesn't lead to level 2
        campaigns/c1_loading_dock.json | "currencyId": | "victoryCondition": ["WinByKo"], "currencyId": | @  eventBattle / c1_loading_dock_ch1 / eventBattleDetail[0].victoryCondition: only an event's battle
        events/buffet.json | , "timeLimit": 120 | | ~  eventBattle / buffet / eventBattleDetail[0].timeLimit: needs a victoryCondition
        events/tip_jar.json | "FARMINGEVENT" | "PVPEVENT" | @  pveEvent / tip_jar / eventType: must be
        events/tip_jar.json | "openWindowTries": 3, | | ~  pveEvent / tip_jar / openWindowTries: is needed
        events/tip_jar.json | "sceneId" | "showInfoButton": true, "sceneId" | @  pveEvent / tip_jar / showInfoButton: no table reads this cell
        events/tip_jar.json | "level": 45 | "level": 450 | @  enemyPack / tip_jar_b5 / level: is 450; levels go from 1 to 60
        events/tip_jar.json | "level": 45 | "level": 45, "gear": 10 | @  enemyPack / tip_jar_b5 / enemySubPack[0].enemySubPackDetail[0].gearTier: is 10; nobody
        events/tip_jar.json | "useSchedule": true, "eventScheduleId": "every_day", | | ~  pveEvent / tip_jar / useSchedule: must be true
        wrestlers/nova_quill.json | rarity | rarety | @  character / nova_quill / rarety: no table reads this cell
        wrestlers/nova_quill.json | rarity | rar[i]ty | ~  character / nova_quill / rar[i]ty: no table reads this cell
        wrestlers/nova_quill.json | "name": "Nova Quill", | | ~  character / nova_quill / name: is needed
        wrestlers/nova_quill.json | "Express Delivery" | "" | @  moveDefinition/nova_quill_special_1/name: is empty
        wrestlers/nova_quill.json | "ponytail" | "ponytale" | ~  look: "look.hair.cut" is "ponytale"; choose one of
        wrestlers/nova_quill.json | "specials": [ | "specials": [{ "name": "Doorbell", "clip": "whip", "description": "Doorbell" }, | @  specials: names 4; nobody has more than 3
        wrestlers/nova_quill.json | "whip" | "wihp" | ~  nova_quill_special_1: there is no clip 'wihp'
        wrestlers/nova_quill.json | "whip" | "jab" | @  moveDefinition / nova_quill_special_1 / clip: has nothing to play
        wrestlers/nova_quill.json | "whip" | "skydrop" | @  moveDefinition / nova_quill_special_1 / clip: 'skydrop' pins
        wrestlers/nova_quill.json | "clip": "whip" | "clip": "whip", "hypeCost": 4 | @  moveDefinition / nova_quill_special_1 / hypeCost: is 4; nobody
        wrestlers/nova_quill.json | "clip": "skydrop" | "clip": "skydrop", "effect": "soft" | @  moveDefinition / nova_quill_finisher / effect: no table reads this cell
        wrestlers/nova_quill.json | "audioCharacterId": "woman", | "uiColor": "FF8000", "audioCharacterId": "woman", | @  character / nova_quill / uiColor: no table reads this cell
        wrestlers/nova_quill.json | Courier by day | Courier by noon | texts/de/wrestlers.json  de: the translation of "Courier by day.
        wrestlers/el_voltaje.json | "chop" | "dropkick" | ~  character / el_voltaje / everyday: comes after
        texts/de/pages.json | Version {0} ließ | Version ließ | @  Version {0}
        texts/de/pages.json | die <link=HouseRules> | die <link=HouseRule> | @  I have read the <link=HouseRules>
        texts/de/moves.json | Klingelstreich | | @  Doorbell: is empty
        texts/de/moves.json | Klingelstreich | Κουδούνι | texts/de  letters: the game's fonts lack Κ ο
        clips/avalanche.txt | 2.95 down | 295 down | @  clip: With this it lasts 295
        clips/jab.txt | lh=*jawL | lh=*jawX | @  clip: No spot of a body is called "jawX"
        clips/jab.txt | !hit:.7 | !hit:.7 !FaceAngry | @  clip: Nobody knows the mark !FaceAngry
        clips/jab.txt | !hit:.7 | !hit:.7 !PlayVoice=tant | sheets/audio.json  audioCharacter / man / tantAudioDefinitionId: '' is not in
        clips/jab.txt | 0.20 coil | 0.20 coyl | @  clip: No pose is called "coyl"
        clips/jab.txt | approach 0.5 | aproach 0.5 | @  clip: A key stands before its track
        clips/sleeper.txt | !breakout | | wrestlers/granny_granite.json  moveDefinition / granny_granite_finisher / clip: 'sleeper' has no !count
        clips/clothesline.txt | beyond overtop | beyond jab | styles/heavyweight.json  heavyweight_clothesline: 'jab' doesn't lead beyond
        clips/whip_ropes.txt | rest 2.2 | rest 2.0 | wrestlers/disco_dynamo.json  disco_dynamo_special_1: 'whip_ropes' must hit
        """;

    public static TheoryData<string, string, string, string> Rows
    {
        get
        {
            var rows = new TheoryData<string, string, string, string>();
            foreach (string slip in Slips.Split('\n'))
                if (slip.Split('|', StringSplitOptions.TrimEntries) is [var file, var right, var wrong, var line])
                    rows.Add(file, right.Replace("\\n", "\n"), wrong.Replace("\\n", "\n"), line);
            return rows;
        }
    }

    public void Dispose()
    {
        copy.Restore();
        SingletonObjects.Clear();
    }

    IReadOnlyList<ContentProblem> Check() => ContentCheck.Run(copy.Folder, _today, new GameKnowledge(copy.Folder));

    [Theory]
    [MemberData(nameof(Rows))]
    public void A_slip_gets_its_line(string file, string right, string wrong, string line)
    {
        int place = copy.Replace(file, right, wrong);
        var problems = Check();
        var first = problems[0];
        Assert.StartsWith(
            WithoutNumbers(line.Replace("@", $"{file}:{place}").Replace("~", file)),
            WithoutNumbers(line[0] == '@' ? $"{first}" : $"{first.Origin.File}  {first.Place}: {first.Message}")
        );
        Assert.InRange(problems.Count, 1, 3);
    }

    /// <summary>One more mission or wrestler shifts the rows behind it.</summary>
    static string WithoutNumbers(string line) => Regex.Replace(line, @"(?<=[\[_])\d+", "");

    [Fact]
    public void The_game_has_nothing_to_mend_and_a_mark_of_its_encoding_spoils_no_file()
    {
        copy.Write(
            "texts/de/pages.json",
            [.. Encoding.UTF8.Preamble, .. File.ReadAllBytes(Path.Combine(copy.Folder, "texts/de/pages.json"))]
        );
        Assert.Empty(Check());
    }

    [Fact]
    public void A_cry_may_be_a_single_voice_s_own()
    {
        copy.Replace("clips/jab.txt", "!hit:.7", "!hit:.7 !PlayVoice=taunt");
        copy.Replace(
            "sheets/audio.json",
            "\"giant\": {}",
            "\"giant\": { \"tauntAudioDefinitionId\": \"amb_crowd_boo\" }"
        );
        Assert.Empty(Check());
    }

    [Fact]
    public void A_sound_that_would_stay_silent_is_told()
    {
        copy.Write("sounds/sfx_ui_star_1.ogg", "OggS in another format, such as an actor's phone makes"u8.ToArray());
        Assert.Equal("sfx_ui_star_1.ogg is not Ogg Vorbis", Assert.Single(Check()).Message);
    }

    [Fact]
    public void Only_translations_miss_what_a_small_game_does_without()
    {
        string[] files = ["daily_logins.json", "missions.json", "sheets/duels.json", "sheets/promotions.json"];
        foreach (string file in files)
            copy.Write(file, "{}"u8.ToArray());
        Assert.All(Check(), problem => Assert.Equal(ProblemKind.Text, problem.Kind));
    }

    [Fact]
    public void A_language_may_begin_with_one_text_and_needs_all_once_it_has_pages()
    {
        var texts = Directory.CreateDirectory(Path.Combine(copy.Folder, "texts", "fr"));
        var pages = new DirectoryInfo(Path.Combine(copy.Folder, "docs", "fr"));
        File.WriteAllText(Path.Combine(texts.FullName, "words.json"), """{ "Skip": "Passer" }""");
        var begun = Check();
        pages.Create();
        var whole = Check();
        texts.Delete(true);
        pages.Delete();
        Assert.Empty(begun);
        Assert.Contains(whole, problem => problem.Message.EndsWith("has no translation in texts/fr"));
        Assert.Contains(whole, problem => problem.Message.EndsWith("'docs/fr/help.html'"));
    }

    [Fact]
    public void A_copy_of_a_language_is_told_and_offered_to_nobody()
    {
        var kept = Directory.CreateDirectory(Path.Combine(copy.Folder, "texts", "de old"));
        File.WriteAllText(Path.Combine(kept.FullName, "words.json"), """{ "Skip": "Weiter" }""");
        var content = ContentCompiler.Compile(copy.Folder, _today);
        kept.Delete(true);
        Assert.Equal("texts/de old", Assert.Single(content.Problems).Origin.File);
        Assert.DoesNotContain("de old", $"{content.Document["localization"]}");
    }

    [Fact]
    public void A_file_in_another_encoding_is_told_alone()
    {
        string text = File.ReadAllText(Path.Combine(copy.Folder, "texts/de/pages.json"));
        copy.Write("texts/de/pages.json", Encoding.Latin1.GetBytes(text));
        var problem = Assert.Single(Check());
        Assert.StartsWith("texts/de/pages.json:", problem.ToString());
    }
}
