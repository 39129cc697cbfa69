/*
 * Draws seven pictures of towns and sights, each method turning a Sketch into one finished scene
 * through calls ordered from far to near. Larger objects are composed inside At callbacks, some
 * with further At calls nested in them, so their parts use offsets from the object's own origin.
 * Several callbacks read the counter of an enclosing for loop, which C# captures as one shared
 * variable; they come out right only if At runs the callback before it returns. Nothing is kept
 * between methods, and each can be called alone.
 */
namespace Pelvane.Content.Photos;

/// <summary>Scenes in towns and at sights.</summary>
static class Towns
{
    public static void MarketSquare(Sketch s)
    {
        s.Sky(600, "#7FBAD0", "#CDE2DA", "#FBE8BE");
        s.Clouds("#FFFDF6", (160, 260, 1), (820, 290, 1.1f));
        s.Birds("#6B5A60", (380, 290, 1), (420, 270, .8f));
        (string Wall, string Roof)[] fronts =
        [
            ("#E9B56C", "#B5533C"),
            ("#D97F66", "#8E4A3C"),
            ("#F4E6C8", "#B5533C"),
            ("#8FB0A4", "#7A4A40"),
            ("#E6A07A", "#B5533C"),
            ("#C9D0A0", "#8E4A3C"),
            ("#F0CF8C", "#B5533C"),
        ];
        // House centres run from x 72 to 930 in steps of 143. Walls are 140 wide, leaving gaps of
        // 3, while the 152 wide roofs overlap their neighbours. The callback indexes fronts with
        // the loop counter, so running it after the loop would read fronts[7], past the end. An
        // eighth entry would start at x 1003, outside the scene.
        for (int i = 0; i < fronts.Length; i++)
            s.At(
                72 + 143 * i,
                770,
                1,
                () =>
                {
                    s.Facet(fronts[i].Wall, "M-70 0V-230H70V0Z");
                    s.Facet(fronts[i].Roof, "M-76 -224L-46 -290H46L76 -224Z");
                    // Lays six windows out in three columns and two rows from one counter: the
                    // remainder gives the column, the quotient the row. Window 4 is column 1, row
                    // 1, at x -12, y -136.
                    for (int window = 0; window < 6; window++)
                        s.Box("#5A7F8C", -50 + 38 * (window % 3), -200 + 64 * (window / 3), 24, 38);
                    s.Box("#FFF6E3", -56, -74, 112, 12);
                    s.Box("#6B4A38", -14, -56, 28, 56);
                }
            );
        // The clock tower comes after the houses because it stands in front of the middle one,
        // whose centre is at x 501.
        s.At(
            500,
            770,
            1,
            () =>
            {
                s.Facet("#E6D2AC", "M-52 0V-400H52V0Z");
                s.Facet("#2F6F70", "M-64 -396L0 -520L64 -396Z");
                s.Disc("#FFFDF6", 0, -330, 36, shade: .92f);
                // Both hands start at 0, -330, the centre of the clock face.
                s.Line("#3E3A44", 5, "M0 -330V-354M0 -330L16 -320");
                s.Shape("#6B4A38", "M-24 0V-70A24 24 0 0 1 24 -70V0Z");
            }
        );
        s.Box("#C9B9A0", 0, 760, 1000, 40);
        s.Road("#8A8288", "#D8C8AC");
        s.Land("#CDBBA0", "M0 898H1000");
        for (int stall = 0; stall < 3; stall++)
            s.At(
                150 + 350 * stall,
                1000,
                1,
                () =>
                {
                    // Six stripes of 24 make an awning 144 wide, centred on the stall from -72 to
                    // 72, which is 8 wider on each side than the counter.
                    for (int stripe = 0; stripe < 6; stripe++)
                        s.Box(stripe % 2 == 0 ? "#DB4B45" : "#FFF6E3", -72 + 24 * stripe, -86, 24, 34);
                    s.Box("#9A7250", -64, -40, 128, 40);
                }
            );
    }

