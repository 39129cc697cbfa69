using System.Numerics;
using Race;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>
/// This is the race track: a country drag strip at dusk. The start line is at z = 0, and the low sun stands ahead on the side of -x.
/// </summary>
sealed partial class DragStrip
{
    const string Folder = "race_scene/track/";
    const float Finish = RaceClock.StripMetres,
        RunOff = RaceTrack.RunOffStart,
        End = RaceGround.MapEnd;

    /// <summary>The props are merged into one mesh for each stretch of this length, so that frustum culling can skip some.</summary>
    const float LotLength = 128;

    /// <summary>The last lot is the tile that repeats behind the finish.</summary>
    const int Lots = (int)((End - RaceGround.MapStart) / LotLength);

    static readonly float[] sides = [-1, 1];
    static readonly Vector3 cream = V3(.72f, .66f, .54f),
        red = V3(.55f, .055f, .04f),
        petrol = V3(.03f, .20f, .21f),
        brass = V3(.85f, .47f, .06f),
        steel = V3(.10f, .115f, .12f),
        concrete = V3(.36f, .33f, .30f),
        timber = V3(.24f, .14f, .07f),
        soot = V3(.02f, .02f, .022f),
        lampLight = V3(3.2f, 2.3f, 1.1f),
        windowLight = V3(1.25f, .6f, .13f);

    /// <param name="Shines">The prop gives light of its own, so its colour is not shaded.</param>
    /// <param name="IsSmall">The prop cannot be made out from afar, so it goes into the mesh that is only shown nearby.</param>
    readonly record struct Prop(Mesh Mesh, Vector3 Colour, bool Shines, int Lot, bool IsSmall = false);

    readonly List<Prop> props = [];
    readonly Random random = new(14);

    DragStrip()
    {
        BuildRoadside();
        BuildStart();
        BuildFinish();
        BuildCountry();
    }

    public static IEnumerable<Piece> Pieces()
    {
        var strip = new Lazy<DragStrip>(static () => new());
        yield return Made("ground", AssetKind.Mesh, static () => Ground().ToBytes());
        yield return Made("hills", AssetKind.Mesh, static () => Hills().ToBytes());
        yield return Made("glows", AssetKind.Mesh, () => strip.Value.Glows(lot => lot < Lots - 1).ToBytes());
        yield return Made("tile_glows", AssetKind.Mesh, () => strip.Value.Glows(lot => lot == Lots - 1).ToBytes());
        yield return Made("light", AssetKind.Texture, () => Png.Encode(strip.Value.LightMap()));
        foreach (int lot in Enumerable.Range(0, Lots))
        {
            yield return Made($"props_{lot}", AssetKind.Mesh, () => strip.Value.Bake(lot, small: false).ToBytes());
            yield return Made($"details_{lot}", AssetKind.Mesh, () => strip.Value.Bake(lot, small: true).ToBytes());
        }
    }

    static Piece Made(string name, AssetKind kind, Func<byte[]> make)
    {
        string path = Folder + name,
            digest = ModelLibrary.DigestOf($"{path} {RunOff} {End} {RaceGround.MapWidth}", "track", "outside");
        return new(AssetPath.BundleOf(path), path, kind, path, digest, make) { IsCached = true };
    }

    float Chance() => random.NextSingle();

    float Between(float low, float high) => Lerp(low, high, Chance());

    static int LotAt(float z) => Math.Clamp((int)((z - RaceGround.MapStart) / LotLength), 0, Lots - 1);

    void Put(Mesh mesh, Vector3 colour, bool shines = false) => props.Add(new(mesh, colour, shines, LotAt(mesh.Points.Average(p => p.Z))));

    void PutSmall(Mesh mesh, Vector3 colour, bool shines = false)
    {
        Put(mesh, colour, shines);
        props[^1] = props[^1] with { IsSmall = true };
    }

    /// <summary>Builds a sharp box that stands on the given point.</summary>
    static Mesh Block(float width, float height, float length, float x, float y, float z) =>
        Box(width, height, length, 0).Opened(y == 0 ? -Vector3.UnitY : Vector3.Zero).Move(x, y + height / 2, z);

    /// <summary>Gives a sheet a back, since the race's camera may cull back faces and looks both ways along the strip.</summary>
    static Mesh TwoSided(Mesh sheet) => sheet.Add(sheet.Copy().Inverted());

    static Mesh Bar(Vector3 from, Vector3 to, float radius) =>
        Sweep(
            Circle(radius, 4),
            Along([from, to], MathF.Abs(Vector3.Normalize(to - from).Y) > .8f ? Vector3.UnitZ : Vector3.UnitY),
            caps: false
        );

    static IEnumerable<float> Every(float step, float from, float until)
    {
        for (float at = from; at < until; at += step)
            yield return at;
    }

    /// <summary>Builds the flat ground that travels with the camera. Its cells are small near the middle, where precision shows.</summary>
    static Pelvane.Mesh Ground()
    {
        float[] lines = [-1400, -300, -60, 0, 60, 300, 1400];
        var ground = new Mesh();
        foreach (float z in lines)
        foreach (float x in lines)
            ground.Vertex(V3(x, 0, z), Vector3.UnitY);
        ground.Grid(0, lines.Length, lines.Length);
        return ground.Bake(static _ => Vector3.One);
    }
}
