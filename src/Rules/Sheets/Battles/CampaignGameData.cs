namespace VexoGame.Rules.Sheets;

/// <summary>The stories that players fight through.</summary>
public sealed class CampaignGameData : Table<CampaignDefinition>
{
    public CampaignGameData(GameData game)
        : base(
            game,
            new("campaign")
            {
                Tag = "SheetBase",
                FailedLine = "[CampaignGameData.LoadFromDeserializedObject] Failed to deserialize object",
            },
            row => new(row)
        ) => CampaignChapterGameData = new(game, this);

    public CampaignChapterGameData CampaignChapterGameData { get; }
    public int NumberOfCampaigns => Entries.Count;

    /// <summary>Those that players see, the first one first.</summary>
    public IEnumerable<CampaignDefinition> Shown =>
        Entries.Values.Where(campaign => campaign.Visible).OrderBy(campaign => campaign.Order);

    public bool CampaignExist(string? campaignId) => Find(campaignId) != null;

    public CampaignDefinition? GetByIdCampaignDefinition(string? campaignId) =>
        Find(
            campaignId,
            "[CampaignGameData.GetByIdCampaignDefinition] Could not find campaign id: {0} in the Campaign "
                + "sheet definition",
            "[CampaignGameData.GetByIdCampaignDefinition] No defined campaign entries found"
        );
}

/// <summary>One campaign.</summary>
public sealed class CampaignDefinition(Row row)
{
    public string Id { get; } = row.Text("id");
    public int Order { get; } = row.Int("order");
    public bool Visible { get; } = row.Bool("visible");

    /// <summary>It can be played. One that can't yet may be announced all the same.</summary>
    public bool Active { get; } = row.Bool("active");
    public string NameLocalizationId { get; } = row.Name();
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");
    public string CampaignChapterId { get; } = row.Link("campaignChapterId", "campaignChapter");

    /// <summary>In the order in which they are fought.</summary>
    public IReadOnlyList<CampaignChapterDetailDefinition> Chapters =>
        row.Game.CampaignGameData.CampaignChapterGameData.GetByIdListCampaignChapterDetailDefinition(CampaignChapterId);

    /// <summary>Null when the row names a list that there is none of.</summary>
    public IReadOnlyList<CharacterListRuleDefinition>? CharacterList { get; } = row.CharacterList();

    public IReadOnlyList<UnlockRequirementDetailDefinition> Requirements { get; } =
        row.Game.UnlockRequirementGameData.GetByIdListUnlockRequirementDefinition(
            row.Link("unlockRequirementId", "unlockRequirement")
        );

    public string BannerAssetsId { get; } = row.Text("bannerAssetsId");
}

/// <summary>The chapters of each campaign, in order.</summary>
public sealed class CampaignChapterGameData(GameData game, CampaignGameData campaigns)
    : Table<IReadOnlyList<CampaignChapterDetailDefinition>>(game, new("campaignChapter") { Quiet = true }, row =>
    {
        if (!campaigns.CampaignExist(row.Key))
            row.Fail(
                "",
                $"[CampaignChapterGameData.LoadFromDeserializedObject] Could not find campaign id: {row.Key} in the "
                    + "Campaign sheet definition"
            );
        return row.Details(
            "campaignChapterDetail",
            chapter => new CampaignChapterDetailDefinition(chapter),
            BadRow.StaysPartly
        );
    })
{
    public IReadOnlyList<CampaignChapterDetailDefinition> GetByIdListCampaignChapterDetailDefinition(string? id) =>
        Find(id) ?? [];

    /// <summary>The chapter, or one without battles.</summary>
    public CampaignChapterDetailDefinition GetCampaignChapterDetailDefinitionByCampaignChapterId(
        string? campaignChapterId,
        string? chapterId
    ) =>
        GetByIdListCampaignChapterDetailDefinition(campaignChapterId)
            .FirstOrDefault(chapter => chapter.Chapter == chapterId)
        ?? new(Row.Blank(Game));
}

/// <summary>One chapter and its battles.</summary>
public sealed class CampaignChapterDetailDefinition(Row row)
{
    public string Chapter { get; } = row.Text("chapter");

    /// <summary>The place in its campaign, from 1; -1 for no chapter at all.</summary>
    public int ChapterNumber { get; } = row.IsBlank ? -1 : row.Index + 1;

    public string BattleId { get; } = row.Link("eventBattleId", "eventBattle");

    public IReadOnlyList<EventBattleDetailDefinition> EventBattleDetailDefinitions { get; } =
        row.Game.EventBattleGameData.GetByIdListEventBattleDetailDefinition(row.Text("eventBattleId"));

    public string NameLocalizationId { get; } = row.Name();
    public string BackgroundAssetsId { get; } = row.Text("backgroundAssetsId");
    public int TotalBattles => EventBattleDetailDefinitions.Count;
}
