using System.Numerics;

namespace VexoGame.Wrestling.Bodies;

/// <summary>Chest, belly, back and neck. Only the left half is modelled; the right mirrors it.</summary>
static class TrunkShape
{
    public static Clay Model(Frame frame)
    {
        float fat = frame.Fat;
        float woman = frame.Woman;
        float bulk = 0.75f + 0.25f * frame.Muscle;
        float narrow = 1 - 0.10f * woman;
        float neck = 0.8f + 0.2f * frame.Muscle;
        float shoulder = frame.ShoulderWidth;

        var ribs = new Vector3((0.178f + 0.02f * fat) * narrow * bulk, 0.195f, (0.130f + 0.02f * fat) * narrow);
        var waist = new Vector3((0.112f + 0.098f * fat) * (1 - 0.07f * woman), 0.15f, 0.088f + 0.078f * fat);
        var pelvis = new Vector3(0.142f + 0.012f * woman + 0.045f * fat, 0.115f, 0.104f + 0.04f * fat);
        var clay = new Clay()
            .Oval(new(0, 1.335f, -0.005f), ribs)
            .Oval(new(0, 1.10f, 0), waist, 0.10f)
            .Oval(new(0, 0.975f, -0.008f), pelvis, 0.10f);

        var latTop = new Vector3(shoulder - 0.065f, 1.385f, -0.045f);
        clay.Bone(latTop, new(0.09f, 1.14f, -0.03f), 0.078f * bulk * (1 - 0.3f * woman), 0.036f, 0.05f);
        float trapezius = 0.062f * bulk * (1 - 0.40f * woman);
        float girdle = 0.050f * bulk * (1 - 0.28f * woman);
        clay.Bone(new(0.02f, 1.522f, -0.035f), new(shoulder - 0.03f, 1.450f, -0.025f), trapezius, girdle, 0.05f);
        float throat = (0.084f + 0.008f * fat) * neck * (1 - 0.33f * woman);
        float jaw = (0.073f + 0.01f * fat) * neck * (1 - 0.30f * woman);
        clay.Bone(new(0, 1.47f, -0.022f), new(0, 1.64f, 0.002f), throat, jaw, 0.035f);

        if (woman > 0.5f)
            Front(clay, frame);
        else
            ManlyFront(clay, frame, bulk);

        clay.Bone(new(0.035f, 1.05f, -0.072f - 0.02f * fat), new(0.04f, 1.34f, -0.092f), 0.030f, 0.035f, 0.025f);
        clay.Oval(new(0.10f, 1.40f, -0.088f), new(0.062f, 0.062f, 0.035f * bulk), 0.03f);
        return clay;
    }

    static void Front(Clay clay, Frame frame)
    {
        clay.Oval(new(0.068f, 1.325f, 0.088f), new(0.066f, 0.064f, 0.054f), 0.03f);
        float belly = 0.076f + (frame.Fat < 0.5f ? 0.02f : 0.05f) * frame.Fat;
        for (int row = 0; row < 3; row++)
            clay.Oval(
                new(0.030f, 1.20f - row * 0.06f, belly),
                new(0.030f, 0.032f, 0.007f * frame.Muscle + 0.006f),
                0.022f
            );
        if (frame.Fat >= 0.5f)
            Belly(clay, frame.Fat * 0.85f);
    }

    static void ManlyFront(Clay clay, Frame frame, float bulk)
    {
        float fat = frame.Fat;
        clay.Oval(
            new(0.092f * bulk + 0.005f, 1.372f, 0.090f + 0.012f * frame.Muscle + 0.01f * fat),
            along: Vector3.Normalize(new(0.16f, 1, -0.12f)),
            across: Vector3.Normalize(new(1, -0.16f, -0.30f)),
            new(0.106f * bulk, 0.074f, 0.056f),
            0.022f
        );
        if (fat >= 0.5f)
        {
            Belly(clay, fat);
            return;
        }
        float cut = (1 - fat * 2) * frame.Muscle;
        for (int row = 0; row < 3; row++)
        {
            var centre = new Vector3(0.036f, 1.235f - row * 0.066f, 0.082f - 0.002f * row + 0.02f * fat);
            clay.Oval(centre, new(0.036f, 0.034f, 0.024f * cut + 0.004f), 0.018f);
        }
        for (int row = 0; row < 3; row++)
            clay.Oval(new(0.112f - 0.008f * row, 1.225f - row * 0.05f, 0.045f), new(0.028f, 0.020f, 0.032f), 0.022f);
    }

    static void Belly(Clay clay, float fat) =>
        clay.Oval(new(0, 1.10f, 0.055f + 0.03f * fat), new(0.13f + 0.02f * fat, 0.13f, 0.095f + 0.01f * fat), 0.07f);
}
