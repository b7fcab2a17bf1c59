using VexoGame.Engine;

namespace VexoGame.Tutorial.Widgets;

/// <summary>An element of some page by its name. The whole tree is searched only now and then, while it is missing.</summary>
sealed class FoundElement(string elementId)
{
    const float LookAgainAfter = 0.15f;

    Node? _element;
    double _next;

    public string Id => elementId;

    /// <summary>None while it can't be seen.</summary>
    public Node? Look(Stage stage)
    {
        if (_element is { IsActive: true } || stage.RealNow < _next)
            return _element is { IsActive: true } ? _element : null;
        _next = stage.RealNow + LookAgainAfter;
        _element = stage.Root.TryAt(elementId);
        return _element is { IsActive: true } ? _element : null;
    }
}
