/*
 * Builds the whole bench in the base constructor, so an heir passes in the finishes and a maker of
 * handles. That maker runs once for each of the six drawers, before the heir's own constructor
 * body.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A workbench with two stacks of drawers, a vice and two tins. Its heirs differ in wood, paint and handles.</summary>
abstract class DrawerBench : Decoration
{
    const float Top = 1;

    protected DrawerBench(Finish body, Finish fronts, Func<Furniture> handle)
        : base(Place.Bench)
    {
        Slab(body.Shaded(.4f), 0, 0, .38f, 1.86f, .1f, .58f);
        Slab(body, 0, .09f, .39f, 1.96f, .83f, .68f, .018f);
        for (int plank = 0; plank < 4; plank++)
            Slab(Pine, 0, Top - .085f, .13f + plank * .2f, 2.12f, .085f, .2f, .012f);
        foreach (int side in Props.Sides)
            for (int row = 0; row < 3; row++)
            {
                float bottom = .135f + row * .255f;
                // The plates are .256 high at steps of .255, so they overlap and no body colour
                // shows between the rows.
                Add(Charcoal.Shaded(.4f), Plate(.9f, .256f).Move(side * .475f, bottom + .115f, .732f));
                Slab(fronts, side * .475f, bottom, .74f, .875f, .23f, .04f, .014f);
                // The drawer fronts end at z = .76, so a handle should have its back at z = 0.
                Put(handle(), side * .475f, bottom + .125f, .76f);
            }
        Put(Props.Tin(Red, .095f, .25f), -.78f, Top, .3f);
        Put(Props.Tin(Teal, .07f, .17f), -.52f, Top, .4f);
        Put(Props.Vice(Navy.Shaded(1.4f)), .72f, Top, .66f, -12);
    }
}
