namespace Orvo.Server;

/// <summary>One shot of the replay. Gauges are those of the acting side after the step, in per cent; null leaves a gauge as it is.</summary>
sealed record WarStep(WarSide Side, StepEffect Effect)
{
    /// <summary>The number that the step's text tells: points repaired, damage taken, fighters lost.</summary>
    public int Amount { get; init; }

    /// <summary>The main cannon's charge; it holds 200.</summary>
    public int? Main { get; init; }

    public int? Sub { get; init; }

    public int? Shield { get; init; }

    public int? Hull { get; init; }

    /// <summary>The pods or fighters that the side has after the step.</summary>
    public int? Craft { get; init; }

    /// <summary>Whether the shield took the hit, or a part of it.</summary>
    public bool IsShielded { get; init; }

    /// <summary>Whether the sub cannon is out of action.</summary>
    public bool IsDown { get; init; }

    /// <summary>The size of the explosion on the side's hull, from 1 to 3.</summary>
    public int? Explosion { get; init; }
}
