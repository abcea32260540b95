namespace Orvo.Quest.Weapon;

/// <summary>A weapon stands between a card's attack and its hit: a blade lands at once, a shot has to fly first.</summary>
public interface IWeapon
{
    /// <summary>The effect that is shown on a card that is hit; null for none.</summary>
    string? DamagedEffectState { get; }

    /// <summary>Calls <see cref="QuestCard.OnHit"/> of the target when the blow or shot arrives.</summary>
    void AttackCard(QuestCard opp, float bias);

    /// <summary>Attacks the other side, after the card has crossed the board.</summary>
    void DamageCharacter();

    /// <summary>Shows how the blow or shot that has just arrived has turned out.</summary>
    /// <returns>Whether the target has parried, and so needn't dodge.</returns>
    bool Resolve(QuestCard opp, bool isHit) => false;
}
