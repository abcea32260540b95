namespace Orvo.Pages;

/// <summary>Colours along a line or round a point.</summary>
sealed record Gradient(GradientShape Shape, GradientStop[] Stops)
{
    public bool Repeats { get; init; }

    /// <summary>The direction in degrees, clockwise from upwards.</summary>
    public float Angle { get; init; }

    /// <summary>The corner or side that the gradient runs to, in place of an angle: -1, 0 or 1 each way.</summary>
    public SKPoint? Corner { get; init; }

    public BackgroundPosition Center { get; init; } = BackgroundPosition.Center;

    /// <summary>Where a round one ends, unless it has radii.</summary>
    public GradientEnd End { get; init; }

    public Length[] Radii { get; init; } = [];
}

enum GradientEnd { FarthestCorner, FarthestSide, ClosestCorner, ClosestSide }

enum GradientShape { Linear, Circle, Ellipse, Conic }

/// <summary>One colour of a gradient. Without a place it stands evenly between its neighbours.</summary>
sealed record GradientStop(SKColor Color, Length? Place);
