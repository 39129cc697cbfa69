using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>A program of the graphics card. Names are looked up once each.</summary>
sealed unsafe class GlShader
{
    readonly GL gl;
    readonly Dictionary<string, int> locations = [],
        units = [];

    public uint Id { get; }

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
        gl.DeleteShader(vs);
        gl.DeleteShader(fs);
        AssignTextureUnits();
    }

    /// <summary>Pictures of different kinds must never meet in one unit, so each has its own from the start.</summary>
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

    /// <summary>-1 when the shader does not use it; setting that does nothing.</summary>
    public int UniformLocation(string name) => locations.TryGetValue(name, out int at) ? at : locations[name] = gl.GetUniformLocation(Id, name);

    /// <summary>Makes the unit of a picture the active one; false when the shader has no use for it.</summary>
    public bool ActivateSampler(string picture)
    {
        if (!units.TryGetValue(picture, out int unit))
            return false;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        return true;
    }

    public void Use() => gl.UseProgram(Id);

    public void BindUniformBlock(string name, uint slot) => gl.UniformBlockBinding(Id, gl.GetUniformBlockIndex(Id, name), slot);

    // Rows as System.Numerics keeps them are columns to the card: "v * M" here is "M * v" there.
    public void Set(string name, in Matrix4x4 m)
    {
        fixed (float* p = &m.M11)
            gl.UniformMatrix4(UniformLocation(name), 1, false, p);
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

    /// <summary>Everything of a material that this shader knows.</summary>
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
