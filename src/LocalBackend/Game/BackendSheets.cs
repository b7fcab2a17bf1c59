using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The sheets of the game data that only the backend reads.</summary>
sealed class BackendSheets(GameData game)
{
    const string PerWin = "battlePointsPerWin";
    const string PerLoss = "battlePointsPerLoss";
    const string PerMission = "battlePointsPerMission";

    public Table<NewPlayerRow> NewPlayers { get; } =
        new(game, Sheet("newPlayer") with { Needs = [NewPlayer.UsualProfile] }, row => new NewPlayerRow(row));

    public Table<LetterRow> Letters { get; } = new(game, Sheet("letter"), row => new LetterRow(row));

    public Table<OfferRow> Offers { get; } = new(game, Sheet("offerContent"), row => new OfferRow(row));

    public Table<ChestRow> Chests { get; } = new(game, Sheet("chestContent"), row => new ChestRow(row));

    public Table<RivalRow> Rivals { get; } = new(game, Sheet("rival"), row => new RivalRow(row));

    public Table<PromotionRow> Promotions { get; } = new(game, Sheet("promotion"), row => new PromotionRow(row));

    readonly Table<RuleRow> _rules = new(
        game,
        Sheet("backendRule") with
        {
            Needs = [PerWin, PerLoss, PerMission],
        },
        row => new RuleRow(row)
    );

    public int BattlePointsPerWin => Rule(PerWin);

    public int BattlePointsPerLoss => Rule(PerLoss);

    public int BattlePointsPerMission => Rule(PerMission);

    int Rule(string id) => _rules.Entries.GetValueOrDefault(id)?.Value ?? 0;

    static Sheet Sheet(string name) => new(name, BadSheet.StopsBuild) { Quiet = true };

    sealed class RuleRow(Row row)
    {
        public int Value { get; } = row.Int("value");
    }
}

/// <summary>What a new player starts with, by kind of profile.</summary>
sealed class NewPlayerRow(Row row)
{
    public string Id { get; } = row.Text("id");
    public string WrestlerId { get; } = row.Link("wrestlerId", "character", needed: true);
    public bool OwnsEveryWrestler { get; } = row.Bool("ownsEveryWrestler");
    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack");
    public bool IsTutorialDone { get; } = row.Bool("tutorialDone");
}

/// <summary>A letter that new players find in their inbox, or everybody while its window is open.</summary>
sealed class LetterRow(Row row)
{
    public string Id { get; } = row.Text("id");
    public string Category { get; } = row.Link("category", "inboxCategory", needed: true);

    /// <summary>The wrestler who has signed it, if any.</summary>
    public string SenderId { get; } = row.Link("senderId", "character");
    public string TitleLocalizationId { get; } = row.Name("title");
    public string SubjectLocalizationId { get; } = row.Text("subjectLocalizationId");
    public string MessageLocalizationId { get; } = row.Text("messageLocalizationId");
    public string BannerAssetsId { get; } = row.Text("bannerAssetsId");

    /// <summary>Where it leads: a page of the game by its name, or a web address.</summary>
    public string Url { get; } =
        row.Text("url") is var url && (url == "" || url.StartsWith("http", StringComparison.Ordinal))
            ? url
            : $"{row.Enum<EScreenNames>("url")}";

    /// <summary>So long it is kept; 0 is for ever.</summary>
    public int Days { get; } = row.Int("days");
    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack");
    public DateTime StartTime { get; } = row.Date("dateStart");

    /// <summary>The minimum date when there is no end.</summary>
    public DateTime EndTime { get; } = row.Date("dateEnd");

    public bool IsForEverybody => StartTime.IsSet();

    public bool IsDue(DateTime now) => IsForEverybody && now.IsInRange(StartTime, EndTime);
}

/// <summary>What buying an offer hands over.</summary>
sealed class OfferRow(Row row)
{
    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack");
}

/// <summary>What a chest is drawn from, and how often.</summary>
sealed class ChestRow(Row row)
{
    public int Draws { get; } = row.Int("draws", 1, needed: true);
    public IReadOnlyList<string> Pool { get; } = row.Links("pool", "gachaPool");
}

/// <summary>A player whom the backend makes up.</summary>
sealed class RivalRow(Row row)
{
    public string Id { get; } = row.Text("id");
    public string Name { get; } = row.Text("username");
}

/// <summary>A notice that pops up in the main menu, and the feature that it leads to.</summary>
sealed class PromotionRow(Row row)
{
    public string Id { get; } = row.Text("id");
    public EPromoType PromoType { get; } = row.Enum<EPromoType>("promoType");
    public string LinkedPromo { get; } = ReadLink(row);
    public string Template { get; } = ReadTemplate(row);

    /// <summary>The picture of a wrestler, in place of the one that belongs to what it leads to.</summary>
    public string FeatureAssetsId { get; } = row.Text("overrideFeatureAssetsId");

    /// <summary>Whoever doesn't meet them hears nothing of it yet.</summary>
    public IReadOnlyList<UnlockRequirementDetailDefinition> Requirements { get; } =
        row.Game.UnlockRequirementGameData.GetByIdListUnlockRequirementDefinition(
            row.Link("unlockRequirementId", "unlockRequirement")
        );
    public string TitleLocalizationId { get; } = row.Name("title");
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");
    public EButtonEffectType ButtonEffect { get; } = row.Enum("buttonEffect", EButtonEffectType.GoNow);
    public int MaxShowTimes { get; } = row.Int("maxShowTimes", 3);

    /// <summary>Seconds of rest after each time it was shown.</summary>
    public int ShowCooldown { get; } = row.Int("showCooldown", 24 * 60 * 60);
    public DateTime StartTime { get; } = row.Date("dateStart");

    /// <summary>The minimum date when there is no end.</summary>
    public DateTime EndTime { get; } = row.Date("dateEnd");

    /// <summary>The season's poster sells its tickets, and the one with stars completes a mission.</summary>
    static string ReadTemplate(Row row)
    {
        string template = row.Text("template", "PromotionalModal");
        var type = row.Enum<EPromoType>("promoType");
        var only = template switch
        {
            "PromotionalModalBattlePass" => EPromoType.BattlePass,
            "PromotionalModalPreRateApp" => EPromoType.Mission,
            _ => type,
        };
        if (type != only)
            row.Fail("template", $"'{template}' is for the promoType {only} only.");
        return template;
    }

    static string ReadLink(Row row) =>
        row.Enum<EPromoType>("promoType") switch
        {
            EPromoType.BattlePass => row.Link("linkedPromo", "battlePass", needed: true),
            EPromoType.Campaign => row.Link("linkedPromo", "campaign", needed: true),
            EPromoType.PVPEvent => row.Link("linkedPromo", "pvpEvent", needed: true),
            EPromoType.PVEEvent => row.Link("linkedPromo", "pveEvent", needed: true),
            EPromoType.NonIAPSale or EPromoType.IAPSale => row.Link("linkedPromo", "store", needed: true),
            _ => row.Text("linkedPromo"),
        };
}
