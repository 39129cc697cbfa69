namespace Zanth.Game;

/// <summary>The values of a vehicle's material that steps change. Colours are linear.</summary>
public static class Look
{
    /// <summary>Its fourth number is the opacity of glass.</summary>
    public const string Colour = "_Color1";
    public const string Metal = "_MainTex1_Met_Int",
        Smooth = "_SmoothSideA_Int",
        Coat = "_CoatMask",
        Glow = "_EmissionColor";

    /// <summary>From <see cref="Dirty"/> over <see cref="Washed"/> to 0, which is new.</summary>
    public const string Wear = "_Wear";
    public const float Dirty = 1,
        Washed = .5f;

    /// <summary>Kinds of lacquer, each from 0 to 1; none of them is plain gloss.</summary>
    public const string Pearl = "_PearlyLustre",
        Flake = "_Electroplate",
        Satin = "_Hardening",
        Candy = "_FresnelEffect";

    /// <summary>What candy lacquer turns into at the edges; without opacity, a deeper shade of the colour.</summary>
    public const string CandyEdge = "_FresnelEffect_Color";

    /// <summary>Masks: red is the decal's ink, green the pin line, blue the paint below.</summary>
    public const string SidePaint = "_DecalTex1",
        Sign = "_DecalTex2";
    public const string SidePaintInk = "_Decal1Color",
        SignInk = "_Decal2Color",
        LineInk = "_LineColor";

    public static readonly Dictionary<TruckExMaterialType, string> Lacquers = new()
    {
        [TruckExMaterialType.Pearlescent] = Pearl,
        [TruckExMaterialType.Plating] = Flake,
        [TruckExMaterialType.Hardening] = Satin,
        [TruckExMaterialType.FresnelEffect] = Candy,
    };

    /// <summary>Each value, and the name that it has in the look that a dissolve brings.</summary>
    public static readonly (string Now, string Coming)[] Pairs =
    [
        (Colour, "_Color2"),
        (Metal, "_MainTex2_Met_Int"),
        (Smooth, "_SmoothSideB_Int"),
        .. ((string[])[Coat, Glow, Wear, .. Lacquers.Values, CandyEdge, SidePaint, Sign, SidePaintInk, SignInk]).Select(static name =>
            (name, name + "B")
        ),
    ];
}
