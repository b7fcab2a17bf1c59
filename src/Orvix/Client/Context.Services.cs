using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Services;

namespace PellamGames.Orvix;

/// <summary>Every service is made when it is first asked for, and kept.</summary>
public abstract partial class Context
{
    public AccountService Accounts => Service(() => new AccountService(this));
    public ProfileService Profiles => Service(() => new ProfileService(this));
    public AchievementsService Achievements => Service(() => new AchievementsService(this));
    public RelationshipService Relationships => Service(() => new RelationshipService(this));
    public AccountChatService AccountChat => Service(() => new AccountChatService(this));
    public ChatMessageService ChatMessageService => Service(() => new ChatMessageService(this));
    public SpeechService Speech => Service(() => new SpeechService(this));
    public ProfileFeedService ProfileFeeds => Service(() => new ProfileFeedService(this));
    public ProfileEventChannelService ProfileEventChannels => Service(() => new ProfileEventChannelService(this));
    public UserContentService UserContentItems => Service(() => new UserContentService(this));
    public UserContentItemEventChannelService UserContentItemEventChannels =>
        Service(() => new UserContentItemEventChannelService(this));
    public ObjectsService Objects => Service(() => new ObjectsService(this));
    public InventoryService Inventories => Service(() => new InventoryService(this));
    public InboxService InboxService => Service(() => new InboxService(this));
    public MatchesService Matches => Service(() => new MatchesService(this));
    public GameServersService GameServers => Service(() => new GameServersService(this));
    public LobbiesService Lobbies => Service(() => new LobbiesService(this));
    public LobbyMembersService LobbyMembers => Service(() => new LobbyMembersService(this));
    public PartyService Party => Service(() => new PartyService(this));
    public ClansService Clans => Service(() => new ClansService(this));
    public ClanMemberService ClanMembers => Service(() => new ClanMemberService(this));
    public ClanEventChannelService ClanEventChannels => Service(() => new ClanEventChannelService(this));
    public ArenasService Arenas => Service(() => new ArenasService(this));
    public SeasonsService Seasons => Service(() => new SeasonsService(this));
    public BroadcastService Broadcast => Service(() => new BroadcastService(this));
    public GlobalMessagesService GlobalMessagesService => Service(() => new GlobalMessagesService(this));
    public CalendarService Calendar => Service(() => new CalendarService(this));
    public IntervalService Intervals => Service(() => new IntervalService(this));
    public GlobalConfigurationService GlobalConfig => Service(() => new GlobalConfigurationService(this));
    public CommerceService Commerce => Service(() => new CommerceService(this));
    public LootService LootService => Service(() => new LootService(this));
    public MaintenanceService Maintenances => Service(() => new MaintenanceService(this));
    public HealthService HealthService => Service(() => new HealthService(this));
    public ConfigurationService ConfigurationService => Service(() => new ConfigurationService(this));
    public ServerSideCodeService ServerSideCode => Service(() => new ServerSideCodeService(this));
    public BatchRequestService Batches => Service(() => new BatchRequestService(this));
    public FileSyncManager SyncManager =>
        Service(() => new FileSyncManager(this, (BaseConfig.FileStorageConfig ??= new()).MaxConcurrentSyncs));
    public FileStorageService FileStorage => Service(() => new FileStorageService(this, SyncManager));
    public FileSystemService FileSystem => Service(() => new FileSystemService(this));

    /// <summary>What clients and game servers share of their crash reports.</summary>
    public abstract CrashDumpBaseService CrashDumpsBase { get; }

    /// <summary>The services that hear notifications from the start, in the order in which they hear them.</summary>
    protected virtual IEnumerable<INotificationListener> Listeners =>
        [
            Profiles,
            Achievements,
            Matches,
            Broadcast,
            Maintenances,
            Relationships,
            GameServers,
            ClanMembers,
            Arenas,
            GlobalMessagesService,
            ChatMessageService,
            Seasons,
            AccountChat,
            LobbyMembers,
            Party,
        ];

    protected T Service<T>(Func<T> make)
        where T : class => (T)_services.GetOrAdd(typeof(T), _ => new Lazy<object>(make)).Value;

    /// <summary>The service only if anybody has asked for it yet.</summary>
    T? Made<T>()
        where T : class =>
        _services.GetValueOrDefault(typeof(T)) is { IsValueCreated: true } made ? (T)made.Value : null;
}
