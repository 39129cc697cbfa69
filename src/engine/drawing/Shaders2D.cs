namespace Pelvane;

/// <summary>The GLSL shaders for sprites and UI. A material selects one by name and sets its uniforms.</summary>
static class Shaders2D
{
    public const string Vertex = """
        in vec2 position; in vec2 uv; in vec4 colour;
        uniform vec2 screen, origin;
        out vec2 texcoord; out vec4 tint;
        void main() { texcoord = uv; tint = colour; gl_Position = vec4((position - origin) * 2.0 / screen - 1.0, 0.0, 1.0); }
        """;

    const string Head = """
        in vec2 texcoord; in vec4 tint;
        uniform sampler2D picture;
        out vec4 result;

        """;

    public const string Plain = "Sprite",
        Mask = "Mask";

    public static readonly Dictionary<string, string> Fragments = new()
    {
        [Plain] = Head + "void main() { result = texture(picture, texcoord) * tint; }",
        // A picture that is drawn smaller never comes from a mip level with fewer pixels than it covers, which would blur it.
        ["Sharp"] = Head + "void main() { result = texture(picture, texcoord, -0.5) * tint; }",
        [Mask] = Head + "void main() { result = vec4(0.0); if ((texture(picture, texcoord) * tint).a < 0.5) discard; }",
        // Each output channel is a mix of the three input channels, and _offset.w is the saturation.
        ["ColorMatrix"] =
            Head
            + """
                uniform vec4 _r, _g, _b, _offset;
                void main() {
                    vec4 c = texture(picture, texcoord) * tint;
                    vec3 p = c.a > 0.0 ? c.rgb / c.a : vec3(0.0);
                    vec3 q = vec3(dot(_r.rgb, p), dot(_g.rgb, p), dot(_b.rgb, p)) + _offset.rgb;
                    q = mix(vec3(dot(q, vec3(0.2126, 0.7152, 0.0722))), q, _offset.w);
                    result = vec4(clamp(q, 0.0, 1.0) * c.a, c.a);
                }
                """,
    };
}
