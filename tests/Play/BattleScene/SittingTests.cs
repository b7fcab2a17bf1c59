using SkiaSharp;
using VexoGame.BattleScene.Portraits;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class SittingTests
{
    static readonly PortraitOrder _order = new(PortraitKind.Body, "rook_bastion");

    [Fact]
    public void A_picture_is_drawn_once_the_body_has_grown_and_over_once_it_is_stored()
    {
        var grown = new TaskCompletionSource();
        var written = new TaskCompletionSource();
        using var picture = SKImage.Create(new SKImageInfo(1, 1));
        var texture = new Texture(() => null);
        SKImage? stored = null;
        using var sitting = new Sitting(_order, grown.Task, [null, null, picture], taken =>
        {
            stored = taken;
            written.Task.Wait();
            return texture;
        });

        Assert.False(sitting.IsOver(TimeSpan.FromSeconds(1)));
        Assert.Null(stored);
        grown.SetResult();
        Assert.False(sitting.IsOver(TimeSpan.FromSeconds(1)));
        Assert.False(sitting.IsOver(TimeSpan.FromSeconds(1)));

        written.SetResult();
        Assert.Same(texture, sitting.Picture);
        Assert.True(sitting.IsOver(default));
        Assert.Same(picture, stored);
    }

    [Fact]
    public void What_can_not_grow_is_over_at_once()
    {
        using var sitting = new Sitting(_order, Task.FromException(new IOException("disk full")), [], _ =>
            new(() => null)
        );
        Assert.True(sitting.IsOver(default));
        Assert.Throws<IOException>(() => sitting.Picture);
    }
}
