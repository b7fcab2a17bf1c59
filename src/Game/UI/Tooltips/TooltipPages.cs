using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What an item or a currency is and what it is good for.</summary>
[Page(EScreenNames.ItemTooltipModalPopup)]
public sealed class ItemTooltipModal : TooltipModal
{
    public ItemDataBase Item { get; set; } = new();

    protected override string Title => Loc(Item.SingularNameLocId);

    protected override Node Layout() =>
        Column(
            Text(() => Loc(TypeName), Theme.Small).Named("Type"),
            Text(() => Loc(Item.DescriptionLocId)).Wrapped().Named("Description")
        );

    protected internal override void Preview() => Item = UIHost.Current.GameData.GearData.GearsItems.Values.First();

    string TypeName =>
        UIHost.Current.GameData.RewardTypeGameData.GetRewardType(Item.Category.ToString())?.NameLocId ?? "";
}

/// <summary>What a status effect does to the wrestler who has it.</summary>
[Page(EScreenNames.TooltipModalPopup)]
public sealed class StatusEffectTooltipModal : TooltipModal
{
    public StatusEffectDetailsData Effect { get; set; } = new();

    protected override string Title => Loc(Effect.NameLocalizationId);

    protected internal override void Preview() =>
        Effect = UIHost.Current.GameData.StatusEffectsData.Entries.Values.Last();

    protected override Node Layout() =>
        Row(
                Icon(() => StatusEffectIcon.SymbolOf(Effect), 64, Theme.White)
                    .With(icon => icon.Bind(() => icon.Colour = StatusEffectIcon.ColourOf(Effect)))
                    .Align(null, Side.Middle),
                Text(() => Loc(Effect.DescriptionLocalizationId)).Wrapped().Named("Description").Grow()
            )
            .Gap(18);
}

/// <summary>What the power of a wrestler is made of.</summary>
[Page(EScreenNames.WrestlerPowerTooltipModalPopup)]
public sealed class WrestlerPowerTooltipModal : TooltipModal
{
    protected override string Title => Loc("Power");

    protected override Node Layout() => Text(Loc("PowerScore_Description")).Wrapped().Named("Description");
}

/// <summary>Who a fighter is, and what to expect from them.</summary>
[Page(EScreenNames.AvatarTooltipModalPopup)]
public sealed class AvatarTooltipModal : TooltipModal
{
    public WrestlerTemplate? Wrestler { get; set; }

    protected override string Title => Wrestler?.Name ?? "";

    protected override float PanelWidth => 640;

    protected internal override void Preview()
    {
        var game = UIHost.Current.GameData;
        Wrestler = new WrestlerTemplate(game, game.Characters.Characters.Values.First(), 5, 2);
    }

    protected override Node Layout() =>
        Column(
            Row(
                    WrestlerParts.AffinityBadge(() => Wrestler?.Data.Affinity ?? EAffinityType.NEUTRAL, 40),
                    Text(() => Loc(School?.LocalizationId ?? ""), Theme.Strong).Named("Affinity"),
                    Text(() => $"{Loc("Level")} {Wrestler?.Level}", Theme.Strong),
                    Space(),
                    WrestlerParts.RankStars(() => Wrestler?.Rank ?? 0, 26).Align(null, Side.Middle),
                    Row(
                            Icon("muscle-up", 26, Theme.Gold),
                            Text(() => $"{Wrestler?.Power}", Theme.Strong).Named("Power")
                        )
                        .Gap(6)
                )
                .Gap(Theme.WideGap),
            Column(() => Wrestler?.MovesController.SpecialAndFinisher() ?? [], Move)
        );

    CharacterTagData? School =>
        Wrestler is { Data.Affinity: not EAffinityType.NEUTRAL and var affinity }
            ? UIHost.Current.GameData.Characters.GetCharacterTag(affinity.ToString())
            : null;

    static Node Move(Rules.Battle.Moves.MoveTemplate move) =>
        Row(
            AssetArt(() => move.MoveData.IconId, 52).Align(null, Side.Middle),
            Column(
                    Text(Loc(move.MoveData.Name), Theme.Strong),
                    Text(Loc(move.MoveData.Description), Theme.Small).Wrapped()
                )
                .Gap(0)
                .Grow()
        );
}
