/*
 * Applies the XML attributes that belong to a scene object itself, such as its layer, anchors and
 * position. TemplateReader walks Names in order and calls Apply for each attribute that is
 * present; it uses Knows to keep these names away from components. TryApply first handles what
 * every object has, then what needs a RectTransform, and returns false when the object lacks one.
 * Bad values throw FormatException, which the reader turns into a template error.
 */
using System.Numerics;

namespace Pelvane;

/// <summary>The template attributes that set up the object and its transform rather than a component.</summary>
static class ObjectAttributes
{
    /// <summary>The attributes in the order in which they are applied, because the position depends on anchor and pivot.</summary>
    public static readonly IReadOnlyList<string> Names =
    [
        "name",
        "space",
        "layer",
        "tag",
        "anchor",
        "pivot",
        "size",
        "inset",
        "rect",
        "at",
        "scale",
        "turn",
        "active",
    ];

    public static bool Knows(string name) => Names.Contains(name);

    public static void Apply(SceneObject o, string name, string value)
    {
        if (!TryApply(o, name, value))
            throw new FormatException("only a flat object has it");
    }

    static bool TryApply(SceneObject o, string name, string value)
    {
        var t = o.Transform;
        switch (name)
        {
            // TemplateReader uses both when it creates the object, so here they only have to be
            // accepted.
            case "name" or "space":
                return true;
            case "active":
                o.SetActive(value == "true");
                return true;
            case "layer":
                o.Layer = ObjectLayers.IndexOf(value);
                return true;
            case "tag":
                o.Tag = value;
                return true;
            case "scale":
                // One number scales evenly. With two, z stays at the neutral 1: "2" gives (2, 2,
                // 2) and "2 3" gives (2, 3, 1).
                t.LocalScale = FieldValues.Numbers(value) is [var s] ? new(s) : Vector(value, 1);
                return true;
            case "turn":
                // One number turns around z, the axis that matters for flat objects.
                t.LocalAngles = FieldValues.Numbers(value) is [var z] ? new(0, 0, z) : Vector(value, 0);
                return true;
        }
        // Without a rectangle only "at" is left to handle, and it sets all three coordinates.
        if (t is not RectTransform r)
        {
            if (name != "at")
                return false;
            t.LocalPosition = Vector(value, 0);
            return true;
        }
        switch (name)
        {
            case "at":
            {
                // An optional third number becomes the depth, which is zero otherwise.
                var p = Vector(value, 0);
                r.At = new(p.X, p.Y);
                r.Depth = p.Z;
                return true;
            }
            case "size":
                r.SizeDelta = FieldValues.Numbers(value) is [var w, var h]
                    ? new(w, h)
                    : throw new FormatException("write width and height");
                return true;
            case "pivot":
                r.Pivot = new(Vector(value, 0).X, Vector(value, 0).Y);
                return true;
            case "anchor":
                Anchor(r, value);
                return true;
            case "inset":
            {
                // Border has an entry in the parser table, so the resolver is never called. One
                // number insets all four sides alike.
                var b = (Border)FieldValues.Parse(value, typeof(Border), static (_, _) => null)!;
                r.Stretch(b.Left, b.Top, b.Right, b.Bottom);
                return true;
            }
            case "rect":
                Place(r, FieldValues.Numbers(value));
                return true;
            default:
                return false;
        }
    }

    /// <summary>Applies x, y, width and height, measured from the parent's upper left corner as in design mock-ups.</summary>
    static void Place(RectTransform r, float[] v)
    {
        // The rectangle's y axis points up while the values count down from the top, hence the
        // flip in min. Example: parent 800 by 600, anchors and pivot at the centre, value "10 20
        // 100 50". The lower left corner is (10, 600 - 20 - 50) = (10, 530), SizeDelta is (100,
        // 50), and At is (10, 530) + (50, 25) - (400, 300) = (-340, 255).
        if (v.Length != 4)
            throw new FormatException("write x, y, width and height");
        var parent = DrawnSize(r.Parent);
        Vector2 size = new(v[2], v[3]),
            min = new(v[0], parent.Y - v[1] - v[3]);
        // SizeDelta is what the size adds to the span between the anchors, so that span is
        // subtracted. With "wide" anchors in a parent 800 wide, a width of 100 gives -700.
        r.SizeDelta = size - parent * (r.AnchorMax - r.AnchorMin);
        r.At = min + size * r.Pivot - parent * (r.AnchorMin + (r.AnchorMax - r.AnchorMin) * r.Pivot);
    }

    /// <summary>Returns a rectangle's size on the reference screen, which templates are written for.</summary>
    static Vector2 DrawnSize(Transform? t) =>
        t is not RectTransform r ? Screen.Reference : DrawnSize(r.Parent) * (r.AnchorMax - r.AnchorMin) + r.SizeDelta;

    static void Anchor(RectTransform r, string value)
    {
        // Starting from the current anchors lets a word change just its own axis: "left" keeps the
        // vertical anchors.
        var (min, max) = (r.AnchorMin, r.AnchorMax);
        foreach (var word in value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left":
                    (min.X, max.X) = (0, 0);
                    break;
                case "center":
                    (min.X, max.X) = (.5f, .5f);
                    break;
                case "right":
                    (min.X, max.X) = (1, 1);
                    break;
                case "wide":
                    (min.X, max.X) = (0, 1);
                    break;
                case "top":
                    (min.Y, max.Y) = (1, 1);
                    break;
                case "middle":
                    (min.Y, max.Y) = (.5f, .5f);
                    break;
                case "bottom":
                    (min.Y, max.Y) = (0, 0);
                    break;
                case "tall":
                    (min.Y, max.Y) = (0, 1);
                    break;
                case "all":
                    (min, max) = (Vector2.Zero, Vector2.One);
                    // The old size and offset would otherwise be added to the full stretch. "size"
                    // and "at" come later in Names and can still change them.
                    r.SizeDelta = r.At = default;
                    break;
                default:
                    throw new FormatException($"\"{word}\": write left, center, right or wide, and top, middle, bottom or tall, or all");
            }
        // Written after the loop, so an unknown word leaves both anchors as they were.
        r.AnchorMin = min;
        r.AnchorMax = max;
    }

    /// <summary>
    /// The last argument is the z for two numbers. A single number is an error here, so "scale" and
    /// "turn" deal with it before they call this.
    /// </summary>
    static Vector3 Vector(string value, float otherwise) =>
        FieldValues.Numbers(value) switch
        {
            [var x, var y] => new(x, y, otherwise),
            [var x, var y, var z] => new(x, y, z),
            _ => throw new FormatException("write two or three numbers"),
        };
}
