namespace Orvo.Editors;

using Orvo.Engine;

/// <summary>The scrolling list of the player's cards.</summary>
sealed class EditorList : Component
{
    const int CardCellNumBasePhone = 5, CardCellNumBaseTablet = 6;
    const float CardShape = 10f / 7;

    [At("Scroll")]
    public Scroll scroll = null!;

    [At("Scroll/Content/Cards")]
    public List rows = null!;

    [At("NoCards")]
    public SceneObject noCards = null!;

    Func<DeckEditCard, ListEntry> _entryOf = null!;
    Action<DeckEditCard> _choose = null!;

    public IReadOnlyList<DeckEditCard> Cards { get; private set; } = [];

    /// <summary>Tablets have more, and smaller, cards in a row.</summary>
    public bool IsTablet
    {
        set
        {
            rows.columns = value ? CardCellNumBaseTablet : CardCellNumBasePhone;
            rows.RowHeight = MathF.Round(((rows.Object.Box!.Width + rows.gap) / rows.columns - rows.gap) * CardShape);
            rows.Show(Cards.Count, Fill);
        }
    }

    /// <summary>The room for a row and a half.</summary>
    public float LeastHeight => scroll.content.Get<Column>()!.padding.Top + 1.5f * rows.RowHeight + rows.gap;

    public void Begin(Func<DeckEditCard, ListEntry> entryOf, Action<DeckEditCard> choose)
    {
        _entryOf = entryOf;
        _choose = choose;
    }

    public void Show(IReadOnlyList<DeckEditCard> cards)
    {
        Cards = cards;
        noCards.IsActive = cards.Count == 0;
        scroll.Offset = default;
        rows.Show(cards.Count, Fill);
    }

    public void Refresh() => rows.Refresh();

    void Fill(int index, SceneObject cell) => cell.Get<EditorListCard>()!.Show(Cards[index], _entryOf(Cards[index]), _choose);
}
