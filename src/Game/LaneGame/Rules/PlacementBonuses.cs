namespace Orvo.Quest;

/// <summary>Applies what a card sets off as it enters the board: the word of its home planet, the bonus of its side, its skill.</summary>
static class PlacementBonuses
{
    /// <summary>The parameter of a skill that strengthens other skills.</summary>
    const string SkillEffect = "Effect";

    public static void Apply(QuestGame game, QuestCard card)
    {
        var owner = card.Owner;
        if (card.HasCoefPlanet && card.CoefPlanet.EnqueueText.Length > 0)
            game.UIManager.EnqueueInfo(owner, card.CoefPlanet.EnqueueText);
        if (owner.FactionSide == card.Attribute)
        {
            foreach (string name in owner.FactionSideEffectParameter)
                card.TryRaise(name, owner.FactionSideEffect);
        }

        if (card.Skill is { Opportunity: 0, Parameter.Length: > 0 } skill)
            ApplySkill(game, card, skill);
    }

    static void ApplySkill(QuestGame game, QuestCard card, SkillData skill)
    {
        card.View?.PlayEffectCardAnimation(CardEffect.Skill);
        if (skill.Parameter != SkillEffect && !CardParameters.Has(skill.Parameter))
            return;
        foreach (var target in game.Stage.GetCardsByLane().Where(target => skill.Targets.Contains(target.Uid)))
        {
            if (skill.Parameter == SkillEffect)
                target.Skill.Effect = CardParameters.Raised(target.Skill.Effect, skill.Effect);
            else if (!target.TryRaise(skill.Parameter, skill.Effect))
                continue;
            target.View?.PlayEffectCardAnimation(skill.Effect >= 0 ? CardEffect.Up : CardEffect.Down);
        }

        game.UIManager.EnqueueInfo(card.Owner, $"[{card.CardName}] {skill.Comment}");
        game.PlaySound(QuestSound.LABEL_SKILL);
    }
}
