using VexoGame.BattleScene;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Any page or piece alone, with the game's real content and a made-up player.</summary>
sealed class Showcase : IDisposable
{
    const double SettleSeconds = 2;

    /// <summary>Those that 'bake' has taken; silhouettes for the others.</summary>
    static IPortraits Portraits => field ??= Troupe.Instance.Portraits;

    public Showcase() => UIHost.Current = new SampleHost { Portraits = Portraits };

    public Stage Stage { get; } = new();

    public static IEnumerable<string> Names => Samples.All.Keys.Order();

    /// <summary>Shows it and waits until nothing moves any more.</summary>
    public void Open(string name)
    {
        if (!Samples.All.TryGetValue(name, out var make))
            throw new UsageException($"Nothing is called '{name}'. There are: {string.Join(", ", Names)}");
        Stage.Root.Add(new AssetManager(LocalBundles.Installed));
        Stage.Root.Add(make());
        Stage.Run(SettleSeconds);
    }

    public void Dispose()
    {
        Stage.Dispose();
        SingletonObjects.Clear();
    }
}
