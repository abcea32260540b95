namespace Orvo.MapBase;

/// <summary>A layer that runs over floors or roofs, so many tiles a second each way.</summary>
sealed record PieceScroll(float X, float Y, float Power, Color Color)
{
    /// <param name="surface">The surface over which it runs: "floor" or "roof".</param>
    /// <returns>The layer; null unless the page switches it on.</returns>
    public static PieceScroll? Read(MapValues page, string surface)
    {
        if (!page.GetKey($"piece_{surface}_scroll_flag"))
            return null;
        var color = (Number("color_r"), Number("color_g"), Number("color_b"), Number("color_a")) is ({ } r, { } g, { } b, { } a)
            ? new Color(r, g, b, a)
            : Color.Clear;
        return new PieceScroll(Number("x") ?? 0, Number("y") ?? 0, Number("power") ?? 0, color);

        float? Number(string name) => page.Float($"tex_{surface}_scroll_{name}");
    }
}
