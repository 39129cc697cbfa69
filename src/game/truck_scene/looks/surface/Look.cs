namespace Zanth.Game;

/// <summary>The names of the vehicle shader's uniforms that steps change. Colours are linear.</summary>
public static class Look
{
    /// <summary>The base colour. Its alpha is the opacity of glass.</summary>
    public const string Colour = "_Color1";
    public const string Metal = "_MainTex1_Met_Int",
        Smooth = "_SmoothSideA_Int",
        Coat = "_CoatMask",
        Glow = "_EmissionColor";

    /// <summary>The amount of wear, from <see cref="Dirty"/> through <see cref="Washed"/> to 0 for new.</summary>
    public const string Wear = "_Wear";
    public const float Dirty = 1,
        Washed = .5f;

    /// <summary>The strength of each lacquer, from 0 to 1. With all at 0 the paint is plain gloss.</summary>
    public const string Pearl = "_PearlyLustre",
        Flake = "_Electroplate",
        Satin = "_Hardening",
        Candy = "_FresnelEffect";

    /// <summary>The colour of candy lacquer at grazing angles. With an alpha of 0 it is a deeper shade of the base colour.</summary>
    public const string CandyEdge = "_FresnelEffect_Color";

    /// <summary>The decal mask textures: red is the decal's ink, green the pinstripe and blue the paint below.</summary>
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

    /// <summary>Pairs each uniform with the one that holds its new value during a dissolve.</summary>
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
