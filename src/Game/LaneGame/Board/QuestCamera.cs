namespace Orvo.Quest;

/// <summary>Keeps the board in view whatever the window, and shakes when a vehicle strikes.</summary>
public sealed class QuestCamera : Component
{
    public Camera camera = null!;

    /// <summary>Seconds for which a quake lasts.</summary>
    public float timeDamageEffect = 1;

    /// <summary>How far a quake throws the camera at first.</summary>
    public float radiusDamageEffect = 8;

    float _height, _quakeLeft;

    internal BoardFraming Framing
    {
        get
        {
            float height = World.The<Display>().Layout.Height;
            if (height != _height)
            {
                _height = height;
                field = new BoardFraming(height);
            }

            return field!;
        }
    }

    public void Quake() => _quakeLeft = timeDamageEffect;

    protected override void OnCreated() => Place(Vector3.Zero);

    protected override void OnLateUpdate()
    {
        if (_quakeLeft <= 0 || Clock.Delta == 0)
        {
            Place(Vector3.Zero);
            return;
        }

        Place(new Vector3(Jolt(), Jolt(), Jolt()) * _quakeLeft);
        _quakeLeft -= Clock.Delta;
    }

    float Jolt() => (2 * World.Random.NextSingle() - 1) * radiusDamageEffect;

    void Place(Vector3 jolt)
    {
        var framing = Framing;
        camera.fieldOfView = framing.FieldOfView;
        Object.LocalPosition = framing.Position + jolt;
        Object.LocalRotation = framing.Rotation;
    }
}
