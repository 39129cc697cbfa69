/*
 * Draws four waterside pictures, one per method, each as a fixed run of calls on the Sketch it
 * receives. The methods hold no state and don't call one another, so each can run alone. Calls go
 * from far to near: sky, backdrop and water, then the shore, the road and the foreground strip
 * from y 898, so moving a call changes what overlaps what. Coordinates are absolute on a scene
 * 1000 wide, except inside an At callback, where they are offsets from the point given to At.
 */
namespace Pelvane.Content.Photos;

/// <summary>Scenes by the sea and by lakes.</summary>
static class Coasts
{
    public static void PalmBeach(Sketch s)
    {
        s.Sky(560, "#E8775A", "#F4A46C", "#FBD596");
        s.Sun(520, 470, 96, "#FFF0BE");
        s.Clouds("#F7C39A", (190, 300, 1), (830, 250, .8f));
        s.Water(520, 760, "#C9706A", "#FFE3A3");
        s.Shape("#5C4A5E", "M0 520C60 470 130 476 190 520Z");
        s.Sailboats((700, 560, .6f));
        s.Land("#EFC88E", "M0 720C240 690 420 752 620 726S900 700 1000 716");
        s.Palms("#3F7A5A", (120, 800, 1.7f), (860, 800, 1.45f), (940, 800, 1.05f));
        s.Road("#7A6670", "#E0B47C");
        s.Land("#E9BD80", "M0 898H1000");
        // The trailing 142 is an x within the shape, here the middle of its span from 94 to 190.
        // It doesn't follow the path, so shifting the star means changing both.
        s.Facet("#DB4B45", "M130 960L142 926L154 960L190 960L160 976L170 1000H114L124 976L94 960Z", 142);
        s.Facet("#FFF6E3", "M800 970C800 944 850 944 850 970Z", 825);
    }

    public static void Harbour(Sketch s)
    {
        s.Sky(560, "#6FB2C9", "#B8DAD6", "#F6E6BE");
        s.Sun(180, 360, 52);
        s.Clouds("#FFFDF6", (400, 270, 1), (800, 220, 1.2f));
        s.Birds("#FFFDF6", (300, 380, 1), (350, 350, .8f), (560, 300, .9f));
        s.Water(560, 800, "#3F8FA0");
        // Gives cranes at x 640 and 850 with scales 1 and .85. Both share y 640, so the second
        // stands on the same level and only looks smaller.
        for (int crane = 0; crane < 2; crane++)
            s.At(
                640 + 210 * crane,
                640,
                1 - .15f * crane,
                () =>
                {
                    s.Line("#F4B73F", 12, "M-50 0L-20 -250M50 0L20 -250M-40 -90H40M-28 -180H28");
                    s.Block("#DB8E2B", -34, -278, 68, 34);
                    s.Line("#F4B73F", 12, "M-190 -262H100M0 -278L0 -330L-170 -262");
                    s.Line("#3E3A44", 3, "M-150 -262V-170");
                    s.Block("#2F8FA8", -180, -170, 60, 30);
                }
            );
        s.At(
            330,
            690,
            1.1f,
            () =>
            {
                s.Facet("#DB4B45", "M-230 -60H230L196 20H-190Z", -10);
                s.Box("#FFF6E3", -216, -34, 428, 8);
                string[] cargo = ["#F4B73F", "#2F8FA8", "#7FAE72", "#C76A48", "#F4B73F", "#FFF6E3"];
                // Boxes are 52 wide on a step of 56, which leaves gaps of 4. Six of them run from
                // -150 to 182, between the bridge, which ends at -160, and the bow at 230.
                for (int i = 0; i < cargo.Length; i++)
                {
                    s.Block(cargo[i], -150 + 56 * i, -96, 52, 34);
                    // Only these columns get a second box. Its colour is taken from the end of the
                    // array: with six entries, i = 1 picks cargo[4], i = 2 picks cargo[3] and i =
                    // 4 picks cargo[1], so a box never reuses its own column's entry.
                    if (i is 1 or 2 or 4)
                        s.Block(cargo[^(i + 1)], -150 + 56 * i, -132, 52, 34);
                }
                s.Block("#FFFDF6", -214, -150, 54, 90);
                s.Box("#3E6C80", -206, -138, 38, 14);
            }
        );
        s.Land("#B9AE9C", "M0 760H1000");
        s.Road("#77767E", "#A59A88");
        s.Land("#A89C88", "M0 898H1000");
        s.Disc("#7A5A40", 110, 950, 34);
        s.Line("#C9A27A", 8, "M86 940H134M84 960H136");
        s.Block("#C76A48", 820, 914, 110, 60);
    }

