/*
 * Draws five open-country pictures, one method for each, by sending shapes to the Sketch in order
 * from the sky to the foreground. Things that occur several times, such as trees, rocks and cacti,
 * are drawn once in local coordinates around their foot at 0, 0 and placed by At with a position
 * and a scale. Their positions come from short tuple arrays, so adding one means adding a tuple.
 * The methods neither share data nor depend on one another.
 */
namespace Pelvane.Content.Photos;

/// <summary>Scenes in open country.</summary>
static class Plains
{
    public static void TulipFields(Sketch s)
    {
        s.Sky(600, "#7DB9D2", "#C4E0DC", "#FBEBC0");
        s.Clouds("#FFFDF6", (220, 290, 1.2f), (600, 230, .9f), (860, 330, 1));
        s.Land("#9DBE78", "M0 620C300 600 700 630 1000 610");
        s.Poplars("#5F8F5C", (380, 640, .7f), (430, 640, .8f), (480, 640, .7f), (530, 640, .75f));
        s.Windmill(200, 660, 1.5f);
        s.Windmill(800, 650, 1.15f, "#E9D3AE", "#4F6F80");
        // The four flower bands meet without gaps at y 690, 722 and 758. Their heights grow from
        // 30 to 38 towards the viewer to suggest depth.
        s.Shape("#DB4B45", "M0 660H1000V690H0Z");
        s.Shape("#F4B73F", "M0 690H1000V722H0Z");
        s.Shape("#E890A8", "M0 722H1000V758H0Z");
        s.Shape("#FFF6E3", "M0 758H1000V796H0Z");
        // Draws paths across the flower bands that converge towards x 500. The upper end keeps .55
        // of the distance from the centre: x = 600 gives 555 at y 660 and 600 at y 796, with
        // widths 5 and 14. The range goes well beyond 0 to 1000 because the upper ends are pulled
        // inwards; starting at 0 would leave the first one at 225.
        for (float x = -700; x < 1700; x += 130)
            s.Shape("#6F9A58", FormattableString.Invariant($"M{500 + (x - 500) * .55f} 660h5L{x + 14} 796H{x}Z"));
        s.Road("#77747E", "#A9BE7C");
        s.Land("#7FA658", "M0 898H1000");
        s.Rows(902, 1000, "#DB4B45", "#F4B73F");
    }

    public static void Savannah(Sketch s)
    {
        s.Sky(640, "#D9603F", "#F0924E", "#FBD08A");
        s.Sun(620, 520, 130, "#FFE9A8");
        s.Birds("#5A3A34", (300, 330, 1.2f), (350, 300, .9f), (400, 340, .8f));
        s.Mountain(180, 640, 1.2f, "#B5683F", null);
        s.Land("#D99A4A", "M0 630C300 610 700 644 1000 624");
        // Scale and y go together here: the largest tree stands lowest, at y 770, and the smallest
        // at 660, which makes it look far away.
        foreach (var (x, y, scale) in ((float, float, float)[])[(170, 770, 1.7f), (860, 750, 1.3f), (560, 660, .6f)])
            s.At(
                x,
                y,
                scale,
                () =>
                {
                    s.Line("#5A3A34", 8, "M0 0C4 -40 -4 -60 0 -92M-1 -60L-40 -100M0 -64L44 -104");
                    s.Facet("#5F6B3A", "M-92 -96C-80 -130 -30 -122 0 -136C34 -124 80 -130 94 -96C40 -88 -40 -88 -92 -96Z");
                }
            );
        // Both animals share y 770, so they stand on one level and the scale alone tells them
        // apart.
        foreach (var (x, scale) in ((float, float)[])[(690, 1f), (750, .7f)])
            s.At(
                x,
                770,
                scale,
                () =>
                {
                    s.Shape("#8A5038", "M-60 -70C-64 -104 -40 -112 0 -110C30 -110 40 -100 44 -76V0H30V-44H-34V0H-50V-50Z");
                    s.Shape("#8A5038", "M30 -104C60 -112 74 -96 72 -70C70 -40 74 -24 84 -14L76 -8C60 -18 56 -46 54 -66Z");
                    s.Shape("#74402C", "M26 -104C44 -108 50 -92 44 -72C34 -66 24 -80 26 -104Z");
                    s.Shape("#FFF6E3", "M64 -62C74 -56 86 -56 92 -62C86 -48 72 -46 62 -52Z");
                }
            );
        // This ground edge, at y 740 to 776, comes after the trees and animals so that it overlaps
        // the feet placed around y 770.
        s.Land("#C98A42", "M0 762C300 740 700 776 1000 756");
        s.Road("#7A5F58", "#D9A45C", "#FFE9A8");
        s.Land("#D09448", "M0 898H1000");
        // Seven tufts, from x 40 to 940. Only x changes, and each foreach or loop value is used
        // while At runs.
        for (float x = 40; x < 1000; x += 150)
            s.At(x, 980, 1, () => s.Line("#9A6A34", 5, "M0 0L-16 -44M0 0V-54M0 0L18 -40"));
    }

