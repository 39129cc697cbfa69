namespace Pelvane;

/// <summary>Makes a rectangle as large as what is in it: a text, a picture, or the objects of a group.</summary>
public sealed class FitSize : Component, ILayout
{
    public bool Width { get; set; } = true;
    public bool Height { get; set; } = true;
    /// <summary>A longer text takes more lines; 0 means no limit.</summary>
    public float MostWidth { get; set; }

    public int Sign() => HashCode.Combine(Wanted(), Rect.Size, Width, Height);

    System.Numerics.Vector2 Wanted()
    {
        float most = !Width ? Rect.Width : MostWidth > 0 ? MostWidth : float.MaxValue;
        return Object.Get<ISized>()?.Preferred(most) ?? Rect.Size;
    }

    public void Arrange()
    {
        var (wanted, now) = (Wanted(), Rect.Size);
        Rect.Size = new(Width ? wanted.X : now.X, Height ? wanted.Y : now.Y);
    }
}
