namespace VexoGame.Rules;

/// <summary>What a promotion is about.</summary>
public enum EPromoType
{
    Unknown,
    BattlePass,
    Mission,
    Campaign,
    PVPEvent,
    PVEEvent,
    NonIAPSale,
    IAPSale,
}

/// <summary>What a promotion's button does.</summary>
public enum EButtonEffectType
{
    Buy,
    GoNow,
    Send,
    Unknown,
}
