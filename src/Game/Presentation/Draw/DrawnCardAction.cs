namespace Orvo.Gacha.Gacha;

using Orvo.Tween;

/// <summary>Fills one card of a draw that shows all its cards side by side.</summary>
public sealed class DrawnCardAction : TweenActionBase<GachaGachaCard>
{
    /// <summary>The number of the card, counted from 1.</summary>
    public int card = 1;

    public override void Invoke()
    {
        cachedMainComponent?.OnNext(card);
        Object.Get<RarityLights>()?.Light(manager.RarityOf(card));
    }
}
