using System.Globalization;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.Screens.Roster;

/// <summary>One star on the road: reached, within reach, or still far; what it brings and what it takes.</summary>
public sealed class RankInfoElement : Node
{
    public RankInfoElement(WrestlerTemplate wrestler, CharacterRankData rank)
    {
        bool isReached = rank.Id <= wrestler.Rank;
        bool isNext = rank.Id == wrestler.Rank + 1 && rank.Id <= wrestler.CurrentMaxRank?.Id;
        bool isWithinReach =
            isNext && wrestler.CanRankUp(UIHost.Current.Player) && new Price(rank.CurrencyId, rank.Cost).CanBePaid;
        this.Named($"Rank_{rank.Id}").On(isNext ? Theme.Empty with { Border = Theme.Gold } : Theme.Row);
        Add(
            Row(
                    Icon(
                            isReached ? "check-mark"
                                : isWithinReach ? "upgrade"
                                : "padlock",
                            44,
                            ColourOf(isReached, isWithinReach)
                        )
                        .Align(null, Side.Middle),
                    Column(RankStars(() => rank.Id, 34).Align(Side.Start), Text(Bonus(rank), Theme.Strong))
                        .Grow()
                        .Align(null, Side.Middle),
                    Text(() => Requirement(wrestler, rank), Theme.Strong)
                        .Align(null, Side.Middle)
                        .ShownIf(() => !isReached)
                )
                .Gap(20)
                .Pad(22, 0)
        );
    }

    static SkiaSharp.SKColor ColourOf(bool isReached, bool isWithinReach) =>
        isReached ? Theme.Green
        : isWithinReach ? Theme.Gold
        : Theme.Muted;

    static string Bonus(CharacterRankData rank)
    {
        string share = (rank.Multiplier - 1).ToString("P0", CultureInfo.CurrentCulture);
        return rank.Multiplier <= 1 ? Loc("Rank_Start") : Loc("Loc_RankUpScreen_RankBonus").Replace("{0}", share);
    }

    static string Requirement(WrestlerTemplate wrestler, CharacterRankData rank) =>
        rank.Condition == RankCondition.Ascended && !wrestler.IsNFT
            ? Loc(UIHost.Current.User.ProfileServerData.WalletInfo == null ? "Rank_NeedsWallet" : "Rank_NeedsAscent")
            : Loc("Loc_RankUpScreen_RankRequirement")
                .Replace("{shards}", $"{UIHost.Current.Player.GetItemCount(wrestler.Data.ShardItem)} / {rank.Shards}");
}
