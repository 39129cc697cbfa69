/*
 * Draws five mountain and valley pictures, each built by its own method from calls on the Sketch
 * passed in. Fixed shapes are given as literal path strings, while repeated ones, such as pagoda
 * floors, viaduct arches and terraces, are computed in loops. Path text with computed numbers goes
 * through FormattableString.Invariant, because a culture with a decimal comma would turn 25.5 into
 * two coordinates. Scattered petals and leaves take their places from Noise.At. No state is shared
 * between the methods; what matters is the order of calls inside each one, from the sky to the
 * nearest ground.
 */
namespace Pelvane.Content.Photos;

/// <summary>Scenes among mountains and in valleys.</summary>
static class Heights
{
    public static void BlossomPeak(Sketch s)
    {
        s.Sky(620, "#8CC3DA", "#CFE3E2", "#FBE3DC");
        s.Sun(800, 300, 50);
        s.Mountain(420, 640, 2.5f, "#7A8DB0");
        s.Clouds("#FFFDF6", (180, 420, 1.1f), (700, 450, .9f));
        s.Land("#A6C28C", "M0 640C220 590 420 640 620 620S880 590 1000 620");
        s.At(
            800,
            660,
            1.15f,
            () =>
            {
                // Floors are stacked upwards, each 58 higher and 11 narrower in its base measure
                // than the one below: widths 62, 51, 40, 29 at y 0, -58, -116, -174. A fifth floor
                // would still have a positive width of 18, but the spire below would need to move.
                for (int floor = 0; floor < 4; floor++)
                {
                    float width = 62 - 11 * floor,
                        y = -58 * floor;
                    s.Block("#FFF6E3", -width * .62f, y - 44, width * 1.24f, 44);
                    s.Box("#A92C31", -5, y - 34, 10, 34);
                    // The eaves reach 12 beyond the floor's width on each side and the ridge is
                    // half as wide. For floor 0 the path is M-74 -38L-31 -62H31L74 -38Z.
                    s.Facet(
                        "#C94A44",
                        FormattableString.Invariant($"M{-width - 12} {y - 38}L{-width * .5f} {y - 62}H{width * .5f}L{width + 12} {y - 38}Z")
                    );
                }
                // The top roof ends at -174 - 62 = -236. The spire spans -268 to -232, so it sinks
                // 4 into the roof and leaves no gap; it is a fixed number and must follow any
                // change to the floor count or height.
                s.Box("#F4B73F", -2, -268, 4, 36);
            }
        );
        s.Trees("#F2A7B8", (90, 760, 1.5f), (210, 730, 1), (930, 760, 1.35f), (660, 716, .7f));
        s.Land("#8FB574", "M0 750C300 716 700 770 1000 740");
        s.Road("#77747E", "#D8C9A4");
        s.Land("#86AB68", "M0 898H1000");
        // The second argument differs between the two calls so that x and y come from separate
        // values; equal arguments to a repeatable noise would tie the two together. Values from 0
        // to 1 land at x 0 to 1000 and y 400 to 990.
        for (int petal = 0; petal < 40; petal++)
            s.Disc("#F7C3CE", Noise.At(petal, 1, 74) * 1000, 400 + Noise.At(petal, 2, 74) * 590, 5, shade: .9f);
    }

