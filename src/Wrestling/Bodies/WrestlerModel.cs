using System.Numerics;

namespace VexoGame.Wrestling.Bodies;

/// <summary>What a face shows: each from 0 to 1.</summary>
public record struct Expression(float Anger, float LidsClosed, float MouthOpen);

/// <summary>A wrestler ready to be drawn: posed meshes and what changes their looks.</summary>
public sealed class WrestlerModel : IDisposable
{
    readonly List<SkinnedMesh> _parts;
    readonly List<SkinnedMesh> _outline;

    public WrestlerModel(BodyShape body, BodyMeshCache cache, MeshDetail detail)
    {
        (Body, Colours) = (body, body.Look);
        _parts = [.. cache.Load(body, detail).Select(mesh => new SkinnedMesh(mesh))];
        _outline =
            detail == MeshDetail.Battle
                ? [.. cache.Load(body, MeshDetail.Outline).Select(mesh => new SkinnedMesh(mesh))]
                : _parts;
    }

    public BodyShape Body { get; }

    /// <summary>Whose skin, hair and costume it has; the shape is the body's.</summary>
    public WrestlerLook Colours { get; set; }
    public Expression Face { get; set; } = new(0.5f, 0, 0);

    /// <summary>A status that shines through the skin; its fourth number is the strength.</summary>
    public Vector4 Glow { get; set; }

    /// <summary>The share of light that it takes.</summary>
    public float Shade { get; set; } = 1;

    /// <summary>Tints the ink around the body, to tell two sides apart.</summary>
    public Vector4 Side { get; set; }

    /// <summary>An open hand slaps and holds; a closed one strikes.</summary>
    public bool LeftHandOpen { get; set; }
    public bool RightHandOpen { get; set; }

    internal IEnumerable<SkinnedMesh> Parts => _parts.Where(Shown);
    internal IEnumerable<SkinnedMesh> Outline => _outline.Where(Shown);

    bool Shown(SkinnedMesh mesh) =>
        mesh.Part switch
        {
            BodyPart.LeftFist => !LeftHandOpen,
            BodyPart.LeftOpenHand => LeftHandOpen,
            BodyPart.RightFist => !RightHandOpen,
            BodyPart.RightOpenHand => RightHandOpen,
            _ => true,
        };

    /// <summary>Moves the skin to where its bones are now.</summary>
    public void Pose(Matrix4x4[] bones) => SkinnedMesh.Pose([.. Parts.Union(Outline)], bones);

    public void Dispose()
    {
        foreach (var mesh in _parts.Union(_outline))
            mesh.Dispose();
    }
}
