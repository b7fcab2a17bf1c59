using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Places;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>Draws the hall with two wrestlers in it.</summary>
sealed class RingView(
    SKImage spectators,
    IReadOnlyList<WrestlerModel> models,
    IReadOnlyList<Performer> wrestlers,
    Venue venue
) : IDisposable
{
    readonly WrestlerPainter _painter = new();
    readonly HandProps _props = new(venue);

    public Hall Hall { get; } = new(venue, spectators);
    public RingRopes Ropes { get; } = new(venue);

    /// <summary>Where in the hall the wrestlers have their origin.</summary>
    Vector3 Ground => wrestlers is [var first, ..] ? first.Stand.Ground : default;

    public void Step(float seconds)
    {
        Hall.Step(seconds);
        Ropes.Step(seconds);
    }

    /// <summary>Poses the skins and casts the shadows, before the frame.</summary>
    /// <param name="shadowsToo">Otherwise they stay as they were.</param>
    public void Prepare(bool shadowsToo = true)
    {
        for (int index = 0; index < models.Count; index++)
            models[index].Show(wrestlers[index]);
        if (shadowsToo)
            Hall.CastShadows(_painter, models, Ground);
    }

    /// <summary>Within Raylib's 3D mode for the same camera.</summary>
    public void Draw(Camera3D camera, float width, float height)
    {
        var shot = Shot.Of(camera, width, height);
        // From front to back: what is hidden costs nothing.
        DrawWrestlers(shot);
        Ropes.Draw(camera.Position + Ground, wrestlers, Ground);
        var inHall = shot.From(-Ground);
        Hall.Draw(inHall);
        Hall.DrawBeams(inHall);
    }

    public void DrawWrestlers(in Shot shot)
    {
        foreach (var model in models)
            _painter.Draw(model, shot, venue.Light, shot.Size.Y / 300);
        _props.Draw(shot, wrestlers);
    }

    public void Dispose()
    {
        Hall.Dispose();
        _painter.Dispose();
        _props.Dispose();
    }
}
