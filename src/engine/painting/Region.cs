namespace Pelvane;

/// <summary>Where a picture lies on the texture that the graphics card sees, as texture coordinates.</summary>
public readonly record struct Region(Texture? Page, float U0, float V0, float U1, float V1, int Generation)
{
    /// <summary>A part of it, in fractions from the upper left.</summary>
    public Region SubRegion(float u0, float v0, float u1, float v1) =>
        this with
        {
            U0 = U0 + (U1 - U0) * u0,
            V0 = V0 + (V1 - V0) * v0,
            U1 = U0 + (U1 - U0) * u1,
            V1 = V0 + (V1 - V0) * v1,
        };
}
