using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>The direction and colour of a light, as the shaders receive them.</summary>
/// <param name="Towards">The direction from the surface to the light.</param>
public readonly record struct DirectionalLight(Vector3 Towards, Vector3 Colour);

/// <summary>A <see cref="PointLight"/> as the shaders receive it.</summary>
/// <param name="Axis">The direction in which it shines, with its spill in w.</param>
public readonly record struct PointLightValues(Vector3 Position, Vector3 Colour, Vector4 Axis);

/// <summary>
/// Everything that a 3D camera sees, collected on the CPU. Equal views give the same image, so a scene at rest is not rendered again.
/// </summary>
public sealed class MeshView
{
    const int NearShadowDetail = 4;
    static readonly LightProbe dim = LightProbe.FromGradient(new(.6f), new(.3f));
    static readonly Mesh dot = new([default], [0, 0, 0], "dot");

    readonly List<QueuedDraw> draws = [];
    readonly List<ShadowCaster> casters = [];
    readonly List<Rect> covered = [];

    /// <summary>The draw calls in drawing order.</summary>
    public ReadOnlySpan<QueuedDraw> Draws => CollectionsMarshal.AsSpan(draws);
    public ReadOnlySpan<ShadowCaster> Casters => CollectionsMarshal.AsSpan(casters);

