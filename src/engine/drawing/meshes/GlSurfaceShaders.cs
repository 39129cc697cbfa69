using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The #defines that the renderer adds to those of a material.</summary>
[Flags]
enum ShaderExtras
{
    Cascades = 1,
    Lightmap = 2,
}

/// <summary>Compiles the shader of a surface when a material needs it for the first time.</summary>
sealed class GlSurfaceShaders(GL gl)
{
    readonly Dictionary<(string Variant, ShaderExtras), (GlShader, SurfaceShader)> compiled = [];

    public (GlShader Program, SurfaceShader Surface) For(Material material, ShaderExtras extras)
    {
        if (compiled.TryGetValue((material.Variant, extras), out var known))
            return known;
        if (SurfaceShaders.Find(material.Shader) is not { } surface)
        {
            Log.Error($"Material {material.Name}: there is no surface \"{material.Shader}\"");
            surface = SurfaceShaders.Find(SurfaceShaders.Lit)!;
        }
        // Cascades only change how the sun's shadows are drawn. A second program with the same code would take 1 to 2 MB.
        bool hasShadows = surface.IsLit && (!material.HasKeyword("STORED_LIGHT") || surface.Code.Contains("sunlight("));
        if (!hasShadows)
        {
            var used = extras & ShaderExtras.Lightmap;
            if (used != extras)
                return compiled[(material.Variant, extras)] = For(material, used);
        }
        string defines = string.Concat(material.Keywords.Order(StringComparer.Ordinal).Select(static word => $"#define {word}\n"));
        foreach (var extra in Enum.GetValues<ShaderExtras>())
            if (extras.HasFlag(extra))
                defines += $"#define {extra.ToString().ToUpperInvariant()}\n";
        string fragment = (surface.IsLit ? MeshShaders.Lit : MeshShaders.Unlit).Replace("SURFACE", surface.Code);
        return compiled[(material.Variant, extras)] = (
            new(gl, material.Variant, defines + MeshShaders.Vertex, defines + fragment, MeshShaders.Attributes),
            surface
        );
    }
}
