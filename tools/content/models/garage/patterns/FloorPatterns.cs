/*
 * Computes the floor's texels from points in metres. Floor wraps each look, a function from a
 * point to a Texel, in a Pattern of the common size. The looks with joints ask TileAt for the tile
 * under the point, vary the colour by its Chance and Seed, and hand the result to Laid with a
 * joint texel and the distance to the edge. Tile size times count must stay 3.6, as in 3 * 1.2 or
 * 8 * .45, so that whole tiles fill a repeat.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Tiling;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>The five looks of the floor. One repeat is 3.6 m square.</summary>
static class FloorPatterns
{
    const float Size = 3.6f;

    public static Pattern[] All { get; } = [Floor(Concrete), Floor(Chequers), Floor(Planks), Floor(ClayTiles), Floor(Resin)];

    static Pattern Floor(Func<Vector2, Texel> at) => new(new(Size), 1024, 1024, at);

    static Texel Concrete(Vector2 p)
    {
        var slab = TileAt(p, new(1.2f), 3);
        float clouds = Mottle(p / Size, 7, 7, slab.Seed);
        var colour = V3(.365f, .325f, .265f) * (.88f + .24f * slab.Chance) * (1 + .24f * clouds + .12f * Clouds(p / Size, 220, 220, 3));
        // Oil has the fixed seed 17, so a stain runs on across the joints, while a crack takes its
        // slab's seed and ends there. Cracks follow the lines where the noise is near zero, in
        // slabs whose hash is above .6.
        float oil = Smooth(.36f, .62f, Mottle(p / Size, 4, 4, 17)),
            crack =
                Smooth(.007f, .001f, MathF.Abs(Clouds(p / Size, 4, 4, slab.Seed + 40) + .1f * Clouds(p / Size, 30, 30, 6)))
                * Smooth(.6f, .65f, Hash(slab.Seed, 2, 0));
        colour *= (1 - .5f * oil) * (1 - .55f * crack);
        return Laid(new(colour, 0, .8f + .3f * clouds + .5f * oil), new(V3(.13f, .115f, .095f)), slab.ToEdge, .014f);
    }

    static Texel Chequers(Vector2 p)
    {
        var tile = TileAt(p, new(.45f), 8);
        // The count of 8 is even, so the colours still alternate where one repeat meets the next.
        var colour = (tile.Column + tile.Row) % 2 == 0 ? V3(.66f, .60f, .47f) : V3(.062f, .06f, .078f);
        colour *= (.94f + .12f * tile.Chance) * (1 + .13f * Mottle(p / Size, 16, 16, tile.Seed));
        return Laid(new(colour, 0, 1), new(V3(.2f, .18f, .15f), 0, .6f), tile.ToEdge, .005f, .004f);
    }

    static Texel Planks(Vector2 p)
    {
        // Swapping x and y lays the 1.8 m length of the planks along y.
        var plank = TileAt(new(p.Y, p.X), new(1.8f, .2f), 2, shift: .39f);
        float grain = WoodGrain(p / Size, 120, plank.Seed);
        var colour = Vector3.Lerp(V3(.30f, .14f, .055f), V3(.47f, .255f, .105f), plank.Chance) * (1 + .45f * grain);
        return Laid(new(colour, 0, .9f + .2f * grain), new(V3(.07f, .035f, .02f)), plank.ToEdge, .007f, .005f);
    }

    static Texel ClayTiles(Vector2 p)
    {
        var tile = TileAt(p, new(.45f), 8);
        float clouds = Mottle(p / Size, 14, 14, tile.Seed);
        var colour = Vector3.Lerp(V3(.43f, .135f, .06f), V3(.58f, .225f, .095f), tile.Chance) * (1 + .24f * clouds);
        // The noise shifts the distance to the edge a little, which makes the outlines uneven.
        float toEdge = tile.ToEdge + .003f * Clouds(p / Size, 60, 60, 2);
        return Laid(new(colour, .002f * clouds, .85f + .2f * clouds), new(V3(.36f, .28f, .2f)), toEdge, .016f, .014f);
    }

    static Texel Resin(Vector2 p)
    {
        float flakes = Clouds(p / Size, 300, 300, 1);
        var colour = V3(.16f, .215f, .22f) * (1 + .12f * Mottle(p / Size, 5, 5, 3));
        // Flakes above .46 brighten the colour to 1.7 times and those below -.46 darken it to .6.
        // The two ranges do not overlap, so one point never gets both.
        return new(colour * (1 + .7f * Smooth(.38f, .46f, flakes) - .4f * Smooth(-.36f, -.46f, flakes)), 0, 1);
    }
}
