/*
 * Fills reusable cells from the cards last passed to Show, asking the owner for each card's
 * current entry. Begin has to come before the first non-empty Show, because Fill hands both
 * callbacks on. EditorLayout sets IsTablet and then reads LeastHeight, which depends on the row
 * height set there.
 */
namespace Orvo.Editors;

/// <summary>The scrolling list of the player's cards.</summary>
sealed class EditorList : Component
{
    const int CardCellNumBasePhone = 5, CardCellNumBaseTablet = 6;
    const float CardShape = 10f / 7;

    public Scroll Scroll = null!;

    [At("Scroll/Content/Cards")]
    public List Rows = null!;

    [At("NoCards")]
    public SceneObject NoCardsObj = null!;

    [At("Scroll")]
    public EditorListDrag Drag = null!;

    Func<DeckEditCard, ListEntry> _entryOf = null!;
    Action<DeckEditCard> _choose = null!;

    public IReadOnlyList<DeckEditCard> Cards { get; private set; } = [];

    /// <summary>Tablets have more, and smaller, cards in a row.</summary>
    public bool IsTablet
    {
        set
        {
            int cardCellNum = value ? CardCellNumBaseTablet : CardCellNumBasePhone;
            // A row of n cells has n - 1 gaps, so one gap is added before dividing: width 100 and
            // gap 5 give 105 / 5 - 5 = 16 for five cells.
            float cardCellWidth = (Rows.Object.Box!.Width + Rows.gap) / cardCellNum - Rows.gap;
            Rows.columns = cardCellNum;
            Rows.RowHeight = MathF.Round(cardCellWidth * CardShape);
            Rows.Show(Cards.Count, Fill);
        }
    }

    /// <summary>The height that a row and a half of cards need.</summary>
    public float LeastHeight => Scroll.content.Get<Column>()!.padding.Top + 1.5f * Rows.RowHeight + Rows.gap;

    public void Begin(Func<DeckEditCard, ListEntry> entryOf, Action<DeckEditCard> choose)
    {
        _entryOf = entryOf;
        _choose = choose;
    }

    public void Show(IReadOnlyList<DeckEditCard> cards)
    {
        Cards = cards;
        NoCardsObj.IsActive = cards.Count == 0;
        // Only new cards send the list back to its start; Refresh leaves the offset alone.
        Scroll.Offset = default;
        Rows.Show(cards.Count, Fill);
    }

    public void Refresh() => Rows.Refresh();

    /// <summary>
    /// The entry is asked for on each fill, so changed free units appear only once the cell is
    /// filled again.
    /// </summary>
    void Fill(int index, SceneObject cell) => cell.Get<EditorListCard>()!.Show(Cards[index], _entryOf(Cards[index]), _choose);
}
