namespace Pelvane;

/// <summary>A rectangle of a GPU texture, usually an atlas page, in texture coordinates.</summary>
public readonly record struct Region(Texture? Page, float U0, float V0, float U1, float V1, int Generation)
{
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
