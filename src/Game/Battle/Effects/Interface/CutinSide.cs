namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>One card in the cut-in: its band of stars, its picture and its words. Made anew for each cut-in, from where the template has put everything.</summary>
sealed class CutinSide
{
    readonly SceneObject _card;
    readonly Image[] _stars;
    readonly Image _flash, _window;
    readonly Vector2 _place;
    readonly int _comesFrom;

    /// <param name="comesFrom">1 is the right edge of the screen, -1 the left.</param>
    public CutinSide(SceneObject item, BattleCard card, int comesFrom)
    {
        _comesFrom = comesFrom;
        _card = item.Find("Card")!;
        _flash = _card.Find<Image>("Card2")!;
        _window = item.Find<Image>("Window")!;
        _stars = [.. item.Find("Star")?.All<Image>() ?? []];
        Speech = item.Find<Text>("Window/Text")!;
        _place = _card.Box!.AnchoredPosition;

        _card.Find<Image>("Card1")!.sprite = _flash.sprite = card.texture;
        var stars = World.The<Pictures>()[card.attribute switch
        {
            ATTRIBUTE.LIGHT => IMAGE_CUTIN_STAR_BLUE,
            ATTRIBUTE.DARK => IMAGE_CUTIN_STAR_RED,
            _ => IMAGE_CUTIN_STAR,
        }];
        foreach (var star in _stars)
            star.sprite = stars;
        ShowStars(0);
        Slide(10000);
        _window.color = _window.color.WithAlpha(0);
        Speech.text = "";
    }

    public Text Speech { get; }

    public void ShowStars(float alpha)
    {
        foreach (var star in _stars)
            star.color = star.color.WithAlpha(alpha);
    }

    /// <param name="way">Of the first tile; the second follows it.</param>
    public void MoveStars(float way)
    {
        for (int i = 0; i < _stars.Length; i++)
            _stars[i].Object.Box!.AnchoredPosition = new Vector2(way + i * _stars[i].Object.Box!.Width, 0);
    }

    /// <param name="distance">From its place.</param>
    public void Slide(float distance)
    {
        _flash.enabled = false;
        _card.Box!.AnchoredPosition = _place + new Vector2(distance * _comesFrom, 0);
    }

    public void Flash(float share)
    {
        _flash.enabled = true;
        _flash.color = Color.White.WithAlpha(1 - share);
        _flash.Object.LocalScale = new Vector3(new Vector2(1 + (EF_CARD_BLINK_SCALE - 1) * share), 1);
        _window.color = _window.color.WithAlpha(Math.Min(1, 2 * share));
    }
}
