using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>A wrestler who holds still in a pose, for pictures.</summary>
public static class Mannequin
{
    /// <summary>Stands at the middle of the canvas and faces the camera.</summary>
    public static Performer Hold(BodyShape body, float[] pose)
    {
        var performer = new Performer(body, null);
        performer.Other = performer;
        Stand(performer, pose);
        performer.Begin(0, 0);
        performer.SolveTrunk();
        performer.SolveLimbs();
        return performer;
    }

    /// <summary>Takes the pose, and keeps it.</summary>
    public static void Stand(Performer performer, float[] pose)
    {
        var track = new Track([new Key(0, [.. pose]) { Touches = new Contact?[Limb.Count] }]);
        performer.Perform(track, [], new Placement(default, -MathF.PI / 2, false), false, 0.4f);
    }

    public static void Show(this WrestlerModel model, Performer performer)
    {
        model.LeftHandOpen = performer.IsOpen(0);
        model.RightHandOpen = performer.IsOpen(1);
        model.Pose(performer.Figure.Skin);
    }
}
