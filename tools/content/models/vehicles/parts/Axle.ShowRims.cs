using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the rims that only some vehicles offer.
sealed partial record Axle
{
    /// <summary>Builds a closed painted rim with a small dome, inside a white wall on the tyre.</summary>
    public Model Whitewall(Surface face)
    {
        float hub = Dish(0) + (Twin ? .05f : 0);
        var dome = Lathe(20, 3, (.135f, hub - .06f, 0), (.135f, hub + .012f, .012f), (.07f, hub + .055f, .09f), (0, hub + .062f, 0));
        return Place(
            new()
            {
                Disc(face, Surface.Bright),
                { Surface.Bright, dome },
                { Surface.Canvas, Lathe(36, 1, (.452f, .149f, 0), (.40f, .159f, .1f), (.296f, .139f, 0)) },
            }
        );
    }

    /// <summary>Builds a deep rim with five polished spokes.</summary>
    public Model Star()
    {
        var spoke = Box(.085f, .25f, .05f, .02f, 2).Warp(p => V3(p.X * (1 - 1.6f * p.Y), p.Y + .15f, p.Z + .085f - .16f * p.Y));
        var model = Barrel(Surface.Bright, Surface.Dark);
        model.Add(Surface.Alu, Fittings.Round(5, spoke));
        model.Add(Surface.Bright, Fittings.Can(.07f, .12f, .03f, 14).Move(0, 0, .09f));
        return Place(model);
    }

    /// <summary>Builds a rim with crossed wire spokes and a winged nut.</summary>
    public Model Wires(Surface paint)
    {
        var pair = Tube([V3(.045f, 0, .14f), V3(-.03f, .268f, .075f)], .0065f, 3)
            .Add(Tube([V3(-.06f, 0, .08f), V3(.03f, .268f, .085f)], .0065f, 3));
        var model = Barrel(paint, Surface.Dark);
        model.Add(Surface.Brass, Fittings.Round(16, pair));
        model.Add(Surface.Brass, Fittings.Can(.062f, .18f, .025f, 12).Move(0, 0, .075f));
        model.Add(Surface.Bright, Box(.21f, .04f, .025f, .012f, 1).Move(0, 0, .17f));
        return Place(model);
    }

    /// <summary>Builds a rim with twelve wooden spokes round a brass hub.</summary>
    public Model Artillery(Surface paint)
    {
        var model = Barrel(paint, Surface.Dark);
        model.Add(Surface.Varnish, Fittings.Round(12, Tube([V3(0, .06f, .08f), V3(0, .27f, .07f)], .025f, 6)));
        model.Add(Surface.Brass, Lathe(14, 1, (.11f, .03f, 0), (.11f, .115f, .008f), (.06f, .12f, 0), (.05f, .18f, .015f), (0, .185f, 0)));
        return Place(model);
    }

    /// <summary>Builds a rim with ten holes, pointed nuts and a pointed cap.</summary>
    public Model Spiked(Surface face)
    {
        var holes = Openings(10, a => Oval(MathF.Cos(a) * .20f, MathF.Sin(a) * .20f, .026f, .028f, 7, a));
        var nut = Lathe(5, 1, (.017f, 0, 0), (0, .085f, 0)).Move(0, .125f, Dish(.125f));
        var cap = Lathe(14, 2, (.09f, Dish(0), 0), (.085f, .13f, .03f), (0, .20f, 0));
        return Place(new() { Disc(face, Surface.Bright, holes), { Surface.Bright, Fittings.Round(10, nut).Add(cap) } });
    }

    /// <summary>Builds an open rim without spokes, and the brake drum that shows through it.</summary>
    static Model Barrel(Surface lip, Surface drum) =>
        new()
        {
            { lip, Lathe(28, 2, (.296f, .10f, 0), (.300f, .132f, .008f), (.272f, .122f, .012f), (.250f, .0f, 0)) },
            { drum, Lathe(14, 1, (.27f, .005f, 0), (0, .005f, 0)) },
        };
}
