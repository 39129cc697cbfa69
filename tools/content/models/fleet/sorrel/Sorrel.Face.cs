using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds Sorrel's round grille, the lamps, the bumpers and the pump that stands on them.
sealed partial class Sorrel
{
    const float GrilleRadius = .37f;

    static readonly Vector3 grilleCentre = V3(0, 1.24f, 2.76f);

    void BuildFace()
    {
        var edge = Oval(0, grilleCentre.Y, GrilleRadius, GrilleRadius, 36);
        edge.Reverse();
        var grille = new Grille
        {
            Edge = edge,
            Depth = (_, _) => grilleCentre.Z,
            Belly = .06f,
            Sag = 0,
            SmileBars = 9,
            UprightBars = 9,
            WingBars = 6,
        };
        // The collar joins the flat grille to the round nose.
        Model Surround() =>
            new()
            {
                grille.Surround(Surface.Body),
                { Surface.Body, Lathe(36, 2, (GrilleRadius + .06f, -.42f, 0), (GrilleRadius + .02f, -.06f, 0)).Move(grilleCentre) },
            };
        var slot = Body.Slot("grille", grilleCentre);
        slot.Old(30, "grilleOld", [Surround(), grille.BrokenSmile()]);
        slot.New(31, "grilleSunburst", [Surround(), Sunburst().Move(grilleCentre)]);
        slot.New(32, "grilleRings", [Surround(), Rings().Move(grilleCentre)]);
        slot.New(33, "grilleWings", [Surround(), grille.Wings(), grille.Spine()]);

        var shine = V3(.84f, 1.30f, 2.52f);
        var lamps = Headlamps(Body, Eye, shine, bulletsToo: false);
        LightHeadlamps(lamps.New(36, "lampsLantern", Eye(Lantern()).Both()), shine);
        Bumpers(new(1.12f, .53f, 3.06f, 2.62f, Plate) { Guards = .56f });
        FogLamps(V3(.70f, .83f, 2.88f));
        var foot = V3(0, .68f, 2.88f);
        Body.Slot("pump", foot).New(160, "pump", Pump().Move(foot));
    }

    static Model Eye(Model lamp)
    {
        lamp.Add(Surface.Body, Box(.10f, .22f, .18f, .04f, 2).Move(0, -.20f, -.04f));
        return lamp.RotY(3).Move(.84f, 1.30f, 2.40f);
    }

    /// <summary>Builds a square coach lantern with a chimney and amber glass on all sides.</summary>
    static Model Lantern()
    {
        var posts = Row(4, i => Box(.03f, .28f, .03f, .008f, 1).Move(.115f, 0, .115f).RotY(90 * i));
        var lid = Lathe(12, 2, (.15f, .14f, 0), (.06f, .21f, .02f), (.05f, .27f, 0), (.085f, .28f, 0), (0, .33f, 0)).RotX(-90);
        return new()
        {
            { Surface.Bright, posts.Add(lid).Add(Row(2, i => Box(.29f, .035f, .29f, .012f, 1).Move(0, .28f * i - .14f, 0))) },
            { Surface.AmberLit, Box(.23f, .26f, .23f, .02f, 1) },
            { Surface.Bulb, Can(.065f, .03f, .012f, 14).Move(0, 0, .11f) },
        };
    }

    static Model Sunburst() =>
        [
            Model.Of(Surface.Bright, Round(20, Tube([V3(0, .06f, .05f), V3(0, .21f, .03f), V3(0, GrilleRadius - .01f, -.02f)], .015f, 5))),
            Grille.Badge(default).Scale(1.3f).Move(0, 0, .06f),
        ];

    static Model Rings() =>
        new()
        {
            { Surface.Trim, Row(3, i => Ring(.125f + i * .08f, .022f, 28, 6).Move(0, 0, .045f - i * .022f)) },
            { Surface.Bright, Round(3, Tube([V3(0, 0, .03f), V3(0, GrilleRadius, -.04f)], .016f, 5)) },
            { Surface.Brass, Lathe(14, 3, (.075f, -.03f, 0), (.07f, .07f, .05f), (0, .13f, 0)) },
        };

    /// <summary>Builds the pump, standing on the origin: a capped inlet in front, and on each side an outlet with valve and gauge.</summary>
    static Model Pump()
    {
        var axis = V3(0, .17f, 0);
        var wheel = Ring(.07f, .012f, 14, 5).Add(Round(3, Tube([default, V3(0, .07f, 0)], .009f, 4))).RotX(-90).Move(.33f, .29f, 0);
        var outlet = Can(.06f, .09f, .012f, 12).RotY(90).Move(.46f, .14f, 0).Add(Tube([V3(.33f, .14f, 0), V3(.33f, .29f, 0)], .022f, 6));
        var cap = Can(.095f, .09f, .02f, 16).Add(Box(.27f, .035f, .035f, .015f, 2).RotZ(20).Move(0, 0, .03f));
        return new()
        {
            { Surface.Trim, Can(.165f, .18f, .06f, 20).Move(axis).Add(Box(.36f, .06f, .22f, .015f, 1).Move(0, .03f, 0)) },
            { Surface.Trim, Can(.048f, .86f, 0, 10).RotY(90).Move(0, .14f, 0) },
            { Surface.Brass, cap.Move(axis + V3(0, 0, .13f)).Add(outlet.Add(Can(.052f, .04f, .008f, 12).Move(.17f, .33f, .03f)).Both()) },
            { Surface.Canvas, Lathe(12, 1, (.042f, 0, 0), (0, 0, 0)).Move(.17f, .33f, .053f).Both() },
            { Surface.Brass, Tube([V3(.11f, .25f, .02f), V3(.17f, .32f, .02f)], .012f, 5).Both() },
            { Surface.HoseBlue, wheel.Both() },
        };
    }
}
