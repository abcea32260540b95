namespace Orvo.Quest.Weapon;

/// <summary>Stands between a card's attack and its hit: a blade lands at once, a shot has to fly first.</summary>
public interface IWeapon
{
    /// <summary>The effect on a card that it hits; null for none.</summary>
    string? DamagedEffectState { get; }

    /// <summary>Calls <see cref="QuestCard.OnHit"/> of the target when the blow or shot arrives.</summary>
    void AttackCard(QuestCard opp, float bias);

    /// <summary>Attacks the other side, after the card has crossed the board.</summary>
    void DamageCharacter();

    /// <summary>Hears how the blow or shot that has just arrived has turned out.</summary>
    /// <returns>Whether the target has parried it, and so needn't dodge.</returns>
    bool Resolve(QuestCard opp, bool isHit) => false;
}
