namespace Orvo.Home;

/// <summary>Decides which banner is seen, and how the next one comes: by itself after a while, or when the player drags.</summary>
/// <param name="scrollSpeed">Units by which the banners move in each step of a turn.</param>
/// <param name="autoMoveTime">Seconds until the next banner comes by itself.</param>
/// <param name="dragMoveRange">Units that a drag must go to turn the page.</param>
sealed class CarouselPages(float scrollSpeed = 2, int autoMoveTime = 10, int dragMoveRange = 80)
{
    Turn moveMode;
    int nowIndex;

    /// <summary>Steps since the turn has begun.</summary>
    int scrollCount;

    /// <summary>Seconds since the last turn.</summary>
    double autoMoveTimer;

    /// <summary>Whether nobody can drag: from a drag or turn to the end of the turn. After a drag that was too short that lasts until the next turn.</summary>
    bool isDrag;

    enum Turn
    {
        None,
        Previous,
        Next,
    }

    /// <summary>The number of banners.</summary>
    public int Count { get; set; }

    /// <summary>The banner that is seen. A new list may be shorter than the old one.</summary>
    public int Current => nowIndex < Count ? nowIndex : 0;

    public int Previous => Current > 0 ? Current - 1 : Count - 1;

    public int Next => Current + 1 < Count ? Current + 1 : 0;

    /// <summary>The way that the banners have moved to the right.</summary>
    public float Offset => scrollCount * (moveMode == Turn.Next ? -scrollSpeed : scrollSpeed);

    bool isScroll => moveMode != Turn.None;

    bool isTimerScroll => Count > 1;

    /// <summary>Lets a step pass.</summary>
    /// <param name="width">The width of a banner.</param>
    /// <returns>Whether another banner is the current one now.</returns>
    public bool Advance(float seconds, float width)
    {
        autoMoveTimer += seconds;
        if (isScroll)
            return Move(width);
        if (isTimerScroll && autoMoveTimer > autoMoveTime)
        {
            moveMode = Turn.Next;
            isDrag = true;
        }

        return false;
    }

    /// <returns>Whether the banners may be dragged now.</returns>
    public bool BeginDrag()
    {
        if (isDrag || Count < 2)
            return false;
        isDrag = true;
        return true;
    }

    /// <param name="way">The length of the drag to the right.</param>
    public void EndDrag(float way)
    {
        if (!isDrag || isScroll)
            return; // a turn has come in between
        if (way >= dragMoveRange)
            moveMode = Turn.Previous;
        else if (way < -dragMoveRange)
            moveMode = Turn.Next;
    }

    bool Move(float width)
    {
        scrollCount++;
        if (scrollCount * scrollSpeed <= width)
            return false;
        nowIndex = moveMode == Turn.Previous ? Previous : Next;
        moveMode = Turn.None;
        scrollCount = 0;
        autoMoveTimer = 0;
        isDrag = false;
        return true;
    }
}
