/*
 * Gives tests a renderer whose colour, delay and failure they set and whose counters they read
 * afterwards. TakeSnapshot paints a picture at once and hands out a Snapshot, which asks the
 * renderer whether it is over and reports its disposal there.
 */
using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>A fake renderer that needs no GPU. Its snapshots are one colour in the upper half and transparent below.</summary>
sealed class PaperRenderer : IRenderer, IMeshPainter
{
    public SKColor Colour = SKColors.Blue;

    /// <summary>Whether snapshots stay unfinished until the test clears this flag.</summary>
    public bool IsSlow;

    /// <summary>The number of the snapshot that fails, counted from 1.</summary>
    public int Failing;
    /// <summary>
    /// Taken counts failed snapshots too; Open counts those not yet disposed, so 0 at the end means
    /// that none was left behind.
    /// </summary>
    public int Taken,
        Open,
        Refined;

    public int MaxSamples => 4;
    public bool IsSoftware => false;
    public IMeshPainter Meshes => this;

    public void Draw(DrawList list, Rect changed) { }

    public SKBitmap Capture()
    {
        var screen = new SKBitmap(new(2, 3, SKColorType.Rgba8888, SKAlphaType.Premul));
        screen.Erase(Colour);
        return screen;
    }

    public Texture Render(Camera camera) => camera.Target ?? new RenderTexture(1, 1);

    public bool Refine(Camera camera)
    {
        Refined++;
        return true;
    }

    public IWait HandOver(Camera last, Camera next) => Wait.Seconds(0);

    public SKBitmap? Read(RenderTexture picture) => null;

    public void PrecompileShaders(Camera camera, IEnumerable<Material> materials) { }

    public void Upload(IEnumerable<Graphic3D> graphics) { }

    public ISnapshot TakeSnapshot(Camera camera, Detail detail)
    {
        // Counting comes first, so a Failing of 0 matches no snapshot, and the throw comes before
        // Open grows.
        if (++Taken == Failing)
            throw new InvalidOperationException("no memory");
        var picture = new SKBitmap(
            camera.Target?.Width ?? (int)Engine.Screen.Width,
            camera.Target?.Height ?? (int)Engine.Screen.Height,
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
        picture.Erase(SKColors.Transparent);
        picture.Erase(Colour, new(0, 0, picture.Width, picture.Height / 2));
        Open++;
        return new Snapshot(this, picture);
    }

    sealed class Snapshot(PaperRenderer card, SKBitmap picture) : ISnapshot
    {
        /// <summary>
        /// Reads the flag live, so clearing IsSlow also finishes snapshots that are already open.
        /// </summary>
        public bool IsOver => !card.IsSlow;

        public SKBitmap Read() => picture;

        public void Dispose() => card.Open--;
    }
}
