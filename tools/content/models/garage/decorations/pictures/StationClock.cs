/*
 * Builds a round clock that faces +Z, with its parts stacked forward from the dial's depth, face.
 * The hands do not move: their paths alone set the time.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A big clock with a yellow rim, which shows three o'clock.</summary>
sealed class StationClock : Decoration
{
    public StationClock()
        : base(Place.Picture)
    {
        SampleLift = .04f;
        const float face = .06f;
        Add(Mustard with { Rough = .18f }, Revolved((.52f, 0, 0), (.54f, .12f, .05f), (.45f, .12f, .03f), (.44f, face, 0)));
        Add(Cream.Shaded(1.08f), Revolved((.45f, face, 0), (.38f, face, 0), (.2f, face, 0), (0, face, 0)));
        Add(Brass, Ring(.44f, .011f, 48, 6).Move(0, 0, face + .01f));
        // Each mark is moved out to its radius first and then turned by 6 degrees a minute; the
        // other order would leave the marks in one place.
        for (int minute = 0; minute < 60; minute++)
            Add(
                Charcoal,
                (minute % 5 == 0 ? Box(.028f, .06f, .008f, 0).Move(0, .38f, 0) : Plate(.007f, .024f).Move(0, .4f, 0))
                    .RotZ(minute * 6)
                    .Move(0, 0, face + .003f)
            );
        // The 0f in the last entry gives the array its common type, to which the whole zeros of
        // the others convert.
        foreach (var (hour, x, y) in new[] { ("12", 0, .275f), ("3", .29f, 0), ("6", 0, -.275f), ("9", -.29f, 0f) })
            Add(Charcoal, Drawings.Number(hour, .1f).Move(x, y, face + .003f));
        Add(Red, Drawings.Cutout("M-6 -1.6 L16 -2.6 L24 0 L16 2.6 L-6 1.6 Z", .01f).Move(0, 0, face + .022f));
        Add(Charcoal, Drawings.Cutout("M-1.7 -8 H1.7 L1.3 28 L0 35 L-1.3 28 Z", .01f).Move(0, 0, face + .034f));
        // The cap reaches .046 from the dial and so covers the pivots of both hands, at .022 and
        // .034.
        Disc(Brass, 0, 0, face, .032f, .046f, .01f);
    }
}
