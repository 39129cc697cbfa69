namespace Pelvane.Content;

/// <summary>This table background is the green felt that every player starts with.</summary>
static class Felt
{
    public static void Paint(Easel e)
    {
        e.Fill("#1A5247");
        e.Glow(e.Width * .5f, e.Height * .40f, e.Height * .62f, "#2E7868", 1f);
        Emblem.Draw(e.Canvas, e.Width * .5f, e.Height * .715f, "#0A2F29", 62);
        e.Edge("#0B2B27", .62f);
    }

    public static float Material(float x, float y, Easel e) => Grain.Felt(x, y);
}
