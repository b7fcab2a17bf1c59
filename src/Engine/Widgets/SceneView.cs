namespace VexoGame.Engine;

/// <summary>Shows a 3D scene behind the tree, as long as this node is active.</summary>
public class SceneView(IScene3D scene) : Node
{
    protected override void OnEnable() => Stage!.Scene = scene;

    protected override void OnDisable()
    {
        if (Stage!.Scene == scene)
            Stage.Scene = null;
    }
}
