namespace Orvo.Editors;

using Orvo.Engine;

/// <summary>A card with its frame and marks: on the grid, in the list, in the detail panel and under the pointer.</summary>
sealed class EditorCard : Component
{
    /// <summary>By rarity.</summary>
    public Picture[] frames = [];

    [At("Frame")]
    public Image frame = null!;

    [At("Range/Text")]
    public Text range = null!;

    [At("Number")]
    public Text number = null!;

    [At("Chosen")]
    public SceneObject chosen = null!;

    [At("Leader")]
    public SceneObject leader = null!;

    [At("Marks/Event")]
    public SceneObject eventPower = null!;

    [At("Marks/Pilot")]
    public SceneObject pilot = null!;

    /// <param name="units">Shown on stacks only.</param>
    public void Show(DeckEditCard card, int? units = null, bool isChosen = false)
    {
        Object.IsActive = true;
        Object.Get<CardPicture>()!.Show(card);
        frame.sprite = frames[card.Rarity];
        chosen.IsActive = isChosen;
        leader.IsActive = card.CheckBitFlag(BitFlag.Leader);
        eventPower.IsActive = card.CheckBitFlag(BitFlag.Event);
        pilot.IsActive = card.CheckBitFlag(BitFlag.Pilot);
        range.Object.Parent!.IsActive = card.RangeShort.Length > 0;
        range.text = card.RangeShort;
        number.Object.IsActive = card.IsStack && units != null;
        number.Set($"×{units}");
    }

    /// <summary>For places where a large card is drawn as small as any other.</summary>
    public void ShowSize(Footprint footprint)
    {
        number.Object.IsActive = true;
        number.Set($"{footprint.Width}×{footprint.Height}");
    }
}
