using SkiaSharp;

namespace Zanth.Game;

/// <summary>
/// The one shader of all vehicles. A material says with fixed keywords what it is made of: COATED or CLEAR as for any lit surface,
/// BARE metal, SOFT things that cannot rust, TYRE, LENS. The others follow from its values, so that it pays only for what it shows.
/// </summary>
public static partial class VehicleSurface
{
    public const string Name = "Vehicle", Role = "_Role";
    const string Dissolving = "_DISSOLVE_ON";

    /// <summary>Bright metal as it comes from the plating shop.</summary>
    public static readonly Vector3 Chrome = new(.86f, .87f, .88f);

    public static void Teach()
    {
        var blank = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        blank.Erase(SKColors.Transparent);
        var noDecal = new Texture(blank, "no decal");
        var defaults = new Material(Name);
        foreach (var (now, coming) in Look.Pairs.Where(static pair => pair.Now is Look.SidePaint or Look.Sign))
        {
            defaults.Set(now, noDecal);
            defaults.Set(coming, noDecal);
        }
        SurfaceShaders.Add(Name, new(Code, defaults));
    }

    public static SurfaceRole RoleOf(Material material) => (SurfaceRole)material.GetFloat(Role);

    public static bool LookAlike(Material a, Material b) => Look.Pairs.All(pair => Equals(a.Get<object>(pair.Now), b.Get<object>(pair.Now)));

    /// <summary>Sets the keywords that its values ask for.</summary>
    public static void ChooseVariant(Material material) => ChooseVariant(material, material);

    /// <summary>Gives the material a second look, which shows behind the front of a dissolve.</summary>
    public static void Bring(Material material, Material coming)
    {
        foreach (var (now, name) in Look.Pairs)
            if (coming.Get<object>(now) is { } value) material.Set(name, value);
        ChooseVariant(material, coming);
        material.SetKeyword(Dissolving, true);
    }

    /// <param name="direction">In the space of its mesh.</param>
    /// <param name="metres">How far the front has come in that direction.</param>
    /// <param name="edge">The light on the front, and how much foam it pushes along.</param>
    public static void MoveFront(Material material, Vector3 direction, float metres, Vector4 edge)
    {
        material.Set("_DissolveDirection", direction);
        material.Set("_Disso_Int", metres);
        material.Set("_Disso_Edge", edge);
    }

    static void ChooseVariant(Material material, Material coming)
    {
        bool Either(Func<Material, bool> shows) => shows(material) || shows(coming);
        bool shines = Either(static m => m.GetFloat(Look.Pearl) + m.GetFloat(Look.Flake) + m.GetFloat(Look.Candy) > 0);
        material.SetKeyword("WORN", Either(static m => m.GetFloat(Look.Wear) > 0));
        material.SetKeyword("DECALS", Either(static m => m.Has(Look.SidePaint) || m.Has(Look.Sign)));
        material.SetKeyword("FLAKES", shines);
        material.SetKeyword("PEARL", shines);
    }
}
