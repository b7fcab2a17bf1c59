using VexoGame.Sound.Menus;
using VexoGame.Sound.Music;
using VexoGame.Sound.People;
using VexoGame.Sound.Ringside;
using static VexoGame.Sound.Mastering.Level;

namespace VexoGame.Sound;

/// <summary>Every sound of the game that isn't a recording.</summary>
static class Catalogue
{
    public static IReadOnlyList<Recipe> All { get; } =
    [.. Ring, .. Voices, .. Crowd, .. CrowdLoops, .. Interface, .. Stings, .. MenuMusic, .. BattleMusic];

    static IEnumerable<Recipe> Ring =>
        [
            .. Takes(3, "hit_slap", -18, Blows.Slap),
            .. Takes(3, "hit_chop", -17, Blows.Chop),
            .. Takes(3, "hit_punch", -18, Blows.Punch),
            .. Takes(3, "hit_kick", -17, Blows.Kick),
            .. Takes(2, "whoosh", -28, Blows.Whoosh),
            .. Takes(2, "rope_snap", -19, Ropes.Snap),
            .. Takes(1, "slam_finisher", -12, dice => Canvas.Slam(dice, 1.4)),
            Place("environment_matHit", -14, dice => Canvas.Slam(dice)),
            Place("matchStart_bell", -22, dice => Gong.Strike(dice, 3)),
        ];

    static IEnumerable<Recipe> Voices =>
        [
            .. Voice("man", Speaker.Man),
            .. Voice("giant", Speaker.Giant),
            .. Voice("light", Speaker.Light),
            .. Voice("woman", Speaker.Woman),
            .. Commentator("kolvin", Speaker.Kolvin),
            .. Commentator("vatch", Speaker.Vatch),
        ];

    static IEnumerable<Recipe> Voice(string name, Speaker who) =>
        [
            Place($"vo_{name}_strike", -20, dice => Grunts.Strike(dice, who)),
            Place($"vo_{name}_strain", -20, dice => Grunts.Strain(dice, who)),
        ];

    static IEnumerable<Recipe> Commentator(string name, Speaker who) =>
        [
            Place($"vo_{name}_pincount_one", -17, dice => Words.Comment(dice, who, 1)),
            Place($"vo_{name}_pincount_two", -17, dice => Words.Comment(dice, who, 2)),
            Place($"vo_{name}_pincount_three", -17, dice => Words.Comment(dice, who, 3)),
        ];

    static IEnumerable<Recipe> Crowd =>
        [
            Shout("clap_medium_01", -21, CrowdShouts.Applause),
            Shout("clap_medium_02", -21, CrowdShouts.Applause),
            Shout("clap_medium_03", -21, CrowdShouts.Applause),
            Shout("oh_02", -19, CrowdShouts.Ooh),
            Shout("oh_04", -19, CrowdShouts.Ooh),
            Shout("oh_05", -19, CrowdShouts.Ooh),
            Shout("pincount_one", -16, dice => CrowdShouts.Count(dice, 1)),
            Shout("pincount_two", -16, dice => CrowdShouts.Count(dice, 2)),
            Shout("pincount_three", -16, dice => CrowdShouts.Count(dice, 3)),
        ];

    static IEnumerable<Recipe> CrowdLoops =>
        [
            new("amb_crowd_murmur", Average(-26, -8), CrowdBeds.Murmur),
            new("amb_crowd_boo", Average(-25, -8), CrowdBeds.Boo),
            new("amb_crowd_clap", Average(-27, -8), CrowdBeds.Applause),
        ];

    static IEnumerable<Recipe> Interface =>
        [
            Menu("button_press_01", -30, Taps.Tap),
            Menu("button_press_02", -26, Taps.StrongTap),
            Menu("button_back", -27, Taps.Back),
            Menu("button_cancel", -27, Taps.Cancel),
            Menu("menu_open_menu_window", -30, Taps.Open),
            Menu("menu_open_modal_window", -29, Taps.Open),
            Menu("menu_close_modal_window", -31, Taps.Close),
            Menu("counter_tick", -33, Taps.Tick),
            Menu("syllable", -30, Grunts.Syllable),
            Menu("card_flip", -27, Taps.Flip),
            Menu("purchase_confirmation", -22, Rewards.Purchase),
            Menu("purchase_cancel", -27, Taps.Cancel),
            Menu("reward", -21, Rewards.Reward),
            Menu("chest_1", -23, Rewards.ChestRattles),
            Menu("chest_2", -23, Rewards.ChestStrains),
            Menu("chest_3", -16, Rewards.ChestBursts),
            Menu("star_1", -20, dice => Rewards.Star(dice, 1)),
            Menu("star_2", -19, dice => Rewards.Star(dice, 2)),
            Menu("star_3", -18, dice => Rewards.Star(dice, 3)),
            Menu("level_up", -16, Fanfares.LevelUp),
        ];

    static IEnumerable<Recipe> Stings =>
        [
            new("bgm_victory", Loudest(-16, -2), Fanfares.Victory) { IsMusic = true },
            new("bgm_defeat", Loudest(-19, -3), Fanfares.Defeat) { IsMusic = true },
        ];

    static IEnumerable<Recipe> MenuMusic =>
        [
            Tune("mainmenu_intro_track_01", -20, Songs.MenuIntro),
            Tune("mainmenu_middle_track_01", -20, Songs.Menu1),
            Tune("mainmenu_middle_track_02", -20, Songs.Menu2),
            Tune("mainmenu_middle_track_03", -20, Songs.Menu3),
            Tune("mainmenu_middle_track_04", -20, Songs.Menu4),
        ];

    static IEnumerable<Recipe> BattleMusic =>
        [
            Tune("battle_intro_track_01", -25, Songs.BattleIntro),
            Tune("battle_middle_track_01", -25, Songs.Battle1),
            Tune("battle_middle_track_02", -25, Songs.Battle2),
            Tune("battle_middle_track_03", -25, Songs.Battle3),
        ];

    static IEnumerable<Recipe> Takes(int count, string name, double lufs, Func<Dice, Clip> make) =>
        Enumerable.Range(1, count).Select(number => Place($"{name}_{number:00}", lufs, make));

    static Recipe Place(string name, double lufs, Func<Dice, Clip> make) =>
        new("sfx_gameplay_" + name, Loudest(lufs, -2), make) { Mono = true };

    static Recipe Shout(string name, double lufs, Func<Dice, Clip> make) =>
        new("sfx_gameplay_environment_crowd_oneshot_" + name, Loudest(lufs, -3), make);

    static Recipe Menu(string name, double lufs, Func<Dice, Clip> make) =>
        new("sfx_ui_" + name, Loudest(lufs, -4), make);

    static Recipe Tune(string name, double lufs, Song song) =>
        new("bgm_" + name, Average(lufs, -6), song.Play) { IsMusic = true };
}
