namespace Orvo.WarshipCombat;

/// <summary>A piece of a broken ship: a length of its picture, with torn and glowing ends.</summary>
public sealed class WreckPiece : Component
{
    /// <summary>Shares of the picture's width, from the stern.</summary>
    public float begin, end = 1;

    protected override void OnEnabled()
    {
        var picture = Object.Get<SpriteRenderer>()!;
        picture.sprite = Object.Above<WarshipCombatPlayer>()?.Whole.sprite;
        picture.Set("_Begin", begin);
        picture.Set("_End", end);
    }
}
