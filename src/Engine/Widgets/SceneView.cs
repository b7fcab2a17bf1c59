namespace VexoGame.Engine;

/// <summary>Shows a 3D scene behind the tree, as long as this node is active.</summary>
public class SceneView(IScene3D scene) : Node
{
    public IScene3D Scene => scene;

    /// <summary>What its page leaves of it while that comes or goes; the scene itself can't fade.</summary>
    public float Visibility
    {
        get
        {
            float left = 1;
            for (Node? node = this; node != null; node = node.Parent)
                left *= node.Opacity;
            return left;
        }
    }

    protected override void OnEnable() => Stage!.SceneView = this;

    protected override void OnDisable()
    {
        if (Stage!.SceneView == this)
            Stage.SceneView = null;
    }
}
