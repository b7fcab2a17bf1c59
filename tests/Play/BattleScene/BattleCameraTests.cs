using System.Numerics;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Cameras;
using VexoGame.BattleScene.Motion;

namespace VexoGame.Tests.Play.BattleScene;

public class BattleCameraTests
{
    /// <summary>Lifted, thrown or lying: in a shot of both, both keep head and hips in the picture.</summary>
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
                foreach (var shown in camera.Place.Subject == Subject.Pair ? duel.Performers : [])
                foreach (var point in (Vector3[])[shown.Figure.HeadCentre, shown.Hips])
                {
                    var seen = Vector4.Transform(new Vector4(point, 1), shot.ViewProjection);
                    bool inside = MathF.Abs(seen.X) < seen.W && MathF.Abs(seen.Y) < seen.W;
                    Assert.True(inside, $"{clip} at {rehearsal.Time:0.00} s, filmed from \"{take.Camera}\"");
                }
            }
        }
    }
}
