using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>The player's own standing at the foot of a duel's page.</summary>
sealed class PvpBottomBannerUI : Node
{
    const float CountSeconds = 1;

    readonly Func<PvpProgress?> _standing;
    PvpProgress? _counted;
    long _score;

    public PvpBottomBannerUI(Func<PvpProgress?> standing, Node actions)
    {
        _standing = standing;
        Name = "Standing";
        this.On(() => Theme.Stand(Ranks.ColourOf(standing()?.Rank ?? 0), 4));
        Add(
            Row(
                    WrestlerParts
                        .Face(() =>
                            standing() is { DefenderId: not "" } known
                                ? UIHost.Current.GameData.Characters.GetWrestler(known.DefenderId)
                                : null
                        )
                        .Size(76, 76),
                    Fact(() => standing()?.UserName ?? "", () => Loc(standing()?.League?.NameLocalizationId ?? ""))
                        .Named("Player")
                        .Grow(),
                    Fact(() => $"{standing()?.Rank}", () => Loc("Duel_Rank")).Named("Rank"),
                    Fact(() => $"{_score}", () => Loc("Duel_Score")).Named("Score"),
                    Fact(() => $"{standing()?.PowerScore}", () => Loc("Power")).Named("Power"),
                    actions.Align(null, Side.Middle)
                )
                .Gap(44)
                .Pad(22, 10)
        );
    }

    static Line Fact(Func<string> value, Func<string> title) =>
        Column(Text(value, Theme.Heading).Verbatim().Named("Value"), Text(title, Theme.Small))
            .Gap(0)
            .Align(null, Side.Middle);

    /// <summary>Whoever comes back from a fight sees the points arrive.</summary>
    protected override void OnFrame(float seconds)
    {
        if (_standing() is not { } standing || standing == _counted)
            return;
        var match = ReferenceHolder.Instance.MatchControllerInstance;
        long before = Math.Min(match.PvpTrophies, standing.Score);
        (_counted, match.PvpTrophies) = (standing, standing.Score);
        Stage.Run(() => Count(standing, before));
    }

    Task Count(PvpProgress standing, long before) =>
        Animate(
            before == standing.Score ? 0 : CountSeconds,
            t =>
            {
                if (standing == _counted)
                    _score = before + (long)((standing.Score - before) * (double)t);
            },
            real: true
        );
}
