namespace Orvo.Editors;

using static EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>The card under the pointer while it is dragged, with what it adds to the totals.</summary>
sealed class DeckEditFollow : Component
{
    [At("Card")]
    public EditorCard FollowImage = null!;

    [At("Values/Atk")]
    public Text AtkText = null!;

    [At("Values/Def")]
    public Text DefText = null!;

    public SceneObject Leaving = null!;

    /// <summary>Whether letting go here would take the card off the grid.</summary>
    public bool IsLeaving
    {
        set => Leaving.IsActive = value;
    }

    static string AtkString => PageText("atk_text");

    static string DefString => PageText("def_text");

    public void SetCard(DeckEditCard card, int stackNum)
    {
        FollowImage.Show(card, stackNum, isChosen: true);
        AtkText.Set($"{AtkString}:{Amount((long)card.Atk * stackNum)}");
        DefText.Set($"{DefString}:{Amount((long)card.Def * stackNum)}");
    }
}
