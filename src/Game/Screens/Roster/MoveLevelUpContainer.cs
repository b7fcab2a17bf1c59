using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>One level of a move: what it brings, whom it asks for, and the items that it takes.</summary>
public sealed class MoveLevelUpContainer : Node
{
    public MoveLevelUpContainer(WrestlerTemplate wrestler, MoveTemplate move, MoveProgressionDetailsData level)
    {
        bool isReached = level.Level <= move.Level;
        bool isNext = level.Level == move.Level + 1;
        this.Named($"MoveLevel_{level.Level}").On(isNext ? Theme.Empty with { Border = Theme.Gold } : Theme.Row);
        Add(
            Row(
                    Badge(() => $"{level.Level}").Align(null, Side.Middle),
                    Text(Loc(level.DescriptionLocalizationId), Theme.CardName with { Size = 28 })
                        .Grow()
                        .Align(null, Side.Middle),
                    Row(isReached ? [] : Requirements(wrestler, level)).Gap(14),
                    Icon("check-mark", 44, Theme.Green).Align(null, Side.Middle).ShownIf(() => isReached)
                )
                .Gap(24)
                .Pad(24, 0)
        );
    }

    static IEnumerable<Node> Requirements(WrestlerTemplate wrestler, MoveProgressionDetailsData level)
    {
        if (level.HasRankRequirement)
            yield return Requirement(
                Loc("Loc_MoveUpgradeScreen_RankRequirement").Replace("{rank}", $"{level.RankRequirement}"),
                wrestler.Rank >= level.RankRequirement
            );
        if (level.HasLevelRequirement)
            yield return Requirement(
                Loc("Loc_MoveUpgradeScreen_LevelRequirement").Replace("{level}", $"{level.LevelRequirement}"),
                wrestler.Level >= level.LevelRequirement
            );
        foreach (var item in level.MoveProgressionItems)
            yield return new MoveItemUI(item);
    }

    static Node Requirement(string text, bool isMet) =>
        Row(
                Icon(isMet ? "check-mark" : "padlock", 26, isMet ? Theme.Green : Theme.Muted).Align(null, Side.Middle),
                Text(text, Theme.Strong).Align(null, Side.Middle)
            )
            .Gap(8)
            .Pad(14, 8)
            .On(Theme.Badge)
            .Align(null, Side.Middle);
}

/// <summary>Items that a level takes: how many there are, and how many it needs.</summary>
public sealed class MoveItemUI : TapButton
{
    readonly ItemMoveDetailsData? _item;

    public MoveItemUI(MoveProgressionItem cost)
    {
        _item = UIHost.Current.GameData.ItemMoveData.GetItemMoveDetailsDataById(cost.ItemMoveId);
        int Owned() => UIHost.Current.Player.GetItemCount(cost.ItemMoveId);
        this.Named("Item_" + cost.ItemMoveId).Align(null, Side.Middle);
        Face = Theme.Badge with { Border = Theme.Rarity(_item?.RarityType ?? ERarity.UNKNOWN), BorderWidth = 3 };
        Add(
            Row(
                    AssetArt(() => _item?.SmallAssetId, 44).Align(null, Side.Middle),
                    Text(() => $"{Owned()}/{cost.Amount}", Theme.Strong)
                        .With(count =>
                            count.Bind(() =>
                                count.Look = Theme.Strong with
                                {
                                    Colour = Owned() >= cost.Amount ? Theme.Green : Theme.Red,
                                }
                            )
                        )
                        .Align(null, Side.Middle)
                )
                .Gap(10)
                .Pad(14, 8)
        );
    }

    protected override Task OnTap() => _item == null ? Task.CompletedTask : Tooltips.ShowItem(this, _item);
}

static class MoveRequirements
{
    public static bool HasItems(this MoveProgressionDetailsData level, IPlayerView player) =>
        level.MoveProgressionItems.All(item => player.GetItemCount(item.ItemMoveId) >= item.Amount);
}
