using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Core;

public sealed class AssetManagerTests : IDisposable
{
    readonly Stage _stage = new();
    readonly Bundles _bundles = new();
    readonly AssetManager _assets;

    public AssetManagerTests()
    {
        UIHost.Current = new SampleHost();
        _assets = new AssetManager(_bundles);
        _stage.Root.Add(new CoroutineExecuter(), _assets);
    }

    public void Dispose() => _stage.Dispose();

    T? Answer<T>(Task<T?> task)
    {
        _stage.Until(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    [Theory]
    [InlineData(2, true, 3)]
    [InlineData(3, false, 3)]
    public void The_start_tries_three_times(int failures, bool succeeds, int attempts)
    {
        _bundles.Failures = failures;
        var start = _assets.InitAssetsAsync(() => { }, (_, _, _, _) => { }, _ => Task.CompletedTask);
        _stage.Run(5);
        Assert.Equal(succeeds, start.IsCompletedSuccessfully);
        Assert.Equal(attempts, _bundles.Attempts);
    }

    [Theory]
    [InlineData((1 << 20) - 1, "")]
    [InlineData(3 << 20, "ask 3, start, 50% 1/3")]
    public void Only_a_megabyte_or_more_is_asked_for_and_downloaded(long size, string expected)
    {
        _bundles.Size = size;
        var told = new List<string>();
        var start = _assets.InitAssetsAsync(
            () => told.Add("start"),
            (share, now, all, _) => told.Add($"{share * 100}% {now}/{all}"),
            megabytes =>
            {
                told.Add($"ask {megabytes}");
                return Task.CompletedTask;
            }
        );
        _stage.Run(3);
        Assert.True(start.IsCompletedSuccessfully);
        Assert.Equal(expected, string.Join(", ", told.Distinct()));
    }

    [Fact]
    public void An_asset_is_loaded_once_and_freed_by_its_last_holder()
    {
        var first = _assets.GetObject<string>("hat");
        var second = _assets.GetObject<string>("hat");
        var wrongKind = _assets.GetObject<Node>("hat");
        _bundles.Arrival.SetResult("a hat");
        Assert.Equal(("a hat", "a hat", null), (Answer(first), Answer(second), Answer(wrongKind)));
        Assert.Single(_bundles.Loads);

        _assets.UnloadObject("hat");
        _assets.UnloadObject("hat");
        Assert.Empty(_bundles.Released);
        _assets.UnloadObject("hat");
        Assert.Single(_bundles.Released);
    }

    [Fact]
    public void A_picture_comes_when_it_is_there_and_goes_with_its_page()
    {
        string address = "poster";
        var picture = new ContentPicture(() => address);
        _stage.Root.Add(picture);
        _stage.Run(0.1);
        Assert.Null(picture.Texture);
        var poster = new Texture(() => null);
        _bundles.Arrival.SetResult(poster);
        _stage.Run(1);
        Assert.Equal((poster, 1f), (picture.Texture, picture.Opacity));

        address = "";
        _stage.Run(0.1);
        Assert.Null(picture.Texture);
        picture.Destroy();
        _stage.Run(0.1);
        Assert.Equal([poster], _bundles.Released);
    }

    [Theory]
    [InlineData("poster", typeof(ContentPicture))]
    [InlineData("node_boss", typeof(Icon))]
    [InlineData("never_drawn", typeof(Label))]
    [InlineData("", typeof(Label))]
    public void What_content_names_takes_the_usual_place_if_the_game_has_it(string assetId, Type shown) =>
        Assert.IsType(
            shown,
            ContentArt.Poster(assetId, _ => Kit.Stack(Kit.Text("usual")), () => null).Children.Single()
        );

    [Fact]
    public void After_a_failed_load_the_next_request_tries_again()
    {
        _bundles.Arrival.SetException(new IOException("torn"));
        Assert.Null(Answer(_assets.GetObject<string>("hat")));
        _bundles.Arrival = new();
        _bundles.Arrival.SetResult("a hat");
        Assert.Equal("a hat", Answer(_assets.GetObject<string>("hat")));
    }

    [Fact]
    public void What_is_dropped_while_it_loads_is_freed_on_arrival()
    {
        _ = _assets.GetObject<string>("hat");
        _ = _assets.GetObject<string>("belt", keepAlwaysLoaded: true);
        _assets.UnloadAllAssets();
        _bundles.Arrival.SetResult("a thing");
        _stage.Run(0.1);
        Assert.Single(_bundles.Released);
        Assert.Equal("a thing", Answer(_assets.GetObject<string>("belt")));
    }
}
