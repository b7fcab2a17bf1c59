using System.Globalization;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>What a chest may hold, and how likely each of it is.</summary>
[Page(EScreenNames.ModalInfoGacha)]
public class GachaInfoModal : ModalBase
{
    protected StoreDetailData? Offer { get; private set; }

    protected override string Title => Offer?.GetName is { Length: > 0 } name ? name : Loc("Possible_Rewards");

    protected override float PanelWidth => 1240;

    protected internal override void Preview() =>
        Setup(UIHost.Current.GameData.Stores.Stores["tour_trunk"].ListStoreDetails[0]);

    public void Setup(StoreDetailData storeDetailData) => Offer = storeDetailData;

    protected override Node Layout() => About(() => Offer, Content);

    /// <summary>The odds of chests; what else there is to say of other offers.</summary>
    protected virtual Node Content(StoreDetailData offer) => Odds(offer, 600);

    protected static Node Odds(StoreDetailData offer, float highest) =>
        Column(
            Text(Loc(offer.InfoDescriptionLocalizationId), Theme.Body)
                .Centred()
                .Wrapped()
                .ShownIf(() => offer.InfoDescriptionLocalizationId != ""),
            Scroll(
                    Column(
                            (offer.InfoModalGroupGameData?.InfoModalGroupDetails ?? [])
                                .OrderBy(group => group.GroupOrder)
                                .Select(group => new GachaGroupInfoElement(group))
                        )
                        .Gap(Theme.WideGap)
                )
                .With(list => list.Bind(() => list.Height = CutThroughRow(list.Content, highest)))
                .Named("Odds")
        );

    /// <summary>A list that ended with a whole row would look complete.</summary>
    static float CutThroughRow(Node list, float highest)
    {
        if (list.Box.Height <= highest)
            return highest;
        return list.All().OfType<GachaItemInfoElement>().Select(MiddleOf).Where(middle => middle <= highest).Max();

        float MiddleOf(Node item)
        {
            float middle = item.Box.MidY;
            for (var above = item.Parent; above != list; above = above!.Parent)
                middle += above!.Box.Top;
            return middle;
        }
    }
}

/// <summary>Things that belong together, under their name.</summary>
sealed class GachaGroupInfoElement : Node
{
    const int Columns = 3;

    public GachaGroupInfoElement(InfoModalGroupDetails group) =>
        Add(
            Column(
                Text(Loc(group.GroupLocalizationId), Theme.Heading),
                Grid(
                    Columns,
                    (group.InfoModalContentGameData?.InfoModalDefinitions ?? []).Select(
                        item => new GachaItemInfoElement(item)
                    )
                )
            )
        );
}

/// <summary>One thing with its name and its chance.</summary>
sealed class GachaItemInfoElement : Node
{
    public GachaItemInfoElement(InfoModalDefinition item)
    {
        var details = DetailsOf(item);
        Add(
            Row(
                    new RewardBaseUI(details, width: 92),
                    Column(
                            Text(NameOf(item, details), Theme.Strong).Wrapped().Named("ItemName"),
                            Text(ChanceOf(item), Theme.Strong with { Colour = Theme.Gold }).Named("Chance")
                        )
                        .Gap(0)
                        .Align(null, Side.Middle)
                        .Grow()
                )
                .Pad(10, 8)
                .On(Theme.Row)
        );
    }

    public static RewardDetails DetailsOf(InfoModalDefinition item) =>
        UIHost.Current.GameData.CreateDetails(item.ItemRewardDefinition, item.Amount, icon: item.OverrideIcon) with
        {
            Amount = item.Amount,
        };

    /// <summary>The backend writes "8.5%"; players read it as their language does.</summary>
    static string ChanceOf(InfoModalDefinition item) =>
        decimal.TryParse(item.Chance.TrimEnd('%'), CultureInfo.InvariantCulture, out decimal chance)
            ? (chance / 100).ToString(chance % 1 == 0 ? "P0" : "P1", CultureInfo.CurrentCulture)
            : item.Chance;

    static string NameOf(InfoModalDefinition item, RewardDetails details) =>
        item.OverrideLocalizationId != "" ? Loc(item.OverrideLocalizationId)
        : details.ItemDataBase is WrestlerData wrestler ? wrestler.Name
        : item.Amount != "1" && details.ItemDataBase.PluralNameLocId is { Length: > 0 } names ? Loc(names)
        : details.ItemDataBase.SingularNameLocId is { Length: > 0 } name ? Loc(name)
        : Loc(UIHost.Current.GameData.RewardTypeGameData.GetRewardType($"{details.RewardType}")?.NameLocId ?? "");
}
