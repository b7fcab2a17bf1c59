using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;

namespace VexoGame.Tests.Play.UI;

public sealed class SampleTests : IDisposable
{
    public void Dispose()
    {
        SingletonObjects.Clear();
        IconSet.Unknown.Clear(); // or each later test would tell of it too
    }

    public static TheoryData<string> Everything => [.. Samples.All.Keys];

    [Theory]
    [MemberData(nameof(Everything))]
    public void Every_widget_and_page_can_be_seen_alone(string name)
    {
        using var stage = new Stage();
        stage.Root.Add(Samples.All[name]());
        stage.Run(0.6);
        Assert.True(
            stage.Root.All().OfType<Label>().Any(label => label.IsActive && label.Text != ""),
            stage.Root.Dump()
        );
        stage.Shot(320, 180);
        Assert.Empty(IconSet.Unknown);
    }

    /// <summary>What changes in every frame, unseen, makes a page ten times as slow.</summary>
    [Theory]
    [MemberData(nameof(Everything))]
    public void Every_widget_and_page_comes_to_rest(string name)
    {
        if (name is "ResultScreen" or "PlayerLevelUpPopUp" || name.StartsWith("Tutorial"))
            return; // confetti, a shine and a pointing hand never rest
        using var stage = new Stage();
        stage.Root.Add(Samples.All[name]());
        stage.Run(2.2);
        stage.Pointer.Focus = null; // a caret blinks
        stage.Run(0.1);
        long changes = stage.Changes;
        stage.Run(0.2);
        Assert.Equal(changes, stage.Changes);
    }
}
