using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>These functions make meshes from SVG path strings, drawn in the xy plane with y upwards.</summary>
static class Drawings
{
    /// <summary>The digits are drawn 4 wide and 8 high.</summary>
    static readonly string[] digits =
    [
        "M0 2 V6 A2 2 0 0 0 4 6 V2 A2 2 0 0 0 0 2",
        "M.6 6.4 L2.4 8 M2.4 8 V0",
        "M0 6 A2 2 0 0 0 4 6 Q4 4.6 0 0 M0 0 H4",
        "M.2 6.8 C1 8.8 4 8.2 3.8 6.1 Q3.6 4.3 1.6 4.3 M1.6 4.3 Q4 4.3 4 2.2 C4 -.5 .6 -.6 0 1.4",
        "M3 0 V8 M3 8 L0 2.4 M0 2.4 H4.2",
        "M3.7 8 H.6 M.6 8 L.3 4.4 M.3 4.4 C2 5.6 4 4.8 4 2.5 C4 -.4 .8 -.6 0 1.2",
        "M3.3 8 Q0 7.6 0 2.3 A2 2.3 0 0 0 4 2.3 A2 2.3 0 0 0 0 2.3",
        "M0 8 H4 M4 8 L1.3 0",
        "M2 4.4 A1.7 1.8 0 0 0 2 8 A1.7 1.8 0 0 0 2 4.4 M2 4.4 A2 2.2 0 0 0 2 0 A2 2.2 0 0 0 2 4.4",
        "M.7 0 Q4 .4 4 5.7 A2 2.3 0 0 0 0 5.7 A2 2.3 0 0 0 4 5.7",
    ];

    /// <summary>Builds a wire along a path.</summary>
    /// <param name="scale">The metres for one unit of the path.</param>
    public static Mesh Wire(string path, float scale, float radius, int sides = 6)
    {
        var mesh = new Mesh();
        foreach (var contour in Contours(path))
        {
            var line = contour.ConvertAll(point => new Vector3(point * scale, 0));
            mesh.Add(Sweep(Circle(radius, sides), Along(line, Vector3.UnitZ)));
        }
        return mesh;
    }

    /// <summary>Builds a flat shape with rolled edges, whose face lies at z = 0.</summary>
    public static Mesh Cutout(string path, float scale, float thick = .004f, float cell = .2f)
    {
        var outline = Contours(path)[0].ConvertAll(point => point * scale);
        if (Vector2.Distance(outline[0], outline[^1]) < 1e-4f)
            outline.RemoveAt(outline.Count - 1);
        var sheet = new Panel
        {
            Roll = MathF.Min(thick / 2, .012f),
            Depth = thick,
            Grid = cell,
            Steps = thick > .02f ? 2 : 1,
        };
        return sheet.Build(Subdivide(outline, cell));
    }

    /// <summary>Builds digits of wire, centred on the origin. A blank leaves a gap.</summary>
    public static Mesh Number(string text, float height)
    {
        float unit = height / 8;
        var mesh = new Mesh();
        foreach (var (place, digit) in text.Index())
            if (digit != ' ')
                mesh.Add(Wire(digits[digit - '0'], unit, unit * .58f, sides: 4).Move(place * 5.8f * unit, 0, 0));
        return mesh.Move(-(text.Length * 5.8f - 1.8f) * unit / 2, -height / 2, 0);
    }

    /// <summary>Samples each contour densely and keeps only the points that its shape needs.</summary>
    static List<List<Vector2>> Contours(string path)
    {
        const int samples = 600;
        using var shape = SkiaSharp.SKPath.ParseSvgPathData(path) ?? throw new FormatException($"\"{path}\" is no path");
        using var measure = new SkiaSharp.SKPathMeasure(shape, forceClosed: false, resScale: 100);
        var contours = new List<List<Vector2>>();
        do
        {
            var points = new Vector2[samples + 1];
            for (int i = 0; i <= samples; i++)
            {
                measure.GetPosition(measure.Length * i / samples, out var point);
                points[i] = new(point.X, point.Y);
            }
            List<Vector2> kept = [points[0]];
            Simplify(points, tolerance: MathF.Min(measure.Length * .003f, .15f), kept);
            contours.Add(kept);
        } while (measure.NextContour());
        return contours;
    }

    /// <summary>Appends the end of a line, after splitting it at its farthest point for as long as that is beyond the tolerance.</summary>
    static void Simplify(Vector2[] line, float tolerance, List<Vector2> kept)
    {
        List<Vector2> chord = [line[0], line[^1]];
        var (farthest, distance) = line.Select((point, i) => (i, Polygon.Distance(chord, point))).MaxBy(static pair => pair.Item2);
        if (distance <= tolerance)
        {
            kept.Add(line[^1]);
            return;
        }
        Simplify(line[..(farthest + 1)], tolerance, kept);
        Simplify(line[farthest..], tolerance, kept);
    }
}
