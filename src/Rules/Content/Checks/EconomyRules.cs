using VexoGame.Base;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content.Checks;

/// <summary>What can be spent can be earned, and what can be earned is good for something.</summary>
static class EconomyRules
{
    /// <summary>Cells that name what somebody has to pay or hand in.</summary>
    static readonly HashSet<string> _prices =
    [
        "costCurrencyId",
        "craftCurrencyId",
        "missCurrencyId",
        "currencyId",
        "recipe",
        "itemMoveId",
        "shardItem",
    ];

    /// <summary>Cells that name what somebody is given.</summary>
    static readonly HashSet<string> _gifts = ["rewardId", "gachaItemId"];

    /// <summary>Cells in which -1 means something, such as any number of times.</summary>
    static readonly HashSet<string> _signed = ["value", "times"];

    /// <summary>Sheets whose rewards players see beforehand, without a chance beside them.</summary>
    static readonly string[] _promises =
    [
        "offerContent",
        "dailyMissionItem",
        "battlePassRewards",
        "battlePass",
        "playerLevelXP",
        "pvpLeague",
        "stepReward",
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content) =>
        [
            .. FindUseless(content),
            .. FindBadFood(content),
            .. FindEmptyTabs(content),
            .. FindNegative(content),
            .. FindUnpriced(content),
            .. FindTwicePriced(content),
            .. FindUnseen(content),
            .. FindUnknownConditions(content),
            .. FindUnopened(content),
            .. FindEndless(content),
            .. FindUnshown(content),
            .. FindUncertain(content),
        ];

    static IEnumerable<SheetFault> FindUseless(CompiledContent content)
    {
        var spent = new Dictionary<string, (string Sheet, string Row, string Cell)>();
        var given = new Dictionary<string, (string Sheet, string Row, string Cell)>();
        foreach (string sheet in content.Document.Keys)
        foreach (var (id, row) in content.Rows(sheet))
        foreach (var (_, cell, value) in sheet != "character" || IsForHire(row) ? CellsIn(row) : [])
        {
            if (value is not string item)
                continue;
            if (_prices.Contains(cell))
                spent.TryAdd(item, (sheet, id, cell));
            if (_gifts.Contains(cell))
                given.TryAdd(item, (sheet, id, cell));
        }
        foreach (var (item, (sheet, row, cell)) in spent)
            if (item.Length > 0 && !given.ContainsKey(item))
                yield return new(sheet, row, cell, $"'{item}' is asked for, but nothing ever gives it");
        foreach (var (item, (sheet, row, cell)) in given)
            if (!spent.ContainsKey(item) && IsGoodForSpendingOnly(content, item))
                yield return new(sheet, row, cell, $"'{item}' is given, but nothing ever asks for it");
    }

    static IEnumerable<SheetFault> FindBadFood(CompiledContent content)
    {
        var eaters = content.Rows("character").Select(wrestler => wrestler.Row.Get("affinity", "")).ToHashSet();
        var currencies = new Dictionary<string, string>();
        foreach (var (id, food) in content.Rows("itemXp"))
        {
            string affinity = food.Get("affinity", "");
            string currency = food.Get("currencyId", "");
            if (!eaters.Contains(affinity))
                yield return new("itemXp", id, "affinity", "must be that of a wrestler, or nobody eats it");
            if (!(food.Number("xp") > 0))
                yield return new("itemXp", id, "xp", "must be above 0, or it trains nobody");
            if (!currencies.TryAdd(affinity, currency) && currencies[affinity] != currency)
                yield return new("itemXp", id, "currencyId", "must be that of the others: a meal has one price");
        }
    }

    /// <summary>What players get of these kinds is opened, signed or counted at once.</summary>
    static IEnumerable<SheetFault> FindEmptyTabs(CompiledContent content) =>
        from tab in content.Rows("inventoryTab")
        let kind = tab.Row.Get("itemCategory", "")
        where kind is "ChestItemReward" or "CharacterReward" or "PlayerXpReward" or "GachaPoolReward"
        select new SheetFault("inventoryTab", tab.Id, "itemCategory", $"nothing of the kind {kind} is kept in the bag");

    static bool IsGoodForSpendingOnly(CompiledContent content, string item) =>
        new[] { "currency", "itemMove", "itemGear" }.Any(sheet =>
            content.Document.Get<JsonMap>(sheet)?.ContainsKey(item) == true
        );

    static IEnumerable<SheetFault> FindNegative(CompiledContent content) =>
        from sheet in content.Document.Keys
        from row in content.Rows(sheet)
        from found in CellsIn(row.Row)
        where found.Value is < 0L or < 0.0 && (sheet == "constants" || !_signed.Contains(found.Cell))
        select new SheetFault(sheet, row.Id, found.Place, $"is {found.Value}, and can't be below 0");

    /// <summary>What costs nothing can be had as often as one likes, so nothing may cost nothing by mistake.</summary>
    static IEnumerable<SheetFault> FindUnpriced(CompiledContent content)
    {
        foreach (var (id, store) in content.Rows("store"))
        foreach (var (step, offer) in store.Maps("storeDetail").Index())
        {
            double? price =
                offer.Get("iap", "") != "" ? offer.Number("iapPrice")
                : offer.Get("costCurrencyId", "") != "" ? offer.Number("amount")
                : null;
            if (price == null)
                yield return new(
                    "store",
                    id,
                    $"storeDetail[{step}]",
                    "needs a price, also if it is 0: costCurrencyId with amount, or iap with iapPrice"
                );
            else if (price == 0 && !(offer.Number("pulls") > 0))
                yield return new("store", id, $"storeDetail[{step}].pulls", "is needed, since the offer is free");
        }
    }

