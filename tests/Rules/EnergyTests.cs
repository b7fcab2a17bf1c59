using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Tests.Rules.Sheets;

namespace VexoGame.Tests.Rules;

public class EnergyTests
{
    [Fact]
    public void Spent_energy_comes_back_in_time_also_while_nobody_plays()
    {
        var constants = Documents
            .Read(
                """
                "constants": {"energySoftCap": {"id": "energySoftCap", "value": 10},
                    "energyRefillDuration": {"id": "energyRefillDuration", "value": 5}}
                """
            )
            .GameConstants;
        var clock = new FixedClock(new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc));
        var energy = new Energy("", constants, clock);
        var generator = new EnergyGenerator(energy, constants, clock);
        generator.Initialize();
        generator.OnFrame();

        generator.ConsumeEnergy(11);
        Assert.Equal(10, energy.CurrentEnergy);
        generator.ConsumeEnergy(4);
        Assert.Equal(6, After(5));
        Assert.Equal(7, After(0.1));

        energy = new Energy(energy.ToString(), constants, clock);
        generator = new EnergyGenerator(energy, constants, clock);
        generator.Initialize();
        Assert.Equal(9, After(11));
        Assert.Equal(10, After(600));

        int After(double minutes)
        {
            clock.UtcNow = clock.UtcNow.AddMinutes(minutes);
            generator.OnFrame();
            return energy.CurrentEnergy;
        }
    }
}
