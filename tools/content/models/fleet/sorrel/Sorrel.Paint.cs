namespace Pelvane.Content.Models;

// This file draws Sorrel's decals: stripes, emblem and the brigade's sign.
sealed partial class Sorrel
{
    public override IEnumerable<Decal> OwnDecals => [Decal.Sign("sign_flame", DrawFlame)];

    public override void DrawStripes(Stripes stripes, DecalCanvas c)
    {
        switch (stripes)
        {
            case Stripes.Band:
                c.Fill(Ink.Trim, "M 2.45 1.245 C 2 1.28 1.6 1.28 1.3 1.28 H -3.4 V 1.10 H 1.3 C 1.7 1.10 2.1 1.17 2.45 1.235 Z");
                c.Stroke(Ink.Line, .018f, "M 2.3 1.17 C 2 1.11 1.7 1.065 1.3 1.065 H -3.4");
                break;
            case Stripes.TwoTone:
                c.Above("M 3.4 1.66 H 1 C .4 1.66 0 1.66 -.55 1.33 H -3.4");
                break;
            case Stripes.Scallops:
                c.Scallops(3.3f, 2.3f, (1.0f, .75f), (1.28f, -.35f), (1.56f, .30f), (1.84f, 1.55f), (2.12f, 1.7f));
                break;
            case Stripes.Lines:
                c.Lines(1.6f, 1.22f, -3.4f, .06f);
                break;
            case Stripes.Checker:
                c.Chequers(2.2f, .98f, -3.4f, .14f, rows: 2);
                break;
        }
    }

    /// <summary>Draws three sorrel leaves, which are shaped like arrowheads.</summary>
    public override void DrawEmblem(DecalCanvas c)
    {
        const string leaf = "M 0 .17 L .09 .12 C .12 .30 .06 .46 0 .56 C -.06 .46 -.12 .30 -.09 .12 Z";
        foreach (var (turn, size) in new[] { (-42f, .78f), (42f, .78f), (0f, 1.08f) })
        {
            c.At(0, -.28f, size, turn, () => c.Fill(Ink.Trim, leaf));
            c.At(0, -.28f, size, turn, () => c.Stroke(Ink.Line, .022f, "M 0 0 V .40"));
        }
    }

    static void DrawFlame(DecalCanvas c)
    {
        const string flame =
            "M .02 .32 C .04 .16 .22 .08 .22 -.09 C .22 -.22 .12 -.29 0 -.29 C -.12 -.29 -.22 -.21 -.22 -.08 "
            + "C -.22 0 -.18 .06 -.13 .11 L -.10 .02 C -.10 .14 -.06 .24 .02 .32 Z";
        Signs.Medal(c);
        c.Fill(Ink.Body, flame);
        c.At(0, -.13f, .45f, 0, () => c.Fill(Ink.Line, flame));
    }
}
