using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds Bramble's grilles, lamps and bumpers.
sealed partial class Bramble
{
    /// <summary>The bumpers are drawn at a lorry's size and shrunk by this factor.</summary>
    const float BumperScale = .76f;

    /// <summary>Returns how far the face has fallen back at x.</summary>
    static float Bow(float x) => .20f * x * x;

    static Vector3 OnGrille(float x, float y) => V3(x, y, 2.50f - Bow(x));

    void BuildFace()
    {
        var grille = new Grille
        {
            Edge = Loop(.09f, 4, (-.50f, .975f, .12f), (0, 1.0f, 2), (.50f, .975f, .12f), (.56f, .585f, .10f), (-.56f, .585f, .10f)),
            Depth = (x, y) => OnGrille(x, y).Z,
            Belly = .02f,
            Sag = 0,
            SmileBars = 6,
            UprightBars = 21,
            WingBars = 3,
        };
        var slot = Body.Slot("grille", OnGrille(0, .78f));
        slot.Old(30, "grilleOld", [grille.Surround(Surface.Body), grille.BrokenSmile()]);
        slot.New(31, "grilleTeeth", [grille.Surround(Surface.Bright), Teeth()]);
        slot.New(32, "grilleBullets", [grille.Surround(Surface.Trim), Bullets()]);
        slot.New(33, "grilleComb", [grille.Surround(Surface.Body), grille.Fall()]);
        slot.New(34, "badge", Badge());

        var lamp = V3(.775f, .925f, 2.265f);
        Model Sunk(Model eye) => eye.Scale(.84f).RotY(4).Move(lamp);
        var lamps = Body.Slot("lamps", lamp with { X = 0 });
        // The wing reaches into round lamps.
        Model Round(bool lid = false, bool dead = false) => Sunk(Lamps.Bullet(lid, dead, shallow: true)).Move(0, 0, .025f);
        lamps.Old(35, "lampsOld", [Round(), Round(dead: true).Mirror()]);
        LightHeadlamps(lamps.New(36, "lampsBullet", Round(lid: true).Both()), lamp + V3(0, 0, .135f));
        LightHeadlamps(lamps.New(37, "lampsStacked", Sunk(StackedLamps()).Both()), lamp + V3(0, 0, .11f));
        var sideLamp = frontWing.Ahead(.80f, .665f);
        Body.Slot("fog", sideLamp with { X = 0 }).New(24, "sideLamps", Lamps.Indicator().Move(sideLamp + V3(0, 0, .02f)).Both());

        var bumper = new Bumper(1.42f, .58f, 3.46f, 2.92f, Plate) { Guards = .62f };
        var bumpers = Body.Slot("bumper", V3(0, .44f, 2.55f));
        bumpers.Old(20, "bumperOld", [bumper.Dented().Scale(BumperScale), Irons()]);
        bumpers.New(21, "bumperBlade", [bumper.Blade().Scale(BumperScale), Irons()]);
        bumpers.New(22, "bumperHoops", [Hoops(), Irons()]);
        bumpers.New(23, "bumperBeam", [bumper.Beam().Scale(BumperScale), Irons()]);
    }

    /// <summary>Builds two small lamps in a pale pod that leans outwards.</summary>
    static Model StackedLamps() =>
        new Model
        {
            { Surface.Trim, Box(.27f, .50f, .50f, .07f, 4).Move(0, 0, -.10f) },
            Lamps.Eye().Scale(.62f).Move(0, .115f, .16f),
            Lamps.Eye().Scale(.62f).Move(0, -.115f, .16f),
            { Surface.Bright, Row(2, i => Lathe(20, 1, (.108f, .13f, 0), (.108f, .22f, 0)).Move(0, .23f * i - .115f, 0)) },
        }
            .RotZ(-18)
            .Move(0, .05f, -.04f);

    static Model Irons() => Model.Of(Surface.Frame, Box(.06f, .07f, .26f, .01f, 1).Move(.40f, .44f, 2.46f).Both());

    /// <summary>Builds seven fat teeth under a bar.</summary>
    static Model Teeth()
    {
        var lip = Enumerable.Range(0, 9).Select(i => OnGrille((i - 4) * .125f, .875f));
        var teeth = Row(7, i => Box(.078f, .29f, .13f, .036f, 3).RotX(-12).Move(OnGrille((i - 3) * .145f, .735f)));
        return Model.Of(Surface.Bright, teeth.Add(Sweep(Circle(.036f, 10, .05f), Along([.. lip], Vector3.UnitY))));
    }

    /// <summary>Builds one painted bar with a bright cone on each side.</summary>
    static Model Bullets()
    {
        var bar = Enumerable.Range(0, 9).Select(i => OnGrille((i - 4) * .128f, .78f));
        var cone = Lathe(18, 3, (.115f, -.04f, 0), (.115f, .04f, .02f), (.075f, .06f, 0), (.06f, .13f, .1f), (0, .19f, 0));
        return new()
        {
            { Surface.Trim, Sweep(Rect(.07f, .11f, .03f), Along([.. bar], Vector3.UnitY)) },
            { Surface.Bright, cone.Move(OnGrille(.29f, .78f)).Both() },
        };
    }

    /// <summary>Builds the round badge on the bonnet's nose, above a wide V.</summary>
    Model Badge()
    {
        var wing = Enumerable.Range(0, 6).Select(i => bonnet.Ahead(i * .07f, 1.085f + i * .018f));
        return
        [
            Model.Of(Surface.Bright, Tube([.. wing], .016f, 6).Both()),
            Grille.Badge(default).Scale(.8f).RotX(-16).Move(bonnet.Ahead(0, 1.20f) + V3(0, 0, .012f)),
        ];
    }

    /// <summary>Builds a hot rod's bumper: two upright hoops on a thin bar.</summary>
    Model Hoops()
    {
        var hoop = Rail(.026f, .09f, V3(.40f, .44f, 2.56f), V3(.40f, .34f, 2.72f), V3(.40f, .80f, 2.68f), V3(.40f, .46f, 2.54f));
        return new()
        {
            { Surface.Bright, hoop.Both().Add(Can(.03f, 1.30f, .025f, 10).RotY(90).Move(0, .44f, 2.57f)) },
            NumberPlate.Of(Plate).Scale(BumperScale).Move(0, .44f, 2.61f),
        };
    }
}
