using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules;

/// <summary>What campaign battles cost, and when more of it comes. Times are those of this machine.</summary>
public sealed class Energy
{
    /// <param name="text">What <see cref="ToString"/> gave; empty for a player who has never spent any.</param>
    public Energy(string text, GameConstants constants, IServerClock clock)
    {
        var now = clock.UtcNow.ToLocalTime();
        string[] parts = text.Split('|');
        CurrentEnergy = Utils.StringToInt(parts[0], constants.ENERGY_SOFT_CAP);
        NextEnergyTime = Utils.StringToDate(parts.ElementAtOrDefault(1), now);
        LastEnergyTime = Utils.StringToDate(parts.ElementAtOrDefault(2), now);
    }

    public int CurrentEnergy { get; set; }
    public DateTime NextEnergyTime { get; set; }
    public DateTime LastEnergyTime { get; set; }

    public override string ToString() => $"{CurrentEnergy}|{NextEnergyTime}|{LastEnergyTime}";
}

/// <summary>Spends campaign energy and lets it come back, a point at a time.</summary>
public sealed class EnergyGenerator(Energy campaignEnergy, GameConstants constants, IServerClock clock)
{
    bool _isRestoring;

    public event Action? OnEnergyUpdate;

    bool IsFull => campaignEnergy.CurrentEnergy >= constants.ENERGY_SOFT_CAP;
    DateTime Now => clock.UtcNow.ToLocalTime();

    public void Initialize()
    {
        UpdateEnergy();
        _isRestoring = true;
    }

    public Energy GetCampaignEnergy() => campaignEnergy;

    public bool HasSufficientEnergy(int amount) => campaignEnergy.CurrentEnergy >= amount;

    public void UpdateEnergy() => OnEnergyUpdate?.Invoke();

    public void ConsumeEnergy(int amount)
    {
        if (!HasSufficientEnergy(amount))
        {
            Logger.Log("[EnergyGenerator:ConsumeEnergy] - Insufficient Energy!");
            return;
        }
        campaignEnergy.CurrentEnergy -= amount;
        UpdateEnergy();
        if (_isRestoring)
            return;
        if (!IsFull)
            campaignEnergy.NextEnergyTime = Now.AddMinutes(constants.ENERGY_REFILL_DURATION);
        Initialize();
    }

    /// <summary>Each frame: brings back what has become due, also while the game was closed.</summary>
    public void OnFrame()
    {
        _isRestoring &= !IsFull;
        if (!_isRestoring || Now <= campaignEnergy.NextEnergyTime)
            return;
        var next = campaignEnergy.NextEnergyTime;
        for (; Now > next && !IsFull; campaignEnergy.CurrentEnergy++)
            next = Later(next, campaignEnergy.LastEnergyTime).AddMinutes(constants.ENERGY_REFILL_DURATION);
        campaignEnergy.LastEnergyTime = Now;
        campaignEnergy.NextEnergyTime = next;
        UpdateEnergy();
    }

    static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;
}
