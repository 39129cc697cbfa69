using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>In the place of a graphics card: its snapshots are one colour in their upper half and clear below.</summary>
sealed class PaperRenderer : IRenderer, IMeshPainter
{
    public SKColor Colour = SKColors.Blue;

    /// <summary>Snapshots are not ready until a test says so.</summary>
    public bool IsSlow;

    /// <summary>The snapshot with this number cannot be drawn, counted from 1.</summary>
    public int Failing;
    public int Taken,
        Open;

    public int MostSamples => 4;
    public bool IsSoftware => false;
    public IMeshPainter Meshes => this;

    public void Draw(DrawList list, Rect changed) { }

    public SKBitmap Capture() => throw new NotSupportedException();

    public Texture PictureOf(Camera camera) => camera.Target ?? new RenderTexture(1, 1);

    public SKBitmap? Read(RenderTexture picture) => null;

    public void Prepare(Camera camera, IEnumerable<Material> materials) { }

    public ISnapshot Take(Camera camera, Detail detail)
    {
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
        public bool IsOver => !card.IsSlow;

        public SKBitmap Read() => picture;

        public void Dispose() => card.Open--;
    }
}
