using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using VexoGame.UI.Scenes;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster.Celebration;

/// <summary>New levels, or a new star, by the page that they were bought on.</summary>
[Plays(ESceneName.WrestlerLevelUp)]
public sealed class WrestlerLevelUpScene(bool isRankUp) : CelebrationScene
{
    public WrestlerLevelUpScene()
        : this(ReferenceHolder.Instance.UIManagerInstance.GetCurretScreen() == EScreenNames.ScreenCharacterRankUp) { }

    protected override Node Words() =>
        Column(
                Text(Loc(isRankUp ? "RankUp" : "LevelUp"), Theme.Giant).Centred().Named("Title"),
                isRankUp
                    ? new NewStar(() => Wrestler.Rank).Align(Side.Middle)
                    : Text(() => $"{Wrestler.Name}: {Loc("Level")} {Wrestler.Level}", Theme.PageTitle).Centred()
            )
            .Gap(10);
}

/// <summary>The stars so far; then the last one lights up.</summary>
sealed class NewStar : Node
{
    const float After = 1;

    readonly Stars _stars;
    bool _isLit;

    public NewStar(Func<int> rank) =>
        Add(_stars = WrestlerParts.RankStars(() => _isLit ? rank() : Math.Max(0, rank() - 1), 100));

    protected override void OnStart() => Stage.Run(Light);

    async Task Light()
    {
        await WaitReal(After);
        _isLit = true;
        UIHost.Current.Play(UISound.ThirdStar);
        await NextFrame(); // in which it is seen to be lit
        await _stars.Animate(0.4f, t => _stars.Scale = 1.5f - 0.5f * t, Ease.Back, real: true);
    }
}

/// <summary>Somebody new on the roster, or ascended.</summary>
[Plays(ESceneName.WrestlerUnlock)]
public sealed class WrestlerUnlockScene : CelebrationScene
{
    protected override Node Words() =>
        Column(
                Text(() => Wrestler.Name, Theme.Giant).Centred().Wrapped().Named("WrestlerName"),
                Text(() => Loc(Wrestler.IsNFT ? "Ascended" : "Unlock_Welcome"), Theme.PageTitle).Centred()
            )
            .Gap(10);
}
