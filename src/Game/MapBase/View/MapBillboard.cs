namespace Orvo.MapBase;

/// <summary>Turns its object to the camera, with all below it: frames, icons and pips keep their places on the screen.</summary>
sealed class MapBillboard : Component
{
    SceneObject? _camera;

    public void Initialize(SceneObject cameraTransform)
    {
        _camera = cameraTransform;
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        if (_camera != null && Object.Rotation != _camera.Rotation)
            Object.Rotation = _camera.Rotation;
    }
}
