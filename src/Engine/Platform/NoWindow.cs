namespace Orvo.Engine;

/// <summary>Stands in for the window where nobody looks: tests and fast runs. It remembers what a window would have done.</summary>
public sealed class NoWindow(int width = 540, int height = 960) : IDesktop
{
    public InputQueue Input { get; } = new();

    public SKSizeI Size { get; private set; } = new(width, height);

    public float Dpi => 96;

    public string Clipboard { get; set; } = "";

    public bool IsKeptAwake { get; set; }

    public Cursor Cursor { get; set; }

    public SKRectI TextArea { get; set; }

    /// <summary>The address that a player's browser would show now.</summary>
    public string OpenedAddress { get; private set; } = "";

    public void Resize(int width, int height)
    {
        Size = new SKSizeI(width, height);
        Input.Add(InputEvent.Resized(width, height));
    }

    public bool OpenAddress(string address)
    {
        if (!OutsideAddress.IsAllowed(address))
            return false;
        OpenedAddress = address;
        return true;
    }
}
