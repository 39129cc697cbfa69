/*
 * Builds two signs from flat path outlines that are scaled, given a depth and moved into place.
 * The constructor calls Arrow for the big sign with its bulbs and glow, then stacks the shield
 * from a cream plate, a navy outline and the number. The scale beside a path sets its real size,
 * so 24 units at .011 come to .264.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>Old road signs at the right wall: an arrow with lit bulbs, which points to the furnished end, and a shield with a number.</summary>
sealed class RoadSigns : Decoration
{
    public RoadSigns()
        : base(new(GarageRoom.Side, 0, 6.6f, -90))
    {
        SampleLift = .02f;
        Arrow();
        Add(
            Cream,
            Drawings
                .Cutout("M-24 22 Q0 30 24 22 Q30 4 22 -12 Q14 -24 0 -30 Q-14 -24 -22 -12 Q-30 4 -24 22 Z", .011f, .02f)
                .Move(.55f, 1.3f, .04f)
        );
        Add(
            Navy.Shaded(1.6f),
            Drawings
                .Wire("M-21 19 Q0 26 21 19 Q26 3 19 -11 Q12 -21 0 -26 Q-12 -21 -19 -11 Q-26 3 -21 19", .011f, .009f, sides: 4)
                .Move(.55f, 1.3f, .04f)
        );
        Add(Navy.Shaded(1.6f), Drawings.Number("58", .25f).Move(.55f, 1.29f, .042f));
    }

    void Arrow()
    {
        const string outline = "M-80 0 L-46 34 V16 H78 V-16 H-46 V-34 Z";
        Vector3 at = V3(0, 1.98f, .07f);
        Add(Teal, Drawings.Cutout(outline, .0107f, .06f).Move(at - V3(0, 0, .006f)));
        // The same outline at a smaller scale leaves a teal border: at the head, 34 * (.0107 -
        // .0094) is about .044.
        Add(Mustard, Drawings.Cutout(outline, .0094f, .05f).Move(at + V3(.01f, 0, .004f)));
        // Eight bulbs run along the shaft from x -.34 to .675, and the last three mark the
        // arrowhead.
        Vector2[] bulbs =
        [
            .. Enumerable.Range(0, 8).Select(static i => new Vector2(-.34f + i * .145f, 0)),
            new(-.6f, 0),
            new(-.47f, .12f),
            new(-.47f, -.12f),
        ];
        foreach (var bulb in bulbs)
            Ball(Bulb.Shaded(.45f), at + V3(bulb.X, bulb.Y, .022f), .024f);
        Auras.Add(new(at + V3(-.1f, 0, .12f), .95f, V3(.2f, .12f, .035f)));
    }
}
