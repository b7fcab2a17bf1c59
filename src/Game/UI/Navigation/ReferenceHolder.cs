using VexoGame.Core;
using VexoGame.UI.Scenes;

namespace VexoGame.UI;

/// <summary>The objects of the running game that many screens need. Whoever starts the game fills it.</summary>
public sealed partial class ReferenceHolder : SingletonObject<ReferenceHolder>
{
    public UIManager UIManagerInstance { get; set; } = new(new UIScreenDatabase());

    /// <summary>What the player last chose, handed from page to page.</summary>
    public UIContextHolder UIContextHolderInstance { get; set; } = new();

    public SceneLoadManager SceneLoadManagerInstance => SceneLoadManager.Instance;

    public InputManager InputManagerInstance => InputManager.Instance;
}
