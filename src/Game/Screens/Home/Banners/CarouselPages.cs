namespace Orvo.Home;

/// <summary>Which banner is seen, and how the next one comes: by itself after a while, or when the player drags.</summary>
sealed class CarouselPages
{
    Turn _turn;
    int _steps;

    /// <summary>Since the last turn.</summary>
    double _seconds;

    /// <summary>From a drag or turn to the end of the turn. After a drag that was too short nobody drags again until the next turn.</summary>
    bool _isHeld;

    enum Turn
    {
        None,
        Previous,
        Next,
    }

    /// <summary>Units in each step of a turn.</summary>
    public float Speed { get; init; } = 2;

    /// <summary>Seconds until the next banner comes by itself.</summary>
    public float Patience { get; init; } = 10;

    /// <summary>How far a drag must go.</summary>
    public float Distance { get; init; } = 80;

    /// <summary>How many banners there are.</summary>
    public int Count { get; set; }

    public int Current { get; private set; }

    public int Previous => Current > 0 ? Current - 1 : Count - 1;

    public int Next => Current + 1 < Count ? Current + 1 : 0;

    /// <summary>How far the banners have moved to the right.</summary>
    public float Offset { get; private set; }

    /// <summary>Lets a step pass.</summary>
    /// <param name="width">Of a banner.</param>
    /// <returns>Whether another banner is the current one now.</returns>
    public bool Advance(float seconds, float width)
    {
        _seconds += seconds;
        if (_turn != Turn.None)
            return Move(width);
        if (Count > 1 && _seconds > Patience)
            Begin(Turn.Next);
        return false;
    }

    /// <returns>Whether it may be dragged now.</returns>
    public bool BeginDrag()
    {
        if (_isHeld || Count < 2)
            return false;
        return _isHeld = true;
    }

    /// <param name="way">To the right.</param>
    public void EndDrag(float way)
    {
        if (_turn != Turn.None)
            return;
        if (way >= Distance)
            Begin(Turn.Previous);
        else if (way < -Distance)
            Begin(Turn.Next);
    }

    void Begin(Turn turn) => (_turn, _isHeld, _steps) = (turn, true, 0);

    bool Move(float width)
    {
        float way = ++_steps * Speed;
        if (way <= width)
        {
            Offset = _turn == Turn.Previous ? way : -way;
            return false;
        }

        Current = _turn == Turn.Previous ? Previous : Next;
        (_turn, _isHeld, Offset, _seconds) = (Turn.None, false, 0, 0);
        return true;
    }
}
