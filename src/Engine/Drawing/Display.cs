namespace Orvo.Engine;

/// <summary>What the game is shown on. Without a window it has the size of one all the same.</summary>
public sealed class Display
{
    public IDesktop Desktop { get; set; } = new NoWindow();

    public ScreenLayout Layout => ScreenLayout.Fit(Desktop.Size);
}
