using SkiaSharp;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>How rewards fly to where they are kept.</summary>
public sealed record RewardEffect
{
    public int AmountOfParticlesToSpawn { get; init; } = 8;
    public float DelayBetweenParticles { get; init; } = 0.025f;
    public float BurstSeconds { get; init; } = 0.22f;
    public float FlySeconds { get; init; } = 0.45f;
    public float BurstRadius { get; init; } = 130;
}

/// <summary>
/// Lets what was won burst out of its tiles and fly to where it is kept. Book the reward before this is played: the
/// page may close while they are in the air.
/// </summary>
public static class RewardEffectsHandler
{
    const float Size = 56;

    static readonly RewardEffect _default = new();

    /// <summary>Ends when the last one has landed. What has no counter goes into the bag.</summary>
    public static Task Trigger(IEnumerable<RewardBaseUI> rewards, RewardEffect? effect = null)
    {
        effect ??= _default;
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        Task[] flights =
        [
            .. rewards.Select(reward =>
                reward.IsCurrencyReward
                    ? FlyToCounter(
                        reward,
                        navigator.GetActiveCurrencyUI(reward.RewardDetails.ItemDataBase.ItemId),
                        effect
                    )
                    : Fly(reward, Bag, null, effect with { AmountOfParticlesToSpawn = 1 })
            ),
        ];
        if (flights.Length > 0)
            UIHost.Current.Play(UISound.Reward);
        return Task.WhenAll(flights);
    }

    /// <summary>The menu button that leads to it, or else the way to that menu.</summary>
    static SKPoint Bag => (Find("OpenHamburgerMenu") ?? Find("GoHome"))?.OnCanvas() ?? new(Size, -Size);

    static Node? Find(string name) =>
        CoroutineExecuter.Instance.Stage!.Root.All().FirstOrDefault(node => node.IsActive && node.Name == name);

    /// <summary>Without a counter on the page they fly out of it, to where counters usually are.</summary>
    static Task FlyToCounter(RewardBaseUI reward, CurrencyUI? counter, RewardEffect effect) =>
        Fly(
            reward,
            counter?.Icon.OnCanvas() ?? new(Stage.Canvas.Width * 0.85f, -Size),
            () => counter.Alive()?.Bump(),
            effect
        );

    static Task Fly(RewardBaseUI reward, SKPoint to, Action? landed, RewardEffect effect)
    {
        var host = CoroutineExecuter.Instance;
        var symbol =
            reward.RewardDetails.ItemDataBase is WrestlerData
                ? new Symbol("card-pickup", Theme.Gold)
                : Symbols.Find(reward.RewardDetails.IconImageAddress);
        var from = reward.OnCanvas();
        return Task.WhenAll(
            Enumerable
                .Range(0, effect.AmountOfParticlesToSpawn)
                .Select(async i =>
                {
                    await host.WaitReal(i * effect.DelayBetweenParticles);
                    var coin = new Icon(symbol.Icon, Size, symbol.Colour)
                    {
                        AlignX = Side.Start,
                        AlignY = Side.Start,
                        Layer = UILayer.Effects,
                        Touchable = false,
                        Shift = from - new SKPoint(Size / 2, Size / 2),
                    };
                    Put(coin, from, from, 0);
                    host.Stage!.Root.Add(coin);
                    await Travel(coin, from, from + Burst(i, effect), to, effect);
                    coin.Destroy();
                    landed?.Invoke();
                })
        );
    }

    static async Task Travel(Node coin, SKPoint from, SKPoint burst, SKPoint to, RewardEffect effect)
    {
        await coin.Animate(effect.BurstSeconds, t => Put(coin, from, burst, t), real: true);
        await coin.Animate(effect.FlySeconds, t => Put(coin, burst, to, t), Ease.In, real: true);
    }

    /// <summary>Scattered, but the same each time.</summary>
    static SKPoint Burst(int index, RewardEffect effect)
    {
        var (sin, cos) = MathF.SinCos(index * 2.4f);
        float reach = effect.BurstRadius * (0.55f + 0.45f * (index * 0.618f % 1));
        return new(cos * reach, sin * reach);
    }

    static void Put(Node coin, SKPoint from, SKPoint to, float t) =>
        coin.Shift = new(from.X + (to.X - from.X) * t - Size / 2, from.Y + (to.Y - from.Y) * t - Size / 2);
}
