using System.Net;
using System.Text.RegularExpressions;
using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Integrations.Ads;
using VexoGame.Integrations.Consent;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Purchases;
using VexoGame.Integrations.Wallet;
using VexoGame.LocalBackend;
using VexoGame.Rules;
using VexoGame.Tests.Play.Core;
using VexoGame.UI;

namespace VexoGame.Tests.Play;

/// <summary>
/// The whole game without a window, in the hands of a test: the real start against a backend of its own with a new
/// player. Minutes pass in milliseconds.
/// <code>
/// using var game = TestGame.Start();
/// game.Open(EScreenNames.StoreScreen);
/// game.Tap("StoreScreen/Buy");
/// </code>
/// </summary>
public sealed class TestGame : IDisposable
{
    /// <summary>An ordinary Tuesday: no week, month or season ends tonight, whenever the tests are run.</summary>
    public static readonly DateTime Today = new(2030, 1, 8, 12, 0, 0, DateTimeKind.Utc);

    static readonly HttpClient _browser = new();

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("ruckus-");
    readonly EmbeddedBackend _backend;
    readonly PlatformServices _services;
    readonly Stage _stage = new();
    Uri? _followed;

    TestGame(DateTime now, Action<string>? prepare = null)
    {
        Logger.Setup(); // or the output of a test that fails lacks every exception
        Clock = new(now); // before the backend, which plans its calendar at once
        prepare?.Invoke(Folder);
        Utils.SkipTutorial = true;
        _backend = new EmbeddedBackend(_folder.FullName, () =>
            new BackendOptions { Clock = Clock, Random = new SeededRandom(1) }
        );
        Preferences.Current = new(_folder.FullName);
        var secrets = new CredentialStore(Folder);
        _services = new()
        {
            OnlineServices = new BackendServices(() =>
                IsOffline ? throw new IOException("Offline") : _backend.FindAsync()
            ),
            ContentBundles = Bundles,
            Credentials = secrets,
            DeviceIdentity = _backend.Device,
            SavedGame = new SavedGame(Folder),
            CrashReporter = CrashReport,
            Ads = new HouseFilms(),
            Consent = new HouseConsent(() => null),
            Purchasing = (orvix, game) => new Till(orvix, game),
            Wallet = new PretendWalletService(_backend.FindAsync, secrets),
        };
    }

    /// <summary>Where everything of this player lies.</summary>
    public string Folder => _folder.FullName;

    internal Bundles Bundles { get; } = new();

    internal CrashReport CrashReport { get; } = new();

    /// <summary>No backend can be found.</summary>
    public bool IsOffline { get; set; }

    public Desktop Desktop => _stage.Desktop;

    /// <summary>What the player's browser would show.</summary>
    public string OpenedPage() => Task.Run(() => _browser.GetStringAsync(Desktop.Opened)).Result;

    /// <summary>Waits for a new page in the player's browser.</summary>
    public void UntilBrowserOpens()
    {
        Until(() => Desktop.Opened is { } page && page != _followed);
        _followed = Desktop.Opened;
    }

    /// <summary>Waits for a new page, and follows one of its links.</summary>
    public void FollowInBrowser(string linkId)
    {
        UntilBrowserOpens();
        string address = Regex.Match(OpenedPage(), $"id=\"{linkId}\" href=\"([^\"]+)\"").Groups[1].Value;
        Do(async () => await _browser.GetAsync(WebUtility.HtmlDecode(address)));
    }

    /// <summary>From its next start on, the game meets other content than it ships.</summary>
    public void ChangeContent(Action<JsonMap> change)
    {
        var document = Json.DecodeMap(Json.Encode(Backend.Game.AllData));
        change(document);
        Backend.Document = new(document);
    }

    /// <summary>The player turns to another window, or back to this one.</summary>
    public void TellFocus(bool focused) => _stage.TellFocus(focused);

    public bool HasQuit => _stage.HasQuit;

    /// <summary>Ends in the main menu, with a grown-up player who has accepted the house rules.</summary>
    /// <param name="profileType">What the player begins with: a row of the sheet "newPlayer".</param>
    /// <param name="now">When it is, if that matters: some day to come.</param>
    /// <param name="skipTutorial">Off for who wants to be led.</param>
    /// <param name="prepare">Sets what else must be so before the start.</param>
    public static TestGame Start(
        string profileType = "Default_Profile",
        DateTime? now = null,
        bool skipTutorial = true,
        Action<TestGame>? prepare = null
    )
    {
        var game = new TestGame(now ?? Today);
        Utils.SkipTutorial = skipTutorial;
        game.Backend.Settings["profile-type"] = profileType;
        prepare?.Invoke(game);
        game.Launch();
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.UntilMainMenu();
        return game;
    }

    /// <summary>Only begins, so that a test can see the way, or be in it.</summary>
    /// <param name="folder">Leaves files in the player's folder before anything has looked there.</param>
    public static TestGame Begin(Action<TestGame>? prepare = null, Action<string>? folder = null)
    {
        var game = new TestGame(Today, folder);
        prepare?.Invoke(game);
        game.Launch();
        return game;
    }

    public void EnterBirthDate(string day, string month, string year)
    {
        Until(() => Shows("DatebirthModal"), 120);
        Type("DatebirthModal/Day", day);
        Type("DatebirthModal/Month", month);
        Type("DatebirthModal/Year", year);
        Tap("DatebirthModal/Continue");
    }

