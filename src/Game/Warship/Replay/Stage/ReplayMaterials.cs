namespace Orvo.WarshipCombat;

/// <summary>The materials of ships and their fire. Beams and shields are computed, so they are sharp at any size and never stand still.</summary>
static class ReplayMaterials
{
    public const string Cloak = "Material/WarshipCombat/CloakingDevice";

    /// <summary>Light of a strength from 0 to 1: a glow in the tint's colour round a white core.</summary>
    const string Shine = """
        vec4 shine(float strength) {
            float core = smoothstep(0.55, 1.0, strength);
            return vec4(tint.rgb * strength * 1.3 + tint.a * core, 0.25 * tint.a * min(strength, 1.0));
        }

        """;

    /// <summary>An oval bubble of hexagons: p is the place on it, from -1 to 1.</summary>
    const string Bubble = Shine + """
        float seam(vec2 p) {
            vec2 q = p * (1.0 + 0.45 * pow(dot(p, p), 2.0)) * vec2(11.0, 5.6);
            vec2 grid = vec2(1.0, 1.732);
            vec2 a = mod(q, grid) - grid * 0.5, b = mod(q + grid * 0.5, grid) - grid * 0.5;
            vec2 cell = abs(dot(a, a) < dot(b, b) ? a : b);
            return smoothstep(0.41, 0.5, max(cell.x, dot(cell, grid * 0.5)));
        }
        vec4 bubble(vec2 p, float lit) {
            float r = length(p);
            float skin = 0.12 + 0.34 * seam(p) + 0.5 * pow(min(r, 1.0), 12.0);
            return shine(lit * (skin * smoothstep(1.0, 0.99, r) + 0.45 * exp(-abs(r - 0.99) * 45.0)));
        }

        """;

    static readonly Material[] All =
    [
        Materials.Cloak with { Name = "CloakingDevice" },
        new("WarshipLight", Shine + "vec4 paint() { return shine(texture(_MainTex, uv).a); }"),

        // It runs from left to right: a core that throbs, two strands that wind round it, and a wide glow.
        new("WarshipBeam", Shine + """
            vec4 paint() {
                float y = uv2.y * 2.0 - 1.0, run = uv2.x * 46.0 - _Time * 42.0;
                float open = sqrt(smoothstep(0.0, 0.05, uv2.x) * smoothstep(1.0, 0.985, uv2.x)) + 0.001;
                float width = 0.27 * open * (1.0 + 0.07 * sin(run) + 0.05 * sin(run * 2.3));
                float core = exp(-pow(abs(y) / width, 3.0));
                float strands = exp(-abs(abs(y) - abs(0.42 * open * sin(run * 0.45))) * 38.0);
                return shine(open * (max(core, 0.6 * pow(1.0 - abs(y), 2.0)) + 0.4 * strands));
            }
            """),

        new("WarshipShield", Bubble + """
            vec4 paint() {
                vec2 p = (uv2 * 2.0 - 1.0) * 1.1;
                return bubble(p, 0.75 + 0.35 * sin(p.x * 4.0 - _Time * 6.0));
            }
            """),

        // Brightest before the bow, from where ripples run over it.
        new("WarshipShieldHit", Bubble + """
            vec4 paint() {
                vec2 p = (uv2 * 2.0 - 1.0) * 1.1;
                float away = length((p - vec2(1.0, 0.0)) * vec2(1.0, 0.55));
                return bubble(p, 0.2 + exp(-away * 1.7) * (1.9 + 0.7 * sin(away * 20.0 - _Time * 24.0)));
            }
            """),

        // The flames of the engines are what is not solid at the left of a ship's picture.
        new("WarshipHull", """
            vec4 paint() {
                vec4 ship = texture(_MainTex, uv);
                float flame = smoothstep(0.42, 0.25, uv2.x) * (1.0 - pow(ship.a, 6.0));
                float breath = 0.15 + 0.3 * sin(_Time * 2.6) + 0.1 * sin(_Time * 23.0 + uv2.x * 90.0);
                return vec4(ship.rgb * (1.0 + flame * breath), ship.a) * tint;
            }
            """),

        new("WarshipWreck", """
            uniform float _Begin;
            uniform float _End;
            vec4 paint() {
                vec4 ship = texture(_MainTex, uv);
                float x = uv2.x + 0.05 * abs(fract(uv2.y * 7.0) - 0.5) + 0.025 * abs(fract(uv2.y * 19.0) - 0.5) + 0.12 * (uv2.y - 0.5);
                float depth = min(x - _Begin, _End - x);
                float heat = exp(-depth * 55.0) * (0.85 + 0.15 * sin(_Time * 9.0 + uv2.y * 40.0));
                vec3 burnt = ship.rgb * mix(0.25, 0.8, smoothstep(0.0, 0.12, depth)) + vec3(1.6, 0.62, 0.12) * min(heat, 1.0) * ship.a;
                return vec4(burnt, ship.a) * tint * smoothstep(0.0, 0.002, depth) * smoothstep(0.75, 1.0, ship.a);
            }
            """),

        // The tint is the fog, and its alpha how much of the picture is lost in it.
        new("WarshipFog", """
            vec4 paint() {
                vec4 ship = texture(_MainTex, uv);
                return vec4(ship.rgb * (1.0 - tint.a) + tint.rgb * ship.a, ship.a);
            }
            """),
    ];

    public static bool IsLight(string material) => material is "WarshipLight" or "WarshipBeam" or "WarshipShield" or "WarshipShieldHit";

    public static void AddTo(Materials materials) => Array.ForEach(All, materials.Add);
}
