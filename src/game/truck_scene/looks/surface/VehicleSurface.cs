using SkiaSharp;

namespace Zanth.Game;

/// <summary>
/// The GLSL shader of all vehicles. A material's fixed keywords say what it is made of: COATED, CLEAR or TYRE. The other keywords follow
/// from its values, so that it pays only for the features that it shows. There are few keywords because the GPU driver is slow to compile
/// each shader variant.
/// </summary>
public static partial class VehicleSurface
{
    public const string Name = "Vehicle",
        Role = "_Role";
    const string Dissolving = "_DISSOLVE_ON",
        Worn = "WORN",
        Decorated = "DECALS";

    static readonly string[] shiny = ["FLAKES", "PEARL"];

    /// <summary>The base colour of new chrome.</summary>
    public static readonly Vector3 Chrome = new(.86f, .87f, .88f);

    public static void RegisterShader()
    {
        // The blank texture has mipmaps like real decals, because a software renderer recompiles the shader for a texture without them.
        var blank = new SKBitmap(new SKImageInfo(2, 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        blank.Erase(SKColors.Transparent);
        var noDecal = new Texture(blank, "no decal");
        var defaults = new Material(Name);
        foreach (var (now, coming) in Look.Pairs.Where(static pair => pair.Now is Look.SidePaint or Look.Sign))
        {
            defaults.Set(now, noDecal);
            defaults.Set(coming, noDecal);
        }
        SurfaceShaders.Add(Name, new(Code, defaults) { SheetKeyword = "COATED" });
    }

    public static SurfaceRole RoleOf(Material material) => (SurfaceRole)material.GetFloat(Role);

    public static bool HaveSameLook(Material a, Material b) =>
        Look.Pairs.All(pair => Equals(a.Get<object>(pair.Now), b.Get<object>(pair.Now)));

    /// <summary>Selects the shader variant by setting the keywords that the material's values need.</summary>
    public static void ChooseVariant(Material material) => ChooseVariant(material, material);

    /// <summary>Gives a material a second set of values, which shows behind the front of a dissolve.</summary>
    public static void BeginDissolve(Material material, Material coming)
    {
        foreach (var (now, name) in Look.Pairs)
            if (coming.Get<object>(now) is { } value)
                material.Set(name, value);
        ChooseVariant(material, coming);
        material.SetKeyword(Worn, true); // Always setting this keyword halves the dissolve's shader variants.
        material.SetKeyword(Dissolving, true);
    }

    /// <param name="direction">The sweep's direction in mesh space.</param>
    /// <param name="metres">How far the front has come in that direction.</param>
    /// <param name="edge">The front's emissive colour, with the amount of foam as its fourth component.</param>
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
        material.SetKeyword(Worn, Either(static m => m.GetFloat(Look.Wear) > 0));
        material.SetKeyword(Decorated, Either(static m => m.Has(Look.SidePaint) || m.Has(Look.Sign)));
        foreach (string word in shiny)
            material.SetKeyword(word, shines);
    }

    /// <summary>Returns the shader variants that a material can need during steps of these types.</summary>
    public static IEnumerable<Material> VariantsOf(Material material, IReadOnlySet<TruckStepType> kinds)
    {
        var fresh = new Material(material);
        fresh.Renew();
        ChooseVariant(fresh);
        List<Material> resting = [fresh];
        if (
            RoleOf(material) == SurfaceRole.Livery
            || RoleOf(material) == SurfaceRole.Glass && kinds.Contains(TruckStepType.GlassApplyDecals)
        )
            resting.Add(With(fresh, Decorated));
        if (RoleOf(material) is SurfaceRole.Body or SurfaceRole.Livery && kinds.Contains(TruckStepType.ChangePaint))
            resting.AddRange([.. resting.Select(static form => With(form, shiny))]);
        return [material, .. resting, .. resting.Select(static form => With(form, Worn, Dissolving))];

        static Material With(Material form, params string[] words)
        {
            var copy = new Material(form);
            foreach (string word in words)
                copy.SetKeyword(word, true);
            return copy;
        }
    }
}
