namespace Orvo.Quest;

using Orvo.Quest.Weapon;

/// <summary>A card in play: where it is, and how it strikes, is hit and heals. Without a view and a weapon it plays just as well.</summary>
public sealed class QuestCard(QuestGame game, QuestCharacter owner) : CardParameters
{
    public QuestGame Game => game;

    [Bound] public QuestCharacter Owner => owner;

    public ICardView? View { get; set; }

    public IWeapon? Weapon { get; set; }

    public Cell Cell { get; internal set; } = Cell.None;

    /// <summary>Whether the card can strike and be hit. A vehicle does so without ever taking a <see cref="Cell"/>.</summary>
    [Bound] public bool ExistsOnStage { get; set; }

    /// <summary>Whether the cost is shown: only while the card is in the hand.</summary>
    [Bound] public bool CostVisible { get; set; }

    /// <summary>Seconds until the card leaves the far end; null before it has come there.</summary>
    internal float? DwellLeft { get; set; }

    /// <summary>The card has reached the far end and done its damage.</summary>
    [Bound] public bool IsAfterDamagedCharacter { get; set; }

    /// <summary>The card has cleared the enemy's entry cell from right before it. A scenario may leave the way open for it.</summary>
    [Bound] public bool IsCommitmentGoal { get; set; }

    /// <summary>Number of hits and heals of this card in the whole game.</summary>
    [Bound] public int LogAttackCount { get; set => field = Math.Max(field, value); }

    /// <summary>The largest hit or heal of this card.</summary>
    [Bound] public int LogAttackMax { get; set => field = Math.Max(field, value); }

    public bool IsPlayer => owner == game.Player;

    public bool IsEnemy => !IsPlayer;

    /// <summary>The direction in which the card advances, as what is added to its line.</summary>
    public int Forward => IsPlayer ? 1 : -1;

    /// <summary>The share of its attack that the card has at its range.</summary>
    public float AttackCoefficients => IsVehicleCard ? 1 : owner.AttackCoefficients.GetValueOrDefault(Range, 100) / 100;

    public bool IsHostile(QuestCard? card) => card != null && card.Owner != owner;

    public override void UseDefaultParameter()
    {
        base.UseDefaultParameter();
        IsAfterDamagedCharacter = false;
        IsCommitmentGoal = false;
    }

    public void AttackCard(QuestCard target, float bias)
    {
        if (!ExistsOnStage || !target.ExistsOnStage)
            return;
        View?.OnActed(target);
        if (Weapon != null)
            Weapon.AttackCard(target, bias);
        else
            target.OnHit(this, bias);
    }

    /// <summary>Takes a blow or shot that arrives. One that is still in the air when the game ends hurts nobody.</summary>
    public void OnHit(QuestCard attacker, float bias)
    {
        if (!ExistsOnStage || !attacker.ExistsOnStage || game.HasFinishedBattle)
            return;
        float rate = Math.Max(Math.Min(attacker.Acc - Eva, attacker.Owner.AccuracyRateMax), attacker.Owner.AccuracyRateMin);
        bool isHit = rate > game.Random.NextSingle() * 100;
        bool isParried = attacker.Weapon?.Resolve(this, isHit) ?? false;
        if (isHit)
            ReceiveDamage(attacker, bias);
        else if (!isParried)
            View?.PlayCardAnimation(game.Random.Next(2) == 0 ? CardAnimation.AvoidLeft : CardAnimation.AvoidRight);
    }

    /// <summary>Heals a card. The amount goes by the attack of the healed card, not by the healer's.</summary>
    public void HealCard(QuestCard target, float bias)
    {
        if (!ExistsOnStage || !IsTherapist || !target.ExistsOnStage)
            return;
        View?.OnActed(target);
        View?.PlayCardAnimation(CardAnimation.Recover);
        game.PlaySound(QuestSound.LABEL_HEAL);
        target.View?.PlayEffectCardAnimation(IsHealer ? CardEffect.RecoverLife : CardEffect.RecoverMachine);
        float amount = target.Atk * target.AttackCoefficients * bias;
        target.Def += amount;
        Record(amount);
    }

    /// <summary>Attacks the other side, once the card has stepped onto the far end.</summary>
    public void DamageCharacter()
    {
        if (!ExistsOnStage)
            return;
        if (Weapon != null)
        {
            Weapon.DamageCharacter();
        }
        else
        {
            View?.OnStruckSide();
            HurtOpponent();
        }

        IsAfterDamagedCharacter = true;
    }

    /// <summary>Takes life from the other side, when the attack arrives there.</summary>
    public void HurtOpponent()
    {
        if (game.HasFinishedBattle)
            return;
        QuestCharacter opponent = IsPlayer ? game.Enemy : game.Player;
        opponent.Life -= OverrideDamage ? Damage : owner.LifeAttackCoefficients.ElementAtOrDefault(Rarity) * (10f + Evolution) / 10;
        game.PlaySound(IsPlayer ? QuestSound.LABEL_ENEMY_DAMAGE : QuestSound.LABEL_PLAYER_DAMAGE);
    }

    void ReceiveDamage(QuestCard attacker, float bias)
    {
        View?.PlayCardAnimation(CardAnimation.Damaged);
        game.PlaySound(QuestSound.LABEL_DAMAGE);
        if ((attacker.Weapon is { } weapon ? weapon.DamagedEffectState : CardEffect.BlowHit) is { } effect)
            View?.PlayEffectCardAnimation(effect);
        float amount = attacker.Atk * attacker.AttackCoefficients * bias;
        Def -= amount;
        attacker.Record(amount);
        int last = game.Stage.Lines - 1;
        if (IsDead)
            attacker.IsCommitmentGoal = attacker.IsPlayer && IsEnemy && attacker.Cell.Line == last - 1 && Cell.Line == last;
    }

    void Record(float amount)
    {
        LogAttackCount++;
        LogAttackMax = (int)amount;
    }
}
