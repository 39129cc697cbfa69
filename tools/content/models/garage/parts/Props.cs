/*
 * Builds small props from the shapes of Furniture, in metres. The functions that return Furniture
 * make a new one on each call, and the caller places it with Put, which copies the meshes.
 * Cushion, Pillow and LyingSpanner return a bare mesh, which still needs a finish through Add.
 * Surfaces that would share a plane are often kept .002 apart, so that neither breaks through the
 * other.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>These small things stand on benches and shelves. Each has its origin under its middle.</summary>
static class Props
{
    public static Furniture Tin(Finish colour, float radius = .075f, float height = .18f)
    {
        var tin = new Furniture();
        tin.Cylinder(colour, 0, 0, 0, radius, height - .008f, round: 0);
        tin.Turned(Cream, 0, height * .32f, 0, (radius + .002f, 0, 0), (radius + .002f, height * .3f, 0));
        // The profile goes up the outside to the rim and then drops to a sunken lid. With a height
        // of .18, the body ends at .172, the lid lies at .174 and the rim at .18. The radius must
        // stay above .012, or the profile crosses the axis.
        tin.Turned(
            Steel,
            0,
            height - .014f,
            0,
            (radius + .004f, 0, 0),
            (radius + .004f, .014f, 0),
            (radius - .01f, .014f, 0),
            (radius - .012f, .008f, 0),
            (0, .008f, 0)
        );
        return tin;
    }

    public static Furniture Toolbox(Finish body, Finish lid, float width = .5f)
    {
        var box = new Furniture();
        box.Slab(body, 0, 0, 0, width, .15f, .23f, .014f);
        box.Slab(lid, 0, .152f, 0, width + .008f, .07f, .238f, .028f);
        box.Rod(Chrome, .009f, V3(-.09f, .22f, 0), V3(-.09f, .27f, 0), V3(.09f, .27f, 0), V3(.09f, .22f, 0));
        // The clasps reach from .115 to .18, across the seam at .15, and move apart with the
        // width, while the handle keeps its span of .18.
        foreach (int side in Sides)
            box.Slab(Chrome, side * width * .3f, .115f, .12f, .035f, .065f, .014f, .005f);
        return box;
    }

    public static Furniture Carton(float width, float height, float depth)
    {
        var carton = new Furniture();
        carton.Slab(Cardboard, 0, 0, 0, width, height, depth, .008f);
        // The strip ends .002 above the top and is .004 deeper than the box, so it shows on the
        // front, top and back.
        carton.Slab(Cardboard.Shaded(1.35f), 0, height * .7f, 0, .06f, height * .3f + .002f, depth + .004f, .008f);
        carton.Add(Cream, Plate(width * .26f, height * .24f).Move(width * .26f, height * .3f, depth / 2 + .002f));
        return carton;
    }

    public static Furniture Bin(Finish colour, float width, float height, float depth)
    {
        var bin = new Furniture();
        bin.Slab(colour, 0, 0, 0, width - .02f, height - .03f, depth - .02f, .02f);
        bin.Slab(colour.Shaded(1.2f), 0, height - .04f, 0, width, .04f, depth, .012f);
        // The body is .01 smaller than the rim on each side, so depth / 2 - .008 puts the label
        // .002 in front of the body.
        bin.Add(Cream, Plate(.11f, .05f).Move(0, height * .45f, depth / 2 - .008f));
        return bin;
    }

    public static Furniture Vice(Finish body)
    {
        var vice = new Furniture();
        vice.Cylinder(body, 0, 0, 0, .095f, .035f);
        vice.Slab(body, 0, .03f, -.02f, .11f, .09f, .27f, .025f);
        foreach (float z in new[] { .02f, .125f })
        {
            vice.Slab(body, 0, .05f, z, .13f, .13f, .06f, .022f);
            vice.Slab(Steel, 0, .165f, z, .17f, .04f, .055f, .006f);
        }
        vice.Rod(Chrome, .014f, V3(0, .08f, .1f), V3(0, .08f, .21f));
        // The bar passes through the screw: at x = 0 its height is about .08.
        vice.Rod(Chrome, .008f, V3(-.07f, .13f, .195f), V3(.1f, .01f, .195f));
        return vice;
    }

    public static Furniture Mug(Finish colour)
    {
        var mug = new Furniture();
        mug.Turned(colour, 0, 0, 0, (0, 0, 0), (.05f, 0, .01f), (.052f, .11f, .003f), (.044f, .11f, .003f), (.043f, .085f, 0));
        // The inner wall of the mug stops at .085 without a floor, so this disc, whose top is at
        // .09, closes it.
        mug.Cylinder(Teak.Shaded(.4f), 0, .08f, 0, .044f, .01f, round: 0);
        mug.Add(colour, Ring(.03f, .008f, 12, 6).Move(.062f, .058f, 0));
        return mug;
    }

    public static Furniture OilCan(Finish colour)
    {
        var can = new Furniture();
        can.Turned(colour, 0, 0, 0, (0, 0, 0), (.06f, 0, .006f), (.06f, .1f, .015f), (.018f, .14f, .004f), (0, .14f, 0));
        // The spout leans towards +x, so a caller aims it by the angle of Put: -60 turns it mostly
        // to the front.
        can.Rod(Brass, .007f, V3(0, .13f, 0), V3(0, .2f, 0), V3(.12f, .29f, 0));
        can.Add(Brass, Ring(.04f, .006f, 12, 5).Move(-.065f, .075f, 0));
        return can;
    }

    /// <summary>Builds a tyre round the z axis, with its origin at the hub.</summary>
    public static Furniture Tyre(float radius)
    {
        var tyre = new Furniture();
        // The sizes are shares of the radius until Scale, so a groove .05 deep is .0165 on a tyre
        // of .33. The points run from back to front, and the last repeats the first to close the
        // section.
        List<(float, float, float)> profile = [(.55f, -.2f, 0), (.8f, -.34f, .15f), (1, -.26f, .08f)];
        foreach (float groove in new[] { -.1f, .1f })
            profile.AddRange([(1, groove - .03f, 0), (.95f, groove, 0), (1, groove + .03f, 0)]);
        profile.AddRange([(1, .26f, .08f), (.8f, .34f, .15f), (.55f, .24f, .04f), (.55f, -.2f, 0)]);
        tyre.Add(Rubber, Lathe(24, 2, [.. profile]).Scale(radius));
        return tyre;
    }

    /// <summary>Builds a padded box whose large faces bulge, centred on the origin.</summary>
    public static Mesh Cushion(float width, float thick, float depth, float bulge = .35f) =>
        Box(width, thick, depth, thick * .36f, 4, .11f)
            .Warp(p => p with { Y = p.Y * (1 + bulge * MathF.Cos(p.X / width * MathF.PI) * MathF.Cos(p.Z / depth * MathF.PI)) });

    /// <summary>Builds a square pillow that stands upright and faces the front.</summary>
    public static Mesh Pillow(float size) => Cushion(size, .05f, size, bulge: 2.6f).RotX(90);

    /// <summary>Builds a spanner that lies on a table.</summary>
    public static Mesh LyingSpanner(float length) => RoomShapes.Spanner(length, .6f).Move(0, length / 2, .011f).RotX(-90);

    public static readonly int[] Sides = [-1, 1];
}
