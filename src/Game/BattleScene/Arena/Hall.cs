using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.UI;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.BattleScene.Arena;

/// <summary>The arena around the wrestlers: ring, crowd and lights.</summary>
sealed class Hall : IDisposable
{
    const int ShadowSize = 224; // few and large points: soft edges for nothing

    static readonly Vector3 _shadowLight = new(2.2f, 9, 3.2f);

    readonly GlProgram _plain = ArenaShaders.Load();
    readonly GlProgram _canvasProgram = ArenaShaders.Load("CANVAS");
    readonly GlProgram _shadeProgram = ArenaShaders.Load("SHADE");
    readonly GlProgram _crowdProgram = ArenaShaders.Load("CROWD");
    readonly GlProgram _beamProgram = ArenaShaders.Load("BEAM");
    readonly GlProgram _paintingProgram = ArenaShaders.Load("PAINTING");
    readonly Venue _venue;
    readonly float _roofHeight;
    readonly PanelMesh _things;
    readonly PanelMesh _roof;
    readonly PanelMesh _crowd;
    readonly PanelMesh _beams;
    readonly PanelMesh _paintings;
    readonly PanelMesh[] _corners;
    readonly PanelMesh _canvas = RingPlan.Canvas();
    readonly PanelMesh _floor = RingPlan.FloorBefore();
    readonly Texture2D _canvasPicture;
    readonly Texture2D _paintingsPicture;
    readonly Texture2D _crowdPicture;
    readonly RenderTexture2D _shadow = Raylib.LoadRenderTexture(ShadowSize, ShadowSize);
    readonly Matrix4x4 _shadowProjection =
        Matrix4x4.CreateLookAt(_shadowLight, Vector3.Zero, -Vector3.UnitZ)
        * Matrix4x4.CreateOrthographic(7, 7, 0.01f, 100);

    /// <summary>Decided once: people who come and go with the frame rate would be seen.</summary>
    readonly float _crowdShare = 0.55f + 0.45f * (UIHost.Find()?.Quality ?? 1);
    Vector3 _ground;
    float _time;

    /// <param name="spectators">The sheet of people from which the crowd is seated.</param>
    public Hall(Venue venue, SKImage spectators)
    {
        _venue = venue;
        var scenery = new Scenery();
        scenery.Furnish(venue);
        _roofHeight = scenery.RoofHeight;
        (_things, _roof, _crowd, _beams) = scenery.Upload();
        _paintings = scenery.UploadPaintings();
        _corners = [.. Enumerable.Range(0, 4).Select(side => RingPlan.Corner(side, venue))];
        var painted = PaintedPlace.Of(venue);
        (_canvasPicture, _paintingsPicture) = (Textures.Upload(painted.Canvas), Textures.Upload(painted.Paintings));
        _crowdPicture = Textures.Upload(spectators);
        Raylib.SetTextureFilter(_shadow.Texture, TextureFilter.Bilinear);
    }

    /// <summary>0 waits, 1 jumps on the seats.</summary>
    public float Excitement { get; set; }

    /// <summary>1 is the usual light; a finisher has the hall almost dark.</summary>
    public float Light { get; set; } = 1;

    public void Step(float seconds) => _time += seconds;

    /// <summary>Draws the wrestlers' shadows; before the frame, since it needs a target of its own.</summary>
    /// <param name="ground">Where the wrestlers have their origin.</param>
    public void CastShadows(WrestlerPainter painter, IEnumerable<WrestlerModel> wrestlers, Vector3 ground)
    {
        _ground = ground;
        Raylib.BeginTextureMode(_shadow);
        Raylib.ClearBackground(Color.Blank);
        Rlgl.DisableBackfaceCulling();
        foreach (var wrestler in wrestlers)
            painter.DrawSilhouette(wrestler, new Shot(_shadowLight, _shadowProjection, new(ShadowSize, ShadowSize)));
        Rlgl.EnableBackfaceCulling();
        GlWindow.EndTextureMode();
    }

    public void Draw(in Shot shot)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Draw(_plain, _things, shot, default);
        if (shot.Eye.Y < _roofHeight)
            _roof.Draw();
        for (int side = 0; side < 4; side++)
            if (IsBehind(side, shot.Eye))
                _corners[side].Draw();
        Use(_canvasProgram, shot, _canvasPicture);
        _canvasProgram.Set("shadow", 1, _shadow.Texture);
        _canvas.Draw();
        if (_ground != default)
            DrawShade(shot);
        Rlgl.ActiveTextureSlot(0);
        Use(_crowdProgram, shot, _crowdPicture);
        _crowdProgram.Set("people", new Vector2(Crowd.Columns, Crowd.Rows));
        _crowd.Draw(_crowdShare);
        Draw(_paintingProgram, _paintings, shot, _paintingsPicture);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableShader();
    }

    /// <summary>Shadows on the floor before the ring, whatever it is made of.</summary>
    void DrawShade(in Shot shot)
    {
        Rlgl.DisableDepthMask();
        Use(_shadeProgram, shot, default);
        _shadeProgram.Set("shadow", 1, _shadow.Texture);
        _floor.Draw();
        Rlgl.EnableDepthMask();
    }

    /// <summary>The corners next to the camera would only stand before the wrestlers, unless these are outside.</summary>
    bool IsBehind(int side, Vector3 eye)
    {
        if (_ground != default)
            return true;
        var (sin, cos) = MathF.SinCos(side * MathF.PI / 2 + MathF.PI / 4);
        bool endsOpenFront = cos > 0 && eye.Z >= RingSize.Ropes;
        return !endsOpenFront && eye.X * sin + eye.Z * cos < RingSize.HalfRing;
    }

    /// <summary>Light in the air, over everything else.</summary>
    public void DrawBeams(in Shot shot)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        Raylib.BeginBlendMode(BlendMode.Additive);
        Draw(_beamProgram, _beams, shot, default);
        Raylib.EndBlendMode();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableShader();
    }

    void Draw(GlProgram program, PanelMesh mesh, in Shot shot, Texture2D picture)
    {
        Use(program, shot, picture);
        mesh.Draw();
    }

    void Use(GlProgram program, in Shot shot, Texture2D picture)
    {
        program.Use();
        program.Set("viewProjection", shot.ViewProjection);
        program.Set("time", _time);
        program.Set("excitement", Excitement);
        program.Set("light", Light);
        program.Set("fog", _venue.Fog);
        program.Set("daylight", _venue.Daylight);
        program.Set("shadowProjection", Matrix4x4.CreateTranslation(-_ground) * _shadowProjection);
        if (picture.Id != 0)
            program.Set("picture", 0, picture);
    }

    public void Dispose()
    {
        foreach (
            var part in (IDisposable[])
                [_plain, _canvasProgram, _shadeProgram, _crowdProgram, _beamProgram, _paintingProgram]
        )
            part.Dispose();
        foreach (var mesh in (PanelMesh[])[_things, _roof, _canvas, _floor, _crowd, _beams, _paintings, .. _corners])
            mesh.Dispose();
        foreach (var picture in (Texture2D[])[_canvasPicture, _paintingsPicture, _crowdPicture])
            Raylib.UnloadTexture(picture);
        Raylib.UnloadRenderTexture(_shadow);
    }
}
