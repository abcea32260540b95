namespace Orvo.DeckEdit;

/// <summary>The icon of a race with a number beside it: its sum in the support deck, or what it still lacks for an ability.</summary>
sealed class RaceSum : Component
{
    public Image RaceIcon = null!;
    public Text ValueText = null!;
}
