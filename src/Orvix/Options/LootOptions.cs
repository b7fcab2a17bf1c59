using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>What a draw depends on.</summary>
public class LootContextOptions(string state = "") : Options(state)
{
    [Option("context", OptionType.Body)]
    public LootContext? Context { get; set; }

    /// <summary>Names the account that the draw is for.</summary>
    public void SetAccountId(string accountId) => ((Context ??= new()).Arguments ??= []).Add("account_id", accountId);
}

/// <summary>What is kept with a redeemed code.</summary>
public class RedeemOptions(string state = "") : Options(state)
{
    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; } = [];
}

/// <summary>The same, with what only servers may write.</summary>
public class ServerRedeemOptions(string state = "") : RedeemOptions(state)
{
    [Option("server_data", OptionType.Body)]
    public Dictionary<string, object?>? ServerData { get; set; } = [];
}
