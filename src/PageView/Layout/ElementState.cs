namespace Orvo.Pages;

/// <summary>What the player did to an element and the document does not know.</summary>
sealed class ElementState
{
    public float ScrollX { get; set; }

    public float ScrollY { get; set; }
}
