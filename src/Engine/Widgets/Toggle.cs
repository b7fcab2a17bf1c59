namespace VexoGame.Engine;

/// <summary>A button that is on or off.</summary>
public class Toggle : Button
{
    bool _isOn;

    /// <summary>A double click is meant to tick it, not to take that back.</summary>
    public Toggle() => TakesQuickTaps = false;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            Repaint();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Its state is different, whoever has changed it.</summary>
    public event Action<bool>? Changed;

    protected override Task OnTap()
    {
        IsOn = !IsOn;
        return Task.CompletedTask;
    }
}
