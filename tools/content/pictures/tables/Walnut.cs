namespace Pelvane.Content;

/// <summary>This table background is boards of dark walnut.</summary>
static class Walnut
{
    public static void Paint(Easel e)
    {
        e.Fill("#5A3822");
        e.Glow(e.Width * .5f, e.Height * .38f, e.Height * .60f, "#7C5031", .9f);
        e.Edge("#22120A", .62f);
    }

    public static float Material(float x, float y, Easel e) => Grain.Boards(x, y, e.Width, 240);
}
