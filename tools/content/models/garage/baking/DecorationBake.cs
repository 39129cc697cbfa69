using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>This class bakes one decoration alone at its place in the empty room, so that it suits every other one.</summary>
sealed class DecorationBake
{
    static readonly Vector3[] directions = Rays.Around(36);

    readonly LightBaker room;
    readonly List<(Finish Finish, Mesh Mesh)> placed;
    readonly Finish[] finishOfFace;
    readonly Bvh own;
    readonly float lift;
    readonly Dictionary<(Vector3 Cell, Vector3 Facing), Vector4> cache = [];

    DecorationBake(Decoration decoration, LightBaker room)
    {
        this.room = room;
        lift = decoration.SampleLift;
        placed = decoration.Parts.ConvertAll(part => (part.Finish, part.Mesh.Copy().At(decoration.Place.ToRoom)));
        finishOfFace = [.. placed.SelectMany(static part => Enumerable.Repeat(part.Finish, part.Mesh.Triangles))];
        own = new([.. placed.SelectMany(static part => part.Mesh.Faces)]);
    }

    /// <param name="path">The path of the template. Its meshes lie in a folder of the same name.</param>
    public static IEnumerable<Asset> Assets(string path, Decoration decoration, LightBaker room)
    {
        var bake = new DecorationBake(decoration, room);
        var template = new FurnitureTemplate(path, decoration.Place);
        template.AddMeshes(
            decoration,
            bake.placed.ConvertAll(part => bake.LightOf(part.Finish, part.Mesh)),
            decoration.BlocksKeyLight,
            isMirrored: decoration.DarkensRoom
        );
        if (decoration.Lamp is { } lamp)
            template.AddLamp(lamp);
        if (decoration.DarkensRoom)
            foreach (var patch in ShadowPatch.Around(bake.placed.SelectMany(static part => part.Mesh.Points), bake.own))
                template.AddShadow(patch);
        return template.Assets();
    }

    Vector4[] LightOf(Finish finish, Mesh mesh) =>
        finish.Shines
            ? new Vector4[mesh.Points.Count]
            : [.. mesh.Points.Zip(mesh.Normals, (point, normal) => CachedLightAt(point + normal * lift, normal))];

    /// <summary>Vertices that lie within a centimetre and face alike share one sample. Seams and small parts have many of those.</summary>
    Vector4 CachedLightAt(Vector3 at, Vector3 normal)
    {
        var key = (Vector3.Round(at * 100), Vector3.Round(normal * 4));
        return cache.TryGetValue(key, out var light) ? light : cache[key] = LightAt(at, normal);
    }

    /// <summary>Returns the light that arrives at a point, with its ambient occlusion in w.</summary>
    Vector4 LightAt(Vector3 at, Vector3 normal)
    {
        // A vertex that touches floor or wall would look out of the room.
        at = Vector3.Max(at, V3(-GarageRoom.Side, .02f, GarageRoom.Back + .03f));
        var (t, b) = Rays.Basis(normal);
        var sum = Vector3.Zero;
        float open = 0;
        foreach (var direction in directions)
        {
            var way = t * direction.X + b * direction.Y + normal * direction.Z;
            if (own.Hit(at, way, 3, any: false, out float distance, out int face, out _, out _))
            {
                sum += Bounced(finishOfFace[face], distance);
                open += Smooth(0, 1.2f, distance);
                continue;
            }
            // Lamps are counted by their own rays. A stray hit on one would leave a bright spot.
            sum += Vector3.Min(room.Radiance(at, way), new(.6f)) * 1.25f;
            open++;
        }
        // Every vertex uses the same seed, so that the lamps' samples add no noise to a flat face.
        var direct = room.FromLamps(at, normal, seed: 1, own) / MathF.PI;
        return new(direct + sum / directions.Length + new Vector3(.025f), open / directions.Length);
    }

    /// <summary>Estimates the light that another face of the decoration sends back, which spares a second pass.</summary>
    static Vector3 Bounced(Finish finish, float distance) =>
        finish.Shines
            ? Vector3.Min(finish.Colour * .4f, V3(1.2f, .9f, .6f))
            : (finish.Colour * .3f + new Vector3(.05f)) * (.35f + .65f * Smooth(0, .3f, distance));
}
