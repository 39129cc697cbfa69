using System.Numerics;

namespace Pelvane;

/// <summary>The glow around a lamp, drawn as an additive billboard.</summary>
public sealed class Halo : Graphic3D
{
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
    static readonly Mesh square = new(
        [.. corners.Select(static c => new MeshVertex(new(c, 0), -Vector3.UnitZ, c, c, Vector4.One))],
        [0, 1, 2, 0, 2, 3],
        "halo"
    );

    readonly Material material = new(SurfaceShaders.Halo) { Queue = Material.TransparentQueue + 500 };

    /// <summary>The radius in metres.</summary>
    public float Radius { get; set; } = 1;

    /// <summary>The linear colour that is added to the background.</summary>
    public Vector3 Colour
    {
        get;
        set
        {
            field = value;
            material.Set("_Glow", value);
        }
    }

    /// <summary>Whether the lamp shines along its +z only, so that the halo is invisible from behind.</summary>
    public bool IsBeam
    {
        get;
        set
        {
            field = value;
            material.SetKeyword("BEAM", value);
        }
    }

    protected internal override Mesh Shape => square;
    protected internal override Matrix4x4 MeshToWorld => Matrix4x4.CreateScale(Radius) * Transform.ToWorld;

    protected override void OnCreate()
    {
        material.SetKeyword("BILLBOARD", on: true);
        CastsShadow = false;
        Materials = [material];
    }
}
