using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.Screens.Menu;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Gallery;

public static class MenuSamples
{
    static GameData Game => UIHost.Current.GameData;

    [Sample]
    public static Node MenuChrome()
    {
        var stars = 0;
        return Column(
                new CurrencyTopBar("CampaignEnergy", "Coins", "Gems"),
                Row(
                    new PlayerInfoUI(() => new("Turnbuckle_Tina", 7, 3_240)),
                    new PlayerInfoUI(() => new("A_Very_Long_Name_Indeed_2026", 99, 3_240)),
                    new PlayerInfoUI(() =>
                        new(
                            "Half Way",
                            12,
                            Game.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(12).Experience + 200
                        )
                    )
                ),
                Row(
                    TimerComponentUI.Timer(() => TimerComponentUI.Countdown(UIHost.Current.Clock.UtcNow.AddHours(7.4))),
                    TimerComponentUI.Timer(() => TimerComponentUI.TimeLeft(UIHost.Current.Clock.UtcNow.AddDays(3)))
                ),
                Row(
                    Input("Your name").Wide(420),
                    Slide(0.4f, _ => { }).Wide(420),
                    Tick(Text("I have read the <u>terms</u>"), _ => stars++, isOn: true).Wide(420),
                    new DropDown(["English", "Deutsch"], Theme.Strong, Theme.Panel).On(Theme.Chip).Pad(20, 12).Wide(300)
                ),
                new LinkText(
                    UrlClickableText.WithLinks(
                        "Rules: https://ruckus.example/rules, and [the league](https://a.example)"
                    ),
                    Theme.Body
                ),
                new MenuScreenFooter(
                    new UIScreenDatabase()
                        .Screens.Take(5)
                        .Select(screen => new MenuScreenFooterItem(screen, "Inventory", "backpack")
                        {
                            HasNews = () => screen == EScreenNames.HamburgerMenu,
                        })
                )
            )
            .Gap(40);
    }

    [Sample]
    public static Node MenuCards() =>
        Row(new MainMenuCardsController().Wide(470), new CharacterEventsSlideshow().Size(470, 164)).Gap(60);

    [Sample]
    public static Node NoBattleYet() =>
        new CampaignChapterInfoScreen(() => null, _ => Task.CompletedTask).Size(840, 850).Middle();

    [Sample]
    public static Node EventCards() => Cards(ECardState.Unlocked, ECardState.Unregistered, ECardState.Locked);

    [Sample]
    public static Node MoreEventCards() =>
        Cards(ECardState.CompletedRepeatable, ECardState.Completed, ECardState.Inactive);

    [Sample]
    public static Node EventCardViews() =>
        Cards(
            (ECardState.Unlocked, EventInfoCard.View.Info),
            (ECardState.Unlocked, EventInfoCard.View.Characters),
            (ECardState.Unlocked, EventInfoCard.View.Rewards)
        );

    /// <summary>Nobody belongs to two schools.</summary>
    [Sample]
    public static Node EventCardForNobody() =>
        new EventInfoCard(
            EventInfo.ForEvent(EventsUtils.Of(EventType.FARMINGEVENT).First(), () => Task.CompletedTask) with
            {
                Entrants = [Only("brains_only"), Only("brawn_only")],
            }
        )
        {
            FirstView = EventInfoCard.View.Characters,
        }.Align(Side.Start);

    static IReadOnlyList<CharacterListRuleDefinition>? Only(string listId) =>
        Game.CharacterListGameData.GetByIdCharacterListRuleDefinition(listId);

    static Node Cards(params ECardState[] states) =>
        Cards([.. states.Select(state => (state, EventInfoCard.View.Main))]);

    static Node Cards(params (ECardState State, EventInfoCard.View View)[] cards)
    {
        var campaigns = Game.CampaignGameData.Entries.Values.ToArray();
        var heroes = Game.Characters.Characters.Values.ToArray();
        return ScrollSideways(
            Row(
                    cards.Select(
                        (card, i) =>
                            new EventInfoCard(
                                EventInfo.ForCampaign(
                                    campaigns[i],
                                    () => true,
                                    () => "12/36",
                                    () => Task.CompletedTask
                                ) with
                                {
                                    Id = $"sample{i}",
                                    About = Loc(campaigns[i].DescriptionLocalizationId),
                                    Hero = () => heroes[i],
                                    State = () => card.State,
                                    Timer = () =>
                                        i == 1
                                            ? TimerComponentUI.Countdown(UIHost.Current.Clock.UtcNow.AddHours(7))
                                            : "",
                                    VictoryConditions =
                                    [
                                        EVictoryConditionType.WinByKo,
                                        EVictoryConditionType.LiveUntilTimeLimit,
                                    ],
                                    Entrants = [Only("brains_only")],
                                    Rewards = () =>
                                        Game
                                            .CampaignGameData.Entries.Values.First()
                                            .Chapters[0]
                                            .EventBattleDetailDefinitions[0]
                                            .FirstRewards,
                                }
                            )
                            {
                                FirstView = card.View,
                            }
                    )
                )
                .Gap(Theme.WideGap)
        );
    }
}
