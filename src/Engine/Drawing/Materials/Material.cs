namespace Orvo.Engine;

/// <summary>
/// A way to draw surfaces: code for the graphics card and the numbers it starts from. It never changes; objects lay their own
/// <see cref="MaterialValues"/> over it.
/// </summary>
/// <param name="Code">The code: uniforms, and <c>vec4 paint()</c> for the premultiplied colour. It finds uv, uv2, tint, _MainTex and _Time.</param>
public sealed record Material(string Name, string Code)
{
    /// <summary>Whether it adds light instead of covering. That needs no code of its own, so glow and pictures share draw calls.</summary>
    public bool IsAdditive { get; init; }

    /// <summary>The numbers that start at something else than 0.</summary>
    public IReadOnlyDictionary<string, float> Defaults { get; init; } = new Dictionary<string, float>();

    /// <summary>Turns a colour into what the corners of this material's surfaces hold.</summary>
    internal uint TintOf(Color color, float opacity) => IsAdditive ? Color.AsLight(color.ToTint(opacity)) : color.ToTint(opacity);
}
