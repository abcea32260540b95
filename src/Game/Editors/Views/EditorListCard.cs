namespace Orvo.Editors;

/// <summary>How a card stands in the list now.</summary>
/// <param name="Cover">Why it can't be placed; null when it can.</param>
readonly record struct ListEntry(int FreeUnits, string? Cover, CardOverlay? Overlay);

/// <summary>A cell of the card list, with its cover and its small print. Cells are used again for other cards.</summary>
sealed class EditorListCard : Component
{
    const float LineHeight = 10, FrameWidth = 1.3f;

    /// <summary>The share of the card that tells why it can't be placed, when the values take the rest.</summary>
    const float CoverShare = 0.34f;

    [At("Taken")]
    public SceneObject CoverObject = null!;

    [At("Taken/Text")]
    public Text CoverText = null!;

    [At("Info")]
    public SceneObject InfoObject = null!;

    /// <summary>The small print. It is laid out for the widest cell, and scaled for others.</summary>
    [At("Info/Print")]
    public SceneObject InfoBackgroundRT = null!;

    [At("Info/Print/Tags")]
    public Text InfoTagText = null!;

    [At("Info/Print/Lines/Labels")]
    public Text InfoLabelText = null!;

    [At("Info/Print/Lines/Values")]
    public Text InfoValueText = null!;

    [At("Info/Print/Races")]
    public RaceIcons InfoSupportIcon = null!;

    Action<DeckEditCard> _choose = null!;

    public DeckEditCard Card { get; private set; } = null!;

    public void Show(DeckEditCard card, ListEntry entry, Action<DeckEditCard> choose)
    {
        Card = card;
        _choose = choose;
        Object.Name = card.Name;
        var face = Object.Get<EditorCard>()!;
        face.Show(card, entry.FreeUnits);
        if (card.Size != CardSize._1_1)
            face.ShowSize(card.GetCardSizeXY());
        CoverObject.IsActive = entry.Cover != null;
        CoverText.text = entry.Cover ?? "";
        if (entry is { Cover: not null, Overlay: not null })
            face.RangeObj.IsActive = false; // the words need its place
        InfoObject.IsActive = entry.Overlay != null;
        CoverObject.Box!.Fill(0, 0, 0, entry.Overlay == null ? 0 : Object.Box!.Height * (1 - CoverShare));
        if (entry.Overlay != null)
            Show(entry.Overlay, isCovered: entry.Cover != null);
    }

    [Callable]
    public void EndTouch() => _choose(Card);

    void Show(CardOverlay overlay, bool isCovered)
    {
        InfoTagText.text = string.Join('\n', overlay.Tags);
        InfoTagText.Object.IsActive = overlay.Tags.Count > 0;
        InfoTagText.Object.Box!.Height = overlay.Tags.Count * LineHeight;
        InfoLabelText.text = string.Join('\n', overlay.Lines.Select(static line => line.Label));
        InfoValueText.text = string.Join('\n', overlay.Lines.Select(static line => line.Value));
        InfoLabelText.Object.Parent!.IsActive = overlay.Lines.Count > 0;
        InfoLabelText.Object.Parent.Box!.Height = overlay.Lines.Count * LineHeight;
        InfoSupportIcon.Show(overlay.Races);
        InfoBackgroundRT.Get<Column>()!.Arrange();
        float width = Object.Box!.Width - 2 * FrameWidth;
        float height = Object.Box.Height * (isCovered ? 1 - CoverShare : 1) - FrameWidth;
        InfoBackgroundRT.LocalScale = new Vector3(Math.Min(width / InfoBackgroundRT.Box!.Width, height / InfoBackgroundRT.Box.Height));
    }
}
