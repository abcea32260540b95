namespace Orvo.GalacticOperations;

/// <summary>Keeps a piece of the HUD over an object on the board.</summary>
sealed class GOFollowUi : Component
{
    /// <summary>The distance from the object's place.</summary>
    public Vector3 offset;

    Camera _camera = null!;
    SceneObject? target3DObj;
    Vector3? lerpPosition;
    float time;

    /// <param name="source">The object from which it sets out to glide to its target; without one it is there at once.</param>
    /// <param name="share">The share of the way that is left which it covers in a step.</param>
    public void Initialize(Camera camera, SceneObject target, SceneObject? source = null, float share = 0.1f)
    {
        _camera = camera;
        target3DObj = target;
        lerpPosition = source?.Position;
        time = share;
    }

    protected override void OnLateUpdate()
    {
        if (!target3DObj.Exists)
            return;
        if (lerpPosition is { } gliding)
            lerpPosition = Vector3.Lerp(gliding, target3DObj.Position, Math.Min(1, time * Clock.Scale));
        Object.Box!.AnchoredPosition = _camera.ToUnits((lerpPosition ?? target3DObj.Position) + offset);
    }
}
