namespace Orvo.Core;

/// <summary>
/// Adds the materials of cards and their lights, as they look where they fight and where they are drawn.
/// One surface draws the picture with its cut corners and the frame, so that a full board stays cheap.
/// </summary>
static class CardMaterials
{
    /// <summary>The material of a card's face, when it isn't cloaked.</summary>
    public const string Face = "Battle/Card";

    /// <summary>
    /// Code that finds the distance from the card's edge in pixels: corners are cut at the upper left and the lower right, like
    /// all that can be pressed. A material's tint is the colour of the frame here; the picture keeps its own.
    /// </summary>
    const string Shape = """
        vec2 pixels() { return 1.0 / max(fwidth(uv2), 0.00001); }
        float inside() {
            vec2 size = pixels();
            vec2 here = uv2 * size;
            float cut = 0.1 * min(size.x, size.y);
            vec2 edge = min(here, size - here);
            float corner = min(here.x + here.y, size.x - here.x + size.y - here.y) - cut;
            return min(min(edge.x, edge.y), corner * 0.7071);
        }

        """;

    /// <summary>
    /// Code that draws the card from outside inwards: a dark rim that parts cards which overlap, the frame lit from the upper left,
    /// its shadow, the picture.
    /// </summary>
    const string FaceCode = Shape + """
        vec4 face() {
            float depth = inside();
            float line = max(2.0, 0.4 * sqrt(min(pixels().x, pixels().y)));
            float lit = 1.0 - 0.7 * uv2.y - 0.3 * uv2.x;
            vec3 frame = mix(tint.rgb * (0.72 + 0.4 * lit), vec3(tint.a), 0.3 * smoothstep(0.55, 1.0, lit));
            frame *= mix(0.3, 1.0, clamp(depth - 0.7, 0.0, 1.0));
            vec4 picture = texture(_MainTex, uv) * tint.a;
            picture.rgb *= 1.0 + 0.35 * (tint.a - max(picture.r, max(picture.g, picture.b))); // small, dark pictures would sink into the ground
            picture.rgb *= mix(0.45, 1.0, smoothstep(line, line * 1.9, depth));
            return mix(vec4(frame, tint.a), picture, clamp(depth - line, 0.0, 1.0)) * clamp(depth, 0.0, 1.0);
        }

        """;

    public static void AddTo(Materials materials)
    {
        materials.Add(new Material("Card", FaceCode + "vec4 paint() { return face(); }"));
        materials.Add(new Material("CardFlash", Shape + "vec4 paint() { return tint * clamp(inside(), 0.0, 1.0); }"));

        materials.Add(new Material("Portrait", "vec4 paint() { return texture(_MainTex, uv) * tint * smoothstep(0.0, 0.16, min(uv2.x, 1.0 - uv2.x)); }"));

        // One picture of light serves all colours: its coloured parts take the tint, its white core stays white.
        materials.Add(new Material("Dye", """
            vec4 paint() {
                vec4 light = texture(_MainTex, uv);
                float most = max(light.r, max(light.g, light.b));
                float white = pow(min(light.r, min(light.g, light.b)) / max(most, 0.001), 2.4);
                return vec4(mix(tint.rgb, vec3(tint.a), white) * most, (light.a - 0.12 * most) * tint.a);
            }
            """));

        // A cloak: as the card fades, only drifting wisps with a cold shine are left of it.
        materials.Add(new Material("NoiseScroll", FaceCode + """
            uniform sampler2D _NoiseTex;
            vec4 paint() {
                vec4 shape = face();
                float veil = 1.0 - tint.a;
                float noise = texture(_NoiseTex, uv2 * 0.9 + vec2(0.03, 0.11) * _Time).r;
                float other = texture(_NoiseTex, uv2 * 1.4 - vec2(0.07, 0.05) * _Time).r;
                float wisp = smoothstep(0.3, 0.8, (noise + other) * 0.5);
                return shape + vec4(0.2, 0.75, 0.85, 0.0) * veil * wisp * clamp(inside(), 0.0, 1.0) * 0.5;
            }
            """));
    }
}
