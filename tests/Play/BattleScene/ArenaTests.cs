using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Hud;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;
using VexoGame.Wrestling;

namespace VexoGame.Tests.Play.BattleScene;

/// <summary>What the arena can do, though none of our matches asks for it.</summary>
public sealed class ArenaTests : IDisposable
{
    public ArenaTests() => UIHost.Current = new SampleHost();

    public void Dispose() => SingletonObjects.Clear();

    [Fact]
    public void What_a_clip_asks_of_a_body_lasts_until_the_move_is_cut_off()
    {
        var arena = RingSamples.Standing("!FaceJoy !GlowFinisher !DarkBodyOn !ShowPropEvent=mallet", "!StatusBleed");
        Assert.Equal((true, true, true, "mallet"), Seen(arena, isAI: false));
        Assert.Equal((false, true, false, null), Seen(arena, isAI: true));

        arena.Battle.Animation.CancelActionAnimation();
        for (int frame = 0; frame < 20; frame++)
            arena.Arena.Step(0.05f);

        Assert.Equal((false, false, false, null), Seen(arena, isAI: false));
        Assert.Equal((false, false, false, null), Seen(arena, isAI: true));
    }

    [Theory]
    [InlineData(
        "!FaceJoy !GlowSpecial !DarkBodyOn !StatusStun !FaceIdle !GlowOff !DarkBodyOff !StatusReset",
        false,
        null
    )]
    [InlineData("!ChangeFace=2 !ShowPropEvent=chair", true, null)]
    [InlineData("!ShowPropEvent=mallet !HidePropEvent=chair", false, "mallet")]
    [InlineData("!ShowPropEvent=mallet !HidePropEvent=mallet", false, null)]
    public void The_last_event_that_makes_sense_counts(string marks, bool laughs, string? prop) =>
        Assert.Equal((laughs, false, false, prop), Seen(RingSamples.Standing(marks, ""), isAI: false));

    [Fact]
    public void The_ropes_wait_for_whoever_is_on_the_way_into_them()
    {
        var arena = RingSamples.Standing("!UpdateEvent=StartRopeTime", "");
        Assert.True(arena.Battle.Animation.ChecksRopes);

        while (arena.Battle.Animation.ChecksRopes)
        {
            Assert.False(arena.Battle.IsOver);
            arena.Battle.Step(0.02f);
            arena.Ring.Step(0.02f);
        }
        Assert.Contains(arena.Ring.Performance.Duel.Performers, wrestler =>
            Math.Max(Math.Abs(wrestler.Hips.X), Math.Abs(wrestler.Hips.Z)) > RingSize.Ropes - 0.5f
        );
    }

    [Fact]
    public void A_tester_can_let_blows_follow_each_other()
    {
        var arena = RingSamples.Standing("", "");
        arena.Battle.Context.Tuning.MaxComboAttacks = 2;
        (int told, int seen) = (0, 0);
        arena.Battle.Data.OnMoveStateChange += banner => told += banner == "Combo" ? 1 : 0;
        while (!arena.Battle.IsOver)
        {
            arena.Battle.Step(0.02f);
            arena.Ring.Step(0.02f);
            bool followsUp = arena.Ring.Performance.Duel.Clip?.Text.Id == "followup";
            seen += followsUp ? arena.Ring.Happened.Count(happening => happening.Beat.Name == "hit") : 0;
        }
        Assert.True(told > 0);
        Assert.Equal(told, seen);
    }

    [Fact]
    public void A_tester_can_slow_the_great_moments_down_further()
    {
        Assert.InRange(Slowest(0.25f) / Slowest(1), 0.25f, 0.3f);

        static float Slowest(float scale)
        {
            var arena = RingSamples.Standing("", "");
            arena.Battle.Context.Tuning.SlowMotionTimeScale = scale;
            float slowest = 1;
            while (!arena.Battle.IsOver)
            {
                arena.Battle.Step(0.02f);
                arena.Ring.Step(0.02f);
                slowest = Math.Min(slowest, arena.Ring.Pace);
            }
            return slowest;
        }
    }

    [Fact]
    public void A_tester_can_have_them_counted_slowly()
    {
        var arena = RingSamples.Standing("", "");
        var data = arena.Battle.Data;
        var seen = new List<string?>();
        arena.Battle.Context.Tuning.PinAnimationDifference = 3;
        data.EnableFinisherButton += isAI => data.OnFinisherCardClicked?.Invoke(isAI);
        data.OnPinCount += _ => seen.Add(arena.Ring.Performance.Duel.Clip?.Text.Id);
        data.OpponentData.ChangeHealth(0, 0);
        while (seen.Count < 2)
        {
            arena.Battle.Step(0.02f);
            arena.Ring.Step(0.02f);
        }
        Assert.Equal(["pin", "pin"], seen);
    }