    public static void AutumnRailway(Sketch s)
    {
        s.Sky(560, "#86B4C4", "#D8DCC4", "#F8DFA8");
        s.Clouds("#FFFDF6", (230, 270, .9f), (640, 230, 1.1f));
        s.Mountain(760, 620, 1.7f, "#8A94A0");
        s.Mountain(240, 620, 1.3f, "#97A0A8");
        s.Land("#C98B4A", "M0 600C260 540 420 620 660 590S900 560 1000 590");
        s.Trees("#E0913A", (60, 640, .9f), (300, 620, .7f), (560, 630, .8f), (930, 620, .9f));
        s.Trees("#C9502E", (150, 640, .8f), (440, 630, .7f), (820, 630, .8f));
        // Each pass draws one 120 wide bay with its opening cut into the same outline. The opening
        // runs from x + 20 to x + 100, and a radius of 40 makes its top an exact half circle with
        // the crown at y 600. Neighbouring bays join into piers 40 wide. The last bay starts at
        // 980 and runs past the right edge.
        for (float x = 20; x < 1000; x += 120)
            s.Facet(
                "#B0A08C",
                FormattableString.Invariant($"M{x} 560H{x + 120}V780H{x + 100}V640A40 40 0 0 0 {x + 20} 640V780H{x}Z"),
                x + 60
            );
        s.Box("#C9B9A0", 0, 546, 1000, 18);
        // Cars are 148 long on a step of 160. Wheels reach y 550, just below the top of the deck
        // at 546, so the train sits on the viaduct. Car 3, the rightmost, is the engine and gets
        // its own colour.
        for (int car = 0; car < 4; car++)
        {
            float x = 150 + 160 * car;
            s.Block(car == 3 ? "#2F6F60" : "#DB4B45", x, 480, 148, 58);
            for (int window = 0; window < 4; window++)
                s.Box("#FFE9A8", x + 12 + 33 * window, 492, 20, 20);
            s.Disc("#3E3A44", x + 30, 540, 10);
            s.Disc("#3E3A44", x + 118, 540, 10);
        }
        // The chimney stands on the engine's roof at y 480, near its front end at 778. It uses
        // absolute numbers, as does the smoke trailing to the left, so neither moves with the
        // cars.
        s.Block("#3E3A44", 756, 444, 20, 36);
        s.Clouds("#FFFDF6", (740, 430, .5f), (670, 400, .7f));
        s.Land("#B98A4A", "M0 760C240 730 640 780 1000 748");
        s.Trees("#D97A33", (70, 800, 1.1f), (910, 800, 1.2f));
        s.Road("#6F6A70", "#C9A66C");
        s.Land("#C08F4C", "M0 898H1000");
        for (int leaf = 0; leaf < 26; leaf++)
            s.Disc(leaf % 2 == 0 ? "#E0913A" : "#C9502E", Noise.At(leaf, 1, 75) * 1000, 910 + Noise.At(leaf, 2, 75) * 80, 7);
    }

    public static void RiceTerraces(Sketch s)
    {
        s.Sky(560, "#9CCBC8", "#DCEBD2", "#FBEFC8");
        s.Sun(240, 350, 60);
        // The explicit null fills the place where StarLake passes a colour; leaving it out would
        // hand the choice to the default.
        s.Mountain(560, 560, 1.4f, "#8FB0A4", null);
        s.Mountain(820, 560, 1.1f, "#9DBBAE", null);
        s.Clouds("#FFFDF6", (520, 470, 1.2f), (860, 440, .9f), (120, 500, 1));
        string[] steps = ["#A9C77A", "#8FBF74", "#BFD488", "#86B46A", "#A6CB7C", "#7BAA62"];
        // Terraces go from the highest, y 540, down to y 750 in steps of 42, so each nearer one
        // overlaps the one behind. The bend alternates between 30 and -22, which makes
        // neighbouring edges curve opposite ways. The water line repeats the same curve 8 lower,
        // so the two paths must be edited together.
        for (int i = 0; i < steps.Length; i++)
        {
            float y = 540 + 42 * i,
                bend = i % 2 == 0 ? 30 : -22;
            s.Land(steps[i], FormattableString.Invariant($"M0 {y}C260 {y - bend} 420 {y + bend} 640 {y}S900 {y - bend} 1000 {y + 8}"));
            s.Line(
                "#E6F2E4",
                5,
                FormattableString.Invariant(
                    $"M0 {y + 8}C260 {y + 8 - bend} 420 {y + 8 + bend} 640 {y + 8}S900 {y + 8 - bend} 1000 {y + 16}"
                ),
                .7f
            );
        }
        s.House(820, 640, 1, "#D8B98A", "#9A6A44");
        s.House(160, 690, .9f, "#D8B98A", "#9A6A44");
        s.Palms("#4F8F5C", (930, 780, 1.1f), (70, 780, .9f));
        s.Road("#7D7468", "#C9AE7C");
        s.Land("#7BAA62", "M0 898H1000");
        s.Rows(900, 1000, "#CFE08C", "#E4EDA0");
    }

