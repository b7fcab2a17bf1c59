namespace VexoGame.Base;

/// <summary>A value that tells when it changes.</summary>
public sealed class BaseVariable<T>(T value)
{
    T _value = value;

    /// <summary>The old value, then the new one.</summary>
    public event Action<T, T>? OnChanged;

    public T GetValue() => _value;

    public void SetValue(T value, bool forceChange = false)
    {
        if (!forceChange && EqualityComparer<T>.Default.Equals(value, _value))
            return;
        var old = _value;
        _value = value;
        OnChanged?.Invoke(old, value);
    }
}