    /// <summary>The till knows a product's price, and not from which offer somebody has come.</summary>
    static IEnumerable<SheetFault> FindTwicePriced(CompiledContent content)
    {
        var prices = new Dictionary<string, double?>();
        foreach (var (id, store) in content.Rows("store"))
        foreach (var (step, offer) in store.Maps("storeDetail").Index())
        {
            var (product, price) = (offer.Get("iap", ""), offer.Number("iapPrice"));
            if (product != "" && !prices.TryAdd(product, price) && prices[product] != price)
                yield return new(
                    "store",
                    id,
                    $"storeDetail[{step}].iap",
                    $"'{product}' is sold for {prices[product]} already, and a product has one price"
                );
        }
    }

    /// <summary>An offer stands on a shelf, or else some notice sells it.</summary>
    static IEnumerable<SheetFault> FindUnseen(CompiledContent content)
    {
        var announced = content.Rows("promotion").Select(row => row.Row.Get("linkedPromo", "")).ToHashSet();
        return from store in content.Rows("store")
            where store.Row.Get("storeTabId", "") == "" && !announced.Contains(store.Id)
            select new SheetFault("store", store.Id, "storeTabId", "is needed, or nobody ever sees the offer");
    }

    static IEnumerable<SheetFault> FindUnknownConditions(CompiledContent content)
    {
        string[] tickets = [.. content.Rows("battlePassType").Select(row => row.Id)];
        foreach (var (id, condition) in content.Rows("storeConditions"))
            if (condition.Get("filterType", "") != "BattlePassTicket")
                yield return new("storeConditions", id, "filterType", "must be BattlePassTicket");
            else if (!tickets.Contains(condition.Get("conditionType", "")))
                yield return new(
                    "storeConditions",
                    id,
                    "conditionType",
                    $"must be one of {string.Join(", ", tickets)}"
                );
    }

    /// <summary>What was in a chest is shown only after a purchase that was confirmed.</summary>
    static IEnumerable<SheetFault> FindUnshown(CompiledContent content)
    {
        var chests = content.Rows("itemChest").Select(chest => chest.Id).ToHashSet();
        return from store in content.Rows("store")
            where !store.Row.Get<bool>("confirmation")
            let held = store.Row.Maps("storeDetail").SelectMany(offer => offer.Maps("storeDetailGuaranteed"))
            where held.Any(line => chests.Contains(line.Get("guaranteedId", "")))
            select new SheetFault(
                "store",
                store.Id,
                "confirmation",
                "must be true, or nobody sees what was in the chest"
            );
    }

    static IEnumerable<SheetFault> FindUncertain(CompiledContent content)
    {
        var uncertain = content
            .Rows("rewardPack")
            .Where(pack => pack.Row.Maps("rewardPackDetail").Any(line => line.ContainsKey("probability")))
            .Select(pack => pack.Id)
            .ToHashSet();
        return from sheet in _promises
            from row in content.Rows(sheet)
            from found in CellsIn(row.Row)
            where found.Value is string reward && uncertain.Contains(reward)
            select new SheetFault(sheet, row.Id, found.Place, "must be certain: only battles show a chance");
    }

    /// <summary>Each step of a season is opened by some ticket that players can have.</summary>
    static IEnumerable<SheetFault> FindUnopened(CompiledContent content)
    {
        var given = content.Rows("rewardPack").SelectMany(pack => pack.Row.Maps("rewardPackDetail"));
        var tickets = given.Select(line => line.Get("rewardId", "")).Append("Free" + ItemRewardDefinition.TicketSuffix);
        var opened = content
            .Rows("battlePassType")
            .IntersectBy(tickets, ticket => ticket.Id + ItemRewardDefinition.TicketSuffix)
            .SelectMany(ticket => ticket.Row.Texts("includedRewards"))
            .ToHashSet();
        foreach (var (id, season) in content.Rows("battlePassRewards"))
        foreach (var (place, step) in season.Maps("battlePassRewardsDetail").Index())
            if (!opened.Contains(step.Get("battlePassTypeId", "")))
                yield return new(
                    "battlePassRewards",
                    id,
                    $"battlePassRewardsDetail[{place}].battlePassTypeId",
                    "no ticket that players can have opens this step"
                );
    }

    /// <summary>
    /// Chests open as they are given, and may hold chests again, as long as these get fewer: after so many openings, one
    /// inside the other, hardly any is left.
    /// </summary>
    static IEnumerable<SheetFault> FindEndless(CompiledContent content)
    {
        const int Openings = 100;
        var pools = content.Rows("gachaPool").ToDictionary(pool => pool.Id, pool => pool.Row);
        var chests = content
            .Rows("chestContent")
            .ToDictionary(chest => chest.Id, chest => AverageOf(chest.Row, pools).ToList());
        var left = chests.ToDictionary(chest => chest.Key, _ => 1.0);
        for (int opening = 0; opening < Openings; opening++)
            left = chests.ToDictionary(
                chest => chest.Key,
                chest => chest.Value.Sum(held => held.Amount * left.GetValueOrDefault(held.Item))
            );
        return from chest in left
            where chest.Value > 0.1
            select new SheetFault("chestContent", chest.Key, "pool", "leads to ever more chests, without an end");
    }

    /// <summary>What a chest holds on average.</summary>
    static IEnumerable<(string Item, double Amount)> AverageOf(JsonMap chest, Dictionary<string, JsonMap> pools)
    {
        var lines = chest.Texts("pool").Where(pools.ContainsKey).Select(id => pools[id]).ToList();
        double draws = chest.Number("draws") ?? 1;
        double weights = lines.Sum(line => line.Get<long>("weight"));
        return from line in lines
            let amount = (line.Get<long>("min") + line.Get<long>("max")) / 2.0
            select (line.Get("gachaItemId", ""), draws * line.Get<long>("weight") / weights * amount);
    }
}
