namespace Orvo.Utils;

/// <summary>
/// A window for one line. A text that is wider rests for a while, leaves on the left, comes back from the right, and rests again.
/// </summary>
public sealed class TextMarquee : Component
{
    /// <summary>The text, which is tied to the left edge of the window.</summary>
    public Text? text;

    /// <summary>The speed in layout units a second.</summary>
    public float speed = 20;

    /// <summary>The seconds of rest.</summary>
    public float timeWait = 5;

    public UpdateModeType updateMode;

    /// <summary>Whether the first rest is left out.</summary>
    public bool moveOnEnable;

    /// <summary>The seconds for which it has rested. Null while it moves.</summary>
    float? _timerForNextMoving = 0;
    float _posX;

    public float Speed
    {
        get => speed;
        set => speed = Math.Max(0, value);
    }

    public float TimeWait
    {
        get => timeWait;
        set => timeWait = Math.Max(0, value);
    }

    public UpdateModeType UpdateMode
    {
        get => updateMode;
        set => updateMode = value;
    }

    public Text? Text
    {
        get => text;
        set => text = value;
    }

    public bool MoveOnEnable
    {
        get => moveOnEnable;
        set => moveOnEnable = value;
    }

    public bool IsMoving => _timerForNextMoving == null;

    protected override void OnEnabled() => Rest(moveOnEnable ? null : 0);

    protected override void OnUpdate()
    {
        if (!text.Exists)
            return;
        var box = text.Object.Box!;
        float width = text.PreferredWidth, window = Object.Box!.Width, delta = updateMode.Delta(Clock);
        box.Pivot = box.Pivot with { X = 0 };
        box.Width = width;

        if (width <= window)
            Rest(0);
        else if (_timerForNextMoving is { } rest)
            Rest(rest < timeWait ? rest + delta : null);
        else
            Move(width, window, delta * speed);
        box.AnchoredPosition = new Vector2(_posX, box.AnchoredPosition.Y);
    }

    /// <summary>Puts the text at the left edge.</summary>
    void Rest(float? seconds)
    {
        _timerForNextMoving = seconds;
        _posX = 0;
    }

    void Move(float width, float window, float way)
    {
        float prevPosX = _posX;
        _posX -= way;
        if (_posX < -width)
            _posX = window;
        else if (_posX <= 0 && prevPosX > 0)
            _timerForNextMoving = 0;
    }
}
