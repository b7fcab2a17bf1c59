using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>The chapter that the player is in, and the way on.</summary>
[Page(EScreenNames.MainMenuCampaign)]
public sealed class CampaignMenu : AbstractPage
{
    readonly CampaignProgressionBar _progressionBar = new();

    public CampaignMenu() => Bind(ShowProgress);

    /// <summary>Silent: it lies in the main menu, which has made its sound.</summary>
    public override void OnShow() { }

    protected override Task Load() => ResumeCampaignCard.Load();

    protected override Node Layout() =>
        Column(
                Text(ChapterText, Theme.PageTitle).Centred().Named("ChapterText"),
                Text(ChapterProgress, Theme.Strong).Centred().Named("ChapterProgress"),
                _progressionBar,
                Button(Loc("Resume_Campaign"), OnPlayButtonClicked, Theme.Primary)
                    .Size(420, 104)
                    .Align(Side.Middle)
                    .EnabledIf(() => UIManager.Has(EScreenNames.StadiumProgression))
            )
            .Gap(Theme.WideGap)
            .Wide(1000)
            .Middle();

    void ShowProgress()
    {
        if (Chapter is not { } chapter)
            return;
        int won = chapter.EventBattleDetailDefinitions.Count(battle =>
            User.CheckIfBattleIsCompleted(Campaign!.Id, battle.Id, chapter.Chapter)
        );
        _progressionBar.ChangeProgress(won, chapter.TotalBattles, chapter.ChapterNumber);
    }

    static User User => UIHost.Current.User;

    static CampaignDefinition? Campaign => ResumeCampaignCard.Campaign;

    static CampaignChapterDetailDefinition? Chapter =>
        User.CampaignProgress.GetValueOrDefault(Campaign?.Id ?? "")?.CurrentChapter;

    static string ChapterText() => Loc(Chapter?.NameLocalizationId ?? "Title_Screen_Campaign");

    static string ChapterProgress() =>
        Chapter is { } chapter ? $"{Loc("Campaign_Chapter")} {chapter.ChapterNumber}" : "";

    Task OnPlayButtonClicked() => UIManager.ShowPage(EScreenNames.StadiumProgression, EPageOpenType.Popup);
}
