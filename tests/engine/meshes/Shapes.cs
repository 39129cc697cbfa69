using System.Numerics;

namespace Pelvane.Tests;

/// <summary>Small meshes and cameras for tests.</summary>
static class Shapes
{
    /// <summary>Creates a one-metre square that faces -z, towards a camera that looks along +z.</summary>
    public static Mesh Square()
    {
        static MeshVertex At(float x, float y) => new(new(x, y, 0), -Vector3.UnitZ, new(x + .5f, .5f - y), default, Vector4.One);
        return new([At(-.5f, -.5f), At(-.5f, .5f), At(.5f, .5f), At(.5f, -.5f)], [0, 1, 2, 0, 2, 3], "square");
    }

    public static MeshRenderer Show(Vector3 at, params Material[] materials)
    {
        var shown = new SceneObject("Shape").Add<MeshRenderer>();
        shown.Transform.Position = at;
        shown.Mesh = Square();
        shown.Materials = [.. materials];
        return shown;
    }

    public static Camera Eye(Vector3 at = default, Vector3 angles = default)
    {
        var eye = new SceneObject("Eye").Add<Camera>();
        eye.Transform.Position = at;
        eye.Transform.LocalAngles = angles;
        return eye;
    }
}
