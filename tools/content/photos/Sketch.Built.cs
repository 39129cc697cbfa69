namespace Pelvane.Content.Photos;

// These parts of a scene are built by people. Their origin is the middle of their foot.

partial class Sketch
{
    const string Lit = "#FFD98C";

    /// <summary>Draws the road across the scene, with its verges and the lane's dashes, and the truck on it.</summary>
    public void Road(string tar = "#6F6C76", string verge = "#C9B98C", string dashes = "#FFF6E3")
    {
        Box(verge, 0, 794, Size, 106);
        Box(tar, 0, 804, Size, 86);
        Box(Darker(tar, .86f), 0, 847, Size, 43);
        for (float x = 20; x < Size; x += 128)
            Box(dashes, x, 858, 64, 7);
        Truck();
    }

    /// <summary>Draws a house with a gable towards the viewer.</summary>
    public void House(float x, float y, float scale, string wall, string roof, bool isLit = false) =>
        At(
            x,
            y,
            scale,
            () =>
            {
                Facet(wall, "M-40 0V-52L0 -84L40 -52V0Z");
                Shape(roof, "M-50 -48L0 -92V-78L-44 -40Z");
                Shape(Darker(roof, .78f), "M50 -48L0 -92V-78L44 -40Z");
                string glass = isLit ? Lit : "#5F8FA0";
                Box(glass, -26, -46, 15, 18);
                Box(glass, 11, -46, 15, 18);
                Box("#6B4A38", -8, -28, 16, 28);
            }
        );

    /// <summary>Draws a tower block whose windows are lit at random.</summary>
    public void TowerBlock(float left, float top, float width, float bottom, string colour)
    {
        Block(colour, left, top, width, bottom - top);
        for (float y = top + 16; y < bottom - 20; y += 26)
        for (float x = left + 10; x < left + width - 12; x += 18)
            if (Noise.At((int)x, (int)y, 73) < .55f)
                Box(Lit, x, y, 8, 12);
    }

    public void Sailboats(params (float X, float Y, float Scale)[] places)
    {
        foreach (var (x, y, scale) in places)
            At(
                x,
                y,
                scale,
                () =>
                {
                    Shape("#FFFDF6", "M-4 -12V-96L-46 -12Z");
                    Shape("#E0D3BC", "M4 -12V-82L38 -12Z");
                    Facet("#DB4B45", "M-50 -6H46L32 14H-36Z");
                }
            );
    }

    /// <summary>Draws a windmill with cloth sails.</summary>
    public void Windmill(float x, float y, float scale, string body = "#FFF6E3", string cap = "#B5533C") =>
        At(
            x,
            y,
            scale,
            () =>
            {
                Facet(body, "M-34 0L-20 -120H20L34 0Z");
                Facet(cap, "M-26 -118C-24 -150 24 -150 26 -118Z");
                Box("#6B4A38", -9, -30, 18, 30);
                Box("#5F8FA0", -7, -82, 14, 16);
                for (int sail = 0; sail < 4; sail++)
                    At(
                        0,
                        -128,
                        1,
                        () =>
                        {
                            Box("#6B4A38", -2, -96, 4, 96);
                            Box("#F4E6C8", 2, -94, 17, 70);
                            Line("#C9B391", 2, "M2 -76H19M2 -58H19M2 -40H19");
                        },
                        turn: 20 + 90 * sail
                    );
            }
        );

    /// <summary>Draws a slim wind turbine.</summary>
    public void Turbines(params (float X, float Y, float Scale)[] places)
    {
        foreach (var (x, y, scale) in places)
            At(
                x,
                y,
                scale,
                () =>
                {
                    Facet("#FFFDF6", "M-6 0L-3 -210H3L6 0Z");
                    for (int blade = 0; blade < 3; blade++)
                        At(0, -210, 1, () => Facet("#FFFDF6", "M-3 0C-10 -30 -6 -70 0 -104C4 -70 5 -30 3 0Z"), turn: 14 + 120 * blade);
                    Disc("#DB4B45", 0, -210, 6);
                }
            );
    }

    public void Balloons(params (float X, float Y, float Scale, string Colour)[] places)
    {
        foreach (var (x, y, scale, colour) in places)
            At(
                x,
                y,
                scale,
                () =>
                {
                    Line("#6B4A38", 2, "M-20 -36L-10 -10M20 -36L10 -10");
                    Facet(colour, "M0 -150C58 -150 74 -92 24 -34H-24C-74 -92 -58 -150 0 -150Z");
                    Shape("#FFF6E3", "M0 -150C22 -150 26 -92 9 -34H-9C-26 -92 -22 -150 0 -150Z");
                    Block("#9A7250", -12, -12, 24, 18);
                }
            );
    }

    /// <summary>Draws a lamp post with its light.</summary>
    public void Lamps(float y, params float[] places)
    {
        foreach (float x in places)
        {
            Box("#3A2A40", x - 3, y - 74, 6, 74);
            Disc("#FFE9A8", x, y - 78, 26, shade: 1, opacity: .25f);
            Disc("#FFE9A8", x, y - 78, 10, shade: 1);
        }
    }

    /// <summary>Draws a fence along the whole width.</summary>
    public void Fence(float y, string colour = "#FFF6E3")
    {
        Box(Darker(colour, .88f), 0, y - 38, Size, 7);
        Box(Darker(colour, .88f), 0, y - 20, Size, 7);
        for (float x = 24; x < Size; x += 94)
            Block(colour, x, y - 52, 12, 52);
    }
}
