using SkiaSharp;
using VexoGame.Core;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>How currency flies from a reward to its counter.</summary>
public sealed record RewardEffect
{
    public int AmountOfParticlesToSpawn { get; init; } = 8;
    public float DelayBetweenParticles { get; init; } = 0.025f;
    public float BurstSeconds { get; init; } = 0.22f;
    public float FlySeconds { get; init; } = 0.45f;
    public float BurstRadius { get; init; } = 130;
}

/// <summary>
/// Lets coins and gems burst out of reward tiles and fly to the top bar. Book the reward before this is played: the
/// page may close while they are in the air.
/// </summary>
public static class RewardEffectsHandler
{
    const float Size = 56;

    static readonly RewardEffect Default = new();

    /// <summary>Ends when the last one has landed. Only currencies fly.</summary>
    public static Task Trigger(IEnumerable<RewardBaseUI> rewards, RewardEffect? effect = null)
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        var flights = new List<Task>();
        foreach (var reward in rewards.Where(reward => reward.IsCurrencyReward))
            flights.Add(
                Fly(reward, navigator.GetActiveCurrencyUI(reward.RewardDetails.ItemDataBase.ItemId), effect ?? Default)
            );
        if (flights.Count > 0)
            UIHost.Current.Play(UISound.Reward);
        return Task.WhenAll(flights);
    }

    /// <summary>Without a counter on the page they fly out of it, to where counters usually are.</summary>
    static Task Fly(RewardBaseUI reward, CurrencyUI? counter, RewardEffect effect)
    {
        var host = CoroutineExecuter.Instance;
        var symbol = Symbols.Find(reward.RewardDetails.IconImageAddress);
        var (from, to) = (reward.OnCanvas(), counter?.Icon.OnCanvas() ?? new(Stage.Canvas.Width * 0.85f, -Size));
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
                    };
                    Put(coin, from, from, 0);
                    host.Stage!.Root.Add(coin);
                    await Travel(coin, from, from + Burst(i, effect), to, effect);
                    coin.Destroy();
                    counter.Alive()?.Bump();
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
