using System.Numerics;

namespace Pelvane;

/// <summary>An eye on the scene. Flat cameras draw sprites on the screen; deep ones make a picture of meshes first.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>No perspective: <see cref="Size"/> is half the height of what it sees.</summary>
    public bool IsOrthographic { get; set; }
    public float Size { get; set; } = 5;
    public float FieldOfView { get; set; } = 60;

    /// <summary>On a screen that is taller than the reference it sees more above and below, not less at the sides.</summary>
    public bool KeepsWidth { get; set; }
    public float Near { get; set; } = .1f;
    public float Far { get; set; } = 1000;

    /// <summary>Higher ones draw later.</summary>
    public int Order { get; set; }

    /// <summary>A bit for each object layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>It sees only what hangs below this.</summary>
    public Transform? Subject { get; set; }
    public Color Background { get; set; } = Color.Clear;

    /// <summary>Makes a picture of meshes there, and nothing on the screen.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>It sees only what casts shadows, and all of that in this one material.</summary>
    [Optional]
    public Material? Silhouette { get; set; }

    /// <summary>Blurs its picture by about this share of the height; red only by a fifth of it, so that one picture can hold something sharp and something soft.</summary>
    public float Blur { get; set; }

    /// <summary>The first enabled one with the main tag; none is an answer that callers rely on.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var c in Engine.Objects.Cameras)
                if (c.Object.Tag == MainTag)
                    return c;
            return null;
        }
    }

    public bool Sees(SceneObject o) => (Layers >> o.Layer & 1) != 0 && (Subject == null || o.Transform.IsBelow(Subject));

    float VerticalFieldOfView =>
        KeepsWidth && Screen.Reference.X / Screen.Reference.Y / Aspect is > 1 and var taller
            ? MathF.Atan(MathF.Tan(FieldOfView * MathF.PI / 360) * taller) * 360 / MathF.PI
            : FieldOfView;

    public float Aspect => Target is { } t ? (float)t.Width / t.Height : Engine.Screen.Size.X / Engine.Screen.Size.Y;

    /// <summary>World to a view in which x and y run from -1 to 1 and depth from 0 to 1.</summary>
    public Matrix4x4 Projection =>
        Transform.ToLocal * (IsOrthographic ? Projections.Orthographic(Size * Aspect, Size, Near, Far) : Projections.Perspective(VerticalFieldOfView, Aspect, Near, Far));

    /// <summary>x and y from 0 to 1, lower left to upper right; z is the distance along the view.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var p = Vector4.Transform(new Vector4(world, 1), Projection);
        float w = p.W == 0 ? 1e-6f : p.W;
        return new(p.X / w * .5f + .5f, p.Y / w * .5f + .5f, Transform.ToLocalPoint(world).Z);
    }

    public Vector3 ToScreen(Vector3 world)
    {
        var v = ToViewport(world);
        return new(v.X * Engine.Screen.Size.X, v.Y * Engine.Screen.Size.Y, v.Z);
    }

    /// <param name="screen">z is the distance along the view.</param>
    public Vector3 FromScreen(Vector3 screen)
    {
        var v = new Vector2(screen.X / Engine.Screen.Size.X, screen.Y / Engine.Screen.Size.Y) * 2 - Vector2.One;
        float high = IsOrthographic ? Size : MathF.Tan(VerticalFieldOfView * MathF.PI / 360) * screen.Z;
        return Transform.ToWorldPoint(new(v.X * high * Aspect, v.Y * high, screen.Z));
    }

    /// <summary>For flat cameras: world to screen points, without depth.</summary>
    internal Matrix4x4 WorldToScreen
    {
        get
        {
            float points = Engine.Screen.Size.Y / (Size * 2);
            return Transform.ToLocal
                * Matrix4x4.CreateScale(points, points, 1)
                * Matrix4x4.CreateTranslation(new(Engine.Screen.Size / 2, 0));
        }
    }
}
