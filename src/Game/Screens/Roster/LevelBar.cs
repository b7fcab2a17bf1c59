using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Roster;

/// <summary>How far some experience leads from the level that it reaches to the next one.</summary>
public sealed class LevelBar : Node
{
    public LevelBar(WrestlerTemplate wrestler, Func<int> experience)
    {
        int Reached() => Math.Max(wrestler.Level, Tables.GetCharacterLevel(experience()));
        int Floor() => ExperienceOf(Reached());
        Name = "LevelBar";
        Add(
            Kit.FillBar(
                () => Math.Max(0, experience() - Floor()), // less than nothing when levels have become dearer
                () => Reached() >= wrestler.MaxLevel ? Kit.Maxed : ExperienceOf(Reached() + 1) - Floor(),
                Theme.Cyan
            )
        );
    }

    static CharacterGameData Tables => UIHost.Current.GameData.Characters;

    static int ExperienceOf(int level) => Tables.GetCharacterLevelData(level)?.Experience ?? 0;
}
