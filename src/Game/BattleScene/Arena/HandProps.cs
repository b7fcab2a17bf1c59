using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>What wrestlers hold while a clip shows it. Its handle points up and its face forward.</summary>
sealed class HandProps(Venue venue) : IDisposable
{
    const float Ink = 0.014f;

    static readonly Dictionary<string, Action<Panels, float>> _shapes = new() { ["mallet"] = Mallet };

    readonly GlProgram _program = ArenaShaders.Load();
    readonly Dictionary<string, (PanelMesh Body, PanelMesh Outline)> _meshes = [];

    /// <summary>Whatever clips may show.</summary>
    public static IReadOnlyCollection<string> Names => _shapes.Keys;

    public void Draw(in Shot shot, IReadOnlyList<Performer> wrestlers)
    {
        foreach (var wrestler in wrestlers)
            if (wrestler.Prop is { } name && _shapes.TryGetValue(name, out var shape))
                Draw(shot, MeshesOf(name, shape), PlaceIn(wrestler));
    }

    void Draw(in Shot shot, (PanelMesh Body, PanelMesh Outline) mesh, Matrix4x4 place)
    {
        const int front = 0;
        const int back = 1;
        _program.Use();
        _program.Set("viewProjection", place * shot.ViewProjection);
        _program.Set("fog", venue.Fog);
        _program.Set("daylight", venue.Daylight * 1.7f); // lit like the wrestlers, even when the hall is dark
        _program.Set("light", 1);
        mesh.Body.Draw();
        _program.Set("light", 0);
        Rlgl.SetCullFace(front);
        mesh.Outline.Draw();
        Rlgl.SetCullFace(back);
        Rlgl.DisableShader();
    }

    (PanelMesh Body, PanelMesh Outline) MeshesOf(string name, Action<Panels, float> shape)
    {
        if (!_meshes.TryGetValue(name, out var meshes))
            _meshes[name] = meshes = (Build(0), Build(Ink));
        return meshes;

        PanelMesh Build(float fat)
        {
            var panels = new Panels();
            shape(panels, fat);
            return panels.Upload();
        }
    }

    static Matrix4x4 PlaceIn(Performer wrestler)
    {
        var (fist, up, thumb) = Grip.Of(wrestler);
        var aside = Vector3.Normalize(Vector3.Cross(up, thumb));
        var face = Vector3.Cross(aside, up);
        return Matrix4x4.CreateScale(wrestler.Figure.Scale)
            * new Matrix4x4(
                aside.X,
                aside.Y,
                aside.Z,
                0,
                up.X,
                up.Y,
                up.Z,
                0,
                face.X,
                face.Y,
                face.Z,
                0,
                fist.X,
                fist.Y,
                fist.Z,
                1
            );
    }

    /// <summary>For verdicts and for steaks.</summary>
    static void Mallet(Panels panels, float fat)
    {
        const float high = 0.56f;
        const float half = 0.21f;
        const uint wood = 0xC98545;
        const uint brass = 0xFFC53D;
        panels.AddTube(new(0, -0.12f - fat, 0), new(0, high, 0), 0.026f + fat, 0x8A4F2A, 6);
        Drum(-half, half, 0.13f, wood);
        Drum(-half - 0.01f, -half + 0.06f, 0.145f, brass);
        Drum(half - 0.06f, half + 0.01f, 0.145f, brass);

        void Drum(float from, float to, float radius, uint paint)
        {
            var (back, front) = (new Vector3(0, high, from - fat), new Vector3(0, high, to + fat));
            panels.AddTube(back, front, radius + fat, paint, 12);
            panels.AddDisc(front, Vector3.UnitZ, radius + fat, paint, 12);
            panels.AddDisc(back, -Vector3.UnitZ, radius + fat, paint, 12);
        }
    }

    public void Dispose()
    {
        foreach (var (body, outline) in _meshes.Values)
        {
            body.Dispose();
            outline.Dispose();
        }
        _program.Dispose();
    }
}
