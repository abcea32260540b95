namespace Orvo.Pages;

/// <summary>Moves a page: with the finger, on by itself afterwards, and softly to where the wheel wants it.</summary>
sealed class PageScroll
{
    /// <summary>The part of its speed that is left after a second.</summary>
    const float Glide = 0.035f;

    const float Slowest = 8, WheelSpeed = 14;

    float _speed, _target, _dragged;
    bool _isTargeted;

    public float Position { get; private set; }

    /// <summary>The farthest position.</summary>
    public float Most
    {
        get;
        set => (field, Position) = value > 0 ? (value, Math.Min(Position, value)) : (0, 0);
    }

    public void JumpTo(float position)
    {
        Position = position > 0 ? Math.Min(position, Most) : 0;
        _speed = 0;
        _isTargeted = false;
    }

    public void Wheel(float distance)
    {
        _target = Math.Clamp((_isTargeted ? _target : Position) + distance, 0, Most);
        _isTargeted = true;
        _speed = 0;
    }

    public void Drag(float distance)
    {
        Position = Math.Clamp(Position + distance, 0, Most);
        _dragged += distance;
        _isTargeted = false;
    }

    public void Stop() => (_speed, _dragged, _isTargeted) = (0, 0, false);

    public void Release() => _dragged = 0;

    public void Update(float seconds, bool isHeld)
    {
        if (seconds <= 0)
            return;
        if (isHeld)
        {
            // What counts for the swing is the speed just before the finger leaves.
            _speed = _speed * 0.4f + _dragged / seconds * 0.6f;
            _dragged = 0;
        }
        else if (_isTargeted)
        {
            Position += (_target - Position) * Math.Min(1, WheelSpeed * seconds);
            if (Math.Abs(_target - Position) < 0.3f)
            {
                Position = _target;
                _isTargeted = false;
            }
        }
        else if (Math.Abs(_speed) > Slowest)
        {
            Position = Math.Clamp(Position + _speed * seconds, 0, Most);
            _speed *= MathF.Pow(Glide, seconds);
            if (Position == 0 || Position == Most)
                _speed = 0;
        }

        Position = Math.Clamp(Position, 0, Most);
    }
}
