using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Shows pictures in turn, for ever.</summary>
/// <param name="sprites">One at least.</param>
/// <param name="interval">Seconds for each; with 0 every frame brings the next one.</param>
public sealed class LoopSpriteAnimation(IReadOnlyList<Texture> sprites, float interval) : Picture(sprites[0])
{
    int _current;
    float _time;

    protected override void OnFrame(float seconds)
    {
        if (_time >= interval)
        {
            _current = (_current + 1) % sprites.Count;
            Texture = sprites[_current];
            _time -= interval;
        }
        _time += seconds;
    }
}