    public static void Fairground(Sketch s)
    {
        s.Sky(620, "#2E2A5C", "#6B4A86", "#D97F86", "#F9C08A");
        s.Stars(40, 300);
        s.At(
            270,
            470,
            1,
            () =>
            {
                s.Line("#FFF6E3", 12, "M0 0L-90 290M0 0L90 290");
                // The rim is made of two half circles, since a single SVG arc whose start and end
                // coincide draws nothing.
                s.Line("#F4B73F", 10, "M-200 0A200 200 0 1 1 200 0A200 200 0 1 1 -200 0Z");
                // Ten spokes of 36 degrees fill the circle. The loop bound, the 36 and the divisor
                // 10 belong together, and the count must stay even or two cabins of one colour
                // would meet.
                for (int spoke = 0; spoke < 10; spoke++)
                {
                    s.At(0, 0, 1, () => s.Line("#E8C07A", 4, "M0 0V-200"), 36 * spoke);
                    float angle = MathF.Tau * spoke / 10;
                    // Cabins are placed by sine and cosine and get no rotation, unlike the spokes,
                    // so they hang upright. Spoke 0 gives 0, -200, the top of the rim, and spoke 5
                    // gives 0, 200, the bottom.
                    s.At(
                        200 * MathF.Sin(angle),
                        -200 * MathF.Cos(angle),
                        1,
                        () => s.Facet(spoke % 2 == 0 ? "#DB4B45" : "#2F8FA8", "M-22 4H22L16 36H-16Z")
                    );
                }
                s.Disc("#FFE9A8", 0, 0, 20);
            }
        );
        s.At(
            790,
            770,
            1.2f,
            () =>
            {
                // Eight stripes of 30 fill the tent wall from -120 to 120. The roof, at 140 to
                // each side, starts 4 below the top of the wall at -110 and overlaps it.
                for (int stripe = 0; stripe < 8; stripe++)
                    s.Box(stripe % 2 == 0 ? "#DB4B45" : "#FFF6E3", -120 + 30 * stripe, -110, 30, 110);
                s.Facet("#C94A44", "M-140 -106L0 -220L140 -106Z");
                s.Shape("#FFF6E3", "M0 -220L-46 -106H-92ZM0 -220L46 -106H92Z");
                s.Shape("#F4B73F", "M0 -220V-262L40 -248L4 -236Z");
                s.Shape("#3A2A40", "M-24 0V-60L0 -90L24 -60V0Z");
            }
        );
        s.Line("#FFE3A3", 3, "M0 610Q250 700 500 620T1000 600");
        // Twenty lamps sit at x 25 to 975. A step of .63 radians is about a tenth of a full turn,
        // so their height repeats every ten lamps, swinging 30 around y 640.
        for (int lamp = 0; lamp < 20; lamp++)
            s.Disc("#FFE9A8", 25 + 50 * lamp, 640 + 30 * MathF.Sin(lamp * .63f), 9, shade: 1);
        s.Land("#5A4A70", "M0 766H1000");
        s.Road("#4F4866", "#7A6484", "#FFE3A3");
        s.Land("#4A3F62", "M0 898H1000");
        s.Balloons((120, 1010, .5f, "#F4B73F"), (170, 990, .5f, "#DB4B45"), (880, 1000, .5f, "#2F8FA8"));
    }

