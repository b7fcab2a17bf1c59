using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Stars to give: a tap lights one and all before it.</summary>
public sealed class StarsController : Node
{
    const int MinStarsToSend = 3;

    readonly Action<bool, int> _chosen;
    int _stars;

    /// <param name="chosen">
    /// Told whether the player should rather tell us what is wrong, and how many stars it were.
    /// </param>
    public StarsController(int count, Action<bool, int> chosen)
    {
        _chosen = chosen;
        Add(Row(Enumerable.Range(1, count).Select(Star)));
    }

    public bool AnySelected => _stars > 0;

    Node Star(int number) =>
        Press(
                null,
                () => Do(() => Choose(number)),
                [new Stars(1, 96).With(star => star.Bind(() => star.Lit = number <= _stars ? 1 : 0))]
            )
            .Named($"Star{number}")
            .Size(100, 100);

    void Choose(int number)
    {
        if (number == _stars)
            return;
        _stars = number;
        _chosen(number - 1 <= MinStarsToSend, number);
    }
}
