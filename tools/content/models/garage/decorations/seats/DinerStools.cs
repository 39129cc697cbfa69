/*
 * Puts two equal stools side by side, each built from the floor up by its own Stool call. The
 * chrome drum under the seat ends at .71 + .075 = .785, where the red cushion starts.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>Two chrome stools with red seats.</summary>
sealed class DinerStools : Decoration
{
    public DinerStools()
        : base(Place.Seat)
    {
        foreach (int side in Props.Sides)
            Put(Stool(), side * .38f, 0, 0);
    }

    static Furniture Stool()
    {
        var stool = new Furniture();
        stool.Turned(
            Chrome,
            0,
            0,
            0,
            (.25f, 0, 0),
            (.25f, .025f, .012f),
            (.07f, .07f, .06f),
            (.036f, .16f, .05f),
            (.036f, .4f, 0),
            (.036f, .66f, .03f),
            (.12f, .72f, 0)
        );
        stool.Cylinder(Chrome, 0, .71f, 0, .235f, .075f);
        // The three ribs share the drum's radius, so half of each tube stands out.
        foreach (float y in new[] { .725f, .748f, .771f })
            stool.Add(Chrome, Ring(.235f, .008f, 32, 6).RotX(90).Move(0, y, 0));
        stool.Turned(Red, 0, .785f, 0, (.235f, 0, 0), (.262f, .04f, .03f), (.235f, .105f, .06f), (.1f, .118f, .2f), (0, .12f, 0));
        // This piping hides the seam between drum and cushion.
        stool.Add(Cream, Ring(.243f, .007f, 32, 6).RotX(90).Move(0, .79f, 0));

        stool.Add(Chrome, Ring(.19f, .013f, 32, 8).RotX(90).Move(0, .3f, 0));
        // The spokes run from inside the post to the foot ring, at the same height of .3.
        for (int spoke = 0; spoke < 3; spoke++)
            stool.Rod(Chrome, .009f, V3(0, .3f, 0), V3(0, .3f, .19f)).RotY(spoke * 120 + 60);
        return stool;
    }
}
