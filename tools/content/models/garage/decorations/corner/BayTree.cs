/*
 * Stacks a turned pot, soil, a trunk and two overlapping crowns. Crown scatters separate Leaf
 * meshes around a dark ball, and Chance varies their size, tilt, depth and colour.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A round leafy tree in a clay pot.</summary>
sealed class BayTree : Decoration
{
    public BayTree()
        : base(Place.Corner)
    {
        Turned(
            Terracotta,
            0,
            0,
            0,
            (.25f, 0, 0),
            (.28f, .04f, .008f),
            (.2f, .04f, 0),
            (.29f, .42f, 0),
            (.325f, .42f, .012f),
            (.33f, .52f, .02f),
            (.28f, .52f, .012f),
            (.275f, .46f, 0)
        );
        // The soil spans .44 to .47 and hides the pot's inner edge, which stops at .46, and the
        // foot of the trunk.
        Cylinder(Teak.Shaded(.45f).AsCloth, 0, .44f, 0, .28f, .03f, round: 0);
        Rod(Oak.Shaded(.7f), .03f, V3(0, .45f, 0), V3(.02f, .7f, 0), V3(-.02f, 1, 0));
        Crown(V3(-.02f, 1.08f, 0), .4f, leaves: 330);
        Crown(V3(.13f, 1.5f, .02f), .26f, leaves: 160);
    }

    void Crown(Vector3 centre, float radius, int leaves)
    {
        // The dark core fills the gaps between the leaves, which start further out, at .84 of the
        // radius.
        Ball(Paint(.03f, .1f, .03f).AsCloth, centre, radius * .8f);
        for (int i = 0; i < leaves; i++)
        {
            // The leaves lie on a golden spiral, which covers a sphere evenly.
            float up = 1 - 2 * (i + .5f) / leaves;
            // The leaf must be scaled and tilted while its stalk is at the origin. The half turn
            // makes it hang, and the tilt then lifts its tip outwards.
            var leaf = Leaf().Scale(.8f + .45f * Chance(i + 300)).RotZ(100 * (Chance(i) - .5f) + 180).RotX(-18 - 30 * Chance(i + 700));
            // The chain changes the mesh in place, so its result can be dropped. For 330 leaves,
            // up runs from .997 to -.997, which keeps Asin in range.
            leaf.Move(0, 0, radius * (.84f + .14f * Chance(i + 99))).RotX(-MathF.Asin(up) / Deg).RotY(i * 137.508f).Move(centre);
            var green = Vector3.Lerp(V3(.06f, .24f, .06f), V3(.22f, .45f, .1f), .6f * Chance(i + 40) + .2f * (up + 1));
            Add(new(Look.Paint, green, .45f), leaf);
        }
    }

    /// <summary>Builds a leaf that points along y from its stalk and is folded along its rib.</summary>
    static Mesh Leaf()
    {
        var leaf = new Mesh();
        // Grid needs these four rows of three in order. A half width of 0 merges a row into a
        // point.
        foreach (var (y, half, z) in new[] { (0, 0, 0), (.045f, .036f, .008f), (.1f, .034f, .008f), (.155f, 0f, -.008f) })
            for (int side = -1; side <= 1; side++)
                leaf.Vertex(V3(side * half, y, z + MathF.Abs(side) * half * .3f), Vector3.Normalize(V3(-side * .35f, y * 3 - .2f, 1)));
        leaf.Grid(0, 3, 4);
        return leaf;
    }
}
