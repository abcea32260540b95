namespace Orvo.Battle;

using static BattleDefine;

/// <summary>One half of the cut-in. It knows its parts also when partners have moved them into the other half.</summary>
public sealed class CutinSide : Component
{
    [At("Card")]
    public SceneObject Holder = null!;

    [At("Card/Card1")]
    public Image Picture = null!;

    /// <summary>A copy of the picture that grows away.</summary>
    [At("Card/Card2")]
    public Image Flash = null!;

    /// <summary>The light behind the card.</summary>
    public Image Blink = null!;

    public Image Window = null!;

    [At("Text")]
    public Text Quote = null!;

    [At("Star/Star1")]
    public Image FirstStars = null!;

    [At("Star/Star2")]
    public Image SecondStars = null!;

    /// <summary>Two pictures of stars, which follow each other.</summary>
    public Image[] Stars => [FirstStars, SecondStars];

    public void Show(BattleCard card)
    {
        Picture.sprite = Flash.sprite = card.texture;
        string stars = card.attribute switch
        {
            ATTRIBUTE.LIGHT => IMAGE_CUTIN_STAR_BLUE,
            ATTRIBUTE.DARK => IMAGE_CUTIN_STAR_RED,
            _ => IMAGE_CUTIN_STAR,
        };
        FirstStars.sprite = SecondStars.sprite = World.The<Pictures>()[stars];
    }

    /// <param name="share">The part of the flash that is over, from 0 to 1.</param>
    public void ShowFlash(float share)
    {
        Flash.Object.IsActive = true;
        Flash.color = Color.White.WithAlpha(1 - share);
        Flash.Object.LocalScale = new Vector3(new Vector2(float.Lerp(1, EF_CARD_BLINK_SCALE, share)), 1);
        Blink.color = Color.White.WithAlpha(1 - share / 2);
        Window.color = Color.White.WithAlpha(share);
    }
}
