using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.Engine;

public sealed class WidgetTests : EngineTests
{
    [Fact]
    public void A_button_is_deaf_until_its_task_has_ended()
    {
        int bought = 0;
        Button button = null!;
        button = Show(
            new Button(async () =>
            {
                bought++;
                await button.Wait(300);
            })
            {
                Name = "Buy",
            }
        );

        Stage.Tap("Buy");
        Stage.Tap("Buy");
        Assert.Equal(1, bought);

        Stage.Run(300);
        Stage.Tap("Buy");
        Assert.Equal(2, bought);
    }

    [Fact]
    public void Quick_taps_on_one_button_all_count()
    {
        int taps = 0;
        var button = Show(new Button(() => Task.FromResult(taps++)));
        for (int tap = 0; tap < 3; tap++)
            Stage.Tap(button.OnCanvas());
        Assert.Equal(3, taps);
    }

    [Fact]
    public void A_double_click_ticks_as_a_calm_one_does()
    {
        var tick = Show(new Toggle());
        Stage.Tap(tick.OnCanvas());
        Stage.Tap(tick.OnCanvas());
        Assert.True(tick.IsOn);

        Stage.Run(1);
        Stage.Tap(tick.OnCanvas());
        Assert.False(tick.IsOn);
    }

    /// <summary>In a window of another shape, there are black bars that players can click.</summary>
    [Fact]
    public void What_reaches_beyond_the_canvas_is_tapped_only_where_it_is_seen()
    {
        int taps = 0;
        var button = Show(
            new Button(() => Task.FromResult(taps++))
            {
                Width = 300,
                Height = 300,
                Shift = new(0, Stage.Canvas.Height / 2),
            }
        );
        Stage.Pointer.Focus = button;
        Stage.Tap(button.OnCanvas() + new SKPoint(0, 50));
        Assert.Equal(0, taps);
        Assert.Equal(button, Stage.Pointer.Focus);
        Stage.Run(1);
        Stage.Tap(button.OnCanvas() - new SKPoint(0, 50));
        Assert.Equal(1, taps);
    }

    [Theory]
    [InlineData("Rook", false, 1)]
    [InlineData("Marta", false, 0)]
    [InlineData("Rook", true, 1)]
    public void What_news_make_anew_under_the_finger_is_tapped_if_it_is_the_same(string next, bool isBusy, int expected)
    {
        int taps = 0;
        string name = "Rook";
        object news = new();
        var list = Show(new Line(down: true));
        async Task Sign()
        {
            taps++;
            await list.Wait(10);
        }
        _ = new Repeater<object>(
            list,
            () => [news],
            _ => new Line(down: true).Add(new Label(name, Words), new Button(Sign) { Width = 300, Height = 80 })
        );
        Stage.Run(0.1);
        var spot = list.Find<Button>()!.OnCanvas();
        if (isBusy)
            Stage.Tap(spot);

        Stage.Pointer.Press(spot);
        (name, news) = (next, new());
        Stage.Run(0.1);
        Stage.Pointer.Release(spot);
        Assert.Equal(expected, taps);
    }

