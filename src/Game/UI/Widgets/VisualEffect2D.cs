using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Repeats what another picture shows, so that it can glow, fade or shake without the original.</summary>
public sealed class VisualEffect2D() : Picture(null)
{
    public void Setup(Picture source)
    {
        ClearEffect();
        (Texture, Part, Fit) = (source.Texture, source.Part, source.Fit);
    }

    public void ClearEffect() => Texture = null;
}
