namespace Orvo.Battle;

/// <summary>A line of light from one card to another. Shots are too fast for the eye: this stays for a moment and tells who hit whom.</summary>
public sealed class Streak : Component
{
    const float FadeTime = 0.35f;

    public Quad line = null!;

    Camera? _camera;
    Vector3 _start, _end;
    float _age;

    public static Streak Show(Vector3 start, Vector3 end, Color color)
    {
        var streak = World.Current.Templates.Copy("Prefab/Battle/Streak", null).Get<Streak>()!;
        streak._start = start;
        streak._end = end;
        streak.line.color = color;
        streak._camera = streak.World.Find("Main Camera")?.Get<Camera>();
        streak.Place();
        return streak;
    }

    /// <summary>Draws the streak on. When nobody does, it begins to fade.</summary>
    public void DrawTo(Vector3 end) => (_end, _age) = (end, 0);

    protected override void OnLateUpdate()
    {
        Place();
        _age += Clock.Delta;
        if (_age > FadeTime)
            Object.Destroy();
    }

    /// <summary>Its tail runs after its head, and its flat side is towards the camera.</summary>
    void Place()
    {
        float gone = _age / FadeTime;
        var tail = Vector3.Lerp(_start, _end, gone * gone * 0.6f);
        var way = _end - tail;
        var across = Vector3.Cross(tail - (_camera.Live?.Object.Position ?? default), way);
        line.enabled = across.LengthSquared() > 1e-6f;
        if (!line.enabled)
            return;
        Object.Position = tail;
        Object.Rotation = Rotations.Towards(Vector3.Cross(way, across), across);
        Object.LocalScale = new Vector3(way.Length(), 1 - gone / 2, 1);
        line.color = line.color.WithAlpha(1 - gone * gone);
    }
}
