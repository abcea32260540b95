namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>How cards look in battle. One surface draws the picture with its cut corners and the frame, so that a full board stays cheap.</summary>
static class CardMaterials
{
    /// <summary>That of a card's face, when it isn't cloaked.</summary>
    public const string Face = "Battle/Card";

    /// <summary>
    /// The distance from the card's edge in pixels: corners are cut at the upper left and the lower right, like all that can be
    /// pressed. A material's tint is the colour of the frame here; the picture keeps its own.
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

    const string FaceCode = Shape + """
        vec4 face() {
            float depth = inside();
            float line = max(1.2, 0.028 * min(pixels().x, pixels().y));
            vec4 picture = texture(_MainTex, uv) * tint.a;
            return mix(tint, picture, clamp(depth - line + 0.5, 0.0, 1.0)) * clamp(depth, 0.0, 1.0);
        }

        """;

    public static void AddTo(Materials materials)
    {
        materials.Add(new Material("Card", FaceCode + "vec4 paint() { return face(); }"));
        materials.Add(new Material("CardFlash", Shape + "vec4 paint() { return tint * clamp(inside(), 0.0, 1.0); }"));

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
