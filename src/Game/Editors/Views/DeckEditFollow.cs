namespace Orvo.Editors;

using Orvo.Engine;
using static EditorTexts;

/// <summary>The card under the pointer while it is dragged, with what it adds to the totals.</summary>
sealed class DeckEditFollow : Component
{
    [At("Card")]
    public EditorCard face = null!;

    [At("Values/Text")]
    public Text values = null!;

    [At("Leaving")]
    public SceneObject leaving = null!;

    /// <summary>Letting go here would take the card off the grid.</summary>
    public bool IsLeaving
    {
        set => leaving.IsActive = value;
    }

    public void SetCard(DeckEditCard card, int stackNum)
    {
        face.Show(card, stackNum, isChosen: true);
        values.Set($"{PageText("atk_text")}:{(long)card.Atk * stackNum}\n{PageText("def_text")}:{(long)card.Def * stackNum}");
    }
}
