namespace PellamGames.Orvix.Models;

/// <summary>How far a request for a match has come.</summary>
public enum MatchMakingState
{
    Submitted = 0,
    Failed = 1,
    Active = 2,
    Cancelled = 3,
    Timeout = 4,
    Completed = 5,
}

/// <summary>A request to be brought together with others; it tells how it goes, until its end.</summary>
public class MatchMakingRequest : TrackedModel
{
    ITimer? _patience;

    public event EventHandler? Tick;

    /// <summary>
    /// A match was found. <see cref="Services.MatchMakingService.Completed"/> brings it, and tells even of a search that
    /// was over before its request came back, already completed.
    /// </summary>
    public event EventHandler? Complete;
    public event EventHandler? Timeout;
    public event EventHandler? Cancel;

    [Key("cluster")]
    public string? Cluster { get; set; }

    [Key("criteria_slug")]
    public string? CriteriaSlug { get; set; }

    [Key("players")]
    public Dictionary<string, Profile>? Players { get; set; }

    [Key("reuse_match")]
    public bool ReuseMatch { get; set; }

    [Key("state", Converter = typeof(EnumConverter))]
    public MatchMakingState State { get; set; }

    /// <summary>When the backend last gave a sign of life, by the system's tick count.</summary>
    public int LastTickMillisecond { get; private set; }

    public void RaiseTick()
    {
        State = MatchMakingState.Active;
        LastTickMillisecond = Environment.TickCount;
        _patience?.Change(Services.MatchMakingService.MostSilence, System.Threading.Timeout.InfiniteTimeSpan);
        Tick?.Invoke(this, EventArgs.Empty);
    }

    public void RaiseComplete() => End(MatchMakingState.Completed, Complete);

    public void RaiseTimeout() => End(MatchMakingState.Timeout, Timeout);

    public void RaiseCancel() => End(MatchMakingState.Cancelled, Cancel);

    /// <summary>Calls back once when no tick has come for too long.</summary>
    internal void Watch(TimeProvider time, Action onSilence) =>
        _patience = time.CreateTimer(
            _ => onSilence(),
            null,
            Services.MatchMakingService.MostSilence,
            System.Threading.Timeout.InfiniteTimeSpan
        );

    protected override void OnDispose()
    {
        _patience?.Dispose();
        base.OnDispose();
    }

    void End(MatchMakingState state, EventHandler? told)
    {
        State = state;
        told?.Invoke(this, EventArgs.Empty);
        Dispose();
    }
}
