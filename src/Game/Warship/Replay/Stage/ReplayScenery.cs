namespace Orvo.WarshipCombat;

/// <summary>Fits nebula and planet to the window, so that none of their edges is seen, and lets the planet drift.</summary>
public sealed class ReplayScenery : Component
{
    /// <summary>The tallest picture, as height by width, that nebula and planet fill at their own size.</summary>
    const float Covered = 1.5f;

    /// <summary>The share of the way to its goal that the planet drifts in a second.</summary>
    const float DriftRate = 0.5f;

    public ReplayCamera camera = null!;
    public SceneObject Nebula = null!, Planet = null!;

    /// <summary>The place to which the planet drifts. The animator sets the goal and not the place, so that a change of mind never jerks.</summary>
    public float drift;

    protected override void OnLateUpdate()
    {
        var scale = new Vector3(Math.Max(1, camera.HeightPerWidth / Covered));
        Nebula.LocalScale = scale;
        Planet.LocalScale = scale;
        var place = Planet.LocalPosition;
        float height = place.Z * ReplayCamera.WidthPerDistance * camera.HeightPerWidth;
        Planet.LocalPosition = new Vector3(float.Lerp(place.X, drift, DriftRate * Clock.Delta), -height / 6, place.Z);
    }
}
