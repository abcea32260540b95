namespace Orvo.Editors;

/// <summary>A card with its frame and marks: on the grid, in the list, in the detail panel and under the pointer.</summary>
sealed class EditorCard : Component
{
    /// <summary>The frames of the rarities, from the lowest.</summary>
    public Picture[] frames = [];

    public Image Frame = null!;

    [At("Range")]
    public SceneObject RangeObj = null!;

    [At("Range/Text")]
    public Text RangeText = null!;

    [At("Number")]
    public Text StackNumText = null!;

    public SceneObject Chosen = null!;

    [At("Leader")]
    public SceneObject LeaderObj = null!;

    [At("Marks/Event")]
    public SceneObject EventPowerIconObj = null!;

    [At("Marks/Pilot")]
    public SceneObject PilotIconObj = null!;

    /// <param name="units">The number of units, which only stacks show.</param>
    public void Show(DeckEditCard card, int? units = null, bool isChosen = false)
    {
        Object.IsActive = true;
        Object.Get<CardPicture>()!.SetCardImage(card);
        Frame.sprite = frames[card.Rarity];
        Chosen.IsActive = isChosen;
        LeaderObj.IsActive = card.CheckBitFlag(BitFlag.Leader);
        EventPowerIconObj.IsActive = card.CheckBitFlag(BitFlag.Event);
        PilotIconObj.IsActive = card.CheckBitFlag(BitFlag.Pilot);
        RangeObj.IsActive = card.RangeShort.Length > 0;
        RangeText.text = card.RangeShort;
        StackNumText.Object.IsActive = card.IsStack && units != null;
        StackNumText.Set($"×{units}");
    }

    /// <summary>Writes the size on a card, for places where a large one is drawn as small as any other.</summary>
    public void ShowSize((int Width, int Height) size)
    {
        StackNumText.Object.IsActive = true;
        StackNumText.Set($"{size.Width}×{size.Height}");
    }
}
