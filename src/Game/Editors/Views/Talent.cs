namespace Orvo.Editors;

/// <summary>The skill or the ability of the card in the detail panel.</summary>
sealed class Talent : Component
{
    [At("Head/Name")]
    public Text Name = null!;

    [At("Head/Level")]
    public Text Level = null!;

    public Text Text = null!;

    /// <param name="name">The talent's name. Empty for a card that has none, which hides the section.</param>
    public void Show(string name, string text)
    {
        Object.IsActive = name.Length > 0;
        Name.text = name;
        Text.text = text;
    }
}
