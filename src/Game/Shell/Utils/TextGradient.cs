namespace Orvo.Utils;

using SkiaSharp;

/// <summary>
/// Gives the letters of the text on its object a shadow and an outline, made of shifted copies, and tells the text's material
/// how high each letter is in its texture, so that a gradient can lie over it.
/// </summary>
public sealed class TextGradient : Component, IVertexModifier
{
    const int CornersOfLetter = 6;

    public bool useShadow = true;

    /// <summary>Whether a faint text has a faint shadow.</summary>
    public bool shadowUseTextAlpha = true;
    public Color shadowColor = Color.Black;
    public Vector2 shadowDistance = new(5, -5);

    public bool useOutline = true;
    public bool outlineUseTextColor = true;
    public Color outlineColor = Color.White;
    public float outlineSize = 1;

    /// <summary>The number of copies that make the outline, as a share of 16.</summary>
    public float outlineQuality = 0.25f;

    /// <summary>The parts of the text's own colour that an effect can take over.</summary>
    enum Share
    {
        None,
        Alpha,
        Color,
    }

    void IVertexModifier.Modify(List<GraphicVertex> vertices) => ModifyVertices(vertices);

    void ModifyVertices(List<GraphicVertex> vertices)
    {
        if (vertices.Count % CornersOfLetter != 0)
            return;
        for (int i = 0; i < vertices.Count; i += CornersOfLetter)
            MarkHeight(vertices, i);

        // Each effect stays where the letters were, and those go to the end: they are drawn last.
        int start = 0;
        if (useShadow)
            start = ApplyEffect(vertices, start, shadowColor, shadowUseTextAlpha ? Share.Alpha : Share.None, shadowDistance);
        if (!useOutline)
            return;
        float copies = 16 * outlineQuality;
        for (int i = 0; i < copies; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / copies);
            start = ApplyEffect(vertices, start, outlineColor, outlineUseTextColor ? Share.Color : Share.None, new Vector2(cos, sin) * outlineSize);
        }
    }

    /// <summary>
    /// Tells the material the upper and the lower edge in the texture. For a letter that lies on its side there, they are the
    /// left and the right one.
    /// </summary>
    static void MarkHeight(List<GraphicVertex> vertices, int first)
    {
        Vector2 upper = vertices[first].Uv, lower = vertices[first + 3].Uv;
        bool isTurned = vertices[first + 1].Uv.X == upper.X;
        var range = isTurned ? new Vector2(-upper.X, -lower.X) : new Vector2(upper.Y, lower.Y);
        for (int i = first; i < first + CornersOfLetter; i++)
            vertices[i] = vertices[i] with { Uv2 = range };
    }

    /// <returns>The number of the corner at which the letters begin now.</returns>
    static int ApplyEffect(List<GraphicVertex> vertices, int start, Color color, Share share, Vector2 shift)
    {
        int end = vertices.Count;
        vertices.EnsureCapacity(end * 2);
        for (int i = start; i < end; i++)
        {
            var vertex = vertices[i];
            vertices.Add(vertex);
            Color own = vertex.Color;
            vertices[i] = vertex with
            {
                Position = vertex.Position + new Vector3(shift, 0),
                Color = (SKColor)(share switch { Share.Alpha => color.WithAlpha(color.A * own.A), Share.Color => color * own, _ => color }),
                Uv2 = default,
            };
        }

        return end;
    }
}
