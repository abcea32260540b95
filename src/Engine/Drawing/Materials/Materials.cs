namespace Orvo.Engine;

/// <summary>
/// All materials by name. "Battle/Additive" and "Map/Additive" are the same: what stands before the slash only says
/// who uses it. Unknown names draw with <see cref="Alpha"/>.
/// </summary>
public sealed class Materials
{
    public static readonly Material Alpha = new("Alpha", "vec4 paint() { return texture(_MainTex, uv) * tint; }");

    /// <summary>The look of a cloaked figure: it shows only where two drifting noises meet, with a cold shine.</summary>
    public static readonly Material Cloak = new("NoiseScroll", """
        uniform sampler2D _NoiseTex;
        vec4 paint() {
            vec4 shape = texture(_MainTex, uv) * tint;
            float noise = texture(_NoiseTex, uv2 * 0.9 + vec2(0.03, 0.11) * _Time).r;
            float other = texture(_NoiseTex, uv2 * 1.4 - vec2(0.07, 0.05) * _Time).r;
            float veil = smoothstep(0.25, 0.75, (noise + other) * 0.5);
            return shape * (0.18 + 0.5 * veil) + vec4(0.24, 0.85, 0.94, 0.0) * shape.a * veil * 0.35;
        }
        """);

    readonly Dictionary<string, Material> _all = new(StringComparer.OrdinalIgnoreCase);

    public Materials()
    {
        Add(Alpha);
        Add(Alpha with { Name = "Additive", IsAdditive = true });
        Add(Cloak);

        // Rain, clouds and streams that run over a floor.
        Add(new Material("Scroll", """
            uniform sampler2D _AnimationTex1;
            uniform float _ScrollX;
            uniform float _ScrollY;
            uniform float _Power;
            vec4 paint() { return texture(_AnimationTex1, uv2 + vec2(_ScrollX, _ScrollY) * _Time) * tint * _Power; }
            """) { Defaults = new Dictionary<string, float> { ["_Power"] = 1 } });

        // The sides of a block that face away from the light.
        Add(new Material("Wall", """
            uniform float _Shadow;
            vec4 paint() {
                vec4 lit = texture(_MainTex, uv) * tint;
                return vec4(lit.rgb * (1.0 - 0.75 * _Shadow), lit.a);
            }
            """));

        // The second picture lies over the first and takes no tint.
        Add(new Material("Icon", """
            uniform sampler2D _SubTex;
            vec4 paint() {
                vec4 over = texture(_SubTex, uv2) * tint.a;
                return texture(_MainTex, uv) * tint * (1.0 - over.a) + over;
            }
            """));
    }

    public Material this[string name] => _all.GetValueOrDefault(name[(name.LastIndexOf('/') + 1)..], Alpha);

    public void Add(Material material) => _all[material.Name] = material;
}
