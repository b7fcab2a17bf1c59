using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Tests.Play.UI;

public sealed class NavigationTests : IDisposable
{
    static readonly List<string> _told = [];

    class Diary(string title) : AbstractPage
    {
        public string Note { get; set; } = "";

        protected override string Title => title;

        protected override Node Layout() =>
            new Scroll(Row(Text(() => Note).Named("Note"), new Node { Solid = true }.Size(500, 500)), sideways: true);

        public override void OnShow() => _told.Add($"{title} shown");

        public override void OnComingBack() => _told.Add($"back to {title}");

        public override void ClosePage() => _told.Add($"{title} closed");
    }

    sealed class Home() : Diary("Home");

    sealed class Store() : Diary("Store");

    sealed class Roster() : Diary("Roster");

    readonly Menu _menu = new(
        (EScreenNames.MainMenu, typeof(Home)),
        (EScreenNames.StoreScreen, typeof(Store)),
        (EScreenNames.RosterScreen, typeof(Roster)),
        (EScreenNames.ModalGeneralInfo, typeof(GeneralInfoModal)),
        (EScreenNames.ModalReward, typeof(RewardsInfoModal))
    );

    public NavigationTests()
    {
        _told.Clear();
        _menu.Open(EScreenNames.MainMenu);
    }

    public void Dispose() => _menu.Dispose();

