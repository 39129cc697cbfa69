/*
 * Builds the locker in layers whose depths are measured from front, the z of the body's face. The
 * loop over Props.Sides makes one door in each pass, with its vents, handle, number and steel
 * pins.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A red locker with two vented doors and a carton on top.</summary>
sealed class Lockers : Decoration
{
    public Lockers()
        : base(Place.Storage)
    {
        const float front = .56f;
        Slab(Charcoal, 0, 0, .29f, 1.08f, .1f, .46f);
        Slab(Red.Shaded(.9f), 0, .09f, .3f, 1.16f, 1.86f, .52f, .025f);
        // The doors are .515 wide with their middles at .266 on either side, so a gap of .017
        // stays between them, and this dark plate shows through it.
        Add(Charcoal.Shaded(.4f), Plate(1.07f, 1.745f).Move(0, 1.02f, front + .002f));
        foreach (int side in Props.Sides)
        {
            float x = side * .266f;
            Slab(Red, x, .16f, front + .006f, .515f, 1.72f, .03f);
            foreach (float y in new[] { .28f, .34f, 1.56f, 1.62f, 1.68f, 1.74f })
            {
                Add(Charcoal.Shaded(.4f), Plate(.3f, .026f).Move(x, y, front + .023f));
                Add(Red, Box(.32f, .018f, .024f, .008f).RotX(25).Move(x, y + .02f, front + .026f));
            }
            // Both ends lie at front, behind the door's face at front + .021, so they are buried
            // in the door.
            Rod(
                Cream,
                .014f,
                V3(side * .07f, .92f, front),
                V3(side * .07f, .92f, front + .07f),
                V3(side * .07f, 1.16f, front + .07f),
                V3(side * .07f, 1.16f, front)
            );
            Slab(Cream, x, 1.36f, front + .022f, .15f, .1f, .008f, .003f);
            Add(Charcoal, Drawings.Number(side < 0 ? "07" : "08", .06f).Move(x, 1.41f, front + .027f));
            foreach (float y in new[] { .45f, 1.45f })
                Cylinder(Steel, side * .53f, y, front + .018f, .011f, .11f, round: 0);
        }
        Put(Props.Carton(.48f, .25f, .36f), -.16f, 1.95f, .31f, 10);
    }
}
