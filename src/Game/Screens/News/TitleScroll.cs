namespace Orvo.News;

/// <summary>Moves a title that is too wide for its place past the reader, once.</summary>
/// <param name="owner">The component that runs the movement.</param>
sealed class TitleScroll(Component owner, Text title)
{
    /// <summary>The movement. It stays here when it is over, since a title moves only once.</summary>
    Routine? moveTextWorker;

    /// <summary>Begins or ends the movement, as the title needs it.</summary>
    /// <param name="room">The width from which on a title moves; it also comes in again from there.</param>
    /// <param name="wait">Seconds of rest, to read the beginning.</param>
    /// <param name="speed">The speed in units a second.</param>
    /// <returns>Whether the title is too wide.</returns>
    public bool Update(float room, float wait, float speed)
    {
        bool isTooWide = title.PreferredWidth >= room;
        if (isTooWide)
            moveTextWorker ??= owner.StartRoutine(moveText(room, wait, speed));
        else if (moveTextWorker != null)
            stopText();
        return isTooWide;
    }

    /// <summary>Puts the title back, so that it may move again.</summary>
    public void stopText()
    {
        moveTextWorker?.Stop();
        moveTextWorker = null;
        Place(0);
    }

    IEnumerator<Wait> moveText(float room, float wait, float speed)
    {
        float x = 0;
        Place(x);
        yield return Wait.Seconds(wait);
        while (x >= -title.PreferredWidth)
        {
            yield return Wait.Step;
            x -= title.Clock.Delta * speed;
            Place(x);
        }

        x = room;
        Place(x);
        while (x >= 0)
        {
            yield return Wait.Step;
            x -= title.Clock.Delta * speed;
            Place(x);
        }

        Place(0);
    }

    void Place(float x)
    {
        title.Object.Box!.AnchoredPosition = new Vector2(x, 0);
        title.overflow = x == 0 ? TextOverflow.dots : TextOverflow.show; // at rest the dots say that there is more
    }
}