    [Fact]
    public void What_a_click_unlocks_can_be_clicked_within_the_same_frame()
    {
        int taps = 0;
        var tick = new Toggle { Width = 80, Height = 80 };
        var button = new Button(() => Task.FromResult(taps++)) { Width = 300, Height = 80 };
        button.Bind(() => button.Enabled = tick.IsOn);
        Show(new Line(down: false).Add(tick, button));
        foreach (var point in new[] { tick.OnCanvas(), button.OnCanvas() })
        {
            Stage.Pointer.Press(point);
            Stage.Pointer.Release(point);
        }
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_list_shows_equal_things_side_by_side_and_keeps_what_stays()
    {
        string[] things = ["hat", "boot", "boot"];
        var list = Show(new Line(down: true));
        _ = new Repeater<string>(list, () => things, thing => new Node { Name = thing });
        Stage.Run(0.1);
        Assert.Equal(things, list.Children.Select(node => node.Name));
        var (hat, boot) = (list.Children[0], list.Children[1]);

        things = ["boot", "hat"];
        Stage.Run(0.1);
        Assert.Equal([boot, hat], list.Children);
    }

    [Fact]
    public void A_button_can_be_tapped_at_its_very_edge()
    {
        int taps = 0;
        var button = Show(new Button(() => Task.FromResult(taps++)) { Width = 1200, Height = 60 });
        var edge = button.OnCanvas(0.01f);
        Stage.Pointer.Press(edge);
        Stage.Run(0.3);
        Stage.Pointer.Release(edge);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void What_is_covered_cant_be_tapped_until_it_is_lifted()
    {
        bool bought = false;
        var button = Show(new Button(() => Task.FromResult(bought = true)) { Name = "Buy" });
        Show(new Node { Name = "Curtain", Solid = true });

        var fault = Assert.Throws<InvalidOperationException>(() => Stage.Tap("Buy"));
        Assert.Contains("Curtain is there", fault.Message);

        button.Layer = 1;
        Stage.Tap("Buy");
        Assert.True(bought);
    }

    [Fact]
    public void A_text_field_takes_only_what_fits()
    {
        string? submitted = null;
        var field = Show(
            new TextField(Words)
            {
                Name = "Age",
                Limit = 4,
                Content = TextContent.WholeNumber,
            }
        );
        field.Submitted += text => submitted = text;

        Stage.Type("1");
        Stage.Tap("Age");
        Stage.Type("2a۳"); // as on a Persian keyboard
        Stage.Press(Key.Left);
        Stage.Type("9");
        Assert.Equal("293", field.Text);

        Stage.Press(Key.SelectAll);
        Stage.Press(Key.Cut);
        Stage.Press(Key.Paste);
        Stage.Press(Key.Paste);
        Assert.Equal("2932", field.Text);

        Stage.Press(Key.Enter);
        Assert.Equal("2932", submitted);
        Stage.Press(Key.Erase);
        Assert.Equal("2932", field.Text);

        var next = Show(new TextField(Words) { Text = "old" });
        field.Focus();
        Stage.Press(Key.Next);
        Stage.Type("né日本w🤼"); // its font has no others
        Assert.Equal("néw", next.Text);
    }

    [Fact]
    public void A_slider_follows_the_finger()
    {
        var slider = Show(
            new Slider
            {
                Name = "Volume",
                Width = 1040,
                Height = 60,
            }
        );
        Stage.Tap("Volume");
        Assert.Equal(0.5f, slider.Value);
        Stage.Drag("Volume", dx: 250);
        Assert.Equal(0.75f, slider.Value);
        Stage.Drag("Volume", dx: 2000);
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void A_drop_down_offers_all_and_keeps_the_chosen_one()
    {
        var list = Show(
            new DropDown(["en", "de", "pl"], Words, new Look())
            {
                Name = "Language",
                Width = 300,
                Height = 60,
            }
        );
        Stage.Tap("Language");
        Stage.Tap("pl");
        Assert.Equal("pl", Stage.Text("Language"));
        Assert.Equal(2, list.Chosen);
        Assert.Null(Stage.Root.TryAt("pl"));

        Stage.BackPressed += () => Assert.Fail("The page behind the list is left.");
        Stage.Tap("Language");
        Stage.Press(Key.Back);
        Stage.Run(1);
        Assert.Null(Stage.Root.TryAt("pl"));
    }

    [Fact]
    public void Drags_go_to_the_list_that_runs_their_way()
    {
        Node Tile() =>
            new()
            {
                Width = 600,
                Height = 600,
                Solid = true,
            };
        var shelf = new Scroll(new Line(down: false).Add(Tile(), Tile(), Tile(), Tile(), Tile()), sideways: true);
        shelf.Name = "Shelf";
        var page = Show(new Scroll(new Line(down: true).Add(shelf, Tile(), Tile(), Tile())));

        Stage.Drag("Shelf", dx: -30, dy: -20);
        Assert.Equal((0, 0), (shelf.Offset, page.Offset)); // a tap may wander that far
        Stage.Drag("Shelf", dx: -400);
        Assert.True(shelf.Offset > 300 && page.Offset == 0);
        Stage.Drag("Shelf", dy: -200);
        Assert.True(page.Offset > 150);

        Stage.Run(5);
        Stage.Drag("Shelf", dx: 3000, seconds: 0.5);
        Stage.Run(3);
        Assert.Equal(0, shelf.Offset);
    }

    [Fact]
    public void A_touch_stops_a_flying_list_and_taps_nothing_in_it()
    {
        int taps = 0;
        Node Tile() => new Button(() => Task.FromResult(taps++)) { Width = 600, Height = 600 };
        var list = Show(new Scroll(new Line(down: true).Add([.. Enumerable.Range(0, 40).Select(_ => Tile())])));
        list.Name = "List";

        Stage.Drag("List", dy: -400, seconds: 0.1);
        Stage.Run(0.2);
        Stage.Tap(new SKPoint(960, 500));
        float stopped = list.Offset;
        Stage.Run(1);
        Assert.Equal((stopped, 0), (list.Offset, taps));

        Stage.Tap(new SKPoint(960, 500));
        Assert.Equal(1, taps);
    }
}
