using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>A linked GLSL shader program that caches its uniform locations.</summary>
sealed unsafe class GlShader
{
    readonly GL gl;
    readonly Dictionary<string, int> locations = [],
        units = [];

    public uint Id { get; }

    /// <summary>The <see cref="Material.ValueStamp"/> of the material whose values the shader holds, or null after a mixture.</summary>
    public object? ShownValues { get; set; }

    public GlShader(GL gl, string name, string vertex, string fragment, params string[] attributes)
    {
        this.gl = gl;
        Id = gl.CreateProgram();
        uint vs = Compile(ShaderType.VertexShader, name, vertex),
            fs = Compile(ShaderType.FragmentShader, name, fragment);
        gl.AttachShader(Id, vs);
        gl.AttachShader(Id, fs);
        for (uint i = 0; i < attributes.Length; i++)
            gl.BindAttribLocation(Id, i, attributes[i]);
        gl.LinkProgram(Id);
        gl.GetProgram(Id, ProgramPropertyARB.LinkStatus, out var ok);
        if (ok == 0)
            throw new InvalidOperationException($"shader {name}: {gl.GetProgramInfoLog(Id)}");
        // An attached shader would keep its source and its compiled form as long as the program lives.
        foreach (uint shader in new[] { vs, fs })
        {
            gl.DetachShader(Id, shader);
            gl.DeleteShader(shader);
        }
        AssignTextureUnits();
    }

    /// <summary>Gives every sampler its own texture unit, because OpenGL forbids samplers of different types on one unit.</summary>
    void AssignTextureUnits()
    {
        gl.UseProgram(Id);
        gl.GetProgram(Id, ProgramPropertyARB.ActiveUniforms, out int count);
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(Id, i, out _, out UniformType type);
            if (!type.ToString().Contains("Sampler"))
                continue;
            gl.Uniform1(UniformLocation(name), units.Count);
            units[name] = units.Count;
        }
    }

    uint Compile(ShaderType type, string name, string source)
    {
        var id = gl.CreateShader(type);
        gl.ShaderSource(id, "#version 330 core\n" + source);
        gl.CompileShader(id);
        gl.GetShader(id, ShaderParameterName.CompileStatus, out var ok);
        return ok != 0 ? id : throw new InvalidOperationException($"shader {name} ({type}): {gl.GetShaderInfoLog(id)}");
    }

    /// <summary>Returns a uniform's location, or -1 when the shader does not use it. OpenGL ignores writes to -1.</summary>
    public int UniformLocation(string name) =>
        locations.TryGetValue(name, out int at) ? at : locations[name] = gl.GetUniformLocation(Id, name);

    /// <summary>Activates the texture unit of a sampler. Returns false when the shader has no such sampler.</summary>
    public bool ActivateSampler(string picture)
    {
        if (!units.TryGetValue(picture, out int unit))
            return false;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        return true;
    }

    /// <summary>Gives a 2D texture to a sampler. Shaders without the sampler ignore it.</summary>
    public void Bind(string sampler, uint texture)
    {
        if (ActivateSampler(sampler))
            gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    public void Use() => gl.UseProgram(Id);

    // GLSL reads the rows of a System.Numerics matrix as columns, so "v * M" in C# is "M * v" in a shader.
    public void Set(string name, in Matrix4x4 m)
    {
        fixed (float* p = &m.M11)
            gl.UniformMatrix4(UniformLocation(name), 1, transpose: false, p);
    }

    public void Set(string name, Vector4 v) => gl.Uniform4(UniformLocation(name), v.X, v.Y, v.Z, v.W);

    public void Set(string name, Vector3 v) => gl.Uniform3(UniformLocation(name), v.X, v.Y, v.Z);

    public void Set(string name, Vector2 v) => gl.Uniform2(UniformLocation(name), v.X, v.Y);

    public void Set(string name, float v) => gl.Uniform1(UniformLocation(name), v);

    public void Set(string name, int v) => gl.Uniform1(UniformLocation(name), v);

    public void Set(string name, ReadOnlySpan<Vector3> v)
    {
        fixed (Vector3* p = v)
            gl.Uniform3(UniformLocation(name), (uint)v.Length, (float*)p);
    }

    /// <summary>Sets the material's numeric uniforms. The caller binds its textures.</summary>
    public void Set(Material material)
    {
        foreach (var (name, value) in material)
            switch (value)
            {
                case float f:
                    Set(name, f);
                    break;
                case int i:
                    Set(name, i);
                    break;
                case Color c:
                    Set(name, (Vector4)c);
                    break;
                case Vector4 v:
                    Set(name, v);
                    break;
                case Vector3 v:
                    Set(name, v);
                    break;
                case Vector2 v:
                    Set(name, v);
                    break;
            }
    }
}
