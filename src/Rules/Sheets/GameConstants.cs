namespace VexoGame.Rules.Sheets;

/// <summary>What the top bar does on a page that the document doesn't know.</summary>
public enum EScreenNullTypes
{
    Nothing,
    Default,
}

/// <summary>Power scores, templates, sounds and other values. A bad value costs only its own group.</summary>
public sealed class GameConstants(
    Row general,
    Row progression,
    Row powerScore,
    Row rating,
    Row templates,
    Row music,
    Row sounds,
    Row other,
    Row multipliers
)
{
    public float FINISHER_MISS_DELAY_TIME { get; } = general.Idle.Float("finisherMissDelay", 2);
    public int MOVE_SEQUENCE_LENGTH { get; } = general.Idle.Int("maxMovesFromPool", 10);
    public int MAX_WRESTLERS_IN_ROSTER { get; } = general.Idle.Int("maxWrestlersInRoster", 4);
    public int ENERGY_SOFT_CAP { get; } = general.Idle.Int("energySoftCap", 30);

    /// <summary>Minutes in which one point of energy comes back.</summary>
    public int ENERGY_REFILL_DURATION { get; } = general.Idle.Int("energyRefillDuration", 1);

    public float FACTOR_LEVEL_INCREASEMENT { get; } = progression.Idle.Float("levelStatsFactor", 1.2f);
    public int MAX_GEAR_TIER { get; } = progression.Idle.Int("maxGearTier", 15);

    public float LEVEL_CHARACTER_WEIGHT_MOD { get; } = powerScore.Float("LevelCharacterWeightMod", 0.2f);
    public float RANK_CHARACTER_WEIGHT_MOD { get; } = powerScore.Float("RankCharacterWeightMod", 0.2f);
    public float GEARS_CHARACTER_WEIGHT_MOD { get; } = powerScore.Float("GearsCharacterWeightMod", 0.3f);
    public float MOVES_CHARACTER_WEIGHT_MOD { get; } = powerScore.Float("MovesCharacterWeightMod", 0.3f);
    public float STATUS_EFFECT_WEIGHT_MOD { get; } = powerScore.Float("StatusEffectWeightMod", 0.1f);
    public float GLOBAL_MAX_STATUS_EFFECT_SUM { get; } = powerScore.Float("GlobalMaxStatusEffectSum", 30);
    public float STRONGEST_CHARACTER_STRENGHT { get; } = powerScore.Float("StrongestCharacterStrength", 6917);
    public float MOVE_1_MAX_DAMAGE_MULTIPLIER { get; } = powerScore.Float("Move1MaxDamageMultiplier", 170);
    public float MOVE_2_MAX_DAMAGE_MULTIPLIER { get; } = powerScore.Float("Move2MaxDamageMultiplier", 300);
    public float MOVE_3_MAX_DAMAGE_MULTIPLIER { get; } = powerScore.Float("Move3MaxDamageMultiplier", 200);
    public int MIN_PS_VALUE { get; } = powerScore.Int("MinPSValue", 10);
    public int MAX_PS_VALUE { get; } = Math.Max(powerScore.Int("MinPSValue", 10), powerScore.Int("MaxPSValue", 10000));

    public int MAX_BATTLE_RATINGS { get; } = rating.Int("MaxBattleRatings", 3);

    public string WRESTLER_COMPLETE_CARD_PREFAB_ID { get; } =
        templates.Idle.Text("CharacterCompleteCard_PrefabID", "Character_Card_Complete");
    public string WRESTLER_SIMPLIFIED_CARD_PREFAB_ID { get; } =
        templates.Idle.Text("CharacterSimplifiedCard_PrefabID", "Character_Card_Simplified");
    public string WRESTLER_SIMPLIFIED_NO_STARS_CARD_PREFAB_ID { get; } =
        templates.Idle.Text("CharacterSimplifiedNoStarsCard_PrefabID", "Character_Card_Simplified_No_Stars");

    /// <summary>Minutes during which an event counts as just started.</summary>
    public float NOTIFICATION_BADGE_TIMER { get; } = templates.Float("notificationBadgeTimer", 5);

    public string BGM_BATTLE_INTRO_TRACK_01_ID { get; } = Sound(music, "bgm_battle_intro_track_01");
    public IReadOnlyList<string> BGM_BATTLE_MIDDLE_TRACK_IDS { get; } =
        Sounds(music, "bgm_battle_middle_track_0", "1", "2", "3");
    public string BGM_MAINMENU_INTRO_TRACK_01_ID { get; } = Sound(music, "bgm_mainmenu_intro_track_01");
    public IReadOnlyList<string> BGM_MAINMENU_MIDDLE_TRACK_IDS { get; } =
        Sounds(music, "bgm_mainmenu_middle_track_0", "1", "2", "3", "4");

    public string BUTTON_PRESS_SOUND_01_ID { get; } = Sound(sounds, "sfx_ui_button_press_01");
    public string BUTTON_PRESS_SOUND_02_ID { get; } = Sound(sounds.Idle, "sfx_ui_button_press_02");
    public string BUTTON_BACK_SOUND_ID { get; } = Sound(sounds, "sfx_ui_button_back");
    public string BUTTON_CANCEL_SOUND_ID { get; } = Sound(sounds.Idle, "sfx_ui_button_cancel");
    public string PURCHASE_SOUND_ID { get; } = Sound(sounds, "sfx_ui_purchase_confirmation");
    public string PURCHASE_CANCEL_SOUND_ID { get; } = Sound(sounds.Idle, "sfx_ui_purchase_cancel");
    public string OPEN_MENU_SOUND_ID { get; } = Sound(sounds, "sfx_ui_menu_open_menu_window");
    public string OPEN_POPUP_SOUND_ID { get; } = Sound(sounds, "sfx_ui_menu_open_modal_window");
    public string CLOSE_POPUP_SOUND_ID { get; } = Sound(sounds, "sfx_ui_menu_close_modal_window");

    public IReadOnlyList<string> CROWD_CHEER_SOUNDS { get; } =
        Sounds(sounds, "sfx_gameplay_environment_crowd_oneshot_cheer_medium_", "01", "03");
    public IReadOnlyList<string> CROWD_CLAP_SOUNDS { get; } =
        Sounds(sounds, "sfx_gameplay_environment_crowd_oneshot_clap_medium_", "01", "02", "03");
    public IReadOnlyList<string> CROWD_OH_SOUNDS { get; } =
        Sounds(sounds, "sfx_gameplay_environment_crowd_oneshot_oh_", "05", "02", "04");
    public IReadOnlyList<string> CROWD_PINCOUNT_SOUNDS { get; } =
        Sounds(sounds, "sfx_gameplay_environment_crowd_oneshot_pincount_", "one", "two", "three");

    public string MATCH_BELL_ID { get; } = Sound(sounds, "sound_bell", "sfx_gameplay_matchStart_bell");
    public string MAT_HIT_ID { get; } = Sound(sounds, "sound_matHit", "sfx_gameplay_environment_matHit");

    public IReadOnlyList<string> KOLVIN_PINCOUNT_SOUNDS { get; } =
        Sounds(sounds.Idle, "sfx_gameplay_vo_kolvin_pincount_", "one", "two", "three");
    public IReadOnlyList<string> VATCH_PINCOUNT_SOUNDS { get; } =
        Sounds(sounds.Idle, "sfx_gameplay_vo_vatch_pincount_", "one", "two", "three");
    public IReadOnlyList<IReadOnlyList<string>> PINCOUNT_SOUNDS_ALL_SPEAKERS =>
        [KOLVIN_PINCOUNT_SOUNDS, VATCH_PINCOUNT_SOUNDS, CROWD_PINCOUNT_SOUNDS];

    public EScreenNullTypes SCREEN_NULL_DEFINITION { get; } =
        other.Enum("screen_nullDefinition", EScreenNullTypes.Default);

    public float STAT_HEALTH_NFT_MULTIPLIER { get; } = multipliers.Float("stat_health_nft_multiplier", 1.1f);
    public float STAT_STRENGTH_NFT_MULTIPLIER { get; } = multipliers.Float("stat_strength_nft_multiplier", 1.1f);
    public float STAT_STAMINA_NFT_MULTIPLIER { get; } = multipliers.Float("stat_stamina_nft_multiplier", 1.1f);
    public float STAT_SPEED_NFT_MULTIPLIER { get; } = multipliers.Float("stat_speed_nft_multiplier", 1.1f);
    public float STAT_CHARISMA_NFT_MULTIPLIER { get; } = multipliers.Float("stat_charisma_nft_multiplier", 1.1f);
    public float STAT_CRITICAL_CHANCE_NFT_MULTIPLIER { get; } =
        multipliers.Float("stat_criticalChance_nft_multiplier", 1.1f);
    public float STAT_CRITICAL_DAMAGE_NFT_MULTIPLIER { get; } =
        multipliers.Float("stat_criticalDamage_nft_multiplier", 1.1f);

    /// <summary>The bonus on all stats that wallet-held wrestlers are said to have: 0.1 is ten per cent.</summary>
    public float TOTAL_NFT_MULTIPLIERS_AVERAGE
    {
        get
        {
            float mean =
                (
                    STAT_HEALTH_NFT_MULTIPLIER
                    + STAT_STRENGTH_NFT_MULTIPLIER
                    + STAT_STAMINA_NFT_MULTIPLIER
                    + STAT_SPEED_NFT_MULTIPLIER
                    + STAT_CHARISMA_NFT_MULTIPLIER
                    + STAT_CRITICAL_CHANCE_NFT_MULTIPLIER
                    + STAT_CRITICAL_DAMAGE_NFT_MULTIPLIER
                ) / 7;
            return mean >= 1 ? mean - 1 : mean;
        }
    }

    /// <summary>A sound's constant is named as the sound that it stands for unless the document changes it.</summary>
    static string Sound(Row row, string key) => Sound(row, key, key);

    /// <summary>A document may come without any sounds, but not without some of them.</summary>
    static string Sound(Row row, string key, string otherwise) =>
        row.Game.AllData.ContainsKey("audioDefinition")
            ? row.Link(key, "audioDefinition", otherwise)
            : row.Text(key, otherwise);

    static IReadOnlyList<string> Sounds(Row row, string start, params string[] ends) =>
        [.. ends.Select(end => Sound(row, start + end))];
}