    public static void WindFarm(Sketch s)
    {
        s.Sky(600, "#6FA8CC", "#B4D6DE", "#F4F0CC");
        s.Sun(830, 290, 56);
        s.Clouds("#FFFDF6", (150, 260, 1), (500, 310, 1.3f));
        s.Land("#B9CC7C", "M0 600C200 540 420 580 600 560S860 520 1000 570");
        s.Turbines((150, 590, 1), (340, 580, .8f), (560, 570, 1.1f), (760, 560, .75f), (900, 570, 1.2f));
        s.Land("#D9C067", "M0 670C240 630 560 690 1000 640");
        // The furrows run from x -20 to 1020, so their stroke ends fall outside the scene.
        s.Line("#C4A850", 4, "M-20 760C300 690 640 720 1020 680M-20 800C300 730 640 760 1020 720M-20 720C300 660 640 690 1020 650");
        // Each bale is two discs on one centre, the smaller drawn second so that it shows as the
        // core.
        foreach (float x in (float[])[120, 240, 860])
        {
            s.Disc("#E9CF7C", x, 756, 32);
            s.Disc("#B99A48", x, 756, 14, shade: 1, opacity: .5f);
        }
        s.Road("#72727A", "#C9B56C");
        s.Land("#D0B65C", "M0 898H1000");
        s.Rows(904, 1000, "#F4DC86", "#F9E7A4");
    }

    public static void BalloonMorning(Sketch s)
    {
        s.Sky(640, "#7C9CCB", "#E6B5B0", "#FCE0B0");
        s.Sun(760, 560, 70);
        s.Balloons(
            (200, 470, 1.3f, "#DB4B45"),
            (470, 330, .8f, "#2F8FA8"),
            (700, 420, 1, "#F4B73F"),
            (890, 320, .7f, "#7FAE72"),
            (360, 530, .5f, "#C76A90")
        );
        s.Clouds("#FFF6E3", (560, 500, .8f), (90, 300, .7f));
        // The cap starts at -122, 8 below the top of the column at -130, and is 8 wider on each
        // side, so it overhangs and leaves no seam. All columns stand at y 720 and rely on the
        // ground drawn next to overlap their feet.
        foreach (var (x, scale) in ((float, float)[])[(80, 1.2f), (170, .8f), (640, .9f), (860, 1.4f), (950, 1)])
            s.At(
                x,
                720,
                scale,
                () =>
                {
                    s.Facet("#E0B08A", "M-44 0L-18 -130H18L44 0Z");
                    s.Facet("#9A6A58", "M-26 -122L0 -160L26 -122Z");
                    s.Box("#6B4A48", -6, -60, 12, 18);
                }
            );
        s.Land("#D9A880", "M0 690C260 660 520 716 1000 680");
        s.Land("#C79468", "M0 760C260 740 620 780 1000 750");
        s.Poplars("#7F8F5C", (470, 780, .6f), (520, 784, .7f));
        s.Road("#7F6F74", "#DDB088");
        s.Land("#CC9A70", "M0 898H1000");
        s.Facet("#E0B08A", "M90 1000L120 930L160 920L200 1000Z", 140);
        s.Facet("#E0B08A", "M830 1000L860 944L900 930L930 1000Z", 880);
    }

    public static void CanyonArch(Sketch s)
    {
        s.Sky(620, "#5FA0C4", "#B0D4D8", "#F9E4B8");
        s.Sun(500, 470, 54);
        s.Clouds("#FFFDF6", (840, 250, .9f), (130, 290, .7f));
        s.Facet("#D98F5C", "M0 560L90 540L170 560L230 700H0Z", 110);
        s.Facet("#D98F5C", "M800 700L850 530L940 510L1000 530V700Z", 900);
        // Outer edge and opening form one closed outline, so the sky and the sun at 500, 470 show
        // through without a second shape. The opening lies between x 340 and 690 at its foot, with
        // its crown near y 440. Both feet end at y 760, below the ground edge that follows.
        s.Facet(
            "#C9693F",
            "M230 760C240 560 260 330 480 310C720 300 770 520 790 760H690C680 620 660 440 500 440C370 450 350 620 340 760Z",
            520
        );
        s.Line("#E08A5A", 8, "M262 560C290 420 370 344 480 338M250 660C256 600 262 580 268 560", .8f);
        s.Land("#DDA066", "M0 720C240 700 560 744 1000 712");
        foreach (var (x, scale) in ((float, float)[])[(90, 1.1f), (900, 1.3f)])
            s.At(
                x,
                800,
                scale,
                () =>
                {
                    // One thick stroke makes the trunk and both arms. The thin darker stroke
                    // repeats the trunk and right arm, moved right by 6 and 4, and so must come
                    // second.
                    s.Line("#4F8F5C", 22, "M0 -8V-120M0 -50H-34V-84M0 -34H34V-74");
                    s.Line("#3C7048", 8, "M6 -8V-120M38 -40V-74");
                }
            );
        s.Road("#77666A", "#E0AE78");
        s.Land("#D6985E", "M0 898H1000");
        s.Facet("#B9623C", "M120 1000L150 936L210 930L240 1000Z", 180);
        s.Disc("#7FAE72", 850, 980, 26);
    }
}
