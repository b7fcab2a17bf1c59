using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>The small things that every picture of a wrestler is made of.</summary>
public static class WrestlerParts
{
    const int StarsInRow = 5;

    /// <summary>In which a picture comes in that wasn't there at once.</summary>
    const float FadeSeconds = 0.2f;

    /// <summary>Gold stars up to rank 5; from rank 6 on they start again in purple.</summary>
    public static Stars RankStars(Func<int> rank, float size)
    {
        var stars = new Stars(StarsInRow, size);
        stars.Bind(() =>
        {
            bool isHigh = rank() > StarsInRow;
            stars.Lit = Math.Clamp(isHigh ? rank() - StarsInRow : rank(), 0, StarsInRow);
            stars.Colour = isHigh ? Theme.HighStar : Theme.Star;
        });
        return stars;
    }

    /// <summary>The school that a wrestler, or an item for wrestlers, belongs to. Neutral ones show none.</summary>
    public static Node AffinityBadge(Func<EAffinityType> affinity, float size) =>
        Stack(AssetArt(() => SymbolOf(affinity()), size * 0.72f).Middle())
            .On(Theme.Badge)
            .Size(size, size)
            .ShownIf(() => affinity() != EAffinityType.NEUTRAL);

    /// <summary>"affinity_1" stands for AFFINITY1.</summary>
    static string SymbolOf(EAffinityType affinity) => $"affinity_{(int)affinity + 1}";

    /// <summary>Head and shoulders; a silhouette until there is a picture.</summary>
    public static Node Bust(Func<WrestlerData?> wrestler) => Portrait(() => BustOf(wrestler()));

    /// <summary>The head alone, for small squares.</summary>
    public static Node Face(Func<WrestlerData?> wrestler) =>
        Portrait(() => BustOf(wrestler()), () => new(0.18f, 0.1f, 0.82f, 0.576f));

    /// <summary>Head and shoulders as content has them drawn, or else as they were taken.</summary>
    public static Texture? BustOf(WrestlerData? wrestler) =>
        wrestler == null ? null : PictureOf(wrestler.PortraitAssetId) ?? UIHost.Current.Portraits.Bust(wrestler.ID);

    /// <summary>From head to foot.</summary>
    public static Node Body(Func<WrestlerData?> wrestler) => Portrait(() => BodyOf(wrestler()));

    /// <summary>From head to foot, and alive where a window can draw it.</summary>
    public static Node LivingBody(Func<WrestlerTemplate?> wrestler) =>
        Living(wrestler, Body(() => wrestler()?.Data), isWhole: true);

    /// <summary>From the hair to the knees, and alive where a window can draw it.</summary>
    public static Node LivingStature(Func<WrestlerTemplate?> wrestler) =>
        Living(wrestler, Stature(() => wrestler()?.Data), isWhole: false);

    static Node Living(Func<WrestlerTemplate?> wrestler, Node still, bool isWhole)
    {
        var living = UIHost.Current.Portraits.InPerson(() => wrestler()?.ID, () => wrestler()?.Power ?? 0, isWhole);
        return living == null ? still : Stack(still.ShownIf(() => !living.IsPossible), living);
    }

    /// <summary>From the head to the knees, or as far down as it takes to keep the arms in the picture.</summary>
    public static Node Stature(Func<WrestlerData?> wrestler)
    {
        return Portrait(wrestler, Part);

        static SKRect Part(float height, SKRect outline)
        {
            float half = Math.Max(0.3f, Math.Max(0.5f - outline.Left, outline.Right - 0.5f));
            float top = float.Lerp(0.07f, outline.Top - 0.12f, 0.6f); // giants stay giants
            return new(0.5f - half, top, 0.5f + half, 1);
        }
    }

    /// <summary>
    /// From the head to the belt, for posters that are wider than high. Heads are as large and as high on each of them,
    /// however tall the wrestlers are, unless a hand is higher.
    /// </summary>
    public static Node HalfLength(Func<WrestlerData?> wrestler)
    {
        const float soles = 0.964f; // where everybody stands in a picture from head to foot
        return Portrait(wrestler, Part);

        static SKRect Part(float height, SKRect outline) =>
            new(0.5f - 0.36f * height, Math.Min(soles - 0.81f * height, outline.Top), 0.5f + 0.36f * height, 1);
    }

