using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>How much of a chapter is won, with a mark between each two battles.</summary>
public sealed class CampaignProgressionBar : Node
{
    const float Thickness = 30;

    int _chapterIndex;
    int _milestones;
    int _current;

    public CampaignProgressionBar() =>
        Add(
            Column(
                Text(() => $"{_current}/{_milestones}", Theme.Strong).Centred().Named("Counter"),
                Stack(
                    Bar(() => _milestones == 0 ? 0 : (float)_current / _milestones, Theme.Gold, Thickness),
                    Row(() => Enumerable.Range(1, _milestones), Milestone).Gap(0).Named("Milestones")
                )
            )
        );

    /// <summary>Begins a chapter of so many battles.</summary>
    public void Setup(int milestones, int chapterIndex) =>
        (_milestones, _chapterIndex, _current) = (milestones, chapterIndex, 0);

    public void ChangeProgress(int current, int milestones, int chapterIndex)
    {
        if (chapterIndex != _chapterIndex || milestones != _milestones)
            Setup(milestones, chapterIndex);
        _current = current;
    }

    /// <summary>The end of the bar needs no mark.</summary>
    Node Milestone(int place) =>
        Stack(
                Stack()
                    .On(() => Theme.Plain(place <= _current ? Theme.White : Theme.Muted, Thickness / 2))
                    .Size(Thickness, Thickness)
                    .Align(Side.End)
                    .Moved(Thickness / 2, 0)
                    .ShownIf(() => place < _milestones)
            )
            .High(Thickness)
            .Grow();
}
