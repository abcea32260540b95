namespace Orvo.Pages;

using SkiaSharp;

static class GradientShader
{
    public static SKShader Create(Gradient gradient, SKRect area)
    {
        var mode = gradient.Repeats ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
        var center = new SKPoint(area.Left + gradient.Center.X.In(area.Width), area.Top + gradient.Center.Y.In(area.Height));
        switch (gradient.Shape)
        {
            case GradientShape.Linear:
                var (from, to) = Ends(gradient, area);
                float length = SKPoint.Distance(from, to);
                var (colors, places) = Stops(gradient, length);
                if (gradient.Repeats && places[^1] > places[0])
                {
                    // Only the part between the first and the last colour comes again.
                    (from, to) = (Between(from, to, places[0]), Between(from, to, places[^1]));
                    places = [.. places.Select(place => (place - places[0]) / (places[^1] - places[0]))];
                }

                return SKShader.CreateLinearGradient(from, to, colors, places, mode);
            case GradientShape.Conic:
                var (around, angles) = Stops(gradient, 360);
                return SKShader.CreateSweepGradient(center, around, angles, SKMatrix.CreateRotationDegrees(gradient.Angle - 90, center.X, center.Y));
            default:
                // It reaches the farthest corner.
                float x = Math.Max(center.X - area.Left, area.Right - center.X), y = Math.Max(center.Y - area.Top, area.Bottom - center.Y);
                bool isCircle = gradient.Shape == GradientShape.Circle;
                float radius = Math.Max(0.01f, isCircle ? MathF.Sqrt(x * x + y * y) : x * MathF.Sqrt(2));
                var (rings, distances) = Stops(gradient, radius);
                var squeeze = isCircle || x <= 0 ? SKMatrix.Identity : SKMatrix.CreateScale(1, y / x, center.X, center.Y);
                return SKShader.CreateRadialGradient(center, radius, rings, distances, mode, squeeze);
        }
    }

    static SKPoint Between(SKPoint from, SKPoint to, float part) => new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);

    static (SKPoint From, SKPoint To) Ends(Gradient gradient, SKRect area)
    {
        float angle = gradient.Angle * MathF.PI / 180;
        if (gradient.Corner is { } corner)
        {
            // Towards a corner the middle colour runs through the two others.
            angle = corner.X == 0 ? corner.Y > 0 ? MathF.PI : 0 : corner.Y == 0 ? corner.X * MathF.PI / 2 : MathF.Atan2(corner.X * area.Height, -corner.Y * area.Width);
        }

        float sin = MathF.Sin(angle), cos = MathF.Cos(angle);
        float half = (MathF.Abs(area.Width * sin) + MathF.Abs(area.Height * cos)) / 2;
        return (new SKPoint(area.MidX - sin * half, area.MidY + cos * half), new SKPoint(area.MidX + sin * half, area.MidY - cos * half));
    }

    static (SKColor[] Colors, float[] Places) Stops(Gradient gradient, float length)
    {
        var stops = gradient.Stops;
        float[] places = [.. stops.Select(stop => stop.Place is { } place ? place.In(length) / Math.Max(length, 0.01f) : float.NaN)];
        if (float.IsNaN(places[0]))
            places[0] = 0;
        if (float.IsNaN(places[^1]))
            places[^1] = 1;
        for (int i = 1; i < places.Length; i++)
        {
            if (float.IsNaN(places[i]))
            {
                int next = Array.FindIndex(places, i, place => !float.IsNaN(place));
                for (int open = i; open < next; open++)
                    places[open] = places[i - 1] + (places[next] - places[i - 1]) * (open - i + 1) / (next - i + 1);
            }

            places[i] = Math.Max(places[i], places[i - 1]);
        }

        // Fades to nothing keep the colour of the neighbour, or they turn grey on the way.
        SKColor[] colors = [.. stops.Select((stop, i) => stop.Color.Alpha == 0 && stops.Length > 1 ? stops[i > 0 ? i - 1 : 1].Color.WithAlpha(0) : stop.Color)];
        if (colors.Length == 1)
            return ([colors[0], colors[0]], [0, 1]);
        return (colors, places);
    }
}
