namespace Pelvane;

/// <summary>
/// The GLSL fragment shaders of the post-processing passes. All of them cover the picture with one triangle, where "at" runs from 0 to 1.
/// Colours are already tone-mapped, so they can be compared as the eye sees them.
/// </summary>
static class PostShaders
{
    const string Head = """
        in vec2 at;
        uniform sampler2D picture;
        uniform vec2 texel; // The size of one pixel of the picture.
        out vec4 result;

        float luma(vec3 c) { return dot(c, vec3(.299, .587, .114)); }

        """;

    // ---- bloom ----

    /// <summary>Halves the picture. With BRIGHT, it keeps only what is brighter than the threshold, with a soft start.</summary>
    public const string BloomDown =
        Head
        + """
            uniform float threshold;
            vec3 read(vec2 shift) {
                vec3 c = texture(picture, at + shift * texel).rgb;
            #ifdef BRIGHT
                float excess = max(luma(c) - threshold + .05, 0.0);
                c *= excess / (excess + .1);
            #endif
                return c;
            }
            void main() {
                result = vec4((read(vec2(0)) * 4.0 + read(vec2(-1)) + read(vec2(1)) + read(vec2(1, -1)) + read(vec2(-1, 1))) / 8.0, 1.0);
            }
            """;

    /// <summary>Doubles a smaller level of the glow. The blending adds it to the next larger one.</summary>
    public const string BloomUp =
        Head
        + """
            uniform float scatter;
            vec3 read(float x, float y) { return texture(picture, at + vec2(x, y) * texel).rgb; }
            void main() {
                vec3 near = read(-.5, -.5) + read(.5, -.5) + read(-.5, .5) + read(.5, .5), far = read(-1.0, 0.0) + read(1.0, 0.0) + read(0.0, -1.0) + read(0.0, 1.0);
                result = vec4((near * 2.0 + far) / 12.0 * scatter, 1.0);
            }
            """;

    // ---- bloom, colour grading and vignette in one pass ----

    public const string Combine =
        Head
        + """
            uniform sampler2D glow; uniform sampler3D table;
            uniform float glowing, side; uniform vec2 vignette;
            vec3 graded(vec3 c) { return textureLod(table, (clamp(c, 0.0, 1.0) * (side - 1.0) + .5) / side, 0.0).rgb; }
            void main() {
                result = texture(picture, at);
            #ifdef BLOOM
                result.rgb += texture(glow, at).rgb * glowing * (1.0 - min(result.rgb, 1.0)); // White stays white instead of clipping.
            #endif
            #ifdef GRADING
                result.rgb = graded(result.rgb) - graded(vec3(0.0)) * (1.0 - result.a); // Lightened black must not veil what lies behind.
            #endif
            #ifdef VIGNETTE
                vec2 away = (at - .5) * vignette.x * 2.0;
                result.rgb *= pow(max(1.0 - dot(away, away) * .5, 0.0), vignette.y * 5.0);
            #endif
            }
            """;

    // ---- anti-aliasing ----

    /// <summary>Follows each edge to its nearer end, and shifts the pixel across the edge by how much a straight line would cover of it.</summary>
    public const string Fxaa =
        Head
        + """
            uniform int reach;
            float read(vec2 p) { return luma(texture(picture, p).rgb); }
            float read(float x, float y) { return read(at + vec2(x, y) * texel); }
            void main() {
                float own = read(at), n = read(0.0, 1.0), s = read(0.0, -1.0), e = read(1.0, 0.0), w = read(-1.0, 0.0);
                float high = max(own, max(max(n, s), max(e, w))), range = high - min(own, min(min(n, s), min(e, w)));
                result = texture(picture, at);
                if (range < max(.04, high * .1)) return;

                float ne = read(1.0, 1.0), nw = read(-1.0, 1.0), se = read(1.0, -1.0), sw = read(-1.0, -1.0);
                float level = abs(nw + sw - 2.0 * w) + 2.0 * abs(n + s - 2.0 * own) + abs(ne + se - 2.0 * e);
                float upright = abs(nw + ne - 2.0 * n) + 2.0 * abs(w + e - 2.0 * own) + abs(sw + se - 2.0 * s);
                vec2 across = level >= upright ? vec2(0.0, texel.y) : vec2(texel.x, 0.0), along = texel - across;
                float after = level >= upright ? n : e, before = level >= upright ? s : w;
                if (abs(before - own) > abs(after - own)) { across = -across; after = before; }

                // Half a pixel across, the filter mixes both sides of the edge. The mixture changes where the edge ends.
                float middle = (own + after) * .5, most = abs(after - own) * .25;
                vec2 start = at + across * .5;
                float back = 0.0, ahead = 0.0, backEnd = 0.0, aheadEnd = 0.0;
                for (int i = 1; i <= reach && abs(backEnd) < most; i++) { back = float(i); backEnd = read(start - along * back) - middle; }
                for (int i = 1; i <= reach && abs(aheadEnd) < most; i++) { ahead = float(i); aheadEnd = read(start + along * ahead) - middle; }
                float end = back < ahead ? backEnd : aheadEnd;
                float shift = (end < 0.0) != (own < middle) ? .5 - min(back, ahead) / max(back + ahead, 1.0) : 0.0;

                // Single bright pixels have no edge to follow, so they move towards their neighbours' mean.
                float mean = (2.0 * (n + s + e + w) + ne + nw + se + sw) / 12.0, lone = smoothstep(0.0, 1.0, abs(mean - own) / range);
                result = texture(picture, at + across * max(shift, lone * lone * .6));
            }
            """;

