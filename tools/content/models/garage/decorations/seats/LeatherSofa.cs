/*
 * Builds a sofa in mirrored halves: the loop over the sides adds an arm, a seat cushion, a back
 * cushion and two legs for each. The base, the back and the pillow are added once. BackCushion
 * models its piece lying flat, and the constructor stands it up.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A leather sofa with rolled arms, a buttoned back and a yellow pillow.</summary>
sealed class LeatherSofa : Decoration
{
    public LeatherSofa()
        : base(Place.Seat)
    {
        var leather = Paint(.30f, .095f, .045f, rough: .42f);
        Slab(leather.Shaded(.8f), 0, .11f, 0, 1.6f, .22f, .8f, .04f);
        Slab(leather.Shaded(.85f), 0, .13f, -.34f, 1.66f, .7f, .18f, .08f);
        foreach (int side in Props.Sides)
        {
            Slab(leather, side * .8f, .11f, .01f, .19f, .46f, .82f, .05f);
            // The profile starts and ends at radius 0, which closes the roll at both ends; the
            // studs sit on its front end at z .44.
            Add(leather, Revolved((0, -.42f, 0), (.125f, -.42f, .035f), (.125f, .44f, .035f), (0, .44f, 0)).Move(side * .82f, .55f, 0));
            for (int stud = 0; stud < 8; stud++)
                Disc(
                    Brass,
                    side * .82f + .075f * MathF.Cos(stud * MathF.Tau / 8),
                    .55f + .075f * MathF.Sin(stud * MathF.Tau / 8),
                    .44f,
                    .009f,
                    .005f,
                    round: 0
                );
            Add(leather.Shaded(1.15f), Props.Cushion(.7f, .15f, .68f).Move(side * .352f, .4f, .09f));
            // A turn of 78 degrees brings the cushion's top to the front, still leaning back by
            // 12. Its depth of .48 becomes the height.
            Put(
                BackCushion(leather.Shaded(1.1f)),
                Matrix4x4.CreateRotationX(78 * Deg) * Matrix4x4.CreateTranslation(side * .352f, .69f, -.21f)
            );
            foreach (float z in new[] { -.33f, .33f })
                Turned(Teak, side * .78f, 0, z, (0, 0, 0), (.026f, 0, .004f), (.045f, .12f, 0));
        }
        Add(Mustard.AsCloth, Props.Pillow(.4f).RotZ(-6).RotX(-24).RotY(28).Move(-.47f, .665f, .02f));
    }

    static Furniture BackCushion(Finish leather)
    {
        var cushion = new Furniture();
        cushion.Add(leather, Props.Cushion(.7f, .16f, .48f, bulge: .5f));
        // The cushion bulges, so the middle button sits higher than the outer two. The z of -.05
        // ends up above the middle once the cushion stands.
        foreach (float x in new[] { -.19f, 0, .19f })
            cushion.Ball(leather.Shaded(.45f), V3(x, x == 0 ? .111f : .098f, -.05f), .017f);
        return cushion;
    }
}
