/*
 * Hangs six plates in two columns and three rows, where each Nail call builds one plate around its
 * own centre, then tilts it and puts it in place.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>Six number plates, nailed up a little askew.</summary>
sealed class PlateCollection : Decoration
{
    public PlateCollection()
        : base(Place.Picture)
    {
        SampleLift = .02f;
        // The two plates of a row have centres .71 apart. As a plate is .66 wide, this leaves .05
        // between them before the tilt; keep the sum when you shift a row.
        Nail(Red, Cream, "48 215", -.38f, .34f, 2);
        Nail(Teal, Cream, "7 3309", .33f, .32f, -2.5f);
        Nail(Mustard, Charcoal, "902 66", -.31f, 0, -1.5f);
        Nail(Cream, Charcoal, "15 847", .4f, -.01f, 3);
        Nail(Teal, Cream, "260 13", -.39f, -.33f, 2.5f);
        Nail(Red, Cream, "5 7124", .32f, -.35f, -1);
    }

    void Nail(Finish ground, Finish ink, string number, float x, float y, float degrees)
    {
        var plate = new Furniture();
        plate.Add(
            ground,
            Drawings.Cutout("M-29 -14 H29 Q33 -14 33 -10 V10 Q33 14 29 14 H-29 Q-33 14 -33 10 V-10 Q-33 -14 -29 -14 Z", .01f, .012f)
        );
        // The line starts and ends in the middle of the lower edge, so its ends meet on a straight
        // stretch and not in a corner.
        plate.Add(
            ink,
            Drawings.Wire("M0 -12 H28 Q31 -12 31 -9 V9 Q31 12 28 12 H-28 Q-31 12 -31 9 V-9 Q-31 -12 -28 -12 H0", .01f, .005f, sides: 4)
        );
        plate.Add(ink, Drawings.Number(number, .125f).Move(0, -.008f, 0));
        foreach (int side in Props.Sides)
            plate.Disc(Chrome, side * .2f, .092f, 0, .011f, .007f, round: 0);
        // The turn must come before the move, or the plate would swing around the middle of the
        // picture.
        Put(plate, Matrix4x4.CreateRotationZ(degrees * Deg) * Matrix4x4.CreateTranslation(x, y, .028f));
    }
}
