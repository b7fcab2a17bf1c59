namespace VexoGame.Tests.Wire;

/// <summary>What a player must hold, kept from what replies say was won and from the prices paid.</summary>
sealed class Ledger
{
    readonly SortedDictionary<string, long> _expected = [];

    public long this[string item] => _expected.GetValueOrDefault(item);

    public static async Task<Ledger> OpenAsync(WireCaller caller)
    {
        var ledger = new Ledger();
        foreach (var (item, count) in await HoldingsAsync(caller))
            ledger._expected[item] = count;
        return ledger;
    }

    /// <summary>Adds what a reply, or a notification, has won.</summary>
    public void Won(Reply rewards)
    {
        foreach (var rolled in (List<object?>)rewards.At("rolled_items")!)
            Change(
                (string)new Reply(rolled).At("properties.item_slug")!,
                (long)new Reply(rolled).At("properties.item_amount")!
            );
    }

    public void Paid(string item, long amount) => Change(item, -amount);

    public async Task CheckAsync(WireCaller caller)
    {
        var held = await HoldingsAsync(caller);
        Assert.Equal(_expected.Where(entry => entry.Value != 0), held.Where(entry => entry.Value != 0));
    }

    void Change(string item, long by) => _expected[item] = _expected.GetValueOrDefault(item) + by;

    static async Task<SortedDictionary<string, long>> HoldingsAsync(WireCaller caller)
    {
        var holdings = new SortedDictionary<string, long>();
        var currencies = await caller.PlayAsync("get-profile-currencies", verb: "GET");
        foreach (object? currency in (List<object?>)currencies.At("currencies")!)
            holdings[(string)new Reply(currency).At("item_slug")!] = (long)new Reply(currency).At("count")!;
        var inventory = await caller.SendAsync("GET", "/profiles/me/inventory");
        foreach (object? item in (List<object?>)inventory.Value!)
            holdings[(string)new Reply(item).At("item_slug")!] = (long)new Reply(item).At("count")!;
        holdings["PlayerXp"] = (long)(await caller.SendAsync("GET", "/profiles/me")).At("server_data.levelXP")!;
        return holdings;
    }
}
