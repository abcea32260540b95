namespace Orvo.Editors;

using System.Numerics;
using Orvo.Engine;

/// <summary>How a card stands in the list now.</summary>
/// <param name="Cover">Why it can't be placed; null when it can.</param>
readonly record struct ListEntry(int FreeUnits, string? Cover, CardOverlay? Overlay);

/// <summary>A cell of the card list, with its cover and its small print. Cells are used again for other cards.</summary>
sealed class EditorListCard : Component
{
    const float LineHeight = 10, FrameWidth = 1.3f;

    [At("Taken/Text")]
    public Text cover = null!;

    /// <summary>Laid out for the widest cell, and scaled for others.</summary>
    [At("Info/Print")]
    public SceneObject print = null!;

    [At("Info/Print/Tags")]
    public Text tags = null!;

    [At("Info/Print/Lines/Labels")]
    public Text labels = null!;

    [At("Info/Print/Lines/Values")]
    public Text values = null!;

    [At("Info/Print/Races")]
    public RaceIcons races = null!;

    DeckEditCard _card = null!;
    Action<DeckEditCard> _choose = null!;

    public void Show(DeckEditCard card, ListEntry entry, Action<DeckEditCard> choose)
    {
        _card = card;
        _choose = choose;
        Object.Name = card.Name;
        var face = Object.Get<EditorCard>()!;
        face.Show(card, entry.FreeUnits);
        if (card.Size != CardSize._1_1)
            face.ShowSize(new Footprint(card.Size));
        cover.Object.Parent!.IsActive = entry.Cover != null;
        cover.text = entry.Cover ?? "";
        print.Parent!.IsActive = entry.Overlay != null;
        if (entry.Overlay != null)
            Show(entry.Overlay);
    }

    [Callable]
    public void Choose() => _choose(_card);

    void Show(CardOverlay overlay)
    {
        print.LocalScale = new Vector3((Object.Box!.Width - 2 * FrameWidth) / print.Box!.Width);
        tags.text = string.Join('\n', overlay.Tags);
        tags.Object.IsActive = overlay.Tags.Count > 0;
        tags.Object.Box!.Height = overlay.Tags.Count * LineHeight;
        labels.text = string.Join('\n', overlay.Lines.Select(static line => line.Label));
        values.text = string.Join('\n', overlay.Lines.Select(static line => line.Value));
        labels.Object.Parent!.IsActive = overlay.Lines.Count > 0;
        labels.Object.Parent.Box!.Height = overlay.Lines.Count * LineHeight;
        races.Show(overlay.Races);
        print.Get<Column>()!.Arrange();
    }
}
