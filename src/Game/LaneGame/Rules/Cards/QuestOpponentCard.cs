namespace Orvo.Quest;

using static AttackAreaTypeDef;

/// <summary>Finds whom a card on the board acts on in a tick. Targets are added to the caller's list, in the order in which they are struck.</summary>
public static class QuestOpponentCard
{
    /// <summary>Patterns of attacks. The first cell of each takes the full attack.</summary>
    static readonly AttackRangeParam[]
        WideRangeParam = [new(1, 0), new(1, -1), new(1, 1)],
        PenetrateRangeParam = [new(1, 0), new(2, 0), new(3, 0)],
        ConvexRangeParam = [new(1, 0), new(1, -1), new(1, 1), new(2, 0)];

    public static void GetHostileCardList(QuestStage stage, QuestCard card, List<OpponentCard> targets)
    {
        switch ((AttackAreaTypeDef)card.AtkAreaType)
        {
            case ATTACK_AREA_TYPE_WIDE:
                AddPattern(card.Cell, WideRangeParam, "Sweep");
                break;
            case ATTACK_AREA_TYPE_PENETRATE:
                AddPattern(card.Cell, PenetrateRangeParam, "Pierce");
                break;
            case ATTACK_AREA_TYPE_CONVEX or ATTACK_AREA_TYPE_KALVORIN:
                if (FindInLane(stage, card) is { Cell: var centre })
                    AddPattern(centre with { Line = centre.Line - card.Forward }, ConvexRangeParam, "SemiCircle");
                break;
            case ATTACK_AREA_TYPE_SINGLE_BACKWARD:
                Add(FindInLane(stage, card, isFarthest: true), BiasOf("Sniper"));
                break;
            case ATTACK_AREA_TYPE_BRALMOTH:
                for (int i = 0; i < stage.Lines * stage.Rows; i++)
                    Add(stage.GetCard(i / stage.Rows, i % stage.Rows), BiasOf("All"));
                break;
            default:
                Add(FindInLane(stage, card), 1);
                break;
        }

        float BiasOf(string key) => card.Owner.SpecialCoefficients.GetValueOrDefault(key, 100) / 100;

        void AddPattern(Cell from, AttackRangeParam[] pattern, string key)
        {
            foreach (var step in pattern)
                Add(stage.GetCard(from.Line + card.Forward * step.Line, from.Row + card.Forward * step.Row), step == pattern[0] ? 1 : BiasOf(key));
        }

        void Add(QuestCard? target, float bias)
        {
            if (card.IsHostile(target))
                targets.Add(new OpponentCard(target!, bias));
        }
    }

    /// <summary>Finds whom a healer helps: the friend right in front, if the card can help it, and else itself.</summary>
    public static void GetRecoveryCardList(QuestStage stage, QuestCard card, List<OpponentCard> targets)
    {
        var front = stage.GetCard(card.Cell.Line + card.Forward, card.Cell.Row);
        var target = front?.Owner == card.Owner && IsNeedRecovery(card, front) ? front : card;
        if (card.IsTherapist && IsNeedRecovery(card, target))
            targets.Add(new OpponentCard(target, card.Owner.RecoveryCoefficients.GetValueOrDefault(card.IsRepairer ? "Repair" : "Heal", 100) / 100));
    }

    static bool IsNeedRecovery(QuestCard therapist, QuestCard target) =>
        !target.IsCompleteRecovery && (!therapist.IsHealer || target.IsLife) && (!therapist.IsRepairer || target.IsMachine);

    /// <summary>Finds a hostile card ahead and within range; friends in between are no obstacle.</summary>
    static QuestCard? FindInLane(QuestStage stage, QuestCard card, bool isFarthest = false)
    {
        int reach = Math.Min(card.Range, stage.Lines);
        for (int i = 0; i < reach; i++)
        {
            var other = stage.GetCard(card.Cell.Line + card.Forward * (isFarthest ? reach - i : i + 1), card.Cell.Row);
            if (card.IsHostile(other))
                return other;
        }

        return null;
    }
}
