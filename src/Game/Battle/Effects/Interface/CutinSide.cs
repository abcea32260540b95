namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The parts of one half of the cut-in. They are found before partners move them into one.</summary>
sealed class CutinSide(SceneObject half)
{
    public SceneObject Half => half;

    public SceneObject Holder { get; } = half.Find("Card")!;

    public Image Picture { get; } = half.Find<Image>("Card/Card1")!;

    /// <summary>A copy of the picture that grows away.</summary>
    public Image Flash { get; } = half.Find<Image>("Card/Card2")!;

    /// <summary>Light behind the card.</summary>
    public Image Blink { get; } = half.Find<Image>("Blink")!;

    public Image Window { get; } = half.Find<Image>("Window")!;

    public Text Quote { get; } = half.Find<Text>("Text")!;

    public Image[] Stars { get; } = [half.Find<Image>("Star/Star1")!, half.Find<Image>("Star/Star2")!];

    public void Show(BattleCard card)
    {
        Picture.sprite = Flash.sprite = card.texture;
        Stars[0].sprite = Stars[1].sprite = World.The<Pictures>()[card.attribute switch
        {
            ATTRIBUTE.LIGHT => IMAGE_CUTIN_STAR_BLUE,
            ATTRIBUTE.DARK => IMAGE_CUTIN_STAR_RED,
            _ => IMAGE_CUTIN_STAR,
        }];
    }

    /// <param name="share">From 0 to 1.</param>
    public void ShowFlash(float share)
    {
        Flash.Object.IsActive = true;
        Flash.color = Color.White.WithAlpha(1 - share);
        Flash.Object.LocalScale = new Vector3(new Vector2(float.Lerp(1, EF_CARD_BLINK_SCALE, share)), 1);
        Blink.color = Color.White.WithAlpha(1 - share / 2);
        Window.color = Color.White.WithAlpha(share);
    }
}
