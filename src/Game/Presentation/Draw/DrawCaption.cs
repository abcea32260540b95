/*
 * Takes the card number from the helper's ShownCard and looks up that card's name, rarity word,
 * colour and marks.
 */
namespace Orvo.Gacha.Gacha;

using Orvo.Localizations;
using Orvo.Tween;

/// <summary>Names the card that the <see cref="GachaGachaHelper"/> beside it shows, and its rarity.</summary>
public sealed class DrawCaption : TweenObject
{
    const int Rarities = 5;

    public Text cardName = null!, rarityName = null!;
    public Image marks = null!;

    [Callable]
    public void ShowCaption()
    {
        int card = Object.Get<GachaGachaHelper>()!.ShownCard;
        // A rarity of 0 becomes 1 and 7 becomes 5, so colors, indexed from 0, needs five entries.
        int rarity = Math.Clamp(manager.RarityOf(card), 1, Rarities);
        cardName.text = manager.NameOf(card);
        rarityName.text = LocalizationManager.Instance.GetValue($"APP_DRAW_RARITY_{rarity}");
        rarityName.color = Object.Get<RarityLights>()!.colors[rarity - 1];
        marks.sprite = World.The<Pictures>()[$"rarity/{rarity}"];
    }
}
