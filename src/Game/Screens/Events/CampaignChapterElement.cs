using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.Screens.Events;

/// <summary>A battle on the map: who waits there, and the stars won. It can be looked at once it is reached.</summary>
sealed class CampaignChapterElement : TapButton
{
    readonly CampaignBattle _battle;

    public CampaignChapterElement(CampaignBattle battle, Func<bool> isChosen, Action<CampaignBattle> choose)
        : base(() => Do(() => Answer(battle, choose)))
    {
        _battle = battle;
        this.Named("button" + battle.Id);
        Bind(() => Back = Theme.Card(Theme.Darker(Colour, 0.4f)) with { Glow = isChosen() ? Theme.Gold : default });
        Add(
            Portrait().Wide(196).Align(Side.Start),
            Facts().Pad(216, 16, 18, 18),
            Stack().On(() => isChosen() ? Theme.Frame(Theme.White, 7) : Theme.Frame(Colour))
        );
    }

    /// <summary>A locked battle at least says why.</summary>
    static void Answer(CampaignBattle battle, Action<CampaignBattle> choose)
    {
        if (battle.IsUnlocked)
            choose(battle);
        else
            Toast.ShowAndroidToastMessage(Loc(battle.LockedReason));
    }

    Node Portrait() =>
        Stack(
                ContentArt
                    .Poster(_battle.Definition.NodeAssetsId, Bust, () => _battle.Opponent?.Data)
                    .With(bust => bust.Bind(() => bust.Opacity = _battle.IsUnlocked ? 1 : 0.3f)),
                Text(_battle.Number, Theme.Number)
                    .Centred()
                    .On(Theme.Badge)
                    .Size(70, 44)
                    .Align(Side.Start, Side.Start)
                    .Moved(10, 10),
                Icon("crown", 62, Theme.Gold)
                    .Align(Side.End, Side.End)
                    .Moved(-8, -8)
                    .Named("Boss")
                    .ShownIf(() => _battle.IsBoss)
            )
            .On(() => Theme.Plain(Theme.Lighter(Colour, 0.12f), 14))
            .With(portrait => portrait.Clip = 14);

    SKColor Colour =>
        !_battle.IsUnlocked ? (_battle.IsBoss ? Theme.Mix(Theme.Ghost, Theme.Red, 0.5f) : Theme.Ghost)
        : _battle.IsBoss ? Theme.Red
        : Theme.Violet;

    Node Facts() =>
        Column(
                Text(Loc(_battle.Definition.NameLocalizationId), Theme.Heading with { Size = 27 })
                    .Wrapped()
                    .Named("Title"),
                Text(_battle.Opponent?.Name ?? "", Theme.Strong),
                Row(
                        Text($"{Loc("Level")} {_battle.Opponent?.Level}", Theme.Small),
                        Icon("muscle-up", 22, Theme.Gold).Align(null, Side.Middle),
                        Text($"{_battle.Opponent?.Power}", Theme.Small)
                    )
                    .Gap(8),
                Space(),
                new Stars(CampaignBattle.MaxStars, 44)
                    .With(stars => stars.Bind(() => stars.Lit = _battle.Stars))
                    .Align(Side.Start)
                    .ShownIf(() => _battle.Status == EStatus.CompletedAvailable),
                Icon("padlock", 44, Theme.Muted).Align(Side.Start).ShownIf(() => !_battle.IsUnlocked)
            )
            .Gap(2);
}
