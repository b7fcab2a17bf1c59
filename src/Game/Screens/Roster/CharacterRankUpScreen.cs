using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.Screens.Roster;

/// <summary>Trades a wrestler's shards for the next star, and shows the whole road.</summary>
[Page(EScreenNames.ScreenCharacterRankUp)]
public sealed class CharacterRankUpScreen : WrestlerPage
{
    const int StarsInView = 7;

    protected override string Title => Loc("Title_Screen_RankUp");

    protected override string InfoLocId => "Loc_RankUpScreen_InfoButtonContent";

    protected override Node Desk(WrestlerTemplate wrestler)
    {
        var next =
            wrestler.Rank < wrestler.CurrentMaxRank?.Id
                ? Host.GameData.Characters.GetCharacterRank(wrestler.Rank + 1)
                : null;
        return Row(NextStar(wrestler, next).Grow(), Roadmap(wrestler).Grow()).Gap(Theme.WideGap);
    }

    Node NextStar(WrestlerTemplate wrestler, CharacterRankData? next) =>
        Column(
                RankStars(() => wrestler.Rank, 96).Align(Side.Middle).Named("Stars"),
                ShardProgress(() => wrestler).Named("Shards"),
                Growth(wrestler, next).Grow(),
                next == null
                    ? Text(Loc(wrestler.IsNFT ? "Ascended_Rank_Max" : "Common_Rank_Max"), Theme.Heading)
                        .Centred()
                        .Named("Maxed")
                    : PriceButton(
                            Loc("Upgrade"),
                            () => new(next.CurrencyId, next.Cost),
                            () => OpenDetail(wrestler, next)
                        )
                        .Named("Upgrade")
                        .With(button => button.Bind(() => button.IsAvailable = wrestler.CanRankUp(Host.Player)))
                        .High(100)
            )
            .Gap(30)
            .On(Theme.Panel)
            .Pad(28, 36, 28, 20);

    static Line Growth(WrestlerTemplate wrestler, CharacterRankData? next)
    {
        var grown = wrestler.Improved(rank: next?.Id);
        return Column(
                WrestlerPropertyUI.Growing.Select(property => new WrestlerPropertyUI(
                    property,
                    () => wrestler,
                    () => grown
                ))
            )
            .Gap(8);
    }

    /// <summary>With the stars that only ascending opens, where wrestlers can ascend.</summary>
    static Node Roadmap(WrestlerTemplate wrestler)
    {
        RankInfoElement[] stars =
        [
            .. Host
                .GameData.Characters.Ranks.Values.Where(rank =>
                    rank.Condition != RankCondition.Ascended || wrestler.IsNFT || HasWallets
                )
                .OrderBy(rank => rank.Id)
                .Select(rank => new RankInfoElement(wrestler, rank)),
        ];
        Node road =
            stars.Length <= StarsInView
                ? Column(stars.Select(star => star.Grow())).Gap(14)
                : Scroll(Column(stars.Select(star => star.High(98))).Gap(14));
        return Column(Text(Loc("Rank Roadmap"), Theme.Heading).Centred(), road.Grow())
            .Gap(20)
            .On(Theme.Panel)
            .Pad(28, 20);
    }

    static bool HasWallets => UIHost.Current.Config.NftConfig.Enable;

    Task OpenDetail(WrestlerTemplate wrestler, CharacterRankData next)
    {
        var price = new Price(next.CurrencyId, next.Cost);
        return UIManager.Open<CharacterRankProgressionModal>(detail =>
            detail.Setup(
                new(wrestler, wrestler.Improved(rank: next.Id), CharacterRankProgressionModal.RankOf, price, () =>
                    Upgrades.RankUp(wrestler, price)
                )
            )
        );
    }
}
