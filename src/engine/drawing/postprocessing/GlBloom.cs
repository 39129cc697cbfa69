using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>
/// Spreads the bright parts of a picture. It is halved several times and doubled again, so a wide glow costs no more than a few small
/// pictures.
/// </summary>
sealed class GlBloom : IDisposable
{
    const int MostLevels = 6,
        SmallestSide = 8;

    readonly List<GlColorBuffer> levels = [];

    public GlBloom(GL gl, int width, int height)
    {
        int count = Math.Clamp(int.Log2(Math.Min(width, height) / SmallestSide), 1, MostLevels);
        for (int i = 1; i <= count; i++)
            levels.Add(new(gl, Math.Max(1, width >> i), Math.Max(1, height >> i), isHdr: true));
    }

    /// <summary>Returns the glow in half of the picture's size.</summary>
    public GlColorBuffer Run(GlPasses passes, GlColorBuffer picture, float threshold, float scatter)
    {
        for (int i = 0; i < levels.Count; i++)
        {
            passes.Read(i == 0 ? picture : levels[i - 1], PostShaders.BloomDown, i == 0 ? "BRIGHT" : "").Set("threshold", threshold);
            passes.Draw(levels[i]);
        }
        for (int i = levels.Count - 1; i > 0; i--)
        {
            passes.Read(levels[i], PostShaders.BloomUp).Set("scatter", scatter);
            passes.Draw(levels[i - 1], adds: true);
        }
        return levels[0];
    }

    public void Dispose() => levels.ForEach(static level => level.Dispose());
}
