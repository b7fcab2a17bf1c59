using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Numbers that matter are seen to change.</summary>
public static class Jumping
{
    const float Seconds = 0.22f;
    const float Size = 0.22f;

    /// <summary>The node jumps whenever the number becomes another one.</summary>
    public static T JumpsWith<T>(this T node, Func<int> number)
        where T : Node
    {
        int before = number();
        node.Bind(() =>
        {
            if (before == number())
                return;
            before = number();
            if (node.IsActive)
                Stage.Run(() =>
                    node.Animate(Seconds, t => node.Scale = 1 + Size * MathF.Sin(t * MathF.PI), real: true)
                );
        });
        return node;
    }
}