    public void AcceptTerms()
    {
        Until(() => Shows("LegalNoticeModal"));
        Tap("LegalNoticeModal/Accept/Box");
        Tap("LegalNoticeModal/Continue");
    }

    public void UntilMainMenu() => Until(() => Page == EScreenNames.MainMenu && !Pages.IsBusy, 120);

    void Launch() => Launcher.Start(_stage, _services);

    /// <summary>The backend's time, which the game goes by once it has asked for it.</summary>
    public FixedClock Clock { get; }

    /// <summary>The player leaves the game open and comes back to it later.</summary>
    public void WaitUntil(DateTime later)
    {
        Clock.UtcNow = later;
        Do(Core.Clock.SynchronizeClockAsync);
    }

    public GameCore Core => GameCore.Instance;

    /// <summary>The backend, to be looked into or troubled.</summary>
    public Backend Backend => _backend.Running.Result;

    /// <summary>Lets the backend do something, and waits for it as an outsider would.</summary>
    public void Do(Func<Backend, Task> action) => Task.Run(() => action(Backend)).Wait();

    /// <summary>Changes what the backend knows of the player; the game hears of it when it next asks.</summary>
    public void Change(Action<LocalBackend.Storage.Player> change)
    {
        var store = Backend.Store;
        lock (store.Gate)
        {
            using var whole = store.Begin();
            var player = store.Load(Core.User.Account!.Id!);
            change(player);
            store.Save(player, Clock.UtcNow);
            store.Commit();
        }
    }

    public UIManager Pages => ReferenceHolder.Instance.UIManagerInstance;

    /// <summary>The page on top.</summary>
    public EScreenNames Page => Pages.CurrentPage;

    public void Open(EScreenNames page, EPageOpenType type = EPageOpenType.Screen)
    {
        _ = Pages.ShowPage(page, type);
        Until(() => !Pages.IsBusy);
    }

    /// <summary>
    /// Touches something by its name, or by a path such as "StoreScreen/Buy", once it is there; it must not be covered.
    /// </summary>
    public void Tap(string path)
    {
        Until(() => Shows(path));
        _stage.Tap(path);
    }

    /// <summary>Taps a field and types.</summary>
    public void Type(string path, string text)
    {
        _stage.Tap(path);
        _stage.Type(text);
    }

    public void Drag(string path, float dx = 0, float dy = 0) => _stage.Drag(path, dx, dy);

    public void Back() => _stage.Press(Key.Back);

    public void Run(double seconds) => _stage.Run(seconds);

    /// <summary>Lets the game go on until something is so; it fails with an outline of what is on the screen.</summary>
    public void Until(Func<bool> condition, double seconds = 60) => _stage.Until(condition, seconds, IsFighting);

    static bool IsFighting() =>
        NuvraGameManager.Exists && NuvraGameManager.Instance.Battle is { IsOver: false, Data.FightStarted: true };

    /// <summary>Does what pages would do, and ends with it.</summary>
    public void Do(Func<Task> action)
    {
        var task = action();
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>The player's records follow an action in real time, which no seconds of game time can wait for.</summary>
    public void CatchUp() => Do(Core.User.WaitForUpdate);

    public string Text(string path) => _stage.Text(path);

    public bool Shows(string path) => _stage.Root.TryAt(path) is { IsActive: true };

    /// <summary>Taps, and waits for the page that this leads to.</summary>
    public void TapTo(string path, EScreenNames page)
    {
        Tap(path);
        Arrive(page);
    }

    /// <summary>Waits until a page is on top, at rest, and has what it asked the backend for.</summary>
    public void Arrive(EScreenNames page) => Until(() => Page == page && !Pages.IsBusy && !IsLoading(page), 300);

    bool IsLoading(EScreenNames page) =>
        Pages.GetPageBehavior(page)!.All().Any(node => node is LoadingSpriteUI { IsActive: true });

    /// <summary>From the choice of a wrestler to the result; the fight goes by itself.</summary>
    public void Fight()
    {
        Tap("PreBattleUI/Fight");
        Until(() => Page == EScreenNames.ResultScreen && !Pages.IsBusy && Shows("ResultScreen/Continue"), 900);
        Run(2);
    }

    /// <summary>What the backend has noted of how the game is played. It may be writing just now.</summary>
    public IReadOnlyList<string> Events()
    {
        string file = Path.Combine(Folder, "events.jsonl");
        if (!File.Exists(file))
            return [];
        using var text = new StreamReader(File.Open(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return text.ReadToEnd().Split('\n')[..^1];
    }

    /// <summary>Leaves the result, past whatever there is to celebrate.</summary>
    public void ContinueTo(EScreenNames page)
    {
        Tap("ResultScreen/Continue");
        Until(() => (Page == page || Page == EScreenNames.PlayerLevelUpPopUp) && !Pages.IsBusy, 600);
        Run(1);
        if (Page == EScreenNames.PlayerLevelUpPopUp)
            TapTo("PlayerLevelUpPopUp/Continue", page);
    }

    /// <summary>For a look at what a test sees.</summary>
    public void Shot(string file) => File.WriteAllBytes(file, _stage.Shot());

    /// <summary>Ends the game and starts it again on the same machine.</summary>
    public void StartAgain()
    {
        Core.Destroy();
        _stage.Root.Clear();
        _stage.Run(0.1);
        SingletonObjects.Clear();
        Launch();
    }

    public void Dispose()
    {
        _stage.Dispose();
        SingletonObjects.Clear();
        _backend.DisposeAsync().AsTask().Wait();
        _folder.Delete(recursive: true);
        Logger.Clean();
    }
}
