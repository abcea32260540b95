namespace Orvo.Engine;

/// <summary>
/// The services that the game asks of the system round it. <see cref="GameWindow"/> is the real one, <see cref="NoWindow"/> serves
/// runs without a window.
/// </summary>
public interface IDesktop
{
    InputQueue Input { get; }

    /// <summary>The size of the drawing area, in real pixels.</summary>
    SKSizeI Size { get; }

    float Dpi { get; }

    string Clipboard { get; set; }

    /// <summary>Whether the screen is kept from going dark, as while a long battle plays by itself.</summary>
    bool IsKeptAwake { get; set; }

    Cursor Cursor { get; set; }

    /// <summary>
    /// The area where text is being edited, in pixels. Input methods show their choices beside it. Empty when nothing is edited: then they
    /// give up what they still shape.
    /// </summary>
    SKRectI TextArea { get; set; }

    void Resize(int width, int height);

    /// <summary>Opens a web page or a mail in the player's own programs.</summary>
    /// <returns>False for all other kinds of addresses, and when the system refuses.</returns>
    bool OpenAddress(string address);
}
