using System.Numerics;
using Raylib_cs;
using VexoGame.Engine;

namespace VexoGame.Wrestling.Bodies;

/// <summary>The light that wrestlers stand in.</summary>
public sealed record Lighting
{
    public Vector3 Key { get; init; } = Vector3.Normalize(new(0.45f, 0.85f, 0.75f));
    public Vector3 KeyColour { get; init; } = new(1.0f, 0.95f, 0.88f);
    public Vector3 Ambient { get; init; } = new(0.95f, 0.90f, 1.10f);
    public Vector3 CoolRim { get; init; } = new(0.20f, 0.75f, 1.0f);
    public Vector3 CoolRimFrom { get; init; } = Vector3.Normalize(new(-1, 0.35f, -0.6f));
    public Vector3 WarmRim { get; init; } = new(1.0f, 0.22f, 0.45f);
    public Vector3 WarmRimFrom { get; init; } = Vector3.Normalize(new(1, 0.3f, -0.6f));

    /// <summary>Darkens the whole figure, for those who only watch.</summary>
    public float Shade { get; init; } = 1;

    /// <summary>The same lights for a camera that goes round.</summary>
    public Lighting Turned(Quaternion turn) =>
        this with
        {
            Key = Vector3.Transform(Key, turn),
            CoolRimFrom = Vector3.Transform(CoolRimFrom, turn),
            WarmRimFrom = Vector3.Transform(WarmRimFrom, turn),
        };
}

/// <summary>Draws wrestlers like a comic: hard steps of light, coloured rims, ink around.</summary>
public sealed class WrestlerPainter : IDisposable
{
    readonly GlProgram _body = Load("wrestler");
    readonly GlProgram _head = Load("wrestler", "HEAD");
    readonly GlProgram _outline = Load("outline");

    static GlProgram Load(string name, params string[] defines) => new(typeof(WrestlerPainter).Assembly, name, defines);

    public void Draw(WrestlerModel wrestler, in Shot shot, Lighting light, float outline)
    {
        Rlgl.DrawRenderBatchActive();
        foreach (var (program, ofHead) in ((GlProgram, bool)[])[(_body, false), (_head, true)])
        {
            program.Use();
            SetLight(program, shot, light);
            SetLook(program, wrestler);
            program.Set("shade", light.Shade * wrestler.Shade);
            foreach (var mesh in wrestler.Parts.Where(mesh => mesh.Part == BodyPart.Head == ofHead))
                mesh.Draw();
        }
        if (outline > 0)
            DrawOutline(wrestler, shot, outline);
        Rlgl.DisableShader();
    }

    /// <summary>The bare shape, for shadows.</summary>
    public void DrawSilhouette(WrestlerModel wrestler, in Shot shot)
    {
        Rlgl.DrawRenderBatchActive();
        UseOutline(shot, 0);
        foreach (var mesh in wrestler.Outline)
            mesh.Draw();
        Rlgl.DisableShader();
    }

    void DrawOutline(WrestlerModel wrestler, in Shot shot, float width)
    {
        const int front = 0;
        const int back = 1;
        UseOutline(shot, width);
        _outline.Set("side", wrestler.Side);
        Rlgl.SetCullFace(front);
        foreach (var mesh in wrestler.Outline)
            mesh.Draw();
        Rlgl.SetCullFace(back);
    }

    void UseOutline(in Shot shot, float width)
    {
        _outline.Use();
        _outline.Set("viewProjection", shot.ViewProjection);
        _outline.Set("halfSize", shot.Size / 2);
        _outline.Set("width", width);
    }

    static void SetLight(GlProgram program, in Shot shot, Lighting light)
    {
        program.Set("viewProjection", shot.ViewProjection);
        program.Set("eye", shot.Eye);
        program.Set("keyDirection", light.Key);
        program.Set("keyColour", light.KeyColour);
        program.Set("ambient", light.Ambient);
        program.Set("coolRim", light.CoolRim);
        program.Set("coolRimDirection", light.CoolRimFrom);
        program.Set("warmRim", light.WarmRim);
        program.Set("warmRimDirection", light.WarmRimFrom);
    }

    static void SetLook(GlProgram program, WrestlerModel wrestler)
    {
        var look = wrestler.Colours;
        var frame = wrestler.Body.Frame;
        var face = wrestler.Face;
        program.Set("skinColour", look.Skin);
        program.Set("hairColour", look.HairColour);
        program.Set("clothColour", look.Colour);
        program.Set("trimColour", look.Trim);
        program.Set("bootColour", look.BootColour);
        program.Set("headgearColour", look.HeadgearColour);
        program.Set("irisColour", look.Eyes);
        program.Set("head", new Vector4(frame.HeadCentre, frame.HeadScale));
        program.Set("face", new Vector4(face.Anger, face.LidsClosed, face.MouthOpen, frame.Woman));
        program.Set("laced", look.BootHeight < 0.6f ? 1f : 0f); // higher ones pass for trousers
        program.Set("masked", look.IsMasked ? 1f : 0f);
        program.Set("glasses", look.Headgear == Headgear.Glasses ? 1f : 0f);
        program.Set("glow", wrestler.Glow);
    }

    public void Dispose()
    {
        _body.Dispose();
        _head.Dispose();
        _outline.Dispose();
    }
}