    public static void NightCity(Sketch s)
    {
        s.Sky(640, "#141C3C", "#2A3566", "#5C4A86");
        s.Stars(60, 300);
        s.Disc("#FFF0C4", 180, 280, 44, shade: .92f);
        // The far row is nearly closed, with 84 wide towers on a step of 88. Noise values from 0
        // to 1 put the tops at y 330 to 500.
        for (int i = 0; i < 12; i++)
            s.TowerBlock(-20 + 88 * i, 330 + 170 * Noise.At(i, 1, 76), 84, 780, i % 2 == 0 ? "#3A4272" : "#46487E");
        // The near row has lower tops, y 520 to 630, and wider gaps, 108 on a step of 156, so the
        // far row shows above and between. Passing 2 instead of 1 gives it heights of its own.
        for (int i = 0; i < 7; i++)
            s.TowerBlock(-30 + 156 * i, 520 + 110 * Noise.At(i, 2, 76), 108, 780, i % 2 == 0 ? "#565088" : "#4A4A80");
        s.Line("#E87FA0", 8, "M448 540h70v40h-70Z");
        s.Line("#7FD4D8", 8, "M760 600v90M790 600v90");
        s.Box("#3A3A62", 0, 770, 1000, 30);
        s.Lamps(800, 90, 300, 700, 910);
        s.Road("#3E3F60", "#5A5880", "#FFE3A3");
        s.Land("#34365A", "M0 898H1000");
        s.Shape("#FFE9A8", "M60 930H180V936H60ZM420 960H600V966H420ZM780 926H940V932H780Z", .35f);
    }

    public static void LakeCastle(Sketch s)
    {
        s.Sky(580, "#7AAFD0", "#C0DAE0", "#F8E6C4");
        s.Sun(170, 320, 50);
        s.Clouds("#FFFDF6", (330, 250, .9f), (880, 260, 1.1f));
        s.Mountain(140, 620, 1.3f, "#8A9DB0");
        s.Mountain(900, 620, 1.5f, "#8296AA");
        s.Land("#8FB57C", "M0 610C220 590 330 600 400 560C500 500 620 500 720 560C800 610 900 600 1000 604");
        s.At(
            560,
            540,
            1.1f,
            () =>
            {
                s.Block("#F4E6C8", -100, -90, 200, 90);
                // Each tower is drawn up from y 0, so its top is at -height. The roof and the
                // window, 26 below the top, are derived from that and follow a changed height.
                foreach (var (x, height) in ((float, float)[])[(-110, 150), (-46, 200), (40, 240), (108, 140)])
                {
                    s.Block("#FFF6E3", x - 21, -height, 42, height);
                    s.At(x, -height, 1, () => s.Facet("#4F6F98", "M-28 2L0 -72L28 2Z"));
                    s.Box("#5F7F98", x - 5, 26 - height, 10, 20);
                }
                s.Shape("#6B4A38", "M-20 0V-36A20 20 0 0 1 20 -36V0Z");
                // The flag's foot is fixed at 40, -312: the tower of height 240 plus its 72 high
                // roof. Unlike roof and window, it doesn't follow the array.
                s.Shape("#DB4B45", "M40 -312V-342L70 -332L42 -324Z");
            }
        );
        s.Trees("#5F9A5C", (330, 620, .6f), (400, 610, .5f), (740, 620, .6f), (800, 626, .7f));
        s.Water(640, 790, "#5A9AB4");
        // The pale reflection is centred on x 560, the castle's x, and needs the water beneath it.
        s.Shape("#DCE6E0", "M440 650H680L640 720H480Z", .3f);
        s.Sailboats((180, 706, .5f));
        s.Land("#86AB68", "M0 770C260 746 640 786 1000 756");
        s.Poplars("#4F8458", (50, 800, 1.1f), (110, 800, .9f), (900, 800, 1), (955, 800, 1.2f));
        s.Road("#74727A", "#CDBE94");
        s.Land("#7FA658", "M0 898H1000");
        s.Rows(904, 1000, "#E890A8", "#FFF6E3");
    }

