namespace Orvo.Pages;

static class GradientShader
{
    const int MostRows = 4096;

    /// <summary>Most gradients run straight down. Then one column is worked out and repeated, which is several times quicker.</summary>
    /// <param name="pixel">The size of one pixel of the screen.</param>
    public static SKShader CreateForPixels(Gradient gradient, SKRect area, float pixel)
    {
        int rows = (int)MathF.Round(area.Height / pixel);
        bool runsDown = gradient.Shape == GradientShape.Linear && (gradient.Corner?.X ?? gradient.Angle % 180) == 0;
        if (!runsDown || rows is < 1 or > MostRows)
            return Create(gradient, area);
        bool isOpaque = Array.TrueForAll(gradient.Stops, stop => stop.Color.Alpha == 255);
        using var column = SKSurface.Create(new SKImageInfo(1, rows, SKImageInfo.PlatformColorType, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));
        using var colors = Create(gradient, SKRect.Create(area.Size));
        using var paint = new SKPaint { Shader = colors };
        column.Canvas.Scale(1 / pixel);
        column.Canvas.DrawPaint(paint);
        using var picture = column.Snapshot();
        return picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateScaleTranslation(pixel, pixel, area.Left, area.Top));
    }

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
                var (first, last) = Span(gradient, places);
                return SKShader.CreateLinearGradient(Between(from, to, first), Between(from, to, last), colors, Within(places, first, last), mode);
            case GradientShape.Conic:
                var (around, angles) = Stops(gradient, 360);
                return SKShader.CreateSweepGradient(center, around, angles, SKMatrix.CreateRotationDegrees(gradient.Angle - 90, center.X, center.Y));
            default:
                var radius = RadiusOf(gradient, area, center);
                var (rings, distances) = Stops(gradient, radius.Width);
                var (inner, outer) = Span(gradient, distances);
                var squeeze = SKMatrix.CreateScale(1, radius.Height / radius.Width, center.X, center.Y);
                return SKShader.CreateRadialGradient(center, radius.Width * (outer - Math.Min(0, inner)),
                    rings, Within(distances, Math.Min(0, inner), outer), mode, squeeze);
        }
    }

    /// <summary>The part of the way that has colours: stops may lie outside the box, and only what is between them comes again.</summary>
    static (float First, float Last) Span(Gradient gradient, float[] places) =>
        gradient.Repeats && places[^1] > places[0] ? (places[0], places[^1]) : (Math.Min(0, places[0]), Math.Max(1, places[^1]));

    static float[] Within(float[] places, float first, float last) => Array.ConvertAll(places, place => (place - first) / (last - first));

    static SKSize RadiusOf(Gradient gradient, SKRect area, SKPoint center)
    {
        Func<float, float, float> pick = gradient.End is GradientEnd.ClosestSide or GradientEnd.ClosestCorner ? Math.Min : Math.Max;
        float x = pick(Math.Abs(center.X - area.Left), Math.Abs(area.Right - center.X));
        float y = pick(Math.Abs(center.Y - area.Top), Math.Abs(area.Bottom - center.Y));
        bool isAtCorner = gradient.End is GradientEnd.FarthestCorner or GradientEnd.ClosestCorner;
        if (gradient.Radii.Length > 0)
        {
            x = gradient.Radii[0].In(area.Width);
            y = gradient.Radii[^1].In(area.Height);
        }
        else if (gradient.Shape == GradientShape.Circle)
            x = y = isAtCorner ? float.Hypot(x, y) : pick(x, y);
        else if (isAtCorner)
        {
            x = x * MathF.Sqrt(2);
            y = y * MathF.Sqrt(2);
        }

        return new SKSize(Math.Max(0.01f, x), Math.Max(0.01f, y));
    }

    static SKPoint Between(SKPoint from, SKPoint to, float part) => new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);

    static (SKPoint From, SKPoint To) Ends(Gradient gradient, SKRect area)
    {
        float angle = gradient.Angle * MathF.PI / 180;
        if (gradient.Corner is { } corner)
        {
            // Towards a corner the middle colour runs through the two others.
            angle = corner.X == 0 ? corner.Y > 0 ? MathF.PI : 0
                : corner.Y == 0 ? corner.X * MathF.PI / 2
                : MathF.Atan2(corner.X * area.Height, -corner.Y * area.Width);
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

        // Fades to nothing keep the colour of the neighbour, or they turn grey on the way. So each stop is there once for each side.
        SKColor Towards(int i, int neighbour) => stops[i].Color.Alpha > 0
            ? stops[i].Color
            : stops[Math.Clamp(neighbour, 0, stops.Length - 1)].Color.WithAlpha(0);
        var sides = places.SelectMany((place, i) => new[]
        {
            (Color: Towards(i, i - 1), Place: place),
            (Color: Towards(i, i + 1), Place: place),
        }.Distinct()).ToList();
        if (sides.Count == 1)
            sides.Add(sides[0]);
        return ([.. sides.Select(side => side.Color)], [.. sides.Select(side => side.Place)]);
    }
}
