/*
 * Runs the fight in two passes over the stage's cards. Bury first scores, logs and removes those
 * whose life has run out, then Act lets each remaining card gather targets and strike or heal
 * them. The list is fetched again in between, so buried cards neither act nor get targeted.
 */
namespace Orvo.Quest;

/// <summary>One beat of the fight: the dead leave, then every card strikes or heals. Who is killed in a beat still has its turn in it.</summary>
sealed class BattleTick(QuestGame game)
{
    readonly List<QuestCard> _cards = [];
    readonly List<OpponentCard> _targets = [];

    public void Run()
    {
        foreach (var card in game.Stage.GetCardsList(_cards))
        {
            // The call also changes a stack: with 3 units of 10 life and Def at -12, two units go
            // and the last keeps 8.
            if (card.IsDead && !card.SurvivesByLosingUnits())
                Bury(card);
        }

        foreach (var card in game.Stage.GetCardsList(_cards))
            Act(card);
    }

    void Bury(QuestCard card)
    {
        if (card.IsEnemy)
        {
            game.Player.DestroyCardNum++;
            var rarity = game.Container.Prob(card, game.Random);
            int count = game.Container.Pool(rarity);
            if (count > 0)
                card.View?.OnDropped(rarity, count);
        }

        game.PlaySound(card.IsPlayer ? QuestSound.LABEL_PLAYER_CARD_DEAD : QuestSound.LABEL_ENEMY_CARD_DEAD);
        game.PlayLog.Pool(QuestPlayLog.LogLevel.Card, card.IsPlayer ? QuestPlayLog.LogIdMyDestory : QuestPlayLog.LogIdEnemyDestory, ("s", card.CardSerial));
        game.Stage.Remove(card);
    }

    void Act(QuestCard card)
    {
        _targets.Clear();
        if (card.IsTherapist)
            QuestOpponentCard.GetRecoveryCardList(game.Stage, card, _targets);
        else
            QuestOpponentCard.GetHostileCardList(game.Stage, card, _targets);
        // The order matters: without a target the wait doesn't count down. With AtkWait 3, the
        // card acts on every third beat that offers one.
        if (_targets.Count == 0 || card.UpdateAtkWaitCounter())
            return;
        foreach (var (target, bias, _, _) in _targets)
        {
            for (int i = 0; i < card.AtkNum; i++)
            {
                if (card.IsTherapist)
                    card.HealCard(target, bias);
                else
                    card.AttackCard(target, bias);
            }
        }
    }
}
