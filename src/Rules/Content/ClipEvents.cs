using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>Tells the document what happens in each clip, and when.</summary>
static class ClipEvents
{
    const float FramesPerSecond = 30;

    public static void Add(Document document, ClipBook clips)
    {
        document.Sheet("animationEvent");
        foreach (var clip in clips.Clips.Values)
            document.Add(
                "animationEvent",
                clip.Id,
                new() { ["animationEventDetail"] = List(clip.Events.Select(ToRow)) }
            );
    }

    static JsonMap ToRow(ClipEvent happening) =>
        new()
        {
            ["function"] = happening.Function,
            ["frame"] = (long)MathF.Round(happening.Time * FramesPerSecond),
            ["param"] = happening.Text,
        };
}
