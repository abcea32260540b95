namespace Orvo.Engine;

/// <summary>Moves things towards a goal like a critically damped spring: quick at first, soft at the end, and never beyond it.</summary>
public static class Smooth
{
    /// <param name="speed">The present speed, which the caller keeps from step to step.</param>
    /// <param name="time">The seconds that it takes to get there, about.</param>
    public static float Towards(float now, float goal, ref float speed, float time, float delta)
    {
        float stiffness = 2 / Math.Max(0.0001f, time), x = stiffness * delta;
        float fading = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x); // nearly exp(-x), and cheaper
        float way = now - goal, pull = (speed + stiffness * way) * delta;
        speed = (speed - stiffness * pull) * fading;
        float next = goal + (way + pull) * fading;
        bool hasOvershot = (way < 0) != (next < goal) && next != goal;
        if (hasOvershot)
        {
            speed = 0;
            return goal;
        }

        return next;
    }

    public static Vector2 Towards(Vector2 now, Vector2 goal, ref Vector2 speed, float time, float delta) => new(
        Towards(now.X, goal.X, ref speed.X, time, delta),
        Towards(now.Y, goal.Y, ref speed.Y, time, delta));

    public static Vector3 Towards(Vector3 now, Vector3 goal, ref Vector3 speed, float time, float delta) => new(
        Towards(now.X, goal.X, ref speed.X, time, delta),
        Towards(now.Y, goal.Y, ref speed.Y, time, delta),
        Towards(now.Z, goal.Z, ref speed.Z, time, delta));
}
