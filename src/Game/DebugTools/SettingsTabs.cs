using System.Globalization;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.Wrestling.Cameras;
using static VexoGame.DebugTools.DebugEntries;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools;

/// <summary>The tabs that change how the running game behaves. Nothing here is saved but the language.</summary>
static class SettingsTabs
{
    static readonly string[] _arenas = ["Gameplay", "Stadium", "Warehouse", "Gymnasium", "ClubHouse"];
    static readonly string[] _effects = ["None", "Stun", "Regen", "Poison"];

    public static IEnumerable<DebugSection> General() =>
        [
            new(
                "",
                Setting("Local Match Scene", nameof(DebugAttributes.LocalMatchScene), _arenas),
                Language(),
                Setting("Show wrestler debug level", nameof(DebugAttributes.ShowWrestlersLevelButton)),
                Action("Test toast message", "Test", () => Toast.ShowAndroidToastMessage("This is a toast message")),
                ShowFps(),
                Setting("Safe area implementation for notch devices", nameof(DebugAttributes.EnableScreenSafeArea)),
                Setting("Fetch Currency Data", nameof(DebugAttributes.FetchCurrencyData)),
                Setting("Sync Currencies Interval", nameof(DebugAttributes.SyncCurrenciesInterval))
            ),
        ];

    public static IEnumerable<DebugSection> Gameplay() =>
        [
            new(
                "UI Helpers",
                Setting("Disable UI Visibility", nameof(DebugAttributes.DisableUIVisibility)),
                Setting("Disable Glow Effects", nameof(DebugAttributes.DisableCharacterGlowEffects)),
                Setting("Minimum Damage Threshold", nameof(DebugAttributes.MinimumDamageThreshold)),
                Setting("Show Health Value", nameof(DebugAttributes.ShowHealthValue)),
                Setting("Reduce AI Health", nameof(DebugAttributes.ReduceAiHealth)),
                Setting("Reduce Player Health", nameof(DebugAttributes.ReducePlayerHealth)),
                Setting("Show reduce health button", nameof(DebugAttributes.ShowReduceHealthBtn)),
                Setting("Show Win Button", nameof(DebugAttributes.ShowForceWinButton)),
                Setting("Fade Defender", nameof(DebugAttributes.FadeDefender)),
                Setting("Take Match Time Limit", nameof(DebugAttributes.UseDebugMatchTimeLimit)),
                Setting("Match Time Limit", nameof(DebugAttributes.MatchTimeLimit)),
                Text("Seconds; it counts in battles against the clock only.", Theme.Strong).Wrapped(),
                Setting("Use Debug AI variables", nameof(DebugAttributes.IsUseAiDebugVariables)),
                Setting("AI Special Chance", nameof(DebugAttributes.AiSpecialChance)),
                Setting("AI Finisher Chance", nameof(DebugAttributes.AiFinisherChance)),
                Setting("Result Screen Timer", nameof(DebugAttributes.ShowResultScreenAfterTime))
            ),
            new(
                "Gameplay Stats",
                Setting("Show Stats During Gameplay", nameof(DebugAttributes.ShowStatsDuringGameplay)),
                Setting("Show Damage Stats", nameof(DebugAttributes.ShowDamageStats))
            ),
            new(
                "Finisher, Pin & Break-out",
                Setting("Hide Gameplay HUD On Finisher", nameof(DebugAttributes.HideUiWhenFinisher)),
                Setting("Pin difference", nameof(DebugAttributes.PinAnimationDifference)),
                Setting("Finisher Timer", nameof(DebugAttributes.FinisherButtonTimer)),
                Setting("Normal Break-out chance", nameof(DebugAttributes.NormalBreakOutChance)),
                Setting("Finisher Break-out chance", nameof(DebugAttributes.FinisherBreakOutChance)),
                Setting("Delay after break-out", nameof(DebugAttributes.AfterBreakoutDelay)),
                Setting("Max break-out", nameof(DebugAttributes.MaxBreakout))
            ),
            new(
                "Specials Cooldown",
                Setting("Disable Specials Cooldown", nameof(DebugAttributes.DisableSpecialCooldown))
            ),
            new(
                "Match Helpers",
                Setting("Enable Combo Attacks", nameof(DebugAttributes.EnableComboAttacks)),
                Setting("Max Combo Attacks", nameof(DebugAttributes.MaxComboAttacks)),
                Setting("Show Position Spheres", nameof(DebugAttributes.ShowPositionSpheres)),
                Setting("Enable Camera Change (generic moves)", nameof(DebugAttributes.AllowCameraChange)),
                GameSpeed(),
                SlowMotion(),
                Setting("AI Interruption Simulation Percentage", nameof(DebugAttributes.AIInterruptionSimulationTime))
            ),
            new(
                "Campaign Related",
                Setting(
                    "Rating Condition : Player's health percent",
                    nameof(DebugAttributes.RatingConditionHealthPercent)
                )
            ),
            new(
                "Camera Settings",
                Milliseconds("Switch Speed, ms.", nameof(DebugAttributes.CameraSwitchSpeed)),
                Milliseconds("Finisher Switch Speed, ms.", nameof(DebugAttributes.FinisherCameraSwitchSpeed))
            ),
        ];

