using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>Bramble is a low, wide pickup with pontoon wings, a domed bonnet, a toothy grin and a wooden bed.</summary>
sealed partial class Bramble : Vehicle
{
    public override string Number => "53";

    readonly Axle front = new(1.62f, .43f, .88f, Twin: false),
        rear = new(-1.55f, .43f, .88f, Twin: false) { IsDriven = true };

    readonly Cab cab = new()
    {
        HalfWidth = Through((.50f, .86f), (.95f, .915f), (1.32f, .90f), (2.02f, .75f)),
        Front = Through((.60f, .88f), (1.34f, .88f), (1.46f, .84f), (1.86f, .60f), (2.06f, .46f)),
        Wide = .91f,
        Back = -.64f,
        Top = 2.04f,
        Seam = 1.86f,
        Sill = .50f,
        Corner = .22f,
        BackCorner = .30f,
        Bow = .14f,
        RoofEdge = .23f,
        CrownX = .06f,
        CornerAngles = [35, 41, 49, 54, 65, 112, 127, 142],
        Door = new((-.35f, .56f, .09f), (.48f, .56f, .09f), (.48f, 1.42f, .2f), (.30f, 1.80f, .10f), (-.35f, 1.80f, .13f)),
        Window = new((-.27f, 1.34f, .07f), (.41f, 1.34f, .04f), (.41f, 1.41f, .1f), (.255f, 1.735f, .08f), (-.27f, 1.735f, .10f)),
        Screen = new((-.70f, 1.46f, .08f), (.70f, 1.46f, .08f), (.62f, 1.80f, .11f), (-.62f, 1.80f, .11f)),
        Handle = new(-.22f, 1.21f),
        Hinge = .50f,
        HingeHeights = [1.22f],
        Wipers = (.16f, -.42f),
    };

    readonly Blister bonnet = new()
    {
        Foot = V3(0, 1.02f, 1.40f),
        HalfWidth = Through((.70f, .74f), (2.45f, .60f)),
        Height = Through((.70f, .41f), (2.45f, .38f)),
        Front = 2.47f,
        Back = -.20f,
        Square = 2.7f,
        FrontSquare = 3.2f,
        BackSquare = 6,
    };

    readonly Blister frontWing = new()
    {
        Foot = V3(.73f, .44f, 1.68f),
        HalfWidth = _ => .385f,
        Height = Through((.50f, .70f), (1.60f, .76f), (2.40f, .75f)),
        Front = 2.38f,
        Back = .48f,
        FrontSquare = 3.6f,
        BackSquare = 2.5f,
    };

    readonly Blister rearWing = new()
    {
        Foot = V3(.715f, .44f, -1.50f),
        HalfWidth = _ => .40f,
        Height = Through((-2.60f, .64f), (-1.55f, .72f), (-.70f, .70f)),
        Front = -.72f,
        Back = -2.58f,
        FrontSquare = 2.9f,
    };

    public Bramble()
    {
        BuildCab();
        BuildNose();
        BuildFace();
        BuildEngines();
        BuildBed();
        BuildTail();
        BuildLoads();
        Wheels(
            [front, rear],
            new("wheelWhitewall", static axle => axle.Whitewall(Surface.HoseRed)),
            new("wheelStar", static axle => axle.Star()),
            new("wheelWires", static axle => axle.Wires(Surface.Brass))
        );
    }

    void BuildCab()
    {
        var backWindow = new Outline((-.42f, 1.46f, .10f), (.42f, 1.46f, .10f), (.40f, 1.73f, .10f), (-.40f, 1.73f, .10f));
        Body.Old(1, "cab", [cab.Shell(), cab.BackWindow(backWindow)]);
        Body.Old(2, "roof", cab.Roof());
        Model inside = [Cabin.Fit(.62f, 1.42f, -.68f, 1.06f, 1.62f), Cabin.Seats(.62f, -.68f, 1.72f)];
        Body.Old(12, "interior", inside.Scale(.86f)).IsInside = true;
        Body.Old(15, "windscreen", [cab.Windscreen(Surface.Bright), cab.OldWipers()]);
        Doors(Body, cab, V3(.90f, 1.1f, .50f), new(.06f, .93f, .46f));
        Mirrors(Body, cab, .53f, 1.30f, V3(1.07f, 1.48f, .62f), tallToo: false);
        var visor = Visor(Body, cab, .68f, .24f);
        visor.New(45, "visorTinted", cab.TintedVisor(.68f, .22f));
    }

    void BuildNose()
    {
        var spine = Enumerable.Range(0, 13).Select(i => bonnet.Above(0, Lerp(.90f, 2.455f, MathF.Sin(i / 12f * MathF.PI / 2))));
        var spear = Enumerable.Range(0, 7).Select(i => bonnet.Side(Lerp(.92f, 1.75f, i / 6f), 1.27f));
        Body.Old(
            5,
            "bonnet",
            new()
            {
                { Surface.Livery, bonnet.Nose(.70f) },
                { Surface.Bright, Tube([.. spine], .014f, 6).Add(Tube([.. spear], .011f, 6).Both()) },
            }
        );

        // The apron fills the space between the wings, and carries the grille.
        var apron = Box(1.32f, .64f, 1.60f, .08f, 3, .25f)
            .Warp(p => p with { Z = p.Z - Bow(p.X) * Smooth(0, .8f, p.Z) })
            .Move(0, .74f, 1.64f)
            .Unfold(p => new(p.Z, p.Y));
        Body.Old(
            8,
            "fenders",
            new()
            {
                { Surface.Livery, frontWing.Wing(front, .505f).Both() },
                { Surface.Livery, apron },
                { Surface.Dark, Box(1.42f, .50f, 1.04f, .04f, 1, .4f).Move(0, .71f, front.Z) },
                Chassis.RunningBoard(.98f, -.98f).Warp(p => V3(p.X * .905f, p.Y - .135f, p.Z)),
            }
        );
        Body.Old(9, "fendersRear", Model.Of(Surface.Livery, rearWing.Wing(rear, .505f, isHalf: true).Both()));
    }
}
