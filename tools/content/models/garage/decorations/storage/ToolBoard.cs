/*
 * Builds a board between Low and High, then hangs three loops of tools at the depth Face, .03 in
 * front of the board's surface at z = .045. The tools in a row get shorter with the loop index.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A pegboard with spanners, screwdrivers and hammers, and a red toolbox on its ledge.</summary>
sealed class ToolBoard : Decoration
{
    const float Low = .92f,
        High = 2.15f,
        Face = .075f;

    public ToolBoard()
        : base(Place.Storage)
    {
        SampleLift = .025f;
        Slab(Paint(.62f, .45f, .23f, rough: .8f), 0, Low, .03f, 1.62f, High - Low, .03f);
        var holes = new Mesh();
        for (float y = Low + .09f; y < High - .04f; y += .075f)
        for (float x = -.75f; x < .76f; x += .075f)
            holes.Add(Plate(.012f, .012f).RotZ(45).Move(x, y, .047f));
        Add(Teak.AsCloth, holes);
        Slab(Oak, 0, High, .05f, 1.72f, .065f, .1f);
        Slab(Oak, 0, Low - .05f, .16f, 1.72f, .055f, .32f);
        for (int i = 0; i < 6; i++)
        {
            Add(Paint(.36f, .45f, .56f, rough: .2f), RoomShapes.Spanner(.46f - i * .045f, 1.05f).Move(-.68f + i * .14f, High - .1f, Face));
            Disc(Brass, -.68f + i * .14f, High - .125f, .045f, .009f, .045f, round: 0);
        }
        for (int i = 0; i < 3; i++)
        {
            float x = .23f + i * .22f;
            // The bottom rises by the same i * .04 that the height loses, so each handle ends at
            // High - .16, inside its head.
            Slab(Oak, x, High - .62f + i * .04f, Face, .036f, .46f - i * .04f, .03f, .013f);
            Slab(Charcoal, x, High - .19f, Face, .18f - i * .02f, .075f - i * .008f, .055f, .012f);
        }
        foreach (var (i, grip) in new[] { Red, Teal, Mustard, Red, Teal }.Index())
        {
            float x = -.68f + i * .135f;
            Slab(grip, x, Low + .36f, Face, .052f, .16f, .046f, .021f);
            Rod(Steel, .008f, V3(x, Low + .37f, Face), V3(x, Low + .13f + i * .02f, Face));
        }
        // The ledge starts at Low - .05 and is .055 thick, so its top is at Low + .005.
        Put(Props.Toolbox(Red, Charcoal.Shaded(1.5f), .56f), .46f, Low + .005f, .18f);
    }
}