    public static void Fjord(Sketch s)
    {
        s.Sky(520, "#7FB4CC", "#BFDCE0", "#F2EBD2");
        s.Clouds("#FFFDF6", (520, 260, 1.1f), (330, 330, .6f));
        s.Mountain(90, 600, 2.3f, "#5F7F88");
        s.Mountain(900, 600, 2.5f, "#557480");
        s.Mountain(330, 600, 1.3f, "#7F9DA4");
        s.Mountain(650, 600, 1.2f, "#86A4AA");
        // Both strips of the fall end at y 600, ten below the 590 passed to Water, so the water
        // has to come after them to meet their foot.
        s.Box("#E6F4F4", 786, 330, 12, 270);
        s.Box("#C6DEE2", 794, 330, 6, 270);
        s.Water(590, 780, "#3B7F92");
        s.Land("#7FA36A", "M0 740C200 700 300 770 520 748S860 700 1000 730");
        s.House(110, 776, 1.1f, "#C94A44", "#4A4450");
        s.House(210, 784, .9f, "#F4E6C8", "#4A4450");
        s.House(850, 770, 1.2f, "#C94A44", "#4A4450");
        s.Pines("#3F6F58", (40, 790, .8f), (940, 786, .95f), (760, 790, .7f));
        s.Road("#6F7078", "#A9B48C");
        s.Land("#86AB68", "M0 898H1000");
        s.Fence(968, "#F4E6C8");
    }

    public static void StarLake(Sketch s)
    {
        s.Sky(600, "#1B2448", "#3A3E74", "#8A6590", "#E3A58A");
        s.Stars(90, 470);
        s.Disc("#FFF0C4", 690, 290, 46, shade: .92f);
        s.Mountain(160, 590, 1.2f, "#4A4A78", "#C9B8D8");
        s.Mountain(420, 590, .9f, "#565486", "#C9B8D8");
        s.Mountain(840, 590, 1.4f, "#45456E", "#C9B8D8");
        s.Water(590, 790, "#5C5A8C", "#F0C8A8");
        // The mirrored peaks repeat the x and y of the first and third mountains. Their half
        // widths, 180 and 210, are 150 times those mountains' scales of 1.2 and 1.4, so a change
        // to either mountain must be carried over here by hand.
        s.At(160, 590, 1, () => s.Shape("#3A3A62", "M-180 0H180L20 150Z", .5f));
        s.At(840, 590, 1, () => s.Shape("#3A3A62", "M-210 0H210L30 176Z", .5f));
        // Both glints are centred on x 690, the x of the moon's disc.
        s.Shape("#FFF0C4", "M664 620H716L704 634H676ZM670 650H710L702 660H678Z", .7f);
        s.Land("#3F4468", "M0 770C260 740 560 790 1000 756");
        s.Pines("#2B3458", (60, 800, 1.3f), (150, 804, 1), (900, 800, 1.4f), (810, 806, .9f));
        s.Road("#4A4A66", "#5A5876", "#FFE3A3");
        s.Land("#343A5C", "M0 898H1000");
        s.Facet("#C76A48", "M730 980L790 908L850 980Z", 790);
        s.Shape("#FFD98C", "M774 980L790 934L806 980Z");
    }
}
