namespace Orvo.DeckEdit;

/// <summary>Three small marks, of which those are lit whose role a deck has.</summary>
sealed class RoleMarks : Component
{
    public Color litGround, litIcon, dimGround, dimIcon;

    public void Show(Func<Assignment, bool> has)
    {
        foreach (var role in DeckRoles.All)
        {
            Object.Find<Image>($"{role}")!.color = has(role) ? litGround : dimGround;
            Object.Find<Image>($"{role}/Icon")!.color = has(role) ? litIcon : dimIcon;
        }
    }
}
