using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Integrations.Purchases;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>All shelves of the store in one list, with a tab for each.</summary>
[Page(EScreenNames.StoreScreen)]
public sealed class StoreScreen : AbstractPage
{
    /// <summary>A shelf is in view once it has come up this far.</summary>
    const float InView = 0.4f;
    const float RoomAbove = 12;

    Checkout? _checkout;
    Scroll _shelves = new(new Node());
    IReadOnlyList<StoreItem> _items = [];
    StoreTabData? _tabInView;
    bool _isClosed;
    bool _isOpen;

    public StoreScreen() =>
        Bind(() => _items = [.. StoreItem.OnSale(Host.User, SellsForMoney, StoreRewardedAdPack.HasFilms, HasMarket)]);

    static IUIHost Host => UIHost.Current;

    protected override string Title => Loc("Title_Screen_Store");

    /// <summary>A purchase outlasts its button when the shelves are filled anew.</summary>
    public override bool IsAtWork => _checkout is { IsBusy: true };

    /// <summary>In a gallery, where there is no shop, all is shown.</summary>
    static bool SellsForMoney => !StoreUpdater.Exists || StoreUpdater.Instance.IAPHandler != null;

    /// <summary>Wrestlers for wallets don't disturb a lesson.</summary>
    static bool HasMarket => Host.Config.NftConfig.Enable && !Host.IsTutorialRunning;

    IEnumerable<StoreTabData> Tabs => _items.Select(item => item.Store.StoreTabData).OfType<StoreTabData>().Distinct();

    /// <summary>Each visit begins with the page's own counters, so a shelf with others has to ask for them anew.</summary>
    public override void OnShow()
    {
        base.OnShow();
        _tabInView = null;
    }

    /// <summary>The store may have changed since the last visit. Only whoever sees nothing yet has to wait for it.</summary>
    protected override Task Load()
    {
        var context = ReferenceHolder.Instance.UIContextHolderInstance;
        if (context.selectedStoreTab is { } tabId)
            GoToSpecificStore(tabId);
        context.selectedStoreTab = null;
        var loading = Refresh();
        return _items.Count > 0 ? Task.CompletedTask : loading;
    }

    async Task Refresh()
    {
        _isClosed = _isOpen = false; // it isn't known, and would stand under the sign of waiting
        _isClosed = StoreUpdater.Exists && !await StoreUpdater.Instance.GetStoresAsync();
        _isOpen = !_isClosed;
    }

    /// <summary>Leads to a shelf as soon as it is there.</summary>
    /// <param name="categoryId">A tab of the store, such as <see cref="StoreTabData.Currencies"/>.</param>
    public void GoToSpecificStore(string categoryId) =>
        Stage.Run(async () =>
        {
            await Until(() => _items.Count > 0);
            if (Tabs.All(tab => tab.Id != categoryId))
            {
                Logger.LogError($"[StoreScreen.GoToSpecificStore] Error when try Go to Store with id {categoryId}");
                return;
            }
            await Until(() => Shelves.Any(shelf => shelf.Tab.Id == categoryId && shelf.Box.Height > 0));
            if (Opacity < 1)
                _shelves.JumpTo(PlaceOf(categoryId)); // the page comes in with it
            else
                GlideTo(categoryId);
        });

    /// <summary>What has stood on the shelves isn't new the next time.</summary>
    public override void ClosePage()
    {
        if (StoreUpdater.Exists && _items.Any(item => item.IsNew))
            TaskTools.CheckAndCatchExceptions(Host.User.MarkStoresAsSeen(_items.Select(item => item.Store.Id)));
    }

    protected override Node Layout()
    {
        _checkout = new Checkout(UIManager, EScreenNames.StoreScreen, WaitFor);
        return Stack(
            Row(
                    new StoreTabMenuUI(() => Tabs, () => _tabInView, tab => GlideTo(tab.Id)).Wide(RailTab.Width),
                    Scroll(Column(() => Tabs, Shelf).Gap(36).Pad(0, RoomAbove, 8, 0))
                        .With(list => list.Bind(() => list.IsFixed = Host.IsTutorialRunning))
                        .As(out _shelves)
                        .Grow()
                )
                .Gap(30),
            Closed().ShownIf(() => _isClosed && _items.Count == 0),
            Text(Loc("Store_Empty"), Theme.Heading)
                .Centred()
                .Wrapped()
                .Wide(800)
                .Middle()
                .Named("Empty")
                .ShownIf(() => _isOpen && _items.Count == 0)
        );
    }

    Node Closed() =>
        Column(
                Text(Loc("Store_Closed"), Theme.Heading).Centred().Wrapped(),
                Button(Loc("Store_TryAgain"), Reload, Theme.Primary).Named("TryAgain").Size(360, 92).Align(Side.Middle)
            )
            .Gap(30)
            .Wide(800)
            .Middle()
            .Named("Closed");

    Node Shelf(StoreTabData tab) =>
        new StoreCategoryUI(tab, () => _items.Where(item => item.Store.StoreTabData == tab), Pack);

    StorePack Pack(StoreItem item) => StorePack.Create(item, pack => _checkout!.Buy(pack));

    IEnumerable<StoreCategoryUI> Shelves => _shelves.Content.Children.OfType<StoreCategoryUI>();

    void GlideTo(string tabId) => _shelves.GlideTo(PlaceOf(tabId));

    float PlaceOf(string tabId) =>
        Shelves.FirstOrDefault(shelf => shelf.Tab.Id == tabId) is { } shelf
            ? shelf.Box.Top - RoomAbove
            : _shelves.Offset;

    protected override void OnLateFrame()
    {
        var (view, shelves) = (_shelves.Box.Height, Shelves.ToArray());
        if (shelves is not [.., var last] || view == 0)
            return;
        // So that the last shelf can come up as far as the others
        _shelves.Content.Pad(0, RoomAbove, 8, Math.Max(0, view - RoomAbove - last.Box.Height));
        var tab = shelves.Last(shelf => shelf == shelves[0] || shelf.Box.Top < _shelves.Offset + view * InView).Tab;
        if (tab == _tabInView)
            return;
        _tabInView = tab;
        if (tab.OverrideCurrencyScreenId != "")
            UIManager.UpdateHUD(tab.OverrideCurrencyScreenId);
        else
            UIManager.UpdateHUD(EScreenNames.StoreScreen);
    }
}