    [Fact]
    public void Going_back_shows_the_page_before()
    {
        _menu.Open(EScreenNames.StoreScreen);
        _menu.Stage.Tap("Store/GoBack");
        _menu.Settle();

        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
        Assert.Equal(["Home shown", "Home closed", "Store shown", "Store closed", "Home shown", "back to Home"], _told);
        _menu.Back();
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void A_page_in_the_history_is_gone_back_to()
    {
        _menu.Open(EScreenNames.StoreScreen);
        _menu.Open(EScreenNames.RosterScreen);
        _menu.Open(EScreenNames.MainMenu);
        _menu.Back();
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void Two_quick_requests_run_one_after_the_other()
    {
        _ = _menu.Pages.ShowPage(EScreenNames.StoreScreen);
        _menu.Open(EScreenNames.RosterScreen);
        _menu.Back();
        Assert.Equal(EScreenNames.StoreScreen, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void A_popup_lies_over_its_screen_and_its_close_button_is_heard_once()
    {
        int closed = 0;
        _ = _menu.Pages.Open<GeneralInfoModal>(info =>
        {
            info.SetUp("NO ENERGY", "Energy comes back by itself.");
            info.OnClosePage += () => closed++;
        });
        _menu.Settle();
        Assert.Equal("Energy comes back by itself.", _menu.Stage.Text("Body"));
        Assert.True(_menu.Stage.Root.At("Home").IsActive);
        Assert.Throws<InvalidOperationException>(() => _menu.Stage.Tap("Home"));

        _menu.Stage.Tap("GeneralInfoModal/Close");
        _menu.Settle();
        _menu.Open(EScreenNames.ModalGeneralInfo, EPageOpenType.Popup);
        _menu.Back();

        Assert.Equal(1, closed);
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
        Assert.False(_menu.Stage.Root.At("Fade").IsActive);
    }

    [Fact]
    public void A_popup_beneath_another_one_never_goes_away()
    {
        _menu.Open(EScreenNames.ModalReward, EPageOpenType.Popup);
        _ = _menu.Pages.Open<GeneralInfoModal>(closeLastPopup: false);
        _menu.Settle();
        _menu.Stage.Press(Key.Back);
        _menu.Stage.Run(0.05);
        Assert.Equal(1, _menu.Stage.Root.At("RewardsInfoModal").Opacity);
    }

    [Fact]
    public void A_tap_beside_a_popup_closes_it_and_one_on_it_doesnt()
    {
        _ = _menu.Pages.Open<GeneralInfoModal>(info => info.SetUp("NO ENERGY", "Energy comes back by itself."));
        _menu.Settle();
        _menu.Stage.Tap("GeneralInfoModal/Body");
        _menu.Settle();
        Assert.Equal(EScreenNames.ModalGeneralInfo, _menu.Pages.CurrentPage);

        var corner = new SkiaSharp.SKPoint(20, 20);
        _menu.Stage.Pointer.Press(corner);
        _menu.Stage.Pointer.Release(corner);
        _menu.Stage.Run(0.1);
        _menu.Settle();
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }

    [Theory]
    [InlineData(Key.Enter, 1, false, 1)]
    [InlineData(Key.Space, 1, false, 1)]
    [InlineData(Key.Enter, 2, false, 0)]
    [InlineData(Key.Enter, 2, true, 10)]
    public void Enter_and_space_tap_what_goes_on(Key key, int mainButtons, bool somebodySpeaks, int expected)
    {
        int taps = 0;
        var page = Kit.Column([
            .. Enumerable.Range(0, mainButtons).Select(_ => Kit.Button("Go", () => taps++, Theme.Primary)),
        ]);
        page.Add(Kit.Button("Pay", () => taps += 100, Theme.Confirm));
        if (somebodySpeaks)
            page.Add(Kit.Button("And?", () => taps += 10).With(next => next.GoesOn = true));
        _menu.Stage.Root.Add(page);
        _menu.Stage.Run(0.1);

        _menu.Stage.Press(key);
        _menu.Stage.Run(0.1);

        Assert.Equal(expected, taps);
    }

    [Theory]
    [InlineData("Confirm", true)]
    [InlineData("GeneralInfoModal/Close", false)]
    public void A_question_is_answered_by_its_buttons(string button, bool expected)
    {
        bool? answer = null;
        async Task Ask() => answer = await _menu.Pages.Ask("Warning", "Really?");
        _ = Ask();
        _menu.Settle();
        Assert.Null(answer);
        _menu.Stage.Tap(button);
        _menu.Stage.Until(() => answer != null);
        _menu.Settle();
        Assert.Equal(expected, answer);
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void A_question_whose_place_a_message_takes_is_answered_with_no()
    {
        bool? answer = null;
        async Task Ask() => answer = await _menu.Pages.Ask("Warning", "Really?");
        _ = Ask();
        _ = _menu.Pages.Open<RewardsInfoModal>(rewards => rewards.Preview());
        _menu.Settle();
        Assert.Null(answer);

        _ = _menu.Pages.Tell("NO ENERGY", "Energy comes back by itself.");
        _menu.Settle();
        Assert.False(answer);
    }

    [Theory]
    [InlineData(-500, EScreenNames.StoreScreen)]
    [InlineData(500, EScreenNames.RosterScreen)]
    [InlineData(-60, EScreenNames.MainMenu)]
    [InlineData(-500, EScreenNames.StoreScreen, 0)] // over before the next frame
    public void A_swipe_brings_the_page_beside(float way, EScreenNames expected, double seconds = 0.2)
    {
        _menu.Pages.MainPages = () => [EScreenNames.RosterScreen, EScreenNames.MainMenu, EScreenNames.StoreScreen];
        _menu.Stage.Drag("Home", dx: way, seconds: seconds);
        _menu.Stage.Run(1);
        Assert.Equal(expected, _menu.Pages.CurrentPage);
        Assert.Equal(0, _menu.Pages.GetPageBehavior(EScreenNames.MainMenu)!.Shift.X);

        _menu.Open(EScreenNames.StoreScreen);
        _menu.Stage.Drag("Store", dx: -500);
        _menu.Stage.Run(1);
        Assert.Equal(EScreenNames.StoreScreen, _menu.Pages.CurrentPage);
    }

    /// <summary>Seen, but not told of it: a page that is only passed by has no new visitor.</summary>
    [Fact]
    public void The_page_beside_hangs_on_the_finger()
    {
        _menu.Pages.MainPages = () => [EScreenNames.MainMenu, EScreenNames.StoreScreen];
        var pointer = _menu.Stage.Pointer;
        pointer.Press(new(900, 500));
        pointer.Move(new(860, 500));
        _menu.Stage.Run(0.1);
        pointer.Move(new(700, 500));

        var store = _menu.Pages.GetPageBehavior(EScreenNames.StoreScreen)!;
        Assert.True(store.IsActive);
        Assert.Equal(Stage.Canvas.Width, store.Shift.X - _menu.Pages.GetPageBehavior(EScreenNames.MainMenu)!.Shift.X);
        Assert.Equal(["Home shown"], _told);

        pointer.Move(new(890, 500));
        pointer.Release(new(890, 500));
        _menu.Stage.Run(1);
        Assert.False(store.IsActive);
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void A_page_that_doesnt_exist_changes_nothing()
    {
        _menu.Open(EScreenNames.Inventory, EPageOpenType.Popup);
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
        Assert.False(_menu.Stage.Root.At("Fade").IsActive);
        _menu.Open(EScreenNames.StoreScreen);
        Assert.Equal(EScreenNames.StoreScreen, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void After_another_scene_the_menu_shows_the_page_behind_the_one_it_was_left_from()
    {
        _ = _menu.Pages.ShowPage(EScreenNames.StoreScreen, onShow: page => ((Store)page).Note = "gems");
        _menu.Settle();
        _menu.Open(EScreenNames.RosterScreen);
        _menu.Enter("Stadium");
        _menu.Open(EScreenNames.RosterScreen);
        _menu.Enter("MainMenu");
        _ = _menu.Pages.RestorePastPage(EScreenNames.MainMenu);
        _menu.Settle();

        Assert.Equal(EScreenNames.StoreScreen, _menu.Pages.CurrentPage);
        Assert.Equal("gems", _menu.Stage.Text("Note"));
        _menu.Back();
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }
}
