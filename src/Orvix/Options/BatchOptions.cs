namespace PellamGames.Orvix;

/// <summary>How the backend treats the requests of a batch.</summary>
public class BatchOptions(string state = "") : Options(state)
{
    [Option("allow_failures", OptionType.Body)]
    public bool AllowFailures { get; set; }

    [Option("use_transaction", OptionType.Body)]
    public bool UseTransaction { get; set; }

    [Option("parallel", OptionType.Body)]
    public bool Parallel { get; set; }
}
