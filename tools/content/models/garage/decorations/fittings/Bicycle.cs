/*
 * Mounts a sign on the wall and leans a bicycle below it. Upright builds the machine in its own
 * space, standing straight along x with the tyres almost at y = 0, and calls Wheel once for each
 * axle. The constructor then scales, leans and places the whole piece with one matrix, so the
 * parts need no knowledge of the lean.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A mint bicycle with a basket, which leans at the left wall, below a round sign with crossed spanners.</summary>
sealed class Bicycle : Decoration
{
    const float WheelRadius = .34f,
        LeanDegrees = -9;

    public Bicycle()
        : base(new(-GarageRoom.Side, 0, 6.04f, 90))
    {
        Sign();
        Put(
            Upright(),
            Matrix4x4.CreateScale(.93f) * Matrix4x4.CreateRotationX(LeanDegrees * Deg) * Matrix4x4.CreateTranslation(-.25f, 0, .36f)
        );
    }

    void Sign()
    {
        const float y = 1.88f;
        Disc(Cream, 0, y, .012f, .44f, .02f);
        Disc(Red, 0, y, .014f, .385f, .024f);
        Add(Brass, Ring(.44f, .018f, 44, 6).Move(0, y, .03f));
        // Shifting by half of .62 before the turn makes the spanners cross at their middles. The
        // small z offsets keep them out of one plane.
        foreach (int side in Props.Sides)
            Add(Cream, RoomShapes.Spanner(.62f, 1.9f).Move(0, .31f, 0).RotZ(side * 42).Move(0, y, .05f + side * .004f));
    }

    static Furniture Upright()
    {
        // The frame joints are shared by the tubes below, so moving one moves each tube that meets
        // there.
        Vector3 back = V3(-.52f, WheelRadius, 0),
            front = V3(.54f, WheelRadius, 0),
            crank = V3(-.08f, .29f, 0),
            seat = V3(-.25f, .86f, 0),
            head = V3(.33f, .9f, 0),
            fork = V3(.37f, .72f, 0);
        var bicycle = new Furniture();
        foreach (var axle in new[] { back, front })
            bicycle.Put(Wheel(), axle.X, axle.Y, 0);
        foreach (var (from, to) in new[] { (crank, seat), (crank, fork), (seat - V3(-.02f, .06f, 0), head - V3(0, .05f, 0)), (fork, head) })
            bicycle.Rod(Mint, .018f, from, to);
        foreach (int side in Props.Sides)
        {
            // The stays sit .05 to either side, outside the hub, which reaches only .04.
            var aside = V3(0, 0, side * .05f);
            bicycle.Rod(Mint, .01f, back + aside, crank);
            bicycle.Rod(Mint, .01f, back + aside, seat - V3(-.02f, .1f, 0));
            bicycle.Rod(Mint, .012f, fork, fork + aside - V3(0, .05f, 0), front + aside);
            bicycle.Rod(Chrome, .011f, head + V3(0, .09f, 0), V3(.36f, 1.02f, side * .2f), V3(.16f, 1.03f, side * .29f));
            bicycle.Rod(Teak, .017f, V3(.2f, 1.03f, side * .28f), V3(.08f, 1.02f, side * .3f));
            // side flips both x and y, so the pedals point in opposite directions from the crank.
            bicycle.Slab(Charcoal, crank.X + side * .15f, crank.Y + side * .06f, side * .1f, .09f, .02f, .07f);
            bicycle.Rod(Chrome, .009f, crank + aside, crank + V3(side * .15f, side * .07f, side * .06f));
        }
        bicycle.Add(Chrome, Ring(.085f, .008f, 20, 5).Move(crank + V3(0, 0, .05f)));
        bicycle.Rod(Chrome, .012f, seat, seat + V3(-.03f, .09f, 0));
        bicycle.Add(Oak.Shaded(.8f).AsCloth, Props.Cushion(.27f, .06f, .16f).Move(seat + V3(-.04f, .12f, 0)));
        bicycle.Rod(Chrome, .01f, head, head + V3(0, .1f, 0));
        bicycle.Slab(Pine.Shaded(.9f), .56f, .78f, 0, .26f, .2f, .32f, .03f);
        // The dark sheet shows .003 above the basket and makes the solid block look open.
        bicycle.Slab(Pine.Shaded(.3f), .56f, .975f, 0, .22f, .008f, .28f, .003f);
        return bicycle;
    }

    static Furniture Wheel()
    {
        var wheel = new Furniture();
        // The ring's centre line plus its thickness gives an outer radius of .339, just inside
        // WheelRadius, so the tyre does not sink into the floor.
        wheel.Add(Rubber, Ring(WheelRadius - .02f, .019f, 30, 6));
        wheel.Add(Chrome, Ring(WheelRadius - .045f, .009f, 30, 4));
        wheel.Disc(Chrome, 0, 0, -.04f, .022f, .08f);
        for (int spoke = 0; spoke < 7; spoke++)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.Tau / 7);
            wheel.Rod(Chrome, .003f, Vector3.Zero, V3(cos, sin, 0) * (WheelRadius - .045f));
        }
        // The mudguard follows the upper half of the wheel.
        var arc = Enumerable.Range(0, 13).Select(static i => MathF.SinCos((15 + i * 13) * Deg));
        // The guard's inner edge is at .368 - .02 = .348, which clears the tyre by .009.
        wheel.Add(Cream, Tube([.. arc.Select(static at => V3(at.Cos, at.Sin, 0) * (WheelRadius + .028f))], .02f, 6));
        return wheel;
    }
}
