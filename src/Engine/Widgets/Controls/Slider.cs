namespace Orvo.Engine;

/// <summary>A number that is set by dragging a knob.</summary>
public sealed class Slider : Control, IDraggable
{
    public float min, max = 1;

    /// <summary>Whether only whole numbers can be set.</summary>
    public bool whole;

    [At("Knob")]
    public SceneObject? knob;

    /// <summary>The part that reaches from the left end to the knob.</summary>
    [At("Fill")]
    public SceneObject? filled;

    /// <summary>Raised when the value changes, also by code.</summary>
    public readonly Event<float> onChanged = new();

    /// <summary>Raised when the player lets go, for what is too slow to follow each step of a drag.</summary>
    public readonly Event<float> onReleased = new();

    float _value;

    public Slider() => pressedScale = 1;

    public float value
    {
        get => _value;
        set
        {
            float before = _value;
            _value = IsCreated ? Fit(value) : value;
            if (!IsCreated || _value == before)
                return;
            Show();
            onChanged.Raise(_value);
        }
    }

    void IDraggable.OnDrag(Pointer pointer)
    {
        if (IsInteractable)
            Take(pointer);
    }

    protected internal override void OnCreated()
    {
        _value = Fit(_value);
        Show();
    }

    protected override SceneObject LitPart => knob ?? Object;

    protected override void OnHeld(Pointer pointer)
    {
        PlaySound();
        Take(pointer);
    }

    protected override void OnReleased() => onReleased.Raise(_value);

    void Take(Pointer pointer)
    {
        if (pointer.TryFind(Object, out var place) && Object.Box is { Width: > 0 } box)
            value = float.Lerp(min, max, Math.Clamp((place.X - box.Min.X) / box.Width, 0, 1));
    }

    float Fit(float wanted) => Math.Clamp(whole ? MathF.Round(wanted) : wanted, min, Math.Max(min, max));

    void Show()
    {
        float share = max > min ? (_value - min) / (max - min) : 0;
        if (knob?.Box is { } place)
            place.AnchorMin = place.AnchorMax = new Vector2(share, 0.5f);
        if (filled?.Box is { } bar)
            bar.AnchorMax = bar.AnchorMax with { X = share };
    }
}
