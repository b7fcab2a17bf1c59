using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Bodies;

namespace VexoGame.BattleScene.Arena;

/// <summary>The arena around the wrestlers: ring, crowd and lights.</summary>
sealed class Hall : IDisposable
{
    const int ShadowSize = 224; // few and large points: soft edges for nothing

    static readonly Vector3 _shadowLight = new(2.2f, 9, 3.2f);

    readonly GlProgram _plain = new("arena");
    readonly GlProgram _canvasProgram = new("arena", "CANVAS");
    readonly GlProgram _crowdProgram = new("arena", "CROWD");
    readonly GlProgram _beamProgram = new("arena", "BEAM");
    readonly GlProgram _screenProgram = new("arena", "SCREEN");
    readonly Venue _venue;
    readonly PanelMesh _hall;
    readonly PanelMesh _walls;
    readonly PanelMesh[] _corners = [.. Enumerable.Range(0, 4).Select(ArenaPlan.Corner)];
    readonly PanelMesh _canvas = ArenaPlan.Canvas();
    readonly PanelMesh _screen = ArenaPlan.Screen();
    readonly PanelMesh _beams;
    readonly PanelMesh _crowd;
    readonly Texture2D _canvasPicture;
    readonly Texture2D _screenPicture;
    readonly Texture2D _crowdPicture;
    readonly RenderTexture2D _shadow = Raylib.LoadRenderTexture(ShadowSize, ShadowSize);
    readonly Matrix4x4 _shadowProjection =
        Matrix4x4.CreateLookAt(_shadowLight, Vector3.Zero, -Vector3.UnitZ)
        * Matrix4x4.CreateOrthographic(7, 7, 0.01f, 100);
    float _time;

    /// <param name="spectators">The sheet of people from which the crowd is seated.</param>
    public Hall(Venue venue, SKImage spectators)
    {
        _venue = venue;
        var plan = new ArenaPlan(venue);
        (_hall, _walls, _beams, _crowd) = (plan.Hall(), plan.Walls(), plan.Beams(), Crowd.Seat(venue.Rows));
        _canvasPicture = Textures.Paint(1024, 1024, canvas => CanvasPicture.Paint(canvas, venue));
        _screenPicture = Textures.Paint(256, 128, canvas => Rays(canvas, venue.Screen));
        _crowdPicture = Textures.Upload(spectators);
        Raylib.SetTextureFilter(_shadow.Texture, TextureFilter.Bilinear);
    }

    /// <summary>0 waits, 1 jumps on the seats.</summary>
    public float Excitement { get; set; }

    /// <summary>1 is the usual light; a finisher has the hall almost dark.</summary>
    public float Light { get; set; } = 1;

    public void Step(float seconds) => _time += seconds;

    /// <summary>Draws the wrestlers' shadows; before the frame, since it needs a target of its own.</summary>
    public void CastShadows(WrestlerPainter painter, IEnumerable<WrestlerModel> wrestlers)
    {
        Raylib.BeginTextureMode(_shadow);
        Raylib.ClearBackground(Color.Blank);
        Rlgl.DisableBackfaceCulling();
        foreach (var wrestler in wrestlers)
            painter.DrawSilhouette(wrestler, new Shot(_shadowLight, _shadowProjection, new(ShadowSize, ShadowSize)));
        Rlgl.EnableBackfaceCulling();
        Raylib.EndTextureMode();
    }

    public void Draw(in Shot shot)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Draw(_plain, _hall, shot, default);
        for (int side = 0; side < 4; side++)
            if (IsBehind(side, shot.Eye))
                _corners[side].Draw();
        Use(_canvasProgram, shot, _canvasPicture);
        _canvasProgram.Set("shadow", 1, _shadow.Texture);
        _canvas.Draw();
        Rlgl.ActiveTextureSlot(0);
        Draw(_screenProgram, _screen, shot, _screenPicture);
        Draw(_crowdProgram, _crowd, shot, _crowdPicture);
        Draw(_plain, _walls, shot, default);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableShader();
    }

    /// <summary>The corners next to the camera would only stand before the wrestlers.</summary>
    static bool IsBehind(int side, Vector3 eye)
    {
        var (sin, cos) = MathF.SinCos(side * MathF.PI / 2 + MathF.PI / 4);
        return eye.X * sin + eye.Z * cos < ArenaPlan.HalfRing;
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
        program.Set("shadowProjection", _shadowProjection);
        if (picture.Id != 0)
            program.Set("picture", 0, picture);
    }

    static void Rays(SKCanvas canvas, uint colour)
    {
        canvas.Clear(new SKColor(0xFF000000 | colour));
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(40) };
        for (int ray = 0; ray < 12; ray++)
        {
            using var path = new SKPath();
            float from = ray * MathF.PI / 6;
            path.MoveTo(128, 74);
            path.LineTo(128 + MathF.Cos(from) * 200, 74 + MathF.Sin(from) * 200);
            path.LineTo(128 + MathF.Cos(from + 0.26f) * 200, 74 + MathF.Sin(from + 0.26f) * 200);
            path.Close();
            canvas.DrawPath(path, brush);
        }
    }

    public void Dispose()
    {
        foreach (var part in (IDisposable[])[_plain, _canvasProgram, _crowdProgram, _beamProgram, _screenProgram])
            part.Dispose();
        foreach (var mesh in (PanelMesh[])[_hall, _walls, _canvas, _screen, _beams, _crowd, .. _corners])
            mesh.Dispose();
        foreach (var picture in (Texture2D[])[_canvasPicture, _screenPicture, _crowdPicture])
            Raylib.UnloadTexture(picture);
        Raylib.UnloadRenderTexture(_shadow);
    }
}
