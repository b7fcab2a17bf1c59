using System.Numerics;
using Raylib_cs;
using VexoGame.UI;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.BattleScene.Effects;

/// <summary>The bursts that a fight knows.</summary>
enum ParticleKind
{
    Hit,
    Special,
    Finisher,
    Land,
    LandHit,
    LandSpecial,
    LandFinisher,
    Status,
    Ascended,
}

/// <summary>Sparks, dust and glitter: small flat things that fly, fall and fade.</summary>
sealed class VexoParticleSystem
{
    /// <param name="Speed">Metres a second, at first.</param>
    /// <param name="Rise">The share of it that goes upwards.</param>
    /// <param name="Fall">Metres a second that gravity adds each second.</param>
    readonly record struct Burst(int Count, uint Colour, float Size, float Speed, float Rise, float Fall, float Life)
    {
        public bool IsDust => Fall < 0;
    }

    record struct Particle(Vector3 At, Vector3 Way, uint Colour, float Size, float Fall, float Life, float Age);

    const uint Gold = 0xFFD25A;
    const uint Dust = 0xD9CDF5;
    const int Most = 400;

    static readonly Dictionary<ParticleKind, Burst> _bursts = new()
    {
        [ParticleKind.Hit] = new(9, Gold, 0.022f, 3.2f, 0.4f, 7, 0.40f),
        [ParticleKind.Special] = new(18, 0x2BD9FE, 0.028f, 4.0f, 0.5f, 7, 0.55f),
        [ParticleKind.Finisher] = new(34, 0xFF8A3A, 0.036f, 5.0f, 0.6f, 6, 0.80f),
        [ParticleKind.Land] = new(14, Dust, 0.055f, 1.8f, 0.12f, -0.3f, 0.65f),
        [ParticleKind.LandHit] = new(18, Dust, 0.060f, 2.2f, 0.14f, -0.3f, 0.75f),
        [ParticleKind.LandSpecial] = new(26, 0xBFE9FF, 0.065f, 2.8f, 0.16f, -0.3f, 0.90f),
        [ParticleKind.LandFinisher] = new(36, 0xFFD9A0, 0.075f, 3.6f, 0.20f, -0.3f, 1.10f),
        [ParticleKind.Status] = new(1, 0xFFFFFF, 0.032f, 1.4f, 0.8f, 0, 1.1f),
        [ParticleKind.Ascended] = new(1, 0xE2A8FF, 0.024f, 1.2f, 0.9f, 0, 1.3f),
    };

    readonly List<Particle> _particles = [];
    readonly Random _random = new(7);

    /// <summary>Restarts a burst at a point; a colour of its own takes the place of the usual one.</summary>
    public void Play(ParticleKind kind, Vector3 at, uint? colour = null)
    {
        var burst = _bursts[kind];
        float reach = burst.IsDust ? 0.35f : 0; // it comes out from under whoever has landed
        float count = burst.Count * (0.4f + 0.6f * UIHost.Current.Quality);
        for (int i = 0; i < count && _particles.Count < Most; i++)
        {
            var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
            float speed = burst.Speed * (0.35f + 0.65f * _random.NextSingle());
            var way = new Vector3(
                cos * (1 - burst.Rise),
                burst.Rise * (0.4f + _random.NextSingle()),
                sin * (1 - burst.Rise)
            );
            _particles.Add(
                new(
                    at + new Vector3(cos, 0, sin) * reach,
                    way * speed,
                    colour ?? burst.Colour,
                    burst.Size * (0.6f + 0.8f * _random.NextSingle()),
                    burst.Fall,
                    burst.Life * (0.6f + 0.6f * _random.NextSingle()),
                    0
                )
            );
        }
    }

    public void Step(float seconds)
    {
        for (int i = _particles.Count - 1; i >= 0; i--)
        {
            var particle = _particles[i];
            var way = particle.Way * MathF.Exp(-2.5f * seconds) - Vector3.UnitY * (particle.Fall * seconds);
            var at = particle.At + way * seconds;
            if (at.Y < 0.01f)
                (at.Y, way.Y) = (0.01f, -way.Y * 0.3f);
            _particles[i] = particle with { At = at, Way = way, Age = particle.Age + seconds };
            if (_particles[i].Age >= particle.Life)
                _particles.RemoveAt(i);
        }
    }

    /// <summary>Flat, over the 3D picture.</summary>
    public void Draw(in Shot shot, Vector2 corner)
    {
        foreach (var particle in _particles)
        {
            var clip = Vector4.Transform(new Vector4(particle.At, 1), shot.ViewProjection);
            if (clip.W <= 0.1f)
                continue;
            var place = corner + new Vector2(clip.X / clip.W + 1, 1 - clip.Y / clip.W) / 2 * shot.Size;
            float left = 1 - particle.Age / particle.Life;
            float size = particle.Size * shot.Size.Y * 1.6f / clip.W;
            // Dust spreads while it fades; sparks shrink
            float spread = particle.Fall < 0 ? 1.6f - 0.6f * left : left;
            var colour = Raylib.GetColor(particle.Colour << 8 | (uint)(255 * left * (particle.Fall < 0 ? 0.24f : 1)));
            Raylib.DrawPoly(place, particle.Fall < 0 ? 9 : 4, size * spread, 0, colour);
        }
    }
}