    /// <summary>Marks the pixels whose left (red) or lower (green) side is an edge.</summary>
    public const string SmaaEdges =
        Head
        + """
            uniform float threshold;
            float read(float x, float y) { return luma(texture(picture, at + vec2(x, y) * texel).rgb); }
            void main() {
                float own = read(0.0, 0.0), w = read(-1.0, 0.0), s = read(0.0, -1.0);
                vec2 step = abs(own - vec2(w, s));
                // An edge beside a far stronger one is only its soft border.
                vec2 strongest = max(abs(vec2(w, s) - vec2(read(-2.0, 0.0), read(0.0, -2.0))), abs(own - vec2(read(1.0, 0.0), read(0.0, 1.0))));
                result = vec4(vec2(greaterThan(step, vec2(threshold))) * vec2(greaterThan(step * 2.0, vec2(max(strongest.x, strongest.y)))), 0.0, 1.0);
            }
            """;

    /// <summary>
    /// Finds both ends of each edge, and draws a straight line from half a pixel beside it, where it steps aside, to its middle. What lies
    /// between line and edge belongs to the other side. Red and green are the shares across the lower side, out of this pixel's colour and
    /// into it; blue and alpha are those across the left side.
    /// </summary>
    public const string SmaaWeights =
        Head
        + """
            uniform int reach;
            vec2 edges(ivec2 p) { return texelFetch(picture, clamp(p, ivec2(0), textureSize(picture, 0) - 1), 0).rg; }

            // The area below a line that falls from 1 to 0 over half of the edge's length, up to a distance.
            float area(float distance, float length) { float t = min(distance, length * .5); return t - t * t / length; }

            vec2 shares(ivec2 p, ivec2 along, ivec2 across) {
                vec2 own = vec2(across), side = vec2(along);
                float back = 0.0, ahead = 0.0;
                vec2 backStep = vec2(0.0), aheadStep = vec2(0.0); // Whether another edge leaves on this side, and on the far side.
                for (int i = 0; i < reach; i++) {
                    ivec2 q = p - along * i;
                    backStep = vec2(dot(edges(q), side), dot(edges(q - across), side));
                    if (backStep.x + backStep.y > 0.0 || dot(edges(q - along), own) == 0.0) break;
                    back++;
                }
                for (int i = 1; i <= reach; i++) {
                    ivec2 q = p + along * i;
                    aheadStep = vec2(dot(edges(q), side), dot(edges(q - across), side));
                    if (aheadStep.x + aheadStep.y > 0.0 || dot(edges(q), own) == 0.0) break;
                    ahead++;
                }
                float length = back + ahead + 1.0;
                float first = (backStep.x - backStep.y) * .5 * (area(back + 1.0, length) - area(back, length));
                float last = (aheadStep.x - aheadStep.y) * .5 * (area(ahead + 1.0, length) - area(ahead, length));
                return vec2(max(-first, 0.0) + max(-last, 0.0), max(first, 0.0) + max(last, 0.0));
            }

            void main() {
                ivec2 p = ivec2(gl_FragCoord.xy);
                vec2 own = edges(p);
                result = vec4(0.0);
                if (own.g > 0.0) result.rg = shares(p, ivec2(1, 0), ivec2(0, 1));
                if (own.r > 0.0) result.ba = shares(p, ivec2(0, 1), ivec2(1, 0));
            }
            """;

    /// <summary>Gives each pixel its neighbours' shares.</summary>
    public const string SmaaBlend =
        Head
        + """
            uniform sampler2D weights;
            vec4 read(float x, float y) { return texture(picture, at + vec2(x, y) * texel); }
            void main() {
                vec4 own = texture(weights, at);
                float above = texture(weights, at + vec2(0.0, texel.y)).r, right = texture(weights, at + vec2(texel.x, 0.0)).b;
                float below = own.g, left = own.a, all = above + right + below + left;
                result = read(0.0, 0.0);
                if (all > 0.0)
                    result = mix(result, (read(0.0, 1.0) * above + read(1.0, 0.0) * right + read(0.0, -1.0) * below + read(-1.0, 0.0) * left) / all, min(all, .75));
            }
            """;

    /// <summary>
    /// Adds an image to those before it. With MOVING, something has changed, and older colours are drawn towards the range of the new ones.
    /// </summary>
    public const string Taa =
        Head
        + """
            uniform sampler2D history; uniform float share;
            void main() {
                vec4 own = texture(picture, at), old = texture(history, at);
            #ifdef MOVING
                vec4 low = own, high = own;
                for (int x = -1; x <= 1; x++)
                for (int y = -1; y <= 1; y++) {
                    vec4 near = texture(picture, at + vec2(x, y) * texel);
                    low = min(low, near); high = max(high, near);
                }
                old = clamp(old, low, high);
            #endif
                result = mix(old, own, share);
            }
            """;

    public const string Copy = Head + "void main() { result = texture(picture, at); }";
}
