using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>
/// The counters above the pages. The game data says for each page which ones, and whether it can be left.
/// </summary>
public sealed class CurrencyTopBar : Node
{
    public const int MaxAmountOfCurrencies = 6;
    const float Gap = 34;

    /// <summary>What the player's name and the button beside it leave free.</summary>
    const float Room = 1270;

    readonly IReadOnlyList<string> _defaultCurrencies;
    readonly Line _container = Row();
    string? _lastConfiguredId;

    /// <param name="defaultCurrenciesId">Shown on pages that the game data doesn't know.</param>
    public CurrencyTopBar(params IReadOnlyList<string> defaultCurrenciesId)
    {
        _defaultCurrencies = defaultCurrenciesId;
        (AlignY, Height, Name) = (Side.Start, Theme.TopBar, "TopBar");
        Add(_container.Gap(Gap).Align(Side.End, Side.Middle).Pad(0, 0, Theme.Edge, 0));
        UpdateDefaultTopBar();
    }

    public bool ShowBackButton { get; private set; } = true;

    /// <summary>Whether the way home is shown.</summary>
    public bool ShowNavigation { get; private set; } = true;

    /// <summary>How far the counters reach in from the right.</summary>
    public float Reach => _container.IsActive ? _container.Box.Width : 0;

    static GameData GameData => UIHost.Current.GameData;

    /// <summary>Every page has a way back and home, unless its row takes it away.</summary>
    public void UpdateTopBar(EScreenNames screenToSet)
    {
        (ShowBackButton, ShowNavigation, _container.Shown) = (true, true, true);
        if (GameData.ScreenGameData.GetScreenDefinitionByScreenName(screenToSet.ToString()) is { } screen)
        {
            (ShowBackButton, ShowNavigation) = (screen.ShowBackButton, screen.ShowNavigation);
            _container.Shown = screen.ShowHUD;
            UpdateTopBar(screen.CurrencyScrreenId);
        }
        else if (GameData.GameConstants.SCREEN_NULL_DEFINITION == EScreenNullTypes.Default)
            UpdateDefaultTopBar();
    }

    /// <summary>By the id of a set of counters; some pages change it while they are open.</summary>
    public void UpdateTopBar(string screenDefinitionId)
    {
        if (screenDefinitionId == _lastConfiguredId)
            return;
        var definitions = GameData.CurrencyScreenGameData.GetCurrencyScreenDefinition(screenDefinitionId);
        if (definitions.Count > MaxAmountOfCurrencies)
            Logger.LogError(
                $"Is not possible to show more currencies ( {definitions.Count} ) than the maximun definied "
                    + $"( {MaxAmountOfCurrencies} )"
            );
        if (definitions.Count == 0)
            UpdateDefaultTopBar();
        else
            Show(
                screenDefinitionId,
                definitions
                    .OrderBy(definition => definition.Order)
                    .Take(MaxAmountOfCurrencies)
                    .Where(definition => definition.Currency != null)
                    .Select(definition => new CurrencyUI(definition.Currency!, definition))
            );
    }

    public void UpdateDefaultTopBar()
    {
        if (_lastConfiguredId != "")
            Show(
                "",
                _defaultCurrencies
                    .Select(GameData.Currencies.GetCurrencyById)
                    .OfType<Currency>()
                    .Select(currency => new CurrencyUI(currency))
            );
    }

    void Show(string id, IEnumerable<CurrencyUI> counters)
    {
        _lastConfiguredId = id;
        var before = _container.Children.OfType<CurrencyUI>().ToArray();
        _container.Clear();
        var shown = counters.Take(MaxAmountOfCurrencies).ToArray();
        foreach (var counter in shown)
        {
            counter.Width = Math.Min(CurrencyUI.FullWidth, (Room + Gap) / shown.Length - Gap);
            if (before.FirstOrDefault(old => old.Id == counter.Id) is { } same)
                counter.GoOnFrom(same);
            _container.Add(counter);
        }
    }

    /// <summary>The counter of a currency, if it can be seen now.</summary>
    public CurrencyUI? GetActiveCurrencyUI(string id)
    {
        var found = _container
            .Children.OfType<CurrencyUI>()
            .FirstOrDefault(counter => counter.Id == id && counter.IsActive);
        if (found == null)
            Logger.LogError($"Currency of id {id} not found.");
        return found;
    }
}