    public static void Volcano(Sketch s)
    {
        s.Sky(600, "#3A2F52", "#8A4A62", "#E8775A", "#F7B56C");
        s.Stars(30, 260);
        s.Clouds("#6B5068", (560, 250, 1.3f), (480, 300, 1), (640, 190, 1.1f));
        s.At(
            520,
            660,
            1,
            () =>
            {
                s.Shape("#5E4A5C", "M-56 -330H56L330 0H-330Z");
                s.Shape("#433548", "M10 -330H56L330 0H-20L40 -130L0 -220Z");
                s.Shape("#F4893A", "M-50 -330H50L40 -300L52 -220L26 -150L16 -250L-6 -180L-20 -260L-40 -240Z");
                s.Shape("#FFD36C", "M-34 -330H30L20 -290L8 -250L-8 -290L-22 -270Z");
            }
        );
        // The sparks are in absolute coordinates. They start at y 300, 30 above the crater rim,
        // which lies at 660 - 330 = 330 and spans x 464 to 576. Moving the cone means moving them
        // too.
        s.Line("#FFD36C", 7, "M500 300L470 220M520 300L524 190M545 300L590 226");
        s.Land("#6B4A50", "M0 650C240 610 420 676 640 650S900 620 1000 640");
        s.Land("#4F3C46", "M0 730C240 700 560 756 1000 716");
        s.Palms("#3A4A44", (90, 800, 1.3f), (920, 800, 1.5f));
        s.Road("#4A4250", "#7A5A50", "#FFD98C");
        s.Land("#4A3A42", "M0 898H1000");
        s.Facet("#6B5560", "M60 1000L90 930L150 920L190 1000Z", 120);
        s.Facet("#6B5560", "M800 1000L840 940L900 926L950 1000Z", 880);
    }

    public static void Waterfall(Sketch s)
    {
        s.Sky(480, "#7FBCC8", "#C6E0D0", "#F4EBC4");
        s.Sun(180, 300, 46);
        s.Clouds("#FFFDF6", (360, 250, .8f));
        s.Facet("#7A8A7C", "M0 420L160 380L300 420L420 400V780H0Z", 250);
        s.Facet("#6E8074", "M600 400L760 350L900 390L1000 370V780H600Z", 800);
        s.Shape("#8DB562", "M0 420L160 380L300 420L420 400V424L300 446L160 406L0 446Z");
        s.Shape("#7FA658", "M600 400L760 350L900 390L1000 370V396L900 416L760 376L600 424Z");
        // The fall fills the gap between the cliffs exactly, from x 420 to 600. The second strip
        // darkens its right half, and the streaks stay within its height of y 410 to 750.
        s.Box("#CFE8EA", 420, 410, 180, 340);
        s.Box("#A9D2DA", 510, 410, 90, 340);
        s.Line("#FFFFFF", 6, "M450 430V700M484 450V720M540 430V690M576 460V730", .7f);
        s.Shape("#4F9AA8", "M250 790C300 720 700 720 760 790Z");
        s.Clouds("#FFFFFF", (440, 770, .8f), (580, 772, .9f), (510, 780, .8f));
        s.Pines("#3F7A58", (60, 470, .7f), (200, 440, .6f), (680, 420, .7f), (930, 430, .8f));
        // The three arcs share the centre line x 515. Each radius is 5 more than half its chord,
        // for example 190 against 185, so the arcs are slightly less than half circles.
        s.Line("#F2A7B8", 9, "M330 560A190 190 0 0 1 700 560", .45f);
        s.Line("#FFE9A8", 9, "M340 564A180 180 0 0 1 690 564", .45f);
        s.Line("#9FD4E0", 9, "M350 568A170 170 0 0 1 680 568", .45f);
        s.Land("#86AB68", "M0 770C200 750 300 800 500 792S800 750 1000 772");
        s.Trees("#5F9A5C", (80, 806, 1.1f), (900, 806, 1.2f));
        s.Road("#6F7078", "#B9B488");
        s.Land("#7FA658", "M0 898H1000");
        s.Fence(966, "#B98E62");
    }
}
