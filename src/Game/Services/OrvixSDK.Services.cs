using VexoGame.Player;

namespace VexoGame.Services;

public sealed partial class OrvixSDK
{
    /// <summary>The signed-in player, whose records the replies bring up to date.</summary>
    public User? User { get; set; }

    public HealthService HealthService => field ??= new(this);
    public ProfileServices ProfileServices => field ??= new(this);
    public LoginServices LoginServices => field ??= new(this);
    public WalletServices WalletServices => field ??= new(this);
    public NotificationServices NotificationServices => field ??= new(this);
    public AlertBadgesService AlertBadgesService => field ??= new(this);
    public RatingAppService RatingAppService => field ??= new(this);
    public DebugServices DebugServices => field ??= new(this);
    public CampaignServices CampaignServices => field ??= new(this);
    public EventServices EventServices => field ??= new(this);
    public PvpEventServices PvpEventServices => field ??= new(this);
    public BattlePassServices BattlePassServices => field ??= new(this);
    public CharacterServices CharacterServices => field ??= new(this);
    public GearServices GearServices => field ??= new(this);
    public MoveServices MoveServices => field ??= new(this);
    public MissionService MissionService => field ??= new(this);
    public InboxServices InboxServices => field ??= new(this);
    public StoreServices StoreServices => field ??= new(this);
}