    public static IEnumerable<DebugSection> Feature() =>
        [
            new(
                "",
                Setting("Disable Energy System", nameof(DebugAttributes.DisableEnergySystem)),
                Setting("Disable Camera Shake", nameof(DebugAttributes.DisableCameraShake)),
                Setting("Disable Star System", nameof(DebugAttributes.DisableStarSystem)),
                Setting("Disable CutScene", nameof(DebugAttributes.DisableCutScene)),
                Setting("Disable Synergy For Basic Moves", nameof(DebugAttributes.DisableSynergyForBasicMoves)),
                Setting("Disable AI Signature move", nameof(DebugAttributes.DisableAiSignature))
            ),
            new(
                "Interruption",
                Setting("AI Special Interruption Permission", nameof(DebugAttributes.CanAiInterruptSpecials)),
                Setting("Allow Special Interrupting", nameof(DebugAttributes.CanSpecialsGetInterrupted)),
                Setting("Allow Finisher Interrupting", nameof(DebugAttributes.CanFinisherInterruptSpecials)),
                Setting("Special can be interrupted only once", nameof(DebugAttributes.SpecialInterruptedOnce))
            ),
            new(
                "Cut Scene Dialogue Text",
                Setting("Character By Character", nameof(DebugAttributes.ShowCharacterByCharacter))
            ),
            new(
                "Camera's Transition Effects",
                Setting(
                    "Enable Special Camera Transition Effect",
                    nameof(DebugAttributes.EnableSpecialCameraTransitionEffect)
                ),
                Setting("Use Dolly Cart", nameof(DebugAttributes.UseDollyCart)),
                Setting("Enable Pin Camera After Finisher", nameof(DebugAttributes.EnablePinCameraAfterFinisher)),
                Setting("Enable Winner Camera After Finisher", nameof(DebugAttributes.EnableWinnerCameraAfterFinisher))
            ),
        ];

    /// <summary>Numbers that are in force already: the next tremble has them.</summary>
    public static IEnumerable<DebugSection> CameraShake() =>
        from data in CameraShakeData.All
        let look = data == CameraShakeData.Of(EMoveType.Consumable) ? Unused : Theme.Strong // nobody has such a move
        select new DebugSection(
            $"{data.ShakeEffect}",
            Number("Amplitude", nameof(data.Amplitude), data, look),
            Number("Frequency", nameof(data.Frequency), data, look),
            Number("Time", nameof(data.Time), data, look)
        );

    public static IEnumerable<DebugSection> StatusEffects() =>
        [
            new(
                "Status Effects",
                Setting("Select Status Effect type", nameof(DebugAttributes.SelectedStatusEffect), _effects)
            ),
        ];

    static Node Language()
    {
        var languages = UIHost.Current.GameData.LocalizationData.Languages;
        return Choice("Language selected:", languages, PlayerPrefsUtils.GetLanguage(), language =>
        {
            PlayerPrefsUtils.SetLanguage(language);
            Game?.RestartGame();
        });
    }

    static Node ShowFps() =>
        Tick(
            Text("Show FPS", Theme.Strong),
            on => Game?.RenderQualityController.ShowFPS(on),
            Game?.RenderQualityController.ShowsFps == true
        );

    static Node GameSpeed() =>
        Range(
            "General Gameplay Time Scale",
            0.1f,
            3,
            () => Game?.Stage!.Pace ?? 1,
            speed =>
            {
                if (Game is { } game)
                    game.Stage!.Pace = speed;
            }
        );

    static Node SlowMotion() =>
        Range(
                "Slow Motion Time Scale (Multiplier)",
                0.1f,
                1,
                () => Settings.SlowMotionTimeScale,
                scale => Settings.SlowMotionTimeScale = scale
            )
            .Named(nameof(DebugAttributes.SlowMotionTimeScale));

    /// <summary>Kept in whole seconds.</summary>
    static Node Milliseconds(string label, string name)
    {
        var property = typeof(DebugAttributes).GetProperty(name)!;
        void Set(string typed)
        {
            if (int.TryParse(typed, NumberStyles.None, CultureInfo.InvariantCulture, out int milliseconds))
                property.SetValue(Settings, milliseconds / 1000);
        }
        string text = $"{1000 * (int)property.GetValue(Settings)!}";
        return Field(label, text, Set, TextContent.WholeNumber, LookOf(name)).Named(name);
    }
}
