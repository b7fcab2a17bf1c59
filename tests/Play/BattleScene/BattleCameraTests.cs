using System.Numerics;
using VexoGame.BattleScene;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Tests.Play.BattleScene;

public class BattleCameraTests
{
    /// <summary>Lifted, thrown, lying or on a corner post: whom a shot is about keeps head and hips in the picture.</summary>
    [Theory]
    [InlineData("rook_bastion", "el_voltaje")]
    [InlineData("nova_quill", "big_tundra")]
    public void NobodyIsCutOff(string attacker, string defender)
    {
        const float frame = 1 / 60f;
        var troupe = Troupe.Instance;
        foreach (string clip in troupe.Repertoire.Playable)
        {
            var rehearsal = new Rehearsal(troupe.Repertoire, clip, troupe.Cast[attacker], troupe.Cast[defender]);
            var duel = rehearsal.Duel;
            var camera = new BattleCamera();
            string filmedFrom = "";
            while (!rehearsal.Done)
            {
                rehearsal.Step(frame);
                var take = Take.Of(rehearsal.Clip, rehearsal.Time);
                camera.Cuts |= take.Cuts && take.Camera != filmedFrom;
                filmedFrom = take.Camera;
                camera.Place = CameraPlace.Find(take.Camera) ?? CameraPlace.Front;
                var shot = Shot.Of(camera.Step(duel.Performers, duel.Attacker, frame), 1280, 720);
                foreach (var shown in Stars(camera.Place.Subject, duel))
                foreach (var point in (Vector3[])[shown.Figure.HeadCentre, shown.Hips])
                {
                    var seen = Vector4.Transform(new Vector4(point, 1), shot.ViewProjection);
                    bool inside = MathF.Abs(seen.X) < seen.W && MathF.Abs(seen.Y) < seen.W;
                    Assert.True(inside, $"{clip} at {rehearsal.Time:0.00} s, filmed from \"{take.Camera}\"");
                }
            }
        }
    }

    static IEnumerable<Performer> Stars(Subject subject, Duel duel) =>
        subject switch
        {
            Subject.Pair => duel.Performers,
            Subject.Alone => [duel.Performers[duel.Attacker]],
            Subject.Foe => [duel.Performers[1 - duel.Attacker]],
            _ => [],
        };
}
