using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Presents;

/// <summary>A day on the wall of presents. Only what can be had can be chosen.</summary>
sealed class DailyMissionController : TapButton
{
    public DailyMissionController(Present present, Func<bool> isSelected, Action select)
        : base(() => Do(select))
    {
        Name = $"Day{present.Day}";
        bool isToday = present.Status == EDailyLoginStatus.Available;
        bool isTaken = present.Status == EDailyLoginStatus.Claimed;
        bool isMissed = present.Status == EDailyLoginStatus.Blocked;
        bool isPortrait = present.Reward.ItemDataBase is WrestlerData;
        Touchable = present.CanBeTaken;
        Back =
            isToday ? Theme.Card(Theme.Orange)
            : isMissed ? Theme.Card(Theme.Muted)
            : isTaken ? Theme.Empty
            : Theme.Card(Theme.Violet);
        Add(
            Stack(RewardBaseUI.IconOf(present.Reward, 78))
                .Pad(2, 10, 2, isPortrait ? 2 : 18)
                .With(picture => (picture.Clip, picture.Opacity) = (14, isTaken ? 0.25f : 1)),
            Stack().On(Theme.Fade(Theme.Night, 14)).High(70).Align(Side.Fill, Side.End).ShownIf(() => !isTaken),
            Text($"{present.Day}", Theme.CardName).Pad(12, 4).On(Theme.Badge).Align(Side.Start, Side.Start).Moved(8, 8),
            Text(present.Reward.Amount, Theme.CardName)
                .Centred()
                .Align(Side.Fill, Side.End)
                .Pad(8, 0, 8, 10)
                .ShownIf(() => !isTaken),
            Icon("check-mark", 84, Theme.Green).Middle().ShownIf(() => isTaken),
            Icon("hourglass", 30).Align(Side.End, Side.Start).Moved(-10, 10).ShownIf(() => isMissed),
            Stack().On(() => isSelected() ? Theme.Frame(Theme.Gold, 6) : Theme.Frame(Theme.Ink, 2))
        );
    }
}
