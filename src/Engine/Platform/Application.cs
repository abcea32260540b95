namespace Orvo.Engine;

/// <summary>The program as a whole: in the background, back again, and its end.</summary>
public sealed class Application
{
    /// <summary>Raised when nobody sees the window any more. Steps stop until it is back.</summary>
    public event Action? Paused;

    /// <summary>Raised when the window is seen again.</summary>
    public event Action? Resumed;

    /// <summary>Raised when the player turns to another window. Steps go on as long as this one is seen.</summary>
    public event Action? FocusLost;

    /// <summary>Raised when the program is about to end.</summary>
    public event Action? Quitting;

    public bool IsPaused { get; private set; }

    /// <summary>Whether the player's keys come to the window.</summary>
    public bool HasFocus
    {
        get;
        set
        {
            bool isLost = field && !value;
            field = value;
            if (isLost)
                FocusLost?.Invoke();
        }
    } = true;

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

    /// <summary>Opens an address in the player's browser, mail program or store. Other kinds of addresses don't leave the game.</summary>
    public static bool OpenAddress(string address)
    {
        bool isOpened = World.The<Display>().Desktop.OpenAddress(address);
        World.Current.Log.Note("outside", $"{address.Split('?', '#')[0]} {(isOpened ? "is opened" : "is refused")}");
        return isOpened;
    }

    /// <summary>Ends the program after this step.</summary>
    public void Quit()
    {
        if (IsOver)
            return;
        IsOver = true;
        Quitting?.Invoke();
    }
}
