namespace Zanth.Game;

/// <summary>The edits that refit steps make to a material. Each is idempotent.</summary>
static class Treatments
{
    /// <summary>The tint that turns chrome into brass.</summary>
    static readonly Vector3 goldenLacquer = new(.965f, .644f, .284f);

    /// <summary>Reduces wear to the given amount. Removing all wear also removes the old decals.</summary>
    public static void Renew(this Material look, float wear = 0)
    {
        if (look.GetFloat(Look.Wear) <= wear)
            return;
        look.SetFloat(Look.Wear, wear);
        if (wear > 0)
            return;
        look.Remove(Look.SidePaint);
        look.Remove(Look.Sign);
    }

    /// <summary>Turns paint into grey primer, which waits for a colour.</summary>
    public static void Prime(this Material look)
    {
        look.Set(Look.Colour, new Vector4(.33f, .33f, .32f, 1));
        look.SetFloat(Look.Coat, 0);
        look.SetFloat(Look.Smooth, .3f);
    }

    public static void Colour(this Material look, TruckColorData paint)
    {
        look.Set(
            Look.Colour,
            new Vector4(
                Linear(paint.Color) * (paint.texIntensity > 0 ? paint.texIntensity : 1),
                VehicleSurface.RoleOf(look) == SurfaceRole.Glass ? paint.a : 1
            )
        );
        look.Set(Look.CandyEdge, new Vector4(Linear(paint.platingColor), paint.platingColor.A));
        look.Set(Look.Glow, Linear(paint.emissionColor));
        if (paint.texIntensity == 0)
            return; // A paint with only RGB values leaves the gloss unchanged.
        look.SetFloat(Look.Coat, paint.coat);
        look.SetFloat(Look.Metal, paint.MainTex2_Met_Int);
        look.SetFloat(Look.Smooth, paint.SmoothSideB_Int);
    }

    public static void Plate(this Material look, MetallicParam metal)
    {
        look.Set(
            Look.Colour,
            new Vector4(
                VehicleSurface.Chrome * metal.mainTexIntRatio * Vector3.Lerp(Vector3.One, goldenLacquer, Math.Max(metal.coatMask, 0)),
                1
            )
        );
        look.SetFloat(Look.Metal, metal.mainTexMetInt);
        look.SetFloat(Look.Smooth, metal.smoothSideInt);
    }

    public static void Lacquer(this Material look, TruckExMaterialType kind)
    {
        foreach (var (lacquer, name) in Look.Lacquers)
            look.SetFloat(name, lacquer == kind ? 1 : 0);
        look.SetFloat(Look.Coat, 1);
    }

    /// <summary>Applies a decal, replacing the previous one of its kind. A square texture is a sign and a wide one is side paint.</summary>
    /// <param name="source">The material that supplies the ink colour.</param>
    public static void Decorate(this Material look, Texture decal, Material source)
    {
        var (slot, ink) = decal.Width == decal.Height ? (Look.Sign, Look.SignInk) : (Look.SidePaint, Look.SidePaintInk);
        look.Set(slot, decal);
        // Dark ink would be lost on dark paint.
        bool isLost = IsDark(source.Get<Vector3>(ink)) && IsDark(look.Get<Vector4>(Look.Colour).AsVector3());
        look.Set(ink, source.Get<Vector3>(isLost ? Look.LineInk : ink));

        static bool IsDark(Vector3 colour) => Vector3.Dot(colour, new(.3f, .55f, .15f)) < .2f;
    }

    /// <summary>
    /// Tints the sign, or the side paint if there is no sign. Ink too close to the paint's colour is replaced by the pinstripe's.
    /// </summary>
    public static void TintDecal(this Material look, TruckColorData ink)
    {
        bool isLost = Vector3.Distance(Linear(ink.Color), look.Get<Vector4>(Look.Colour).AsVector3()) < .35f;
        look.Set(look.Has(Look.Sign) ? Look.SignInk : Look.SidePaintInk, isLost ? look.Get<Vector3>(Look.LineInk) : Linear(ink.Color));
    }

    static Vector3 Linear(Color colour) => new(MathF.Pow(colour.R, 2.2f), MathF.Pow(colour.G, 2.2f), MathF.Pow(colour.B, 2.2f));
}
