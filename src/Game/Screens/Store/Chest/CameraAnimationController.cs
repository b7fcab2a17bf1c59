using System.Numerics;
using Raylib_cs;
using static System.MathF;

namespace VexoGame.Screens.Store.Chest;

/// <summary>Films the opening: it closes in while the chest strains, and gives the tiles room afterwards.</summary>
static class CameraAnimationController
{
    const float Lens = 30;

    static readonly (float Time, Vector3 Eye, Vector3 Target)[] _shots =
    [
        (0, new(0.2f, 1.5f, 6.2f), new(0, 0.95f, 0)),
        (ChestReward.Rattles, new(0.2f, 1.2f, 5.4f), new(0, 0.8f, 0)),
        (ChestReward.Bursts, new(0.45f, 1.05f, 4.5f), new(0.1f, 0.86f, 0)),
        (ChestReward.Bursts + 0.45f, new(0.1f, 1.3f, 6.7f), new(0, 0.5f, 0)),
    ];

    public static Camera3D At(float time)
    {
        int next = Array.FindIndex(_shots, shot => shot.Time > time);
        if (next < 0)
            return Film(_shots[^1].Eye + new Vector3(0.12f * Sin(time * 0.5f), 0, 0), _shots[^1].Target, 0);
        var (from, to) = (_shots[next - 1], _shots[next]);
        float share = (time - from.Time) / (to.Time - from.Time);
        share = share * share * (3 - 2 * share);
        return Film(Vector3.Lerp(from.Eye, to.Eye, share), Vector3.Lerp(from.Target, to.Target, share), Jolt(time));
    }

    /// <summary>The ring trembles under the landing, and under the burst.</summary>
    static float Jolt(float time)
    {
        float After(float moment, float power) =>
            time < moment ? 0 : power * Exp(-9 * (time - moment)) * Sin(60 * (time - moment));
        return After(ChestReward.Lands, 0.05f) + After(ChestReward.Bursts, 0.07f);
    }

    static Camera3D Film(Vector3 eye, Vector3 target, float jolt) =>
        new(eye, target + Vector3.UnitY * jolt, Vector3.UnitY, Lens, CameraProjection.Perspective);
}
