using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>
/// This class bakes ambient occlusion into a vehicle's vertices. A mesh has one value whatever is fitted around it, so it is occluded by
/// its own part and by the first new part of every other slot.
/// </summary>
sealed class Occlusion
{
    const float Reach = 1.6f;
    const float Small = .45f; // crests and badges leave no shade behind when they are taken off

    static readonly Vector3[] rays = Rays.Around(48);

    readonly Part[] shading;
    readonly Bvh around;

    Occlusion(Vehicle vehicle)
    {
        shading = [.. vehicle.Drive.All.OfType<Part>().Where(static part => IsUsual(part) && part.Model.Size.Length() >= Small)];
        var faces = shading.SelectMany(static (part, i) => Faces(part).Select(face => (face, i))).ToList();
        around = new([.. faces.Select(static f => f.face)]) { Group = [.. faces.Select(static f => f.i)] };
    }

    public static void Bake(Vehicle vehicle)
    {
        var occlusion = new Occlusion(vehicle);
        var meshes = vehicle
            .Drive.All.SelectMany(static node => node.Model.Meshes.Select(piece => (node.Part, Mesh: piece.Value)))
            .DistinctBy(static piece => piece.Mesh);
        Parallel.ForEach(meshes.ToLookup(static piece => piece.Part, static piece => piece.Mesh), own => occlusion.Bake(own.Key, own));
    }

    /// <summary>Copies the fine mesh's occlusion to the coarse one, so that switching the level of detail does not flicker.</summary>
    public static void Copy(Mesh from, Mesh to)
    {
        for (int i = 0; i < to.Points.Count; i++)
        {
            var (point, normal) = (to.Points[i], to.Normals[i]);
            var (nearest, least) = (0, float.MaxValue);
            for (int k = 0; k < from.Points.Count; k++)
            {
                float far = Vector3.DistanceSquared(point, from.Points[k]) + .01f * Vector3.DistanceSquared(normal, from.Normals[k]);
                if (far < least)
                    (nearest, least) = (k, far);
            }
            to.Shade[i] = to.Shade[i] with { X = from.Shade[nearest].X };
        }
    }

    static bool IsUsual(Part part) =>
        !part.Parent!.IsSlot || part == part.Parent.Children.OfType<Part>().First(static option => !option.IsOld);

    static bool ComesAndGoes(Part part) =>
        part.IsOftenOff || !part.IsOld && !part.Parent!.Children.Any(static other => other is Part { IsOld: true });

    static IEnumerable<(Vector3, Vector3, Vector3)> Faces(Part part) =>
        part
            .All.SelectMany(static node => node.Model.Meshes)
            .Where(static piece => !piece.Key.IsSeeThrough() && piece.Key != Surface.Plate)
            .SelectMany(static piece => piece.Value.Faces);

    void Bake(Part part, IEnumerable<Mesh> meshes)
    {
        var own = new Bvh([.. Faces(part)]);
        bool IsAway(Part other) =>
            other == part
            || other.Parent!.IsSlot && other.Parent == part.Parent
            || part.IsUnderLids && other.Upwards.Any(static node => node.IsLid);
        // Every second ray ignores the removable parts, which therefore occlude half as much.
        bool[][] ignored =
        [
            [.. shading.Select(IsAway)],
            [.. shading.Select(other => IsAway(other) || ComesAndGoes(other))],
        ];
        foreach (var mesh in meshes)
            OcclusionFit.Store(mesh, (at, normal) => Open(at + normal * .004f, normal, own, ignored));
    }

    /// <summary>
    /// Returns how unoccluded a point is. Near hits count more than far ones, and the floor counts half because it reflects light.
    /// </summary>
    float Open(Vector3 at, Vector3 normal, Bvh own, bool[][] ignored)
    {
        var (t, b) = Rays.Basis(normal);
        float sum = 0;
        for (int i = 0; i < rays.Length; i++)
        {
            var way = t * rays[i].X + b * rays[i].Y + normal * rays[i].Z;
            own.Hit(at, way, Reach, false, out float free, out _, out _, out _);
            around.Hit(at, way, free, false, out free, out _, out _, out _, ignored[i % 2]);
            float open = free < Reach ? MathF.Pow(free / Reach, .7f) * .9f : 1,
                toFloor = -at.Y / way.Y;
            sum += toFloor is > 0 and < Reach ? MathF.Min(open, .45f + .55f * toFloor / Reach) : open;
        }
        return sum / rays.Length;
    }
}
