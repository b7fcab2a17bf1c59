using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>One side of a conversation: its balloon, which points up to whoever stands there.</summary>
public sealed class DialogueData : SpeechBalloon
{
    /// <param name="hasEnded">The whole line can be read, and waits for a tap.</param>
    public DialogueData(EDialoguePosition position, Func<string> speaker, Func<string> text, Func<bool> hasEnded)
        : base(
            BalloonTail.Top,
            mouth: position == EDialoguePosition.Left ? 0.54f : 0.46f,
            lean: position == EDialoguePosition.Left ? 26 : -26,
            speaker,
            text,
            hasEnded
        )
    {
        DialoguePosition = position;
        Name = position.ToString();
    }

    public EDialoguePosition DialoguePosition { get; }
}
