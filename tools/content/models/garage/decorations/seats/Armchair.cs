/*
 * Builds the chair around the seat's origin and puts a side table, from its own builder, at its
 * right. The back consists of a plain shell with five upright rolls in front of it.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A teal armchair with a high channelled back, and a side table with a mug.</summary>
sealed class Armchair : Decoration
{
    public Armchair()
        : base(Place.Seat)
    {
        var velvet = Teal.Shaded(1.1f).AsCloth;
        Slab(velvet.Shaded(.8f), 0, .14f, 0, .8f, .2f, .78f, .04f);
        Add(velvet.Shaded(.85f), Box(.86f, 1.02f, .17f, .08f, 4, Cell).RotX(-7).Move(0, .67f, -.37f));
        // The outer rolls are shorter, but their lower ends stay level before the tilt, as the
        // centre drops by half of the lost height: .8 - .72 / 2 and .76 - .64 / 2 are both .44.
        // The step of .14 is less than the width of .15, so the rolls overlap.
        for (int channel = -2; channel <= 2; channel++)
            Add(
                velvet,
                Box(.15f, .72f - .02f * channel * channel, .15f, .065f, 4, Cell)
                    .RotX(-8)
                    .Move(channel * .14f, .8f - .01f * channel * channel, -.28f)
            );
        Add(velvet.Shaded(1.25f), Props.Cushion(.6f, .15f, .66f).Move(0, .41f, .09f));
        foreach (int side in Props.Sides)
        {
            Slab(velvet, side * .39f, .14f, .01f, .19f, .52f, .82f, .08f);
            foreach (float z in new[] { -.32f, .33f })
                Turned(Oak, side * .38f, 0, z, (0, 0, 0), (.02f, 0, .004f), (.04f, .16f, 0));
        }
        Add(Cream.AsCloth, Props.Pillow(.34f).RotZ(5).RotX(-20).Move(.02f, .65f, -.09f));
        Put(SideTable(), .82f, 0, .08f);
    }

    static Furniture SideTable()
    {
        var table = new Furniture();
        table.Cylinder(Oak, 0, .5f, 0, .22f, .035f, .012f);
        // Each leg is built along +Z, splayed outwards to the floor, and then turned in place.
        for (int leg = 0; leg < 3; leg++)
            table.Rod(Teak, .015f, V3(0, .5f, .1f), V3(0, 0, .21f)).RotY(leg * 120 + 20);
        table.Put(Props.Mug(Red), 0, .535f, .02f, -20);
        return table;
    }
}