    public static void RocketPark(Sketch s)
    {
        s.Sky(620, "#5FA6C8", "#B4D8DA", "#FBE4BC");
        s.Sun(840, 300, 54);
        s.Clouds("#FFFDF6", (190, 290, 1.1f), (640, 230, .8f));
        s.Land("#A9BE84", "M0 640C300 610 700 650 1000 626");
        s.At(
            300,
            770,
            1.15f,
            () =>
            {
                s.Line("#C94A44", 9, "M90 0V-400M140 0V-400M90 -60L140 -110M90 -160L140 -210M90 -260L140 -310M90 -400H30M90 -200H40");
                s.Facet("#DB4B45", "M-40 -110L-92 -10V20L-40 -20ZM40 -110L92 -10V20L40 -20Z");
                s.Facet("#FFFDF6", "M-44 -10C-54 -180 -50 -300 0 -420C50 -300 54 -180 44 -10Z");
                s.Facet("#DB4B45", "M-27 -344C-20 -374 -10 -398 0 -420C10 -398 20 -374 27 -344Z");
                s.Disc("#3E6C80", 0, -260, 20);
                s.Box("#F4B73F", -47, -120, 94, 14);
                s.Block("#5A5A66", -26, -10, 52, 20);
            }
        );
        s.At(
            790,
            760,
            1,
            () =>
            {
                s.Block("#E6D8BC", -120, -90, 240, 90);
                s.Facet("#9DB4BC", "M-80 -90A80 80 0 0 1 80 -90Z");
                // The slit runs from -170, the crown of the dome of radius 80, to -90, the top of
                // the building.
                s.Box("#3E4A5C", -8, -170, 16, 80);
                for (int window = 0; window < 5; window++)
                    s.Box("#5F8FA0", -104 + 44 * window, -62, 28, 22);
            }
        );
        s.Land("#9AB274", "M0 756C300 740 700 770 1000 750");
        s.Road("#74747C", "#C9BE94");
        s.Land("#8FAA68", "M0 898H1000");
        s.Fence(968);
    }

    public static void WorkshopNight(Sketch s)
    {
        s.Sky(620, "#1A2244", "#3E3A6E", "#8A5A80");
        s.Stars(70, 420);
        (float X, float Y, string Colour)[] fireworks = [(220, 330, "#F4B73F"), (500, 270, "#E8695C"), (800, 340, "#7FD4D8")];
        // Each burst has 14 rays, long and short in turn, which needs an even count. The f in 360f
        // matters: whole-number division would give 25 degrees instead of about 25.7, leaving a
        // gap 10 degrees too wide after the last ray.
        foreach (var (x, y, colour) in fireworks)
            for (int ray = 0; ray < 14; ray++)
                s.At(x, y, 1, () => s.Line(colour, 5, ray % 2 == 0 ? "M0 -34V-92" : "M0 -26V-64"), 360f / 14 * ray);
        s.Land("#34365E", "M0 640C260 600 640 650 1000 616");
        s.At(
            500,
            780,
            1.2f,
            () =>
            {
                s.Facet("#A9523C", "M-220 0V-170L0 -270L220 -170V0Z");
                s.Facet("#5A3A44", "M-244 -158L0 -270V-300L-250 -184ZM244 -158L0 -270V-300L250 -184Z");
                s.Box("#3A2A30", -130, -140, 260, 140);
                s.Box("#FFD98C", -120, -130, 240, 130);
                // Covers the right half of the lit doorway, so it has to follow the full-width
                // box.
                s.Box("#F2B552", 0, -130, 120, 130);
                s.Disc("#12302B", 0, -200, 28, shade: 1);
                s.Line("#F4B73F", 5, "M-20 -200A20 20 0 1 1 20 -200A20 20 0 1 1 -20 -200Z");
                // The light on the ground starts at the doorway's width, -120 to 120, and spreads
                // to 190 on each side, so it should change with the door.
                s.Shape("#FFD98C", "M-120 0H120L190 30H-190Z", .45f);
            }
        );
        s.Pines("#2B3A54", (70, 800, 1.4f), (170, 806, 1), (850, 806, 1.1f), (940, 800, 1.5f));
        s.Lamps(800, 230, 790);
        s.Road("#45446A", "#5E5878", "#FFE3A3");
        s.Land("#30345A", "M0 898H1000");
        s.Fence(968, "#8A7A98");
    }
}
