using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.Engine;

public sealed class WidgetTests : IDisposable
{
    static readonly TextLook Words = new(
        new Face(Path.Combine(AppContext.BaseDirectory, "assets/fonts/barlow-condensed-700.ttf")),
        40,
        SKColors.White
    );

    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    void Show(Node node)
    {
        _stage.Root.Add(node);
        _stage.Run(0.05);
    }

    [Fact]
    public void A_button_is_deaf_until_its_task_has_ended()
    {
        int bought = 0;
        Button button = null!;
        button = new Button(async () =>
        {
            bought++;
            await button.Wait(300);
        })
        {
            Name = "Buy",
            Width = 200,
            Height = 80,
        };
        Show(button);

        _stage.Tap("Buy");
        _stage.Tap("Buy");
        Assert.Equal(1, bought);

        _stage.Run(300);
        _stage.Tap("Buy");
        Assert.Equal(2, bought);
    }

    [Fact]
    public void What_is_covered_cant_be_tapped()
    {
        Show(new Button(() => Task.CompletedTask) { Name = "Buy" });
        Show(new Node { Name = "Curtain", Solid = true });

        var fault = Assert.Throws<InvalidOperationException>(() => _stage.Tap("Buy"));
        Assert.Contains("Curtain is there", fault.Message);
    }

    [Fact]
    public void A_page_is_drawn_without_a_display()
    {
        Show(new Label("READY", Words) { Align = Side.Middle, Back = new Look { Top = SKColors.Navy, Bottom = SKColors.Navy } });

        using var picture = SKBitmap.Decode(_stage.Shot(640, 360));
        Assert.Equal(SKColors.Navy, picture.GetPixel(60, 60));
        Assert.Contains(SKColors.White, Enumerable.Range(280, 80).Select(x => picture.GetPixel(x, 180)));
    }
}
