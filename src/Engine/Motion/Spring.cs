namespace VexoGame.Engine;

/// <summary>A value that is pulled to its target and swings a little past it.</summary>
public struct Spring(float value, float stiffness = 520, float damping = 22)
{
    const float Step = 0.004f;

    public float Value { get; private set; } = value;
    public float Target { get; set; } = value;
    public float Speed { get; set; }

    public readonly bool Rests => Math.Abs(Target - Value) < 0.0005f && Math.Abs(Speed) < 0.005f;

    /// <summary>Moves on in steps short enough to stay stable, and answers the new value.</summary>
    public float Move(float seconds)
    {
        for (; seconds > 0 && !Rests; seconds -= Step)
        {
            float dt = Math.Min(seconds, Step);
            Speed += ((Target - Value) * stiffness - Speed * damping) * dt;
            Value += Speed * dt;
        }
        if (Rests)
            (Value, Speed) = (Target, 0);
        return Value;
    }
}
