using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Taps the buttons of a match with real touches, a second after they can be tapped.</summary>
sealed class EagerPlayer : Node
{
    const float Reaction = 1;

    static readonly string[] _wanted = ["Finisher", "Special3", "Special2", "Special1"];

    float _waited;
    TapButton? _held;

    protected override void OnFrame(float seconds)
    {
        var stage = Stage!;
        if (_held != null)
        {
            stage.Pointer.Release(_held.OnCanvas());
            _held = null;
        }
        var button = _wanted.Select(Find).FirstOrDefault(found => found != null);
        _waited = button == null ? 0 : _waited + seconds;
        if (_waited < Reaction || button == null)
            return;
        _waited = 0;
        _held = button;
        stage.Pointer.Press(button.OnCanvas());
    }

    TapButton? Find(string name) =>
        Stage!.Root.TryAt(name) is TapButton { IsActive: true, Enabled: true } button ? button : null;
}
