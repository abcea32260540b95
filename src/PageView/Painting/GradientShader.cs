namespace Orvo.Pages;

/// <summary>Makes Skia's shaders of the gradients of CSS: linear, radial and conic ones.</summary>
static class GradientShader
{
    /// <summary>The most rows of a column that is repeated. A higher box is rare, and does without.</summary>
    const int MostRows = 4096;

    /// <summary>
    /// Makes a shader for an area of the screen. Most gradients run straight down. Then one column is worked out and repeated, which
    /// is several times quicker.
    /// </summary>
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
        var center = new SKPoint(area.Left + gradient.Center.X.In(area.Width), area.Top + gradient.Center.Y.In(area.Height));
        return gradient.Shape switch
        {
            GradientShape.Linear => CreateLinear(gradient, area),
            GradientShape.Conic => CreateConic(gradient, center),
            _ => CreateRadial(gradient, center, RadiusOf(gradient, area, center)),
        };
    }

    static SKShader CreateLinear(Gradient gradient, SKRect area)
    {
        var (from, to) = Ends(gradient, area);
        var (colors, places) = Stops(gradient, SKPoint.Distance(from, to));
        var (first, last) = Span(gradient, places);
        return SKShader.CreateLinearGradient(
            Between(from, to, first), Between(from, to, last), colors, Within(places, first, last), TileModeOf(gradient));
    }

    static SKShader CreateConic(Gradient gradient, SKPoint center)
    {
        var (colors, angles) = Stops(gradient, 360);

        // Skia begins at the right, CSS at the top.
        return SKShader.CreateSweepGradient(center, colors, angles, SKMatrix.CreateRotationDegrees(gradient.Angle - 90, center.X, center.Y));
    }

    static SKShader CreateRadial(Gradient gradient, SKPoint center, SKSize radius)
    {
        var (colors, places) = Stops(gradient, radius.Width);
        var (first, last) = Span(gradient, places);
        first = Math.Min(0, first); // a circle begins in its middle

        // An ellipse is a circle that is squeezed.
        var squeeze = SKMatrix.CreateScale(1, radius.Height / radius.Width, center.X, center.Y);
        return SKShader.CreateRadialGradient(
            center, radius.Width * (last - first), colors, Within(places, first, last), TileModeOf(gradient), squeeze);
    }

    static SKShaderTileMode TileModeOf(Gradient gradient) => gradient.Repeats ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;

    /// <summary>Finds the part of the way that has colours. Stops may lie outside the box, and only what is between them comes again.</summary>
    static (float First, float Last) Span(Gradient gradient, float[] places) =>
        gradient.Repeats && places[^1] > places[0] ? (places[0], places[^1]) : (Math.Min(0, places[0]), Math.Max(1, places[^1]));

    /// <summary>Turns parts of the whole way into parts of a piece of it.</summary>
    static float[] Within(float[] places, float first, float last) => Array.ConvertAll(places, place => (place - first) / (last - first));

    /// <summary>Finds the radii across and down.</summary>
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
            x *= MathF.Sqrt(2);
            y *= MathF.Sqrt(2);
        }

        return new SKSize(Math.Max(0.01f, x), Math.Max(0.01f, y));
    }

    static SKPoint Between(SKPoint from, SKPoint to, float part) => new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);

    /// <summary>Finds the ends of a linear gradient: where the lines through the nearest and the farthest corner cross its way.</summary>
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

    /// <summary>Finds the colours and their places, as parts of a length.</summary>
    static (SKColor[] Colors, float[] Places) Stops(Gradient gradient, float length)
    {
        var stops = gradient.Stops;

        // Fades to nothing keep the colour of the neighbour, or they turn grey on the way. So each stop is there once for each side.
        SKColor Towards(int i, int neighbour) => stops[i].Color.Alpha > 0
            ? stops[i].Color
            : stops[Math.Clamp(neighbour, 0, stops.Length - 1)].Color.WithAlpha(0);
        var sides = PlacesOf(stops, length).SelectMany((place, i) => new[]
        {
            (Color: Towards(i, i - 1), Place: place),
            (Color: Towards(i, i + 1), Place: place),
        }.Distinct()).ToList();
        if (sides.Count == 1)
            sides.Add(sides[0]);
        return ([.. sides.Select(side => side.Color)], [.. sides.Select(side => side.Place)]);
    }

    /// <summary>Finds the places of stops. Those that say none stand evenly between their neighbours, and none lies before the one in front of it.</summary>
    static float[] PlacesOf(GradientStop[] stops, float length)
    {
        float?[] places = Array.ConvertAll(stops, stop => stop.Place?.In(length) / Math.Max(length, 0.01f));
        places[0] ??= 0;
        places[^1] ??= 1;
        float before = places[0]!.Value;
        for (int i = 1; i < places.Length; i++)
        {
            if (places[i] == null)
                Spread(places, i, before);
            before = Math.Max(places[i]!.Value, before);
            places[i] = before;
        }

        return Array.ConvertAll(places, place => place!.Value);
    }

    /// <summary>Spreads the stops without a place, from one on, evenly up to the next that has one.</summary>
    static void Spread(float?[] places, int first, float before)
    {
        int next = Array.FindIndex(places, first, place => place != null);
        float way = places[next]!.Value - before;
        for (int i = first; i < next; i++)
            places[i] = before + way * (i - first + 1) / (next - first + 1);
    }
}
