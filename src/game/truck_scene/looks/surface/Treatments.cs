namespace Zanth.Game;

/// <summary>What the workshop can do to a material. Each gives the same result however often it is done.</summary>
static class Treatments
{
    /// <summary>Turns chrome into brass.</summary>
    static readonly Vector3 goldenLacquer = new(.965f, .644f, .284f);

    /// <summary>Takes wear off, down to this much. With the last of it go the old decals.</summary>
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
            return; // a colour that says no more than red, green and blue leaves the gloss alone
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

    /// <summary>A square picture is a sign, a wide one side paint. It takes the place of the former one of its kind.</summary>
    /// <param name="source">Says the colour of its ink.</param>
    public static void Decorate(this Material look, Texture decal, Material source)
    {
        var (slot, ink) = decal.Width == decal.Height ? (Look.Sign, Look.SignInk) : (Look.SidePaint, Look.SidePaintInk);
        look.Set(slot, decal);
        // Dark ink would be lost on dark paint.
        bool isLost = IsDark(source.Get<Vector3>(ink)) && IsDark(look.Get<Vector4>(Look.Colour).AsVector3());
        look.Set(ink, source.Get<Vector3>(isLost ? Look.LineInk : ink));

        static bool IsDark(Vector3 colour) => Vector3.Dot(colour, new(.3f, .55f, .15f)) < .2f;
    }

    /// <summary>Its sign, or where it has none, its side paint. On paint of nearly that colour, the pin line's takes its place.</summary>
    public static void TintDecal(this Material look, TruckColorData ink)
    {
        bool isLost = Vector3.Distance(Linear(ink.Color), look.Get<Vector4>(Look.Colour).AsVector3()) < .35f;
        look.Set(look.Has(Look.Sign) ? Look.SignInk : Look.SidePaintInk, isLost ? look.Get<Vector3>(Look.LineInk) : Linear(ink.Color));
    }

    static Vector3 Linear(Color colour) => new(MathF.Pow(colour.R, 2.2f), MathF.Pow(colour.G, 2.2f), MathF.Pow(colour.B, 2.2f));
}
