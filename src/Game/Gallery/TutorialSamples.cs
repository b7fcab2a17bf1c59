using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Tutorial;
using VexoGame.UI;

namespace VexoGame.Gallery;

public static class TutorialSamples
{
    /// <summary>The coach at each anchor: nine windows in one.</summary>
    [Sample(FillsWindow = true)]
    public static Node TutorialCoach()
    {
        const int across = 3;
        var sheet = new Node();
        for (int place = 0; place < across * across; place++)
            sheet.Add(
                new Speaker("hello", (EAnchorType)place)
                {
                    Width = Stage.Canvas.Width,
                    Height = Stage.Canvas.Height,
                    AlignX = Side.Start,
                    AlignY = Side.Start,
                    Scale = 1f / across,
                    Pivot = default,
                    Shift = new(
                        place % across * Stage.Canvas.Width / across,
                        place / across * Stage.Canvas.Height / across
                    ),
                }
            );
        return sheet;
    }

    [Sample(FillsWindow = true)]
    public static Node TutorialButton() => Samples.Page(EScreenNames.MainMenu).Add(new Speaker("campaigns"));

    [Sample(FillsWindow = true)]
    public static Node TutorialCard() => Samples.Page(EScreenNames.MatchScreen).Add(new Speaker("special"));

    /// <summary>Shows a step of the first tutorial as if its time had come.</summary>
    sealed class Speaker(string stepId, EAnchorType? anchor = null) : Node
    {
        readonly TutorialUIManager _ui = new();

        protected override void OnCreate() => Add(_ui);

        protected override void OnStart()
        {
            var step = UIHost.Current.GameData.TutorialContainerGameData.TutorialStepGameData.Entries[stepId];
            _ui.Speak(step.WrestlerData, step.LocalizationId, anchor ?? step.AnchorType);
            foreach (
                var action in step.TutorialActionDetailDefinitions.Where(action =>
                    action.Action == TutorialActionDetailDefinition.EType.HighlightUIAction
                )
            )
            {
                _ui.Highlight(action.StringValue);
                _ui.WaitButtonTap(action.StringValue, () => { });
            }
        }
    }
}
