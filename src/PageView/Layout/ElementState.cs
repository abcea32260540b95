namespace Orvo.Pages;

/// <summary>What the player did to an element and the document does not know.</summary>
sealed class ElementState
{
    /// <summary>The caret, and the other end of what is selected.</summary>
    public int Caret { get; set; }

    public int Anchor { get; set; }

    public float ScrollX { get; set; }

    public float ScrollY { get; set; }

    public (int First, int Last) Selection => (Math.Min(Caret, Anchor), Math.Max(Caret, Anchor));
}
