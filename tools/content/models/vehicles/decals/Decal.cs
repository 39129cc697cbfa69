using SkiaSharp;

namespace Pelvane.Content.Models;

/// <summary>
/// A decal is a texture painted on a vehicle. The shader puts a wide one along the sides and a square one on the place for signs.
/// </summary>
/// <param name="Area">The drawn area in drawing units. Its top is the lower edge, as y runs upwards.</param>
sealed record Decal(string Name, int Width, SKRect Area, Action<DecalCanvas> Paint)
{
    public static Decal Sign(string name, Action<DecalCanvas> paint, int width = 512) =>
        new(name, width, SKRect.Create(-.5f, -.5f, 1, 1), paint);

    /// <summary>Creates a side decal; one drawing serves both sides.</summary>
    public static Decal Side(string name, Action<DecalCanvas> paint) => new(name, 2048, SKRect.Create(-3.4f, .3f, 6.8f, 3.4f), paint);

    public static IEnumerable<Decal> Of(Vehicle vehicle) =>
        [
            .. Enum.GetValues<Stripes>()
                .Select(stripes => Side($"side_{stripes}".ToLowerInvariant(), c => vehicle.DrawStripes(stripes, c))),
            Sign("sign_number", c => Signs.Roundel(c, vehicle.Number)),
            Sign("sign_emblem", c => Signs.Emblem(c, vehicle)),
            Sign("sign_shield", Signs.Shield),
            Sign("sign_spade", Signs.Spade),
            Sign("sign_star", Signs.Star),
            .. vehicle.OwnDecals,
        ];

    public byte[] Draw()
    {
        float scale = Width / Area.Width;
        var picture = new SKBitmap(Width, (int)MathF.Round(Area.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear();
            canvas.Scale(scale, -scale);
            canvas.Translate(-Area.Left, -Area.Bottom);
            Paint(new(canvas));
        }
        return Png.Encode(picture);
    }
}
