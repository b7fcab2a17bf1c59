using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>What a player does, for tests and page pictures: no window, and no waiting in real time.</summary>
public static class Hand
{
    const float Frame = 1 / 60f;

    public static void Run(this Stage stage, double seconds)
    {
        for (double end = stage.RealNow + seconds - 1e-6; stage.RealNow < end; )
            stage.Turn();
    }

    static void Turn(this Stage stage)
    {
        stage.Step(Frame);
        stage.EndFrame();
    }

    /// <param name="isAlone">When nothing is asked of anybody, nobody's answer needs time.</param>
    public static void Until(this Stage stage, Func<bool> condition, double seconds = 20, Func<bool>? isAlone = null)
    {
        for (double end = stage.RealNow + seconds; !condition(); stage.Turn())
        {
            if (isAlone?.Invoke() != true)
                Thread.Sleep(1); // answers from other threads come in real time
            if (stage.RealNow > end)
                throw new TimeoutException($"Nothing came in {seconds} s of game time:\n{stage.Root.Dump()}");
        }
    }

    /// <summary>A real touch, without haste: it scrolls there, and fails if something else lies on top.</summary>
    public static void Tap(this Stage stage, string path)
    {
        stage.Until(() => !stage.Pointer.Ignores(stage.Reach(path).OnCanvas()));
        stage.Tap(stage.Reach(path).OnCanvas());
    }

    /// <summary>At once, on whatever is there.</summary>
    public static void Tap(this Stage stage, SKPoint point)
    {
        stage.Pointer.Press(point);
        stage.Run(0.05);
        stage.Pointer.Release(point);
        stage.Run(0.05);
    }

    static Node Reach(this Stage stage, string path)
    {
        var node = stage.Root.At(path);
        for (var scroll = node.Above<Scroll>(); scroll != null; scroll = scroll.Parent?.Above<Scroll>())
            scroll.Reveal(node);
        var hit = stage.Hit(node.OnCanvas());
        return hit != null && (hit.IsWithin(node) || node.IsWithin(hit))
            ? node
            : throw new InvalidOperationException(
                $"{path} can't be touched: {hit?.FullName ?? "nothing"} is there.\n{stage.Root.Dump()}"
            );
    }

    public static void Drag(this Stage stage, string path, float dx = 0, float dy = 0, double seconds = 0.2)
    {
        var from = stage.Reach(path).OnCanvas();
        int steps = Math.Max(1, (int)(seconds / Frame));
        stage.Pointer.Press(from);
        for (int i = 1; i <= steps; i++)
        {
            stage.Pointer.Move(new(from.X + dx * i / steps, from.Y + dy * i / steps));
            stage.Turn();
        }
        stage.Pointer.Release(new(from.X + dx, from.Y + dy));
    }

    public static string Text(this Stage stage, string path) =>
        stage.Root.At(path).Find<Label>()?.Text
        ?? throw new InvalidOperationException($"{path} holds no text:\n{stage.Root.Dump()}");

    /// <summary>The canvas as a PNG file.</summary>
    public static byte[] Shot(this Stage stage, int width = 1920, int height = 1080)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Black);
        stage.Paint(surface.Canvas, width, height);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        return png.ToArray();
    }
}
