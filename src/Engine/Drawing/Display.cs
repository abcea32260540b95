namespace Orvo.Engine;

/// <summary>The window or screen on which the game is shown. Without one it has the size of one all the same.</summary>
public sealed class Display
{
    public IDesktop Desktop { get; set; } = new NoWindow();

    /// <summary>Whether what is shown is a place. Its picture stays beside later screens that have none; that of a passing show doesn't.</summary>
    public bool IsPlace { get; set; } = true;

    public ScreenLayout Layout => ScreenLayout.Fit(Desktop.Size);
}
