using System.Globalization;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.UI;

/// <summary>One thing that the player gets: a picture on the colour of its rarity, and how much of it.</summary>
public sealed class RewardBaseUI : TapButton
{
    public const float UsualHeight = 168;

    const float UsualWidth = 150;

    readonly float _size;

    /// <param name="percentage">The chance to get it; 0 shows none.</param>
    /// <param name="ground">An asset that takes the place of the rarity's colour.</param>
    public RewardBaseUI(RewardDetails rewardDetails, float percentage = 0, float width = UsualWidth, string ground = "")
    {
        RewardDetails = rewardDetails;
        _size = width / UsualWidth;
        float taken = percentage > 0 ? 24 : 0; // at the top, by the chance
        var colour = Theme.Rarity(rewardDetails.Rarity);
        this.Named("Reward_" + rewardDetails.ItemDataBase.ItemId).Size(width, UsualHeight * _size);
        Face = Theme.Card(colour);
        Add(
            ContentArt.Ground(ground),
            Picture(taken).Named("Icon"),
            School().Moved(8, 8 + taken),
            Stack().On(Theme.Fade(Theme.Night, 14)).High(70 * _size).Align(Side.Fill, Side.End),
            Text(rewardDetails.Amount, Theme.CardName with { Size = Theme.CardName.Size * (0.7f + 0.3f * _size) })
                .Centred()
                .Named("Amount")
                .Align(Side.Fill, Side.End)
                .Pad(8 * _size, 0, 8 * _size, 12 * _size),
            Stack().On(Theme.Frame(colour, 4))
        );
        if (percentage > 0)
            Add(Chance(percentage));
    }

    public RewardDetails RewardDetails { get; }

    public bool IsCurrencyReward => RewardDetails.RewardType == ERewardType.CurrencyReward;

    /// <summary>A chest is opened as it is given, so its tile doesn't say what the player has got.</summary>
    public bool IsChest => RewardDetails.RewardType == ERewardType.ChestItemReward;

    protected override Task OnTap() => Tooltips.ShowItem(this, RewardDetails.ItemDataBase);

    Node School() =>
        AffinityBadge(() => RewardDetails.ItemDataBase.AffinityType, 34 * _size).Align(Side.Start, Side.Start);

    Node Chance(float percentage)
    {
        var look = Theme.Strong with { Size = Theme.Strong.Size * (0.7f + 0.3f * _size), Colour = Theme.Gold };
        return Row(
                Text(percentage.ToString("F1", CultureInfo.CurrentCulture), look).Named("Percentage"),
                Text("%", look)
            )
            .Gap(0)
            .Pad(8, 0)
            .On(Theme.Badge)
            .Align(Side.Middle, Side.Start)
            .Moved(0, 5);
    }

    /// <summary>A symbol makes way for the chance. A wrestler doesn't, or the amount would cover the face.</summary>
    Node Picture(float taken) =>
        RewardDetails.ItemDataBase is WrestlerData wrestler
            ? Stack(Bust(() => wrestler), Stack(ShardMark(RewardDetails, 40 * _size)).Pad(0, taken, 0, 0))
                .Pad(4, 10, 4, 4)
            : IconOf(RewardDetails, 88 * _size).Moved(0, taken / 2 - 16 * _size);

    /// <summary>What it is, without its ground: a symbol of this size, or a wrestler who fills the place.</summary>
    public static Node IconOf(RewardDetails reward, float size = 0) =>
        reward.ItemDataBase is WrestlerData wrestler ? Stack(Bust(() => wrestler), ShardMark(reward, 40))
        : HoldsShapedChest(reward) ? new ChestPicture(reward.ItemDataBase.ItemId).Size(size * 1.25f, size).Middle()
        : AssetArt(() => reward.IconImageAddress, size).Middle();

    /// <summary>A chest of ours has a shape of its own, unless content brings a picture of it.</summary>
    public static bool HoldsShapedChest(RewardDetails reward) =>
        reward.RewardType == ERewardType.ChestItemReward
        && ChestShape.Knows(reward.ItemDataBase.ItemId)
        && !ContentArt.IsPicture(reward.IconImageAddress);

    static Node ShardMark(RewardDetails reward, float size) =>
        Stack(Icon("card-pickup", size * 0.72f, Theme.Gold).Middle())
            .On(Theme.Badge)
            .Size(size, size)
            .Align(Side.End, Side.Start)
            .Moved(-6, 0)
            .ShownIf(() => reward.RewardType == ERewardType.CharacterShardReward);
}
