namespace Orvo.Engine;

/// <summary>
/// Remembers where something was in its last two steps. Screens with 30 steps a second are drawn more often:
/// between two steps things stand between their places, so that they move smoothly.
/// </summary>
sealed class Pose
{
    const int RecentSteps = 4;

    Matrix4x4 _before, _now;
    long _step;

    /// <param name="progress">The part of the time to the next step that has gone by, from 0 to 1. 1 draws things where they are.</param>
    public Matrix4x4 Between(in Matrix4x4 place, long step, float progress)
    {
        if (progress >= 1)
            return place;
        if (step != _step || _step == 0)
        {
            // What wasn't drawn lately has just appeared, and doesn't come flying from where it was long ago.
            _before = _step > 0 && step <= _step + RecentSteps ? _now : place;
            _now = place;
            _step = step;
        }

        return Matrix4x4.Lerp(_before, _now, progress);
    }
}
