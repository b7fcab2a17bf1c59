using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>
/// The real content and a made-up player, so that any widget can be looked at without a running game.
/// </summary>
public sealed class SampleHost : IUIHost, IPlayerView, ILanguage
{
    static readonly DateTime _now = new(2026, 3, 14, 12, 0, 0, DateTimeKind.Utc);
    static readonly Lazy<JsonMap> _document = new(Compile);

    /// <param name="edit">Changes a copy of the content, for what ours has no case of.</param>
    public SampleHost(Action<JsonMap>? edit = null)
    {
        var document = edit == null ? _document.Value : Compile();
        edit?.Invoke(document);
        GameData = new GameData(document, Clock, this);
        GameData.BuildExtraGameData();
        Wrestlers = [.. Everybody.Take(14)];
    }

    static JsonMap Compile() => ContentCompiler.Compile(ContentFolder.Path, _now).Document;

    public GameData GameData { get; }
    public IPlayerView Player => this;
    public User User => field ??= SampleUser.Create(GameData);
    public bool IsLive => false;
    public OrvixSDK Orvix => throw new InvalidOperationException("A page that is looked at alone has no backend.");
    public CoreConfig Config => field ??= new(ContentFolder.Read("settings.json"));
    public IReadOnlyList<WrestlerTemplate> Wrestlers { get; }
    public IPortraits Portraits { get; set; } = new NoPortraits();
    public IServerClock Clock { get; } = new FixedClock(_now);
    public bool IsTutorialRunning { get; set; }

    /// <summary>What was heard, in order.</summary>
    public List<UISound> Played { get; } = [];

    /// <summary>How much the player has of each currency; 1,280 of those that aren't named.</summary>
    public Dictionary<string, int> Balances { get; } = new() { ["Coins"] = 486_500, ["CampaignEnergy"] = 18 };

    /// <summary>How many of each item the player has; 7 of those that aren't named.</summary>
    public Dictionary<string, int> Items { get; } = [];

    /// <summary>The whole roster, as if the player had it.</summary>
    public IEnumerable<WrestlerTemplate> Everybody =>
        GameData.Characters.Characters.Values.Where(data => data.ShowInRoster).Select(Own);

    /// <summary>The first ones have come far, the last ones have just been signed.</summary>
    WrestlerTemplate Own(WrestlerData data, int place)
    {
        var wrestler = new WrestlerTemplate(GameData, data, Math.Max(1, 12 - place), Math.Max(1, 5 - place / 2));
        wrestler.SetInventoryId("owned_" + data.ID);
        wrestler.SetExperience(GameData.Characters.GetCharacterLevelData(wrestler.Level)!.Experience + 40);
        wrestler.GearsController.UpdateCraftedGears(1, [true, true, place % 2 == 0]);
        return wrestler;
    }

    /// <summary>What everything is written in.</summary>
    public static string Language { get; set; } = "en";

    string ILanguage.Id => Language;
    int IPlayerView.Level => 12;
    IEnumerable<WrestlerData> IPlayerView.OwnedWrestlers => Wrestlers.Select(wrestler => wrestler.Data);

    public int GetCurrencyCap(string currencyId) => 24;

    public string GetLocalization(string id) => GameData.LocalizationData.GetLocalization(id);

    public void Play(UISound sound, float pitch = 1) => Played.Add(sound);

    public void Navigated(string from, string to, string menuType) { }

    bool IPlayerView.IsCompletedChapter(string campaignChapterId) => false;

    int IPlayerView.GetCurrencyBalance(string currencyId) => Balances.GetValueOrDefault(currencyId, 1_280);

    int IPlayerView.GetItemCount(string itemId) => Items.GetValueOrDefault(itemId, 7);
}
