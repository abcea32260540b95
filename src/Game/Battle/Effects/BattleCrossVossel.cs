namespace Orvo.Battle;

using SkiaSharp;

/// <summary>Crossed blades flicker: their picture is a strip, and how strongly it shines changes with each frame of it.</summary>
public sealed class BattleCrossVossel : Component
{
    /// <summary>Frames that lie side by side.</summary>
    public int uvTileX = 4;

    /// <summary>Frames a second.</summary>
    public int fps = 30;

    /// <summary>The least and the most opacity.</summary>
    public Vector2 Range = new(0.05f, 1);

    public Quad[] rendererObj = [];

    int lastIndex = -1;

    protected override void OnUpdate()
    {
        int frame = (int)(Clock.Time * fps) % uvTileX;
        if (frame == lastIndex)
            return;
        lastIndex = frame;
        float opacity = Range.X + (Range.Y - Range.X) * World.Random.NextSingle();
        foreach (var quad in rendererObj)
        {
            quad.Part = SKRect.Create((float)frame / uvTileX, 0, 1f / uvTileX, 1);
            quad.color = Color.White.WithAlpha(opacity);
        }
    }
}
