using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens;

/// <summary>
/// A page whose content the backend tells anew whenever it is shown. In place of an empty list it says why there is
/// nothing; after a failure it can be asked again.
/// </summary>
public abstract class FetchedPage : AbstractPage
{
    bool _hasFailed;
    int _fetches;
    DateTime _day = Today;

    /// <summary>A second late, since the backend's clock may be a little behind.</summary>
    static DateTime Today => UIHost.Current.Clock.UtcNow.AddSeconds(-1).Date;

    /// <summary>What there is to say when nothing came.</summary>
    protected abstract string EmptyLocId { get; }

    protected abstract bool IsEmpty { get; }

    /// <summary>Whoever stays over midnight finds something else there.</summary>
    protected virtual bool IsNewEachDay => false;

    /// <summary>Reads what the page shows; false when there was no answer.</summary>
    protected abstract Task<bool> Fetch();

    protected abstract Node Content();

    /// <summary>Looked at alone, a page keeps what its preview has given it.</summary>
    protected sealed override async Task Load()
    {
        _day = Today;
        if (!UIHost.Current.IsLive)
            return;
        int fetch = ++_fetches;
        bool answered = await Fetch();
        if (fetch == _fetches) // otherwise something else has been asked for since
            _hasFailed = !answered;
    }

    protected override void OnFrame(float seconds)
    {
        if (IsNewEachDay && _day != Today && !IsAtWork)
            Stage.Run(Reload);
    }

    protected sealed override Node Layout() =>
        Stack(
            Content().ShownIf(() => !_hasFailed && !IsEmpty),
            Column(
                    Text(() => Loc(_hasFailed ? "Page_NoAnswer" : EmptyLocId), Theme.Heading)
                        .Centred()
                        .Wrapped()
                        .Named("Empty"),
                    Button(Loc("ChangeIcon_Retry"), Reload, Theme.Primary)
                        .Named("Retry")
                        .Size(360, 92)
                        .Align(Side.Middle)
                        .ShownIf(() => _hasFailed)
                )
                .Gap(36)
                .Wide(900)
                .Middle()
                .ShownIf(() => Completed && (_hasFailed || IsEmpty))
        );
}
