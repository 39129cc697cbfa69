using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>Light from one direction.</summary>
/// <param name="Towards">From the things to the light.</param>
public readonly record struct Ray(Vector3 Towards, Vector3 Colour);

/// <summary>
/// What a camera sees, as a list that is made without a graphics card. Two equal lists are the same picture, so a hall at rest is
/// found by comparing and never drawn twice.
/// </summary>
public sealed class MeshView
{
    static readonly LightProbe dim = LightProbe.Between(new(.6f), new(.3f));
    static readonly Mesh dot = new([default], [0, 0, 0], "dot");

    readonly List<QueuedCoat> coats = [];
    readonly List<ShadowCaster> casters = [];

    /// <summary>In the order in which they are drawn.</summary>
    public ReadOnlySpan<QueuedCoat> Coats => CollectionsMarshal.AsSpan(coats);
    public ReadOnlySpan<ShadowCaster> Casters => CollectionsMarshal.AsSpan(casters);
    public Matrix4x4 Projection { get; private set; }
    public Vector3 Eye { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Color Background { get; private set; }

    /// <summary>The light that casts shadows, and the one that does not.</summary>
    public Ray Sun { get; private set; }
    public Ray Fill { get; private set; }

    /// <summary>Where shadows fall: a ball around everything that casts them, or around the eye when that would be too much.</summary>
    public (Vector3 Centre, float Reach) Shaded { get; private set; }
    public LightProbe Probe { get; private set; } = dim;

    /// <summary>World to the room that the probe was taken in.</summary>
    public Matrix4x4 Room { get; private set; }

    public void Look(Camera camera)
    {
        coats.Clear();
        casters.Clear();
        var meshes = Engine.Objects.Meshes;
        (Projection, Eye, Right, Up, Background) = (
            camera.Projection,
            camera.Transform.Position,
            camera.Transform.Right,
            camera.Transform.Up,
            camera.Background
        );
        (Sun, Fill) = (First(meshes.Lights, true), First(meshes.Lights, false));
        (Probe, Room) = meshes.Surroundings is [var around, ..] ? (around.Light, around.Transform.ToLocal) : (dim, Matrix4x4.Identity);
        foreach (var graphic in meshes.Graphics)
            if (camera.Sees(graphic.Object) && graphic.Shape is { } shape)
                Add(graphic, shape, camera.Silhouette);
        coats.Sort();
        Shaded = FindShaded();
    }

    /// <summary>In the camera's light, but with nothing in view save a dot in each of the materials.</summary>
    public void Rehearse(Camera camera, IEnumerable<Material> materials)
    {
        Look(camera);
        coats.Clear();
        casters.Clear();
        var ahead = Matrix4x4.CreateTranslation(0, 0, (camera.Near + camera.Far) / 2) * camera.Transform.ToWorld;
        foreach (var material in materials)
            coats.Add(new(material.Queue, 0, coats.Count, new(new(dot, dot), material, null, 0, ahead, IsMirrored: true)));
        coats.Sort();
    }

    (Vector3, float) FindShaded()
    {
        var all = Bounds.Empty;
        foreach (ref readonly var caster in Casters)
            all = all.With(caster.Mesh.Fine.Bounds.At(caster.Place));
        if (all.IsEmpty)
            return default;
        float reach = all.Size.Length() / 2 + .1f,
            most = Engine.Quality.ShadowDistance;
        return reach <= most ? (all.Centre, reach) : (Vector3.Clamp(Eye, all.Min, all.Max), most);
    }

    void Add(DeepGraphic graphic, Mesh shape, Material? silhouette)
    {
        var (place, mesh) = (graphic.Place, new MeshPair(shape, graphic.CoarseShape ?? shape));
        if (silhouette != null)
        {
            if (graphic.CastsShadow)
                coats.Add(
                    new(
                        silhouette.Queue,
                        0,
                        coats.Count,
                        new(mesh with { Fine = mesh.Coarse }, silhouette, null, shape.Version, place, IsMirrored: false)
                    )
                );
            return;
        }
        if (graphic.CastsShadow)
            casters.Add(new(mesh, shape.Version, place));
        var overrides = graphic.Overrides;
        float distance = shape.Bounds.At(place).DistanceTo(Eye);
        foreach (var material in graphic.Materials)
        {
            var coat = new MeshCoat(
                mesh,
                material,
                overrides,
                shape.Version + material.Version + (overrides?.Version ?? 0),
                place,
                graphic.IsMirrored
            );
            coats.Add(new(material.Queue, material.Queue < Material.SeeThrough ? distance : 0, coats.Count, coat));
        }
    }

    static Ray First(List<Light> lights, bool castsShadows)
    {
        foreach (var light in lights)
            if (light.CastsShadows == castsShadows)
                return new(-light.Transform.Forward, light.Colour);
        return new(Vector3.UnitY, Vector3.Zero);
    }

    public bool Equals(MeshView other) =>
        Projection == other.Projection
        && Eye == other.Eye
        && Background == other.Background
        && HasSameLight(other)
        && Coats.SequenceEqual(other.Coats)
        && HasSameShadows(other);

    bool HasSameLight(MeshView other) => Sun == other.Sun && Fill == other.Fill && Probe == other.Probe && Room == other.Room;

    /// <summary>The shadows of an earlier picture still fit.</summary>
    public bool HasSameShadows(MeshView other) =>
        Sun.Towards == other.Sun.Towards && Shaded == other.Shaded && Casters.SequenceEqual(other.Casters);
}
