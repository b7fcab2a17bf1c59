using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.Screens.Events;

/// <summary>The battle that the player looks at: the opponent, what can be won, and the way into the ring.</summary>
sealed class CampaignChapterInfoScreen : Node
{
    readonly Func<CampaignBattle, Task> _autoPlay;

    public CampaignChapterInfoScreen(Func<CampaignBattle?> battle, Func<CampaignBattle, Task> autoPlay)
    {
        _autoPlay = autoPlay;
        Name = "BattleInfo";
        Back = Theme.Stand(Theme.Gold);
        Add(About(battle, Show), Nobody().ShownIf(() => battle() == null));
    }

    /// <summary>No battle of the chapter can be fought yet.</summary>
    static Node Nobody() =>
        Stack(
                new Silhouette().Wide(400).Align(Side.Start),
                Column(
                        Text($"{Loc("Loc_PVEEventNodeProgression_01")} ? - ?", Theme.Heading).Named("Level"),
                        Text(Loc("Loc_Name_Wrestler_Random"), Theme.Name)
                    )
                    .Pad(408, 26, 26, 0),
                Button(Loc("Fight"), () => { })
                    .Named("Fight")
                    .High(104)
                    .Align(Side.Fill, Side.End)
                    .EnabledIf(() => false)
            )
            .Pad(24, 22);

    Node Show(CampaignBattle battle) =>
        Stack(
            Stature(() => battle.Opponent?.Data)
                .Wide(400)
                .Align(Side.Start)
                .Pad(5, 5, 0, 110)
                .With(body => body.Clip = 18),
            // Shins behind the star goals would only disturb them
            Stack().On(Theme.Fade(Theme.Deep)).Size(392, 300).Align(Side.Start, Side.End).Moved(8, -107),
            Column(Facts(battle), Space(), Rewards(battle)).Pad(408, 26, 26, 196),
            new StarGoals().Align(Side.Fill, Side.End).Pad(24, 0).Moved(0, -138),
            Buttons(battle).High(104).Align(Side.Fill, Side.End).Pad(24, 0, 24, 22)
        );

    static Node Facts(CampaignBattle battle) =>
        Column(
            Row(
                Text(
                        $"{Loc("Loc_PVEEventNodeProgression_01")} {battle.Number}",
                        Theme.Strong with
                        {
                            Colour = Theme.Ink,
                        }
                    )
                    .Centred()
                    .Pad(18, 4)
                    .On(Theme.ChipOn)
                    .Named("Level"),
                Space(),
                new Stars(CampaignBattle.MaxStars, 44)
                    .With(stars => stars.Bind(() => stars.Lit = battle.Stars))
                    .Named("Stars")
            ),
            Text(Loc(battle.Definition.NameLocalizationId), Theme.Heading).Named("Title"),
            Text(battle.Opponent?.Name ?? "", Theme.Name).Named("Opponent"),
            Strength(battle.Opponent),
            Text(Loc(battle.Definition.DescriptionLocalizationId), Theme.Body)
                .Wrapped()
                .Named("Description")
                .ShownIf(() => battle.Definition.DescriptionLocalizationId != "")
        );

    static Node Strength(WrestlerTemplate? opponent) =>
        Row(
            AffinityBadge(() => opponent!.Data.Affinity, 44),
            Text($"{Loc("Level")} {opponent?.Level}", Theme.Heading),
            Icon("muscle-up", 36, Theme.Gold),
            Text($"{opponent?.Power}", Theme.Heading)
        );

    /// <summary>In two rows, however many there are; a description needs some of their room.</summary>
    static Node Rewards(CampaignBattle battle)
    {
        const float room = 420;
        int least = battle.Definition.DescriptionLocalizationId != "" ? 5 : 3;
        int columns = Math.Max(least, (battle.Rewards.Count + 1) / 2);
        float width = (room - Theme.Gap * (columns - 1)) / columns;
        return Column(Text(Loc("Rewards"), Theme.Heading), Grid(columns, () => battle.Rewards, Tile));

        Node Tile(RewardPackDetails reward) =>
            new RewardBaseUI(UIHost.Current.GameData.CreateDetails(reward), reward.Probability, width);
    }

    Node Buttons(CampaignBattle battle) =>
        Row(
            PriceButton(Loc("AutoPlay"), () => battle.AutoPlayPrice, () => _autoPlay(battle))
                .Named("AutoPlay")
                .With(button => button.Face = Theme.Second)
                .Grow()
                .ShownIf(() => battle.CanAutoPlay),
            PreBattleUI.FightButton(battle.Price, () => Prepare(battle)).Grow()
        );

    static Task Prepare(CampaignBattle battle) =>
        ReferenceHolder.Instance.UIManagerInstance.OpenAbout(EScreenNames.PreBattleScreen, battle.Choose);
}
