namespace Orvo.Engine;

/// <summary>The program as a whole: in the background, back again, and its end.</summary>
public sealed class Application
{
    /// <summary>Nobody sees the window any more. Steps stop until it is back.</summary>
    public event Action? Paused;

    public event Action? Resumed;

    public event Action? Quitting;

    public bool IsPaused { get; private set; }

    public bool IsOver { get; private set; }

    public void Pause()
    {
        if (IsPaused)
            return;
        IsPaused = true;
        Paused?.Invoke();
    }

    public void Resume()
    {
        if (!IsPaused)
            return;
        IsPaused = false;
        Resumed?.Invoke();
    }

    /// <summary>Hands an address to the player's browser, mail program or store. Others don't leave the game.</summary>
    public static bool OpenAddress(string address)
    {
        bool isOpened = World.The<Display>().Desktop.OpenAddress(address);
        World.Current.Log.Note("outside", $"{address.Split('?', '#')[0]} {(isOpened ? "is opened" : "is refused")}");
        return isOpened;
    }

    /// <summary>The step goes on to its end; there is no next one.</summary>
    public void Quit()
    {
        if (IsOver)
            return;
        IsOver = true;
        Quitting?.Invoke();
    }
}