    /// <summary>The parts of the image that are left out, since opaque UI covers them. They are fractions of it, from the lower left.</summary>
    public ReadOnlySpan<Rect> Covered => CollectionsMarshal.AsSpan(covered);
    public Matrix4x4 Projection { get; private set; }
    public Vector3 Eye { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Color Background { get; private set; }
    public PostEffects Effects { get; private set; }

    /// <summary>Whether see-through meshes can read the image of the opaque ones.</summary>
    public bool CopiesOpaqueImage { get; private set; }

    /// <summary>Whether the image can be drawn over several frames. Effects need all of it at once.</summary>
    public bool CanPause => Effects == default && !CopiesOpaqueImage;

    /// <summary>The light that casts shadows. <see cref="Fill"/> is the one that does not.</summary>
    public DirectionalLight Sun { get; private set; }
    public DirectionalLight Fill { get; private set; }
    public PointLightValues Point { get; private set; }

    /// <summary>The sphere that the shadow map covers: all shadow casters, or the camera's surroundings when they spread too far.</summary>
    public (Vector3 Centre, float Reach) ShadowSphere { get; private set; }

    /// <summary>The sphere of the second shadow map, just before the camera. It is empty while there is only one map.</summary>
    public (Vector3 Centre, float Reach) NearShadowSphere { get; private set; }
    public LightProbe Probe { get; private set; } = dim;

    /// <summary>The matrix from world space to the light probe's space.</summary>
    public Matrix4x4 Room { get; private set; }

    /// <param name="isBehindUI">Whether the image is only seen behind the UI, so that covered parts can be left out.</param>
    public void Collect(Camera camera, bool isBehindUI = false)
    {
        draws.Clear();
        casters.Clear();
        covered.Clear();
        var meshes = Engine.Objects.Meshes;
        Projection = camera.Projection;
        Eye = camera.Transform.Position;
        Right = camera.Transform.Right;
        Up = camera.Transform.Up;
        Background = camera.Background;
        Effects = PostEffects.Of(camera);
        CopiesOpaqueImage = Engine.Quality.CopiesOpaqueImage;
        Sun = First(meshes.Lights, castsShadows: true);
        Fill = First(meshes.Lights, castsShadows: false);
        Point = meshes.PointLights is [var point, ..]
            ? new(point.Transform.Position, point.Colour, new(point.Transform.Forward, point.Spill))
            : default;
        (Probe, Room) = meshes.AmbientLights is [var around, ..] ? (around.Light, around.Transform.ToLocal) : (dim, Matrix4x4.Identity);
        if (isBehindUI && camera.Target == null)
            foreach (var area in meshes.OpaqueAreas)
                covered.Add(area.InViewport);
        foreach (var graphic in meshes.Graphics)
            if (camera.Sees(graphic.Object) && graphic.Shape is { } shape)
                Add(graphic, shape, camera.Silhouette);
        draws.Sort();
        ShadowSphere = FindShadowSphere();
        float near = ShadowSphere.Reach / NearShadowDetail;
        NearShadowSphere = Engine.Quality.ShadowCascades > 1 ? (Eye + camera.Transform.Forward * near, near) : default;
    }

    /// <summary>
    /// Collects a view with the camera's lights and one empty triangle for each material, to make the driver compile their shaders.
    /// </summary>
    public void CollectForWarmUp(Camera camera, IEnumerable<Material> materials)
    {
        Collect(camera);
        draws.Clear();
        casters.Clear();
        var ahead = Matrix4x4.CreateTranslation(0, 0, (camera.Near + camera.Far) / 2) * camera.Transform.ToWorld;
        foreach (var material in materials)
            draws.Add(new(material.Queue, 0, draws.Count, new(new(dot, dot), material, null, 0, ahead, IsMirrored: true)));
        draws.Sort();
    }

    (Vector3, float) FindShadowSphere()
    {
        var all = Bounds.Empty;
        foreach (ref readonly var caster in Casters)
            all = all.With(caster.Mesh.Fine.Bounds.Transformed(caster.World));
        if (all.IsEmpty)
            return default;
        float reach = all.Size.Length() / 2 + .1f,
            most = Engine.Quality.ShadowDistance;
        return reach <= most ? (all.Centre, reach) : (Vector3.Clamp(Eye, all.Min, all.Max), most);
    }

    void Add(Graphic3D graphic, Mesh shape, Material? silhouette)
    {
        var place = graphic.MeshToWorld;
        var mesh = new MeshPair(shape, graphic.CoarseShape ?? shape);
        if (silhouette != null)
        {
            if (graphic.CastsShadow)
                draws.Add(
                    new(
                        silhouette.Queue,
                        0,
                        draws.Count,
                        new(mesh with { Fine = mesh.Coarse }, silhouette, null, shape.Version, place, IsMirrored: false)
                    )
                );
            return;
        }
        if (graphic.CastsShadow)
            casters.Add(new(mesh, shape.Version, place, graphic.IsPartOfSolid));
        var overrides = graphic.Overrides;
        var lightmap = Engine.Objects.Meshes.Lightmaps is [var light, ..] ? light.Maps.ElementAtOrDefault(graphic.LightmapIndex) : null;
        float distance = shape.Bounds.Transformed(place).DistanceTo(Eye);
        foreach (var material in graphic.Materials)
        {
            var coat = new MeshDraw(
                mesh,
                material,
                overrides,
                shape.Version + material.Version + (overrides?.Version ?? 0) + (lightmap?.Version ?? 0),
                place,
                graphic.IsMirrored
            )
            {
                Lightmap = lightmap,
                LightmapScaleOffset = graphic.LightmapScaleOffset,
            };
            draws.Add(new(material.Queue, material.Queue < Material.TransparentQueue ? distance : 0, draws.Count, coat));
        }
    }

    static DirectionalLight First(List<Light> lights, bool castsShadows)
    {
        foreach (var light in lights)
            if (light.CastsShadows == castsShadows)
                return new(-light.Transform.Forward, light.Colour);
        return new(Vector3.UnitY, Vector3.Zero);
    }

    /// <summary>Whether the image of another view misses something that this one shows, because the UI has uncovered it.</summary>
    public bool Uncovers(MeshView other)
    {
        foreach (var area in other.covered)
            if (!covered.Contains(area))
                return true;
        return false;
    }

    public bool Equals(MeshView other) =>
        Projection == other.Projection
        && Eye == other.Eye
        && Background == other.Background
        && Effects == other.Effects
        && CopiesOpaqueImage == other.CopiesOpaqueImage
        && NearShadowSphere == other.NearShadowSphere
        && HasSameLight(other)
        && Draws.SequenceEqual(other.Draws)
        && HasSameShadows(other);

    bool HasSameLight(MeshView other) =>
        Sun == other.Sun && Fill == other.Fill && Point == other.Point && Probe == other.Probe && Room == other.Room;

    /// <summary>Whether the shadow map of another view can be reused for this one.</summary>
    public bool HasSameShadows(MeshView other) =>
        Sun.Towards == other.Sun.Towards && ShadowSphere == other.ShadowSphere && Casters.SequenceEqual(other.Casters);
}