    [Fact]
    public void Who_has_lost_without_being_down_does_not_beam()
    {
        var arena = RingSamples.Standing("", "");
        arena.Battle.Forfeit();
        arena.Battle.Data.Winner = arena.Battle.Data.PlayerData;
        for (int frame = 0; frame < 20; frame++)
            arena.Arena.Step(0.05f);
        Assert.True(Seen(arena, isAI: false).Laughs);
        Assert.False(Seen(arena, isAI: true).Laughs);
    }

    static (bool Laughs, bool Glows, bool IsDark, string? Prop) Seen(NuvraGameManager arena, bool isAI)
    {
        var (face, glow, shade) = arena.Ring.LookOf(isAI);
        string? prop = arena.Ring.Performance.Duel.Performers[isAI ? 1 : 0].Prop;
        return (face.MouthOpen > 0.5f, glow.W > 0.05f, shade < 0.5f, prop);
    }

    [Fact]
    public void No_other_camera_takes_over_while_a_move_is_dodged_or_countered()
    {
        var arena = RingSamples.Standing("", "");
        var clips = arena.Battle.Animation.Player.Animator;
        HashSet<bool> answers = [];
        while (!arena.Battle.IsOver)
        {
            arena.Battle.Step(0.1f);
            bool isAnswered = clips.Clip.Id.Contains("_counter") || clips.Clip.Id.Contains("_evasion");
            Assert.Equal(!isAnswered, arena.IsCameraSwitchAllowed());
            answers.Add(isAnswered);
        }
        Assert.Equal(2, answers.Count);

        arena.Battle.Context.Tuning.AllowCameraChange = false;
        Assert.False(arena.IsCameraSwitchAllowed());
    }

    [Fact]
    public void The_log_tells_what_a_blow_has_taken_and_nothing_of_who_watches_the_numbers()
    {
        List<string> lines = [];
        void Write(Logger.LogDescriptor record) => lines.Add($"{record.Message}");
        using var stage = new Stage();
        var battle = RingSamples.Standing("", "").Battle;
        battle.Context.Tuning.ShowStatsDuringGameplay = true;
        stage.Root.Add(new WrestlerDebugUI(battle, isAI: false, () => true));
        int taken = 0;
        battle.Data.OnHealthUpdate += (change, _) => taken = -change;

        Logger.Setup();
        Logger.Listener += Write;
        while (taken == 0)
            battle.Step(0.02f);
        stage.Run(1);
        Logger.Clean();
        Logger.Listener -= Write;

        Assert.Single(lines, line => line.Contains($"TotalDamage: {taken}<"));
        Assert.Single(lines, line => line.Contains("GetStrength"));
    }

    [Fact]
    public void A_combat_text_fades_and_serves_again_unless_the_picture_shall_be_clean()
    {
        using var stage = new Stage();
        var arena = RingSamples.Standing("", "");
        var (battle, wrestlers) = (arena.Battle, arena.Ring.Performance.Duel.Performers);
        var texts = new CombatTextHandler(battle, arena.Ring);
        stage.Root.Add(texts);
        texts.Initialize(wrestlers[0], wrestlers[1]);

        battle.Data.OnHealthUpdate?.Invoke(-12, true);
        Assert.Equal(("-12", Theme.Red), Written());
        battle.Timers.OnUpdate(2);
        stage.Run(0.1);
        battle.Data.OnHealthUpdate?.Invoke(5, false);
        Assert.Equal(("5", Theme.Green), Written());

        battle.Context.Tuning.DisableUIVisibility = true;
        battle.Data.OnHealthUpdate?.Invoke(-7, false);
        Assert.Equal(("5", Theme.Green), Written());

        (string, SkiaSharp.SKColor) Written() =>
            Assert.Single(texts.All().OfType<Label>().Select(label => (label.Text, label.Look.Colour)));
    }

    /// <summary>Two in one place can't be read, and what burns every second must not hide a blow.</summary>
    [Theory]
    [InlineData(-12, -900, "-900")]
    [InlineData(-900, -12, "-900")]
    [InlineData(-900, -700, "-700")]
    [InlineData(-900, 12, "-900")]
    [InlineData(-12, -11, "-11")]
    public void Whoever_loses_twice_at_once_shows_one_number(int first, int second, string shown)
    {
        using var stage = new Stage();
        var arena = RingSamples.Standing("", "");
        var numbers = new HealthNumbers(arena.Battle, arena.Ring);
        stage.Root.Add(numbers);

        arena.Battle.Data.OnHealthUpdate?.Invoke(-800, false);
        arena.Battle.Data.OnHealthUpdate?.Invoke(first, true);
        stage.Run(0.3);
        arena.Battle.Data.OnHealthUpdate?.Invoke(second, true);

        Assert.Equal(
            ["-800", shown],
            numbers.Children.OfType<Label>().Where(number => number.Shown).Select(number => number.Text)
        );
    }
}
