namespace Orvo.Engine;

/// <summary>The window or screen on which the game is shown. Without one it has the size of one all the same.</summary>
public sealed class Display
{
    public IDesktop Desktop { get; set; } = new NoWindow();

    public ScreenLayout Layout => ScreenLayout.Fit(Desktop.Size);
}
