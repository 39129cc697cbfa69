using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Tiling;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>The five looks of the walls. One repeat is 2 m wide and as high as the wall.</summary>
static class WallPatterns
{
    const float RailHeight = 1.3f;

    static readonly Vector2 size = new(2, 4);

    public static Pattern[] All { get; } = [Wall(BarePlaster), Wall(Brick), Wall(Panelling), Wall(Boards), Wall(DinerTiles)];

    static Pattern Wall(Func<Vector2, Texel> at) => new(size, 512, 1024, at);

    static Texel Plaster(Vector2 p, Vector3 colour, float coarseness)
    {
        var uv = p / size;
        return new(colour * (1 + .11f * coarseness * Mottle(uv, 4, 8, 1)), .0022f * coarseness * Mottle(uv, 14, 28, 5), .1f);
    }

    /// <summary>Plaster whose lower part was painted long ago. The paint has come off in flakes, most of all near the floor.</summary>
    static Texel BarePlaster(Vector2 p)
    {
        var uv = p / size;
        var plaster = Plaster(p, V3(.60f, .50f, .355f) * Lerp(.8f, 1, Smooth(0, .9f, p.Y)), coarseness: 1);
        float worn = Mottle(uv, 7, 14, 21) + .35f * Clouds(uv, 60, 120, 4) + .34f * Smooth(.55f, 0, p.Y),
            toLine = RailHeight + .006f * Clouds(uv, 12, 1, 2) - p.Y,
            flaked = Smooth(.42f, .46f, worn);
        var paint = V3(.125f, .245f, .205f) * (1 + .16f * Mottle(uv, 5, 10, 8)) * (1 - .35f * Smooth(.33f, .43f, worn));
        var line = V3(.62f, .40f, .13f) * (1 + .2f * Mottle(uv, 9, 18, 6));
        var painted = new Texel(Vector3.Lerp(line, paint, Smooth(.05f, .054f, toLine)), plaster.Height + .0012f, .3f);
        return plaster.Towards(painted, Smooth(0, .004f, toLine) * (1 - flaked));
    }

    static Texel Brick(Vector2 p)
    {
        var uv = p / size;
        var brick = TileAt(p, new(2f / 6, .125f), 6, shift: .5f);
        var clay = Vector3.Lerp(V3(.33f, .095f, .055f), V3(.52f, .19f, .09f), brick.Chance) * (Hash(brick.Seed, 1, 0) < .1f ? .68f : 1);
        float pits = Mottle(uv, 24, 60, brick.Seed);
        var mortar = new Texel(V3(.40f, .33f, .26f) * (1 + .3f * pits));
        return Laid(new(clay * (1 + .3f * pits), .002f * pits, .12f), mortar, brick.ToEdge + .005f * Clouds(uv, 50, 100, 9), .016f, .012f);
    }

    static Texel Panelling(Vector2 p)
    {
        var above = Plaster(p, V3(.80f, .68f, .44f), coarseness: .45f);
        float inPanel = MathF.Min(.185f - MathF.Abs(p.X % .5f - .25f), .44f - MathF.Abs(p.Y - .7f)),
            groove = Smooth(-.004f, .01f, inPanel) * (1 - .75f * Smooth(.022f, .055f, inPanel));
        var paint = V3(.05f, .24f, .22f) * (1 - .5f * groove) * (1 + .08f * WoodGrain(p / size, 60, 3));
        return WithRail(p, new(paint, -.012f * groove, .55f), above, new(V3(.85f, .48f, .07f), 0, .7f));
    }

    static Texel Boards(Vector2 p)
    {
        var board = TileAt(p with { Y = 2 }, new(.2f, 4), 10);
        float grain = WoodGrain(p / size, 70, board.Seed);
        var wood = Vector3.Lerp(V3(.34f, .16f, .06f), V3(.48f, .255f, .10f), board.Chance) * (1 + .42f * grain);
        var above = Laid(new(wood, .0004f * grain, .35f), new(V3(.07f, .035f, .02f)), board.ToEdge, .008f, .01f);
        var rail = new Texel(V3(.22f, .10f, .04f) * (1 + .4f * Clouds(p / size, 4, 300, 2)), 0, .45f);
        return WithRail(p, above with { Colour = above.Colour * .78f }, above, rail);
    }

    static Texel DinerTiles(Vector2 p)
    {
        const float side = 2f / 12;
        var tile = TileAt(p with { Y = p.Y + 8 * side - RailHeight + .04f }, new(side), 12);
        var glaze = new Texel(V3(.84f, .79f, .66f) * (.93f + .1f * tile.Chance), .0015f * Clouds(p / size, 18, 36, tile.Seed), 1);
        var tiled = Laid(glaze, new(V3(.16f, .15f, .14f)), tile.ToEdge, .008f);
        return WithRail(p, tiled, Plaster(p, V3(.27f, .54f, .49f), coarseness: .45f), new(V3(.62f, .075f, .055f), 0, .9f));
    }

    /// <summary>Joins two halves of a wall with a half-round rail, whose shadow is painted below it.</summary>
    static Texel WithRail(Vector2 p, Texel below, Texel above, Texel rail)
    {
        const float half = .045f;
        float across = (p.Y - RailHeight) / half,
            bulge = MathF.Sqrt(MathF.Max(0, 1 - across * across));
        var wall = across > 0 ? above : below with { Colour = below.Colour * Lerp(.42f, 1, Smooth(-1, -2.2f, across)) };
        var lit = rail with { Colour = rail.Colour * (.62f + .3f * bulge + .2f * across), Height = .022f * bulge };
        return wall.Towards(lit, Smooth(1.05f, .95f, MathF.Abs(across)));
    }
}
