namespace Orvo.Formation;

/// <summary>The dialog that asks for a template's name before it is saved.</summary>
sealed class TemplateNameDialog : Component
{
    public InputField InputField = null!;

    /// <summary>Warns that the cards which the template had are lost.</summary>
    public Text Note = null!;
}
