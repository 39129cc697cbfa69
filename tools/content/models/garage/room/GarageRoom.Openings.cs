using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

// This file builds the windows and the doors. They stand before the walls, and the shader of the panes gives them their depth.
sealed partial class GarageRoom
{
    static readonly Finish Pane = new(Look.Pane, V3(.85f, .62f, .58f)),
        Sash = Cream.Shaded(.85f);

    void Windows()
    {
        const float middle = 2.35f;
        Lights.Add(new(V3(Place.Bench.X, middle, Back + .12f), V3(.9f, 0, 0), V3(0, .7f, 0), V3(1.3f, .75f, .5f)));
        foreach (int side in Props.Sides)
        foreach (int bay in new[] { 1, 3, 5 })
        {
            float z = Back + (bay + .5f) * Bay;
            Put(Window(1.4f, 1.4f, columns: 2, rows: 2), side * Side, middle, z, -90 * side);
            Slab(Timber, side * (Side - .075f), middle - .83f, z, .15f, .055f, 1.7f, .014f);
            Lights.Add(new(V3(side * (Side - .12f), middle, z), V3(0, .7f, 0), V3(0, 0, .7f), V3(.75f, .95f, 1.5f)));
        }
    }

    static Furniture Window(float width, float height, int columns, int rows)
    {
        var window = new Furniture { Cell = .8f };
        window.Add(Pane, Plate(width, height).Move(0, 0, .022f));
        foreach (int side in Props.Sides)
        {
            window.Slab(Timber, side * (width / 2 + .04f), -height / 2, .04f, .1f, height, .08f);
            window.Slab(Timber, 0, side * (height / 2 + .04f) - .05f, .045f, width + .22f, .1f, .09f);
        }
        for (int i = 0; i <= columns; i++)
            window.Add(Sash, RoomShapes.Block((width - .05f) * ((float)i / columns - .5f), 0, .04f, .038f, height - .02f, .04f));
        for (int i = 0; i <= rows; i++)
            window.Add(Sash, RoomShapes.Block(0, (height - .05f) * ((float)i / rows - .5f), .038f, width - .02f, .038f, .038f));
        return window;
    }

    /// <summary>Builds a pair of braced carriage doors with a row of panes in each.</summary>
    static Furniture Doors()
    {
        const float leaf = 2,
            height = 3.72f;
        var doors = new Furniture { Cell = .7f };
        doors.Slab(Timber, 0, height, .07f, 2 * leaf + .5f, .2f, .14f);
        foreach (int side in Props.Sides)
        {
            float middle = side * leaf / 2;
            doors.Slab(Timber, side * (leaf + .09f), 0, .06f, .16f, height, .12f);
            for (int i = 0; i < 8; i++)
                doors.Add(
                    Teal.Shaded(.75f + .2f * Chance(i + side * 9 + 20)),
                    RoomShapes.Block(side * (i + .5f) * leaf / 8, height / 2, .025f, leaf / 8 - .012f, height, .05f)
                );
            foreach (float y in new[] { .02f, 2.3f, height - .17f })
                doors.Slab(Sash, middle, y, .065f, leaf - .03f, .16f, .04f);
            foreach (int end in Props.Sides)
            {
                doors.Slab(Sash, middle + end * (leaf / 2 - .09f), 0, .068f, .15f, height, .044f);
                doors
                    .Beam(Sash, new(middle - end * .85f, .16f), new(middle + end * .85f, 2.32f), .13f, .03f)
                    .Move(0, 0, .06f + end * .003f);
            }
            doors.Put(Window(1.4f, .7f, columns: 3, rows: 1), middle, 3, .04f);
            doors.Rod(
                Brass,
                .016f,
                V3(side * .09f, 1.1f, .08f),
                V3(side * .09f, 1.1f, .16f),
                V3(side * .09f, 1.5f, .16f),
                V3(side * .09f, 1.5f, .08f)
            );
        }
        return doors;
    }
}
