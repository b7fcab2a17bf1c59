using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.Engine;

public sealed class StageTests : EngineTests
{
    [Fact]
    public void Waits_go_on_in_order_on_the_loops_thread()
    {
        var heard = new List<string>();
        int thread = Environment.CurrentManagedThreadId;
        var node = Show(new Node());
        async Task Say(string text, float seconds)
        {
            await node.Wait(seconds);
            heard.Add(text);
            await Task.Run(() => Thread.Sleep(1));
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            heard.Add(text + "!");
        }
        Stage.Run(() => Say("late", 2));
        Stage.Run(() => Say("early", 1));
        Stage.Until(() => heard.Contains("early!"), 100);
        Stage.Until(() => heard.Contains("late!"), 100);
        Assert.Equal(["early", "early!", "late", "late!"], heard);
    }

    [Fact]
    public void What_a_destroyed_node_waits_for_never_comes()
    {
        var node = Show(new Node());
        var waiting = node.Wait(1);
        node.Destroy();
        Assert.Null(node.Alive());
        Stage.Run(2);
        Assert.True(waiting.IsCanceled);
    }

    [Fact]
    public void What_a_routine_shows_is_up_to_date_in_its_first_picture()
    {
        string state = "old";
        var inner = new Node();
        inner.Bind(() => inner.Name = state);
        var page = Show(new Node { Shown = false }.Add(inner));
        Stage.Run(0.1);
        state = "new";
        Stage.Run(async () =>
        {
            await Stage.Root.NextFrame();
            page.Shown = true;
        });
        Stage.Until(() => page.Shown, 1);
        Assert.Equal("new", inner.Name);
    }

    sealed class Tidy : Node
    {
        protected override void OnEnd() => Clear();
    }

    [Fact]
    public void A_node_may_tidy_up_while_it_ends()
    {
        Show(new Tidy().Add(new Node())).Destroy();
        Stage.Run(0.1);
        Assert.Empty(Stage.Root.Children);
    }

    [Fact]
    public void A_paused_game_stands_still_but_real_time_goes_on()
    {
        var node = Show(new Node());
        Stage.TimeScale = 0;
        var (game, real) = (node.Wait(1), node.WaitReal(1));
        Stage.Run(2);
        Assert.False(game.IsCompleted);
        Assert.True(real.IsCompleted);
        Stage.TimeScale = 2;
        Stage.Run(0.6);
        Assert.True(game.IsCompleted);
    }

    [Fact]
    public void What_moves_in_is_never_seen_in_its_place_beforehand()
    {
        var node = Show(new Node { Opacity = 0 });
        Stage.Run(async () =>
        {
            await node.Wait(1);
            node.Opacity = 1;
            await node.Animate(1, t => node.Scale = t);
        });
        Stage.Until(() => node.Opacity == 1, 2);
        Assert.Equal(0, node.Scale);
    }

    /// <summary>What is kept must look like what is drawn anew, whatever happened inside.</summary>
    [Fact]
    public void Kept_pictures_are_never_old()
    {
        var lamp = new Node
        {
            Width = 100,
            Height = 100,
            AlignX = Side.Start,
            AlignY = Side.Start,
        };
        Show(new Node { Cached = true }.Add(new Node { Cached = true }.Add(lamp)));
        foreach (var colour in (SKColor[])[SKColors.Red, SKColors.Lime, SKColors.Blue])
        {
            lamp.Back = new Look { Top = colour, Bottom = colour };
            lamp.Shift = new(colour.Red, 0);
            for (int frame = 0; frame < 3; frame++)
            {
                using var picture = Picture();
                Assert.Equal(colour, picture.GetPixel(50 + colour.Red, 50));
            }
        }
    }
}
