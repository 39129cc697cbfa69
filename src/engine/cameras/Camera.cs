using System.Numerics;

namespace Pelvane;

/// <summary>
/// A view of the scene. An orthographic camera draws sprites to the screen; a perspective camera renders meshes into a texture first.
/// </summary>
public sealed partial class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>Whether the projection is orthographic. <see cref="Size"/> is then half the height of the view.</summary>
    public bool IsOrthographic { get; set; }
    public float Size { get; set; } = 5;
    public float FieldOfView { get; set; } = 60;

    /// <summary>
    /// Whether the horizontal field of view is kept on screens taller than the reference, so that the camera sees more above and below.
    /// </summary>
    public bool KeepsWidth { get; set; }

    /// <summary>
    /// How many times larger a wide screen shows everything, from 4:3 on. What fills the width of an upright screen would look small there.
    /// </summary>
    public float WideZoom { get; set; } = 1;

    /// <summary>The same as <see cref="WideZoom"/> for an upright screen, up to 1:1.</summary>
    public float UprightZoom { get; set; } = 1;

    /// <summary>How far above the middle a wide screen shows the picture's centre, as a share of half its height.</summary>
    public float WideRise { get; set; }

    /// <summary>The same as <see cref="WideRise"/> for an upright screen.</summary>
    public float UprightRise { get; set; }

    /// <summary>
    /// What panels cover, in screen points: X at the right edge of wide windows, Y at the lower edge of upright ones. The picture's centre
    /// moves to the middle of what they leave free.
    /// </summary>
    public Vector2 Cover { get; set; }
    public float Near { get; set; } = .1f;
    public float Far { get; set; } = 1000;

    /// <summary>The draw order among cameras. Higher numbers draw later.</summary>
    public int Order { get; set; }

    /// <summary>The culling mask, with one bit for each object layer that the camera sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>When set, the camera sees only this transform and its descendants.</summary>
    public Transform? Subject { get; set; }
    public Color Background { get; set; } = Color.Clear;

    /// <summary>When set, the camera renders meshes into this texture and draws nothing to the screen.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>When set, the camera renders only shadow casters, all with this material.</summary>
    [Optional]
    public Material? Silhouette { get; set; }

    /// <summary>
    /// The blur radius as a fraction of the image's height. The red channel is blurred only a fifth as much, so that one texture can hold a
    /// sharp and a soft image.
    /// </summary>
    public float Blur { get; set; }

    /// <summary>A <see cref="Detail.Quick"/> image has this share of the full width and height.</summary>
    public float QuickScale { get; set; } = 1;

    /// <summary>Whether a <see cref="Detail.Quick"/> image leaves out the back faces of opaque meshes, which suits closed shapes.</summary>
    public bool QuickCullsBackFaces { get; set; }

    /// <summary>The first enabled camera with the main tag. Callers rely on getting null when there is none.</summary>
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

    float VerticalFieldOfView => MathF.Atan(HalfHeightWith(FieldOfView, WideZoom, UprightZoom)) * 360 / MathF.PI;

    /// <summary>Returns half the height that the camera would see at a distance of 1 with another lens.</summary>
    public float HalfHeightWith(float fieldOfView, float wideZoom, float uprightZoom) =>
        MathF.Tan(fieldOfView * MathF.PI / 360)
        * (KeepsWidth ? MathF.Max(1, Screen.Reference.X / Screen.Reference.Y / Aspect) : 1)
        / float.Lerp(uprightZoom, wideZoom, Math.Clamp((Aspect - 1) * 3, 0, 1));

    public float Aspect => Target is { } t ? (float)t.Width / t.Height : Engine.Screen.Size.X / Engine.Screen.Size.Y;

    /// <summary>With this aspect ratio, <see cref="FieldOfView"/> gives the view's true width.</summary>
    internal float FramingAspect => KeepsWidth ? MathF.Max(Aspect, Screen.Reference.X / Screen.Reference.Y) : Aspect;

    /// <summary>The view-projection matrix. After it, x and y run from -1 to 1 and depth from 0 to 1.</summary>
    public Matrix4x4 Projection =>
        Transform.ToLocal
        * (
            IsOrthographic
                ? Projections.Orthographic(Size * Aspect, Size, Near, Far)
                : Projections.Perspective(VerticalFieldOfView, Aspect, Near, Far)
                    * Matrix4x4.Identity with
                    {
                        M41 = Centre.X,
                        M42 = Centre.Y,
                    }
        );

    /// <summary>Where the picture's centre lies, from -1 at the left and lower edge to 1 at the others.</summary>
    Vector2 Centre =>
        Target != null ? default
        : Engine.Screen.IsWide ? new(-Cover.X / Engine.Screen.Width, WideRise)
        : new(0, UprightRise + Cover.Y / Engine.Screen.Height);

    /// <summary>
    /// Converts a world point to the viewport: x and y run from 0 to 1 from the lower left, and z is the distance along the view.
    /// </summary>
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

    /// <param name="screen">A position in screen points, with the distance along the view as z.</param>
    public Vector3 FromScreen(Vector3 screen)
    {
        var v = new Vector2(screen.X / Engine.Screen.Size.X, screen.Y / Engine.Screen.Size.Y) * 2 - Vector2.One;
        if (!IsOrthographic)
            v -= Centre;
        float high = IsOrthographic ? Size : MathF.Tan(VerticalFieldOfView * MathF.PI / 360) * screen.Z;
        return Transform.ToWorldPoint(new(v.X * high * Aspect, v.Y * high, screen.Z));
    }

    /// <summary>The matrix from world space to screen points for an orthographic camera.</summary>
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
