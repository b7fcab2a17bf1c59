using VexoGame.Core;
using VexoGame.Core.Scenes;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster.Celebration;

/// <summary>New levels, or a new star, by the page that they were bought on.</summary>
[Plays(ESceneName.WrestlerLevelUp)]
public sealed class WrestlerLevelUpScene : CelebrationScene
{
    readonly bool _isRankUp =
        ReferenceHolder.Instance.UIManagerInstance.GetCurretScreen() == EScreenNames.ScreenCharacterRankUp;

    protected override Node Words() =>
        Column(
                Text(Loc(_isRankUp ? "RankUp" : "LevelUp"), Theme.Giant).Centred().Named("Title"),
                _isRankUp
                    ? WrestlerParts.RankStars(() => Wrestler.Rank, 100).Align(Side.Middle)
                    : Text(() => $"{Wrestler.Name}: {Loc("Level")} {Wrestler.Level}", Theme.PageTitle).Centred()
            )
            .Gap(10);
}

/// <summary>Somebody new on the roster.</summary>
[Plays(ESceneName.WrestlerUnlock)]
public sealed class WrestlerUnlockScene : CelebrationScene
{
    protected override Node Words() =>
        Column(
                Text(() => Wrestler.Name, Theme.Giant).Centred().Named("WrestlerName"),
                Text(Loc("Unlock_Welcome"), Theme.PageTitle).Centred()
            )
            .Gap(10);
}
