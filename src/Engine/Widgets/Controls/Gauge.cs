namespace Orvo.Engine;

/// <summary>A bar for a share of something. It runs softly to a new value; what was lost stays visible for a moment.</summary>
public sealed class Gauge : Component
{
    const float Seconds = 0.5f;

    [At("Fill")]
    public SceneObject filled = null!;

    /// <summary>The part that shows how much was lost, until the bar has caught up.</summary>
    [At("Trail")]
    public SceneObject? trail;

    float _value, _shown, _from, _time = Seconds;

    /// <summary>The share that the bar shows, from 0 to 1. It runs there softly.</summary>
    public float value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == _value)
                return;
            _value = value;
            _from = _shown;
            _time = 0;
            if (!IsCreated)
                Finish();
        }
    }

    [Callable]
    public void Run(float to) => value = to;

    /// <summary>Sets the value without running there.</summary>
    public void Jump(float to)
    {
        value = to;
        Finish();
    }

    /// <summary>Shows the value at once.</summary>
    public void Finish()
    {
        _shown = _value;
        _time = Seconds;
        if (IsCreated)
            Show();
    }

    protected internal override void OnCreated() => Show();

    protected internal override void OnAnimate()
    {
        if (_time >= Seconds)
            return;
        _time = Math.Min(Seconds, _time + Clock.Delta);
        float left = 1 - _time / Seconds;
        _shown = float.Lerp(_value, _from, left * left * left);
        Show();
    }

    /// <summary>Draws the bar. A loss shows at once, and the trail runs after it; a gain runs up.</summary>
    void Show()
    {
        Reach(filled, trail.Exists ? Math.Min(_value, _shown) : _shown);
        if (trail.Exists)
            Reach(trail, _shown > _value ? _shown : 0);
    }

    static void Reach(SceneObject bar, float share)
    {
        bar.IsActive = share > 0;
        bar.Box!.AnchorMax = new Vector2(share, bar.Box.AnchorMax.Y);
    }
}
