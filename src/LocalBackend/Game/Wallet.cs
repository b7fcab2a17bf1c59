using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>Money and energy: what a player has, earns and pays.</summary>
static class Wallet
{
    /// <summary>What campaign battles cost.</summary>
    public const string Energy = "CampaignEnergy";

    public static readonly Endpoint[] Endpoints = [Endpoint.Game("GET", "get-profile-currencies", List)];

    /// <summary>Every currency, also at 0, since clients keep the old balance of one that is missing.</summary>
    static object List(Call call) =>
        new
        {
            currencies = call.Game.Currencies.Currencies.Keys.Select(id => new
            {
                item_slug = id,
                count = call.Balance(id),
            }),
        };

    public static int Balance(this Call call, string currencyId) => call.Held(currencyId).Count;

    public static void Earn(this Call call, string currencyId, int amount)
    {
        var held = call.Held(currencyId);
        held.Count = (int)Math.Min((long)held.Count + amount, int.MaxValue);
    }

    /// <summary>Takes a price, or refuses when the player can't afford it. What names no currency is free.</summary>
    public static void Pay(this Call call, string? currencyId, int amount, int times = 1)
    {
        amount = checked(amount * times);
        if (amount == 0 || string.IsNullOrEmpty(currencyId))
            return;
        var held = call.Held(currencyId);
        Check.That(amount > 0 && held.Count >= amount, "NotEnoughCurrency", "You can't afford this.");
        held.Count -= amount;
        call.Achieve(MilestoneType.Spend, currencyId, amount);
    }

    /// <summary>Up to where energy recharges; what is given beyond it stays.</summary>
    public static int EnergyCap(this Call call) =>
        call.Game.PlayerLevelXpGameData.GetReached(call.Player.Level).CampaignEnergyCap;

    /// <summary>The balance with what has recharged since the last look; only what is missing recharges.</summary>
    static Balance Held(this Call call, string currencyId)
    {
        var currency = Check.Found(
            call.Game.Currencies.GetCurrencyById(currencyId),
            "UnknownCurrency",
            "There is no such currency."
        );
        if (!call.Player.Currencies.TryGetValue(currencyId, out var held))
            call.Player.Currencies[currencyId] = held = new Balance();
        if (currency.RechargeRate <= 0)
            return held;
        int cap = call.EnergyCap();
        if (held.Count >= cap)
        {
            held.RechargedAt = null;
            return held;
        }
        var interval = TimeSpan.FromMinutes(currency.RechargeRate);
        // A moment to come was written while the clock was ahead
        var since = held.RechargedAt is { } known && known < call.UtcNow ? known : call.UtcNow;
        int gained = (int)Math.Clamp((call.UtcNow - since) / interval, 0, cap - held.Count);
        held.Count += gained;
        held.RechargedAt = held.Count == cap ? null : since + gained * interval;
        return held;
    }
}
