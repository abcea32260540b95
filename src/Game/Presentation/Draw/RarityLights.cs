namespace Orvo.Gacha.Gacha;

/// <summary>Gives the lights of a draw the colour of a rarity. Their strength stays with the animations.</summary>
public sealed class RarityLights : Component
{
    /// <summary>The colours of the rarities, the plainest first.</summary>
    public Color[] colors = [];

    /// <summary>The objects that are coloured, with all renderers on and below them.</summary>
    public SceneObject[] lights = [];

    [Callable]
    public void Light(int rarity)
    {
        if (colors.Length == 0)
            return;
        var color = colors[Math.Clamp(rarity, 1, colors.Length) - 1];
        foreach (var light in lights.SelectMany(static item => item.All<SurfaceRenderer>()))
            light.color = color.WithAlpha(light.color.A);
    }
}
