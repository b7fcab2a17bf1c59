namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>What the crowd gives a wrestler: it grows by charisma every second and pays for special moves.</summary>
public sealed class CharacterHype
{
    public const int Levels = 3;

    const int PerLevel = 300;
    const int Most = Levels * PerLevel;

    readonly PlayerData _owner;
    readonly GameplayDataStore _data;

    public CharacterHype(PlayerData owner, GameplayDataStore data, GameplayTimerManager timers)
    {
        _owner = owner;
        _data = data;
        int timer = timers.CreateTimer(1, true, _ => UpdateHypeFromTicks());
        data.OnGameOver += () => timers.CancelTimer(timer);
    }

    public int CurrentHype { get; private set; }
    public int CurrentLevel => CurrentHype / PerLevel;

    /// <summary>The level that so many seconds will bring, if nothing is spent.</summary>
    public int LevelIn(float seconds) =>
        Math.Min(CurrentHype + (int)(seconds * _owner.WrestlerTemplate.Charisma), Most) / PerLevel;

    /// <summary>Levels spent in this battle.</summary>
    public int ConsumedHype { get; private set; }

    /// <summary>How full one of the three bars is, from 0 to 1.</summary>
    public float GetFill(int bar) => Math.Clamp((float)CurrentHype / PerLevel - bar, 0, 1);

    public void IncreaseHype(int value)
    {
        if (CurrentHype >= Most)
            return;
        CurrentHype = Math.Min(CurrentHype + value, Most);
        OnHypeChanged();
    }

    public bool TryConsumeHype(int levels)
    {
        if (CurrentLevel < levels)
            return false;
        ConsumedHype += levels;
        CurrentHype -= levels * PerLevel;
        OnHypeChanged();
        return true;
    }

    void UpdateHypeFromTicks()
    {
        if (_data.FightStarted)
            IncreaseHype(_owner.WrestlerTemplate.Charisma);
    }

    /// <summary>Only the player's hype is on show.</summary>
    void OnHypeChanged()
    {
        if (_owner.IsAI)
            return;
        _data.OnHypeLevelChange?.Invoke(CurrentLevel);
        for (int bar = 0; bar < Levels; bar++)
            _data.OnHypeValueUpdated?.Invoke(GetFill(bar), bar);
    }
}
