using System.Globalization;
using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;
using EType = VexoGame.Rules.Sheets.BattlePassContainerGameData.EType;

namespace VexoGame.LocalBackend.Game;

/// <summary>The season's pass: battles and missions climb it, and tickets open its better rewards.</summary>
static class BattlePasses
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("GET", "get-battle-pass-info", Info),
        Endpoint.Game("POST", "claim-battle-pass-reward", Claim),
        Endpoint.Game("POST", "validate-battle-pass", (Call call) =>
        {
            call.Pass();
            return new { success = true };
        }),
    ];

    static object Info(Call call, string battlePassId)
    {
        var (pass, state) = call.Pass(battlePassId);
        return new
        {
            id = battlePassId,
            battlePassPoints = state.Points,
            bonusStepCount = state.BonusSteps,
            steps = pass.BattlePassRewardsDetailDefinitions.Select(step => new
            {
                order = step.Order,
                stepPoints = step.StepPoints,
                battlePassTypeId = step.BattlePassTypeDefinition?.Id,
                rewardPackId = step.RewardPackId,
                currencyId = step.Currency?.Id,
                amount = step.Amount,
                claimed = state.Claimed.ContainsKey(step.Order),
                claimedDate = state.Claimed.TryGetValue(step.Order, out var date)
                    ? date.ToUnixMilliseconds().ToString(CultureInfo.InvariantCulture)
                    : "",
                claimable = !state.Claimed.ContainsKey(step.Order)
                    && (pass.IsPostView ? call.HasTicketFor(step) : call.HasEarned(step, state)),
            }),
        };
    }

    static object Claim(Call call, string battlePassId, int order)
    {
        var (pass, state) = call.Pass(battlePassId);
        var step = Check.Found(
            pass.BattlePassRewardsDetailDefinitions.FirstOrDefault(step => step.Order == order),
            "UnknownStep",
            "The pass has no such step."
        );
        Check.That(!state.Claimed.ContainsKey(order), "AlreadyClaimed", "You have had this reward.");
        Check.That(call.HasTicketFor(step), "NoTicket", "This step needs a better ticket.");
        // When the season is over, what was missed can still be bought.
        if (!step.HasEnoughPoints(state.Points))
        {
            Check.That(pass.IsPostView, "NotReached", "You haven't earned this step yet.");
            call.Pay(step.Currency?.Id, step.Amount);
        }
        state.Claimed[order] = call.UtcNow;
        return new { success = true, rewards = call.Grant(step.RewardPackDetails).Describe() };
    }

    /// <summary>Adds points to the running pass. Past its last step they turn into bonus packs in the inbox.</summary>
    public static void EarnBattlePoints(this Call call, int points)
    {
        if (call.Pass() is not var (pass, state) || pass.IsPostView)
            return;
        state.Points += points;
        int last = pass.BattlePassRewardsDetailDefinitions.Select(step => step.StepPoints).DefaultIfEmpty().Max();
        while (
            pass.BonusRewardPoints > 0
            && state.BonusSteps < pass.BonusRewardCap
            && state.Points >= last + (state.BonusSteps + 1) * pass.BonusRewardPoints
        )
        {
            state.BonusSteps++;
            call.SendLetter("season", "Inbox_SeasonBonus_Title", "Inbox_SeasonBonus_Message", [pass.BonusRewardPackId]);
        }
    }

    /// <summary>What the profile tells of the pass; nothing between seasons.</summary>
    public static object? DescribePass(this Call call) =>
        call.Pass() is var (pass, state)
            ? new
            {
                id = pass.Id,
                battlePassPoints = state.Points,
                types = call.HeldTickets()
                    .Select(type => new
                    {
                        type = type.Id,
                        claimed = pass.BattlePassRewardsDetailDefinitions.Count(step =>
                            step.BattlePassTypeDefinition == type && state.Claimed.ContainsKey(step.Order)
                        ),
                    }),
            }
            : null;

    static (BattlePassDefinition Pass, PassRecord State) Pass(this Call call, string id) =>
        call.Pass() is var (pass, state) && pass.Id == id
            ? (pass, state)
            : throw new Refusal("UnknownPass", "This season has ended.");

    /// <summary>The running season, or else the last one while it is still shown. Each sells its own tickets.</summary>
    static (BattlePassDefinition Pass, PassRecord State)? Pass(this Call call)
    {
        var pass = call
            .Game.BattlePassContainerGameData.BattlePassGameData.Entries.Values.Where(pass => pass.IsValid)
            .MinBy(pass => pass.IsPostView);
        if (pass == null)
            return null;
        if (call.Player.Pass is not { } state || !state.Season.IsRun(pass.StartTime, pass.EndTime, state.End))
        {
            var earlier = call.Player.EarlierPass;
            call.CloseSeason(pass);
            if (earlier?.Season.IsRun(pass.StartTime, pass.EndTime, earlier.End) == true)
                return (pass, call.Reopen(earlier));
            call.Player.Pass = state = new PassRecord { Id = pass.Id, Season = pass.StartTime };
            foreach (var ticket in pass.BattlePassStoreDetailDefinitions)
                call.Player.Stores.Remove(ticket.StoreData?.Id ?? "");
        }
        (state.Id, state.End) = (pass.Id, pass.EndTime); // an edition may have put another in its place
        return (pass, state);
    }

    /// <summary>The clock was ahead, and is right again: the season goes on where it stood.</summary>
    static PassRecord Reopen(this Call call, PassRecord pass)
    {
        foreach (string ticket in pass.Tickets)
            if (call.Player.Items.TryGetValue(ticket, out var item))
                (item.Count, item.UpdatedAt) = (1, call.UtcNow);
        return call.Player.Pass = pass;
    }

    /// <summary>Sends on what was earned and not collected, and takes back the tickets, which name no season.</summary>
    /// <param name="next">Pays for one that the game no longer has: all seasons share a track.</param>
    static void CloseSeason(this Call call, BattlePassDefinition next)
    {
        var passes = call.Game.BattlePassContainerGameData.BattlePassGameData.Entries;
        if (call.Player.Pass is { } last)
        {
            var left = passes
                .GetValueOrDefault(last.Id, next)
                .BattlePassRewardsDetailDefinitions.Where(step =>
                    !last.Claimed.ContainsKey(step.Order) && call.HasEarned(step, last)
                )
                .ToList();
            call.SendLetter(
                "season",
                "Inbox_SeasonLeft_Title",
                "Inbox_SeasonLeft_Message",
                [.. left.Select(step => step.RewardPackId)]
            );
            foreach (var step in left)
                last.Claimed[step.Order] = call.UtcNow;
        }
        var tickets = call.Player.Items.Where(item => item.Value is { Kind: ItemKind.battle_pass_ticket, Count: > 0 });
        if (call.Player.Pass is { } closed)
            closed.Tickets = [.. tickets.Select(ticket => ticket.Key)];
        call.Player.EarlierPass = call.Player.Pass;
        foreach (var (_, ticket) in tickets)
            (ticket.Count, ticket.UpdatedAt) = (0, call.UtcNow);
    }

    static bool HasEarned(this Call call, BattlePassRewardsDetailDefinition step, PassRecord state) =>
        step.HasEnoughPoints(state.Points) && call.HasTicketFor(step);

    static bool HasTicketFor(this Call call, BattlePassRewardsDetailDefinition step) =>
        step.BattlePassTypeDefinition is { } type
        && call.HeldTickets().MaxBy(held => held.TypeId) is { } best
        && best.CheckIsUnlockPerTicketType(type.TypeId);

    /// <summary>
    /// A ticket for a season that can't be climbed any more, and in which the player has reached no step that it would
    /// newly open.
    /// </summary>
    public static bool IsBelatedTicket(this Call call, StoreData store) =>
        call.Pass() is var (pass, state)
        && pass.IsPostView
        && pass.BattlePassStoreDetailDefinitions.FirstOrDefault(sold => sold.StoreData == store)
            is { BattlePassTypeDefinition: { } ticket }
        && !pass.BattlePassRewardsDetailDefinitions.Any(step =>
            step.HasEnoughPoints(state.Points)
            && !call.HasTicketFor(step)
            && step.BattlePassTypeDefinition is { } type
            && ticket.CheckIsUnlockPerTicketType(type.TypeId)
        );

    /// <summary>The best tier that the player holds a ticket for in the present season.</summary>
    public static EType BestTicket(this Call call)
    {
        call.Pass(); // a new season takes the old tickets
        return call.HeldTickets().Select(held => held.TypeId).Append(EType.Free).Max();
    }

    static IEnumerable<BattlePassTypeDefinition> HeldTickets(this Call call) =>
        call.Game.BattlePassTypeGameData.Entries.Values.Where(call.HasTicket);

    static bool HasTicket(this Call call, BattlePassTypeDefinition type) =>
        type.TypeId == EType.Free || call.Holds(type.Id + ItemRewardDefinition.TicketSuffix) > 0;
}
