namespace Orvo.Tutorial;

using System.Globalization;

/// <summary>
/// Decides which step of the prologue comes next, and whether it may. Taps count only between two steps and while no button is
/// awaited, so nothing that ends in the background can let one slip through.
/// </summary>
sealed class StepCounter
{
    public const int LastStep = 41;

    bool _isRunning;

    /// <summary>The step that is performed next.</summary>
    public int Count { get; set; } = 1;

    /// <summary>The step that is running or ran last; null before the first.</summary>
    public int? Current { get; private set; }

    /// <summary>Whether the step waits for its button.</summary>
    public bool IsLocked { get; set; }

    public bool CanTap => !_isRunning && !IsLocked;

    /// <summary>Finds the step with which a scene goes on that was called with this resume value.</summary>
    /// <returns>The step; null when the story starts from its beginning.</returns>
    public static int? StepAfter(string? resumeValue) =>
        double.TryParse(resumeValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out double done) && done is >= 1 or -1
            ? (int)Math.Min(done + 1, LastStep)
            : null;

    public bool TryBegin()
    {
        if (!CanTap)
            return false;
        _isRunning = true;
        Current = Count;
        return true;
    }

    public void End()
    {
        Count++;
        _isRunning = false;
    }
}
