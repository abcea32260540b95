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
    public float Most { get; private set; }

    /// <param name="most">The farthest position from now on.</param>
    /// <param name="room">The height that the view has won. At its end a page would jump by that, so it may be beyond, and glides back.</param>
    public void SetMost(float most, float room = 0)
    {
        float beyond = Math.Max(0, Position - Most) + Math.Max(0, room);
        Most = most > 0 ? most : 0;
        Position = Math.Min(Position, Most + beyond);
        _target = Math.Min(_target, Most);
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
        Position = Math.Clamp(Position + distance, 0, Math.Max(Position, Most));
        _dragged += distance;
        _isTargeted = false;
    }

    public void Stop() => (_speed, _dragged, _isTargeted) = (0, 0, false);

    public void Release() => _dragged = 0;

    public void Update(float seconds, bool isHeld)
    {
        if (seconds <= 0)
            return;
        if (Position > Most && !isHeld && !_isTargeted)
            Wheel(0);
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
    }
}
