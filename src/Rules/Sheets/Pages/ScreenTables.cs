namespace VexoGame.Rules.Sheets;

/// <summary>The bars of balances that pages show at the top.</summary>
public sealed class CurrencyScreenGameData(GameData game)
    : Table<IReadOnlyList<CurrencyScreenDefinition>>(
        game,
        new("currencyScreen")
        {
            Quiet = true,
            FailedLine = "[CurrencyScreenGameData.LoadFromDeserializedObject] Error while deserializer data.",
        },
        row => row.Details("screenDetail", balance => new CurrencyScreenDefinition(balance))
    )
{
    public IReadOnlyList<CurrencyScreenDefinition> GetCurrencyScreenDefinition(string? id) => Find(id) ?? [];

    public bool CurrencyScreenIdExists(string? id) => GetCurrencyScreenDefinition(id).Count > 0;
}

/// <summary>One balance of a bar, and what its plus button does.</summary>
public sealed class CurrencyScreenDefinition
{
    /// <summary>What a plus button can do.</summary>
    public enum ButtonAction
    {
        Unknown,
        OpenPopUp,
        Deeplink,
    }

    public CurrencyScreenDefinition(Row row)
    {
        Order = row.Int("order");
        Currency = row.Link("currencyId", "currency", row.Game.Currencies.GetCurrencyById);
        if (row.Has("currencyId") && Currency == null)
            row.Fail("currencyId", $"'{row.Text("currencyId")}' is not a currency.");
        Action = row.Idle.Text("action");
        ActionTarget = row.Text("actionTarget");
        // The sheet spells these two differently.
        ShowPlusButton = row.Bool("showPlusbutton");
        PlusButtonAction = row.StrictEnum<ButtonAction>("PlusButtonAction");
        if (PlusButtonAction == ButtonAction.OpenPopUp && !Enum.TryParse<EScreenNames>(ActionTarget, out _))
            row.Fail("actionTarget", $"'{ActionTarget}' is not a page.");
    }

    public int Order { get; }
    public Currency? Currency { get; }
    public string Action { get; }
    public string ActionTarget { get; }
    public bool ShowPlusButton { get; }
    public ButtonAction PlusButtonAction { get; }
}

/// <summary>What each page shows around itself.</summary>
public sealed class ScreenGameData(GameData game)
    : Table<ScreenDefinition>(
        game,
        new("screen") { FailedLine = "[ScreenGameData.LoadFromDeserializedObject] Error while deserializer data." },
        row => new(row)
    )
{
    public ScreenDefinition? GetScreensDefinitionById(string? screenId) => Find(screenId);

    public ScreenDefinition? GetScreenDefinitionByScreenName(string? screenName) =>
        Entries.Values.FirstOrDefault(screen => screen.ScreenName == screenName);
}

/// <summary>One page: its top bar, its home and back buttons.</summary>
public sealed class ScreenDefinition
{
    /// <summary>How a page stands among the others.</summary>
    public enum ScreenType
    {
        Screen_Inner,
        Screen_Main,
        Modal,
    }

    public ScreenDefinition(Row row)
    {
        Id = row.Text("id");
        AssetId = row.Idle.Text("assets_id");
        ScreenName = row.Text("screenName");
        Type = row.Idle.StrictEnum<ScreenType>("type");
        ShowHUD = row.Bool("showHUD");
        CurrencyScrreenId = row.Link("currencyScreenId", "currencyScreen");
        if (CurrencyScrreenId.Length > 0 && !row.Game.CurrencyScreenGameData.CurrencyScreenIdExists(CurrencyScrreenId))
            row.Fail(
                "currencyScreenId",
                "[ScreenDefinition.LoadFromDeserializedObject] Could not find screen currency with id "
                    + $"'{CurrencyScrreenId}' in the currencyScreen sheet definition"
            );
        ShowNavigation = row.Bool("showNavigation");
        ShowBackButton = row.Bool("showBackButton");
    }

    public string Id { get; }
    public string AssetId { get; }

    /// <summary>A member's name of <see cref="EScreenNames"/>.</summary>
    public string ScreenName { get; }
    public ScreenType Type { get; }
    public bool ShowHUD { get; }
    public string CurrencyScrreenId { get; }
    public bool ShowNavigation { get; }
    public bool ShowBackButton { get; }
}

/// <summary>The arenas.</summary>
public sealed class ScenesGameData(GameData game)
    : Table<SceneDefinitionData>(
        game,
        new("scene", BadSheet.KeepsRowsBefore, BadRow.StaysBlank)
        {
            Required = true,
            Quiet = true,
            FailedLine = "[ScenesGameData.LoadFromDeserializedObject] Error parsing sheet 'scene'.",
            BadRowLine = "[SceneDefinitionData.LoadFromDeserializedObject] Error while deserializing scene '{0}'",
        },
        row => new(row)
    )
{
    public IReadOnlyDictionary<string, SceneDefinitionData> Scenes => Entries;
}

/// <summary>One arena.</summary>
public sealed class SceneDefinitionData(Row row)
{
    public string ID { get; } = row.Text("id");
    public string AssetsID { get; } = row.Idle.Text("assetsId");
    public string MusicAssetsID { get; } = row.Idle.Text("musicAssetsId");
    public string BackgroundAssetsID { get; } = row.Idle.Text("backgroundAssetsId");
    public string NameLocalizationId { get; } = row.Text("nameLocalizationId");
    public string SubnameLocalizationId { get; } = row.Text("subnameLocalizationId");
}
