namespace Orvo.Gacha.Gacha;

using Orvo.Consts;
using Orvo.Tween;

/// <summary>The bars at the edges of the screen, which give away the side of a card before it turns over.</summary>
public sealed class GachaGachaBars : TweenObject, IGachaGachaStateListener
{
    public Picture? blue, red, white;
    public SpriteRenderer[] bars = [];

    public void OnNext(int index)
    {
        var sprite = (Faction.FactionType)manager.SideOf(index) switch
        {
            Faction.FactionType.Light => blue,
            Faction.FactionType.Dark => red,
            Faction.FactionType.Neutral => white,
            _ => null,
        };
        foreach (var bar in bars)
        {
            bar.sprite = sprite;
            bar.enabled = sprite != null; // without a picture it would be a white block
        }
    }
}
