using System.Numerics;

namespace Pelvane;

/// <summary>The shine around a lamp. It faces whoever looks at it.</summary>
public sealed class Halo : Graphic3D
{
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
    static readonly Mesh square = new(
        [.. corners.Select(static c => new MeshVertex(new(c, 0), -Vector3.UnitZ, c, c, Vector4.One))],
        [0, 1, 2, 0, 2, 3],
        "halo"
    );

    readonly Material material = new(SurfaceShaders.Halo) { Queue = Material.TransparentQueue + 500 };

    /// <summary>From its middle to where it ends, in metres.</summary>
    public float Radius { get; set; } = 1;

    /// <summary>Linear, and added to what lies behind.</summary>
    public Vector3 Colour
    {
        get;
        set
        {
            field = value;
            material.Set("_Glow", value);
        }
    }

    /// <summary>The lamp shines ahead, to its +z: from behind there is nothing to see.</summary>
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
        material.SetKeyword("BILLBOARD", true);
        CastsShadow = false;
        Materials = [material];
    }
}
