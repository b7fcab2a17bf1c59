namespace VexoGame.Rules.Battle;

/// <summary>
/// The numbers and switches a battle is tuned by. The defaults are the rules of the shipped game; only the debug menu
/// changes them, and readers ask at the moment of use, so that a change counts at once.
/// </summary>
public sealed class DebugAttributes
{
    public bool ShowForceWinButton { get; set; }
    public bool ShowPositionSpheres { get; set; }
    public bool DisableAiSignature { get; set; }
    public bool ShowReduceHealthBtn { get; set; }
    public bool DisableCameraShake { get; set; }
    public bool DisableCutScene { get; set; }
    public bool DisableSynergyForBasicMoves { get; set; }
    public bool ShowCharacterByCharacter { get; set; } = true;

    /// <summary>Seconds, as typed; counts while <see cref="UseDebugMatchTimeLimit"/> is set.</summary>
    public string MatchTimeLimit { get; set; } = "120";

    public bool IsUseAiDebugVariables { get; set; }

    /// <summary>Percent, as typed; counts while <see cref="IsUseAiDebugVariables"/> is set.</summary>
    public string AiSpecialChance { get; set; } = "33";

    /// <inheritdoc cref="AiSpecialChance"/>
    public string AiFinisherChance { get; set; } = "60";

    public bool ReduceAiHealth { get; set; } = true;
    public bool ReducePlayerHealth { get; set; } = true;
    public bool FadeDefender { get; set; }
    public bool UseDebugMatchTimeLimit { get; set; }
    public bool AllowCameraChange { get; set; } = true;
    public bool HideUiWhenFinisher { get; set; } = true;

    /// <summary>Seconds in which a pinning player may tap the finisher.</summary>
    public float FinisherButtonTimer { get; set; } = 3;

    public float ShowResultScreenAfterTime { get; set; } = 2;

    /// <summary>Seconds between the counts of a pin.</summary>
    public float PinAnimationDifference { get; set; } = 1;

    public float FinisherBreakOutChance { get; set; } = 25;
    public float NormalBreakOutChance { get; set; } = 50;
    public float AfterBreakoutDelay { get; set; } = 1;
    public int MaxBreakout { get; set; } = 2;
    public bool FetchCurrencyData { get; set; } = true;
    public int SyncCurrenciesInterval { get; set; } = 180;

    /// <summary>"Regen", "Poison" or "Stun" replaces the effect of every special; anything else leaves it.</summary>
    public string SelectedStatusEffect { get; set; } = "None";

    public bool CanAiInterruptSpecials { get; set; }
    public bool CanSpecialsGetInterrupted { get; set; } = true;
    public bool SpecialInterruptedOnce { get; set; } = true;

    /// <summary>How far into a player's move the AI may answer with a special, in percent of the first clip.</summary>
    public float AIInterruptionSimulationTime { get; set; } = 10;

    public float RatingConditionHealthPercent { get; set; } = 50;
    public bool EnableComboAttacks { get; set; } = true;
    public int MaxComboAttacks { get; set; }
    public bool EnableSpecialCameraTransitionEffect { get; set; }
    public bool ShowStatsDuringGameplay { get; set; }
    public bool ShowDamageStats { get; set; } = true;

    /// <summary>Damage at or below this becomes the smallest damage a hit does.</summary>
    public float MinimumDamageThreshold { get; set; }

    public bool DisableSpecialCooldown { get; set; }
    public int CameraSwitchSpeed { get; set; } = 2;

    /// <summary>Slows down further what is shown slowly anyway, and whatever a clip marks.</summary>
    public float SlowMotionTimeScale { get; set; } = 1;

    public bool DisableUIVisibility { get; set; }
    public bool DisableCharacterGlowEffects { get; set; }

    // These can be set and change nothing: nobody asks for them.
    public bool ShowHealthValue { get; set; }
    public bool ShowFillHypeButton { get; set; }
    public bool ShowHealthMath { get; set; } = true;
    public bool ShowHypeMath { get; set; } = true;
    public bool ShowMoveStreak { get; set; }
    public bool ShowWrestlersLevelButton { get; set; } = true;
    public bool ShowAiButtons { get; set; }
    public bool DisableEnergySystem { get; set; }
    public bool DisableStarSystem { get; set; }
    public bool EnableScreenSafeArea { get; set; } = true;
    public string LocalMatchScene { get; set; } = "Stadium";
    public bool TestFinisherHealthLimit { get; set; }
    public bool EnablePinCameraAfterFinisher { get; set; }
    public bool EnableWinnerCameraAfterFinisher { get; set; } = true;
    public bool UseDollyCart { get; set; } = true;

    // Nor do these change anything: a finisher comes in a pin only, and brings its own camera.
    public bool CanFinisherInterruptSpecials { get; set; }
    public int FinisherCameraSwitchSpeed { get; set; } = 3;

    /// <summary>The three calls below come in this order when the debug menu closes.</summary>
    public event Action? OnSettingDebugAttributes;
    public event Action? OnShowAIButtons;
    public event Action? OnSetFinisherHealthLimit;

    public void AnnounceChanges()
    {
        OnSettingDebugAttributes?.Invoke();
        OnShowAIButtons?.Invoke();
        OnSetFinisherHealthLimit?.Invoke();
    }
}
