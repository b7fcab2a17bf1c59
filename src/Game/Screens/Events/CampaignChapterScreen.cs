using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>
/// A campaign: its chapters above, the map of one chapter's battles, and beside it the battle that the player looks at.
/// </summary>
[Page(EScreenNames.CampaignChapterScreen)]
public sealed class CampaignChapterScreen : AbstractPage
{
    /// <summary>With more, they would be too small to read.</summary>
    const int MostNamesInRow = 7;

    CampaignDefinition? _campaign;
    CampaignBattle[] _road = [];
    CampaignChapterDetailDefinition? _tappedChapter;
    CampaignBattle? _tappedBattle;

    protected override string Title => Loc(_campaign?.NameLocalizationId ?? "");

    /// <summary>Unless the player looks at another one, that of the next battle.</summary>
    CampaignChapterDetailDefinition? Chapter =>
        _tappedChapter ?? UIHost.Current.User.CampaignProgress.GetValueOrDefault(_campaign?.Id ?? "")?.CurrentChapter;

    /// <summary>Unless the player looks at another one, the last that can be fought.</summary>
    CampaignBattle? Battle =>
        _tappedBattle?.Chapter == Chapter
            ? _tappedBattle
            : BattlesOf(Chapter).LastOrDefault(battle => battle.IsUnlocked);

    IEnumerable<CampaignBattle> BattlesOf(CampaignChapterDetailDefinition? chapter) =>
        _road.Where(battle => battle.Chapter == chapter);

    bool IsOpen(CampaignChapterDetailDefinition chapter) =>
        UIHost.Current.User.CheckIsActivePerCampaignChapterProgress(_campaign!.Id, chapter.Chapter);

    public override void OnShow()
    {
        base.OnShow();
        var chosen = ReferenceHolder.Instance.UIContextHolderInstance.selectedCampaignDefinition;
        if (chosen == _campaign || chosen == null)
            return;
        (_campaign, _tappedChapter, _tappedBattle) = (chosen, null, null);
        _road =
        [
            .. chosen.Chapters.SelectMany(
                chapter => chapter.EventBattleDetailDefinitions,
                (chapter, battle) => new CampaignBattle(chosen, chapter, battle)
            ),
        ];
    }

    /// <summary>Looks at the next battle again, unless the player comes from fighting an old one.</summary>
    public void GoOn()
    {
        var repeated = ReferenceHolder.Instance.UIContextHolderInstance.repeatedBattle;
        _tappedBattle = _road.FirstOrDefault(battle => battle.Definition == repeated);
        _tappedChapter = _tappedBattle?.Chapter;
    }

    protected internal override void Preview()
    {
        ReferenceHolder.Instance.UIContextHolderInstance.selectedCampaignDefinition =
            UIHost.Current.GameData.CampaignGameData.Entries.Values.First();
        OnShow();
    }

    protected override async Task Load()
    {
        if (_campaign == null || UIHost.Current.User.CampaignProgress.ContainsKey(_campaign.Id))
            return;
        if ((await UIHost.Current.Orvix.CampaignServices.GetCampaignProgress(_campaign.Id)).Failed(out var error))
            await UIManager.Explain(error);
    }

    protected override Node Layout() =>
        Row(
                Column(Chapters(), About(() => Chapter, Map).Grow()).Grow(1.1f),
                new CampaignChapterInfoScreen(() => Battle, AutoPlay).Grow()
            )
            .Gap(Theme.WideGap)
            .Pad(0, 0, 0, Theme.WideGap);

    Node Chapters() =>
        About(
            () => _campaign,
            campaign =>
            {
                int count = campaign.Chapters.Count;
                var rows = campaign.Chapters.Chunk(count > MostNamesInRow ? (count + 1) / 2 : count);
                return Column(rows.Select(row => Row(row.Select(ChapterTab))));
            }
        );

    /// <summary>Long names get more of the row, so that all of them are equally easy to read.</summary>
    Node ChapterTab(CampaignChapterDetailDefinition chapter)
    {
        string title = $"{chapter.ChapterNumber} {Loc(chapter.NameLocalizationId)}";
        return Tab(title, () => chapter == Chapter, () => _tappedChapter = chapter)
            .Named($"Chapter{chapter.ChapterNumber}")
            .EnabledIf(() => IsOpen(chapter))
            .Grow(title.Length + 6);
    }

    Node Map(CampaignChapterDetailDefinition chapter) =>
        Stack(
            ContentArt.Ground(chapter.BackgroundAssetsId),
            Scroll(new CampaignMap([.. BattlesOf(chapter)], () => Battle, battle => _tappedBattle = battle))
        );

    /// <summary>Takes the rewards without a fight.</summary>
    async Task AutoPlay(CampaignBattle battle)
    {
        var services = UIHost.Current.Orvix.CampaignServices;
        var (price, autoPlayCost) = (battle.AutoPlayPrice, battle.AutoPlayCost);
        var outcome = await WaitFor(
            services.AutoPlayCampaignBattle(battle.Campaign.Id, battle.Chapter.Chapter, battle.Id)
        );
        if (outcome.Failed(out var error))
        {
            await UIManager.Explain(error);
            return;
        }
        AnalyticsManager.SendGameRewardDetailsAnalytic(outcome.Value, "", "CampaignAutoPlay");
        AnalyticsManager.SendPveEndEvent(
            battle.Id,
            matchId: "",
            battle: null,
            UIHost.Current.User.OwnedWrestlersService.GetAllOwnedWrestlers.FirstOrDefault(),
            battle.Opponent,
            autoPlayCost
        );
        if (!price.IsFree)
            AnalyticsManager.SendCurrencySpentEvent(price, ECurrencySpentType.Autoplay, battle.Id);
        ReferenceHolder.Instance.MatchControllerInstance.SetAutoplayUsedBool(true);
        await services.GetCampaignProgress(battle.Campaign.Id);
        await UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(outcome.Value));
    }
}
