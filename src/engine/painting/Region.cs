using System.Numerics;

namespace Pelvane;

/// <summary>A rectangle of a GPU texture, usually an atlas page, in texture coordinates.</summary>
/// <param name="Halved">The picture that lies here in half its width and height, or null. See <see cref="Texture.IsHalved"/>.</param>
public readonly record struct Region(Texture? Page, float U0, float V0, float U1, float V1, int Generation, Texture? Halved = null)
{
    /// <summary>The size of the picture here in its own pixels, even if only half of them are kept.</summary>
    internal Vector2 Pixels =>
        Vector2.Abs(new(U1 - U0, V1 - V0)) * new Vector2(Page!.Width, Page.Height) * (Page is AtlasPage && Halved != null ? 2 : 1);

    /// <summary>Returns a part of the region, given in fractions from its upper left corner.</summary>
    public Region SubRegion(float u0, float v0, float u1, float v1) =>
        this with
        {
            U0 = U0 + (U1 - U0) * u0,
            V0 = V0 + (V1 - V0) * v0,
            U1 = U0 + (U1 - U0) * u1,
            V1 = V0 + (V1 - V0) * v1,
        };
}
