namespace Orvo.Editors;

/// <summary>A card with its frame and marks: on the grid, in the list, in the detail panel and under the pointer.</summary>
sealed class EditorCard : Component
{
    /// <summary>By rarity.</summary>
    public Picture[] frames = [];

    [At("Frame")]
    public Image Frame = null!;

    [At("Range")]
    public SceneObject RangeObj = null!;

    [At("Range/Text")]
    public Text RangeText = null!;

    [At("Number")]
    public Text StackNumText = null!;

    [At("Chosen")]
    public SceneObject Chosen = null!;

    [At("Leader")]
    public SceneObject LeaderObj = null!;

    [At("Marks/Event")]
    public SceneObject EventPowerIconObj = null!;

    [At("Marks/Pilot")]
    public SceneObject PilotIconObj = null!;

    /// <param name="units">Shown on stacks only.</param>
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

    /// <summary>For places where a large card is drawn as small as any other.</summary>
    public void ShowSize((int Width, int Height) size)
    {
        StackNumText.Object.IsActive = true;
        StackNumText.Set($"{size.Width}×{size.Height}");
    }
}