    /// <summary>Signs a wrestler who has the shards for it, with the price if there is one.</summary>
    public static TapButton SignButton(WrestlerTemplate wrestler, Func<Task> sign) =>
        UIHost.Current.GameData.Characters.GetCharacterRank(wrestler.Data.UnlockRank) is { Cost: > 0 } rank
            ? PriceButton("", () => new(rank.CurrencyId, rank.Cost), sign).High(62)
            : Button(Loc("Loc_Button_Unlock"), sign, Theme.Primary).High(62).Pad(10, 4);

    /// <summary>Says how a list is sorted, and sorts it another way.</summary>
    public static TapButton SortButton(Func<ESortingOptions> order, Action sort) =>
        Press(
                Theme.Chip,
                () => Do(sort),
                [Row(Icon("funnel", 28), Text(() => Loc($"{order()}"), Theme.Strong)).Align(Side.Middle, Side.Middle)]
            )
            .Named("Sort")
            .Size(240, 56);

    /// <summary>The move as content has it drawn, or else in its best moment; its symbol until there is a picture.</summary>
    public static Node MovePicture(string wrestlerId, MoveTemplate move, float symbolSize)
    {
        string clip = ClipOf(move);
        Texture? Find() =>
            PictureOf(move.MoveData.IconId) ?? (clip == "" ? null : UIHost.Current.Portraits.Move(wrestlerId, clip));
        return Stack(
            AssetArt(() => move.MoveData.IconId, symbolSize).Middle().ShownIf(() => Find() == null),
            Art(Find)
        );
    }

    /// <summary>The clip that shows the move at its best, or an empty text.</summary>
    public static string ClipOf(MoveTemplate move) =>
        move.MoveData.AnimationData?.AnimationDetails.GetValueOrDefault(ActionClipType.Default)
            ?.AnimationAssets[AnimationType.Default]
            .AtkAnimation
        ?? "";

    /// <summary>The part of the picture from head to foot that suits a wrestler's height and outline.</summary>
    static Node Portrait(Func<WrestlerData?> wrestler, Func<float, SKRect, SKRect> part) =>
        Portrait(
            () => BodyOf(wrestler()),
            () =>
                wrestler() is { ID: var id } && UIHost.Current.Portraits is var portraits
                    ? part(portraits.Height(id), portraits.Outline(id))
                    : new(0, 0, 1, 1)
        );

    static Texture? BodyOf(WrestlerData? wrestler) =>
        wrestler == null ? null : UIHost.Current.Portraits.Body(wrestler.ID);

    static Node Portrait(Func<Texture?> picture, Func<SKRect>? part = null)
    {
        var art = Art(picture);
        bool isThere = true;
        art.Bind(() =>
        {
            art.Part = part?.Invoke() ?? art.Part;
            bool wasThere = isThere;
            isThere = art.Texture != null;
            if (isThere && !wasThere)
                Engine.Stage.Run(() => art.Animate(FadeSeconds, t => art.Opacity = t, real: true));
        });
        return Stack(
            new Silhouette()
                .With(shade => shade.Bind(() => shade.Opacity = art.Texture == null ? 1 : 1 - art.Opacity))
                .ShownIf(() => art.Texture == null || art.Opacity < 1),
            art
        );
    }

    /// <summary>
    /// Shards towards the next rank, or that there is none; for somebody else's wrestler, towards a contract.
    /// </summary>
    public static Node ShardProgress(Func<WrestlerTemplate?> wrestler) =>
        FillBar(
            () => wrestler() is { } owned ? UIHost.Current.Player.GetItemCount(owned.Data.ShardItem) : 0,
            () =>
                wrestler() is not { } owned ? 0
                : owned.Rank >= owned.CurrentMaxRank?.Id ? Maxed
                : owned.InventoryId == "" ? owned.Data.UnlockShards
                : UIHost.Current.GameData.Characters.GetRankShardCost(owned.Rank + 1),
            Theme.Violet,
            full: Theme.Green
        );

    /// <summary>How the chosen wrestler's school does against the opponent's.</summary>
    public static Node AffinityRelation(Func<AffinityPower> power, float size) =>
        Icon(() => power() == AffinityPower.Equal ? "back-forth" : "plain-arrow", size)
            .With(icon =>
                icon.Bind(() =>
                {
                    icon.Angle = power() switch
                    {
                        AffinityPower.Strong => 180,
                        AffinityPower.Weak => 0,
                        _ => 0,
                    };
                    icon.Colour = power() switch
                    {
                        AffinityPower.Strong => Theme.Green,
                        AffinityPower.Weak => Theme.Red,
                        _ => Theme.Muted,
                    };
                })
            );
}

public enum AffinityPower
{
    Strong,
    Weak,
    Equal,
}
