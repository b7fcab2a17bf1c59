using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>One line of a ranking.</summary>
sealed class LeaderboardBannerUI : Node
{
    public LeaderboardBannerUI(PvpLeaderboardUser row, bool isOwn)
    {
        (IsOwn, Rank) = (isOwn, row.Rank);
        this.Named(isOwn ? "OwnRow" : $"Row{row.Rank}").High(72).On(isOwn ? Theme.Stand(Theme.Gold, 4) : Theme.Row);
        var wrestler = row.CharacterID == "" ? null : UIHost.Current.GameData.Characters.GetWrestler(row.CharacterID);
        Add(
            Row(
                    Text($"{row.Rank}", Theme.Number with { Outline = 3 })
                        .Centred()
                        .Named("Rank")
                        .On(Theme.Plain(Ranks.ColourOf(row.Rank), 9))
                        .Size(64, 48)
                        .Align(null, Side.Middle),
                    WrestlerParts.Face(() => wrestler).Size(60, 60).Align(null, Side.Middle),
                    Text(row.UserName, Theme.Heading).Verbatim().Named("Name").Align(null, Side.Middle).Grow(),
                    Text(wrestler?.Name ?? "", Theme.Small).Align(null, Side.Middle).Wide(300),
                    Icon("muscle-up", 30, Theme.Muted).Align(null, Side.Middle),
                    Text($"{row.Power}", Theme.Heading).Named("Power").Align(null, Side.Middle).Wide(110),
                    Icon("trophy-cup", 32, Theme.Gold).Align(null, Side.Middle),
                    Text($"{row.Score}", Theme.Heading).Named("Points").Align(null, Side.Middle).Wide(110)
                )
                .Gap(16)
                .Pad(16, 4)
        );
    }

    public bool IsOwn { get; }

    public long Rank { get; }
}
