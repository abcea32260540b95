namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>
/// Lets blows and shots take effect: here cards lose life and stacks, and here it is decided that a card has fallen. The server
/// has counted all of it. Only the order is open: blows of a turn begin together, and some land after others that count later.
/// </summary>
public sealed class BattleDamage : Component
{
    /// <summary>The first hit of a turn that is no longer heard.</summary>
    const int seLimitNum = 4;

    /// <summary>Hits of this turn.</summary>
    int seNum;

    /// <summary>The cards that have fallen in this turn. They leave the board with the next one.</summary>
    readonly List<BattleCard> deathCardList = [];

    BattleScript _script = null!;
    BattleBoard _board = null!;
    BattleCardAction bCardAction = null!;
    BattleEffectManager beMgr = null!;
    ScriptTurn? _turn;

    public void Initialize(BattleScript script, BattleBoard board, BattleCardAction actions, BattleEffectManager effects)
    {
        _script = script;
        _board = board;
        bCardAction = actions;
        beMgr = effects;
    }

    /// <summary>Takes the fallen cards of the last turn off the board. From now on hits are heard again.</summary>
    public void BeginTurn(ScriptTurn turn)
    {
        seNum = 0;
        _turn = turn;
        RefreshCard();
    }

    /// <summary>Takes the fallen cards off the board. They go on fading by themselves.</summary>
    public void RefreshCard()
    {
        foreach (var card in deathCardList)
        {
            card.hp_bar.Parent!.IsActive = false;
            _board.Remove(card);
        }

        deathCardList.Clear();
    }

    /// <summary>Forgets the fallen cards. A replay sets up the board anew.</summary>
    public void Reset() => deathCardList.Clear();

    /// <summary>Shows what an action did to its target. Nothing happens when one of the cards is missing.</summary>
    public void ReceiveDamage(Blow blow, BattleCard? attacker, BattleCard? target)
    {
        if (attacker.Exists && target.Exists)
            ReceiveDamageProc(blow, attacker, target);
    }

    /// <summary>A shot that was sent back hits the card that fired it.</summary>
    public void ReflectBlasterDamage(Blow blow, BattleCard sender)
    {
        SetHp(sender, blow);
        if (blow.Stacks == 0)
            Death(sender, hasExplosion: false);
    }

    void ReceiveDamageProc(Blow blow, BattleCard attacker, BattleCard target)
    {
        switch (blow.Result)
        {
            case ACTION_RESULT.NONE:
                break;

            case ACTION_RESULT.RECOVER:
                SetHp(target, blow);
                break;

            case ACTION_RESULT.AVOID or ACTION_RESULT.DEFEND_BY_RAY_SHIELD:
                if (blow.Life != 0)
                    bCardAction.StartRoutine(bCardAction.Avoid(target, attacker, TurnedShot(blow, attacker)));
                break;

            case ACTION_RESULT.DAMAGE or ACTION_RESULT.SELF_DESTRUCT:
                PlaySe();
                if (blow.Amount > 0)
                    SetHp(target, blow);
                break;

            case ACTION_RESULT.DEFEAT:
                PlaySe();
                SetHp(target, blow);
                DeathProc(target, blow);
                break;

            case ACTION_RESULT.REFLECT_DAMAGE or ACTION_RESULT.REFLECT_DEFEAT or ACTION_RESULT.REFLECT_AVOID:
                PlaySound("se_battle_boss_dengeki", SOUND_TYPE.OTHER);
                var shot = TurnedShot(blow, attacker);
                bCardAction.Reflect(target, attacker, shot);
                if (shot == null && blow.Result != ACTION_RESULT.REFLECT_AVOID)
                    ReflectBlasterDamage(blow, attacker); // nothing flies back that could bring it
                break;

            case ACTION_RESULT.STUN_BY_SHOCK or ACTION_RESULT.STUN_BY_BLASTER or ACTION_RESULT.STUN_BY_ION_CANNON:
                PlaySe();
                if (blow.Amount > 0)
                {
                    SetHp(target, blow);
                    DeathProc(target, blow);
                }

                LastingMarks.ShowStun(target);
                break;

            case ACTION_RESULT.SELF_DESTRUCT_DEFEAT:
                PlaySe();
                SetHp(target, blow);
                if (blow.Stacks == 0)
                    Death(target, hasExplosion: true);
                break;

            case ACTION_RESULT.SHOCK_PUSH_DAMAGE:
                if (blow.Amount <= 0)
                    break;
                PlaySe();
                SetHp(target, blow);
                Push(target);
                break;

            case ACTION_RESULT.SHOCK_PUSH_DEFEAT:
                PlaySe();
                SetHp(target, blow);
                Push(target);
                DeathProc(target, blow);
                break;

            case ACTION_RESULT.DIE_TOGETHER_DEFEAT or ACTION_RESULT.PREDATION_DEFEAT:
                SetHp(target, blow);
                DeathProc(target, blow);
                break;

            case ACTION_RESULT.RESULT_STUN_NO_EFFECT:
                if (blow.Amount > 0)
                    SetHp(target, blow);
                break;

            default:
                World.Log.Note("battle", $"MISSING ACTION_RESULT {blow.Result}");
                if (blow.Amount <= 0)
                    break;
                PlaySe();
                SetHp(target, blow);
                DeathProc(target, blow);
                break;
        }
    }

    static BattleCollisionBullet? TurnedShot(Blow blow, BattleCard attacker) => attacker.bulletList.FindLast(shot => shot.IsTurnedBy(blow));

    /// <summary>Gives the card the life that the blow has left to it, unless one that counts later has landed before.</summary>
    void SetHp(BattleCard card, Blow blow)
    {
        if (card.death_flag)
            return;
        var told = new LifeGauge(Math.Clamp(blow.Life, 0, card.maxHp), blow.Stacks);
        bool isLate = blow.Order < card.LastBlow;
        if (!isLate)
        {
            card.LastBlow = blow.Order;
            card.LastTold = told;
        }

        // Help that comes late still raises the card to what the latest blow has left.
        var before = new LifeGauge(card.Life, card.stackNum);
        var after = blow.Result == ACTION_RESULT.RECOVER
            ? before.After(blow.Result, card.LastTold, card.stackable, isLate: false)
            : before.After(blow.Result, told, card.stackable, isLate);
        if (after != null)
            ShowLife(card, blow, before, after.Value);
    }

    /// <summary>Shows the life on the bar and the stacks on their counter, and lets the card react.</summary>
    void ShowLife(BattleCard card, Blow blow, LifeGauge before, LifeGauge after)
    {
        card.Life = after.Life;
        if (after.Stacks != before.Stacks)
        {
            card.stackCoroutine?.Stop();
            card.stackCoroutine = StartRoutine(StackNumCalc(card, before.Stacks, after.Stacks));
        }

        if (blow.Amount != 0)
            card.hp_bar.Parent!.IsActive = true;
        if (blow.Result != ACTION_RESULT.RECOVER)
            bCardAction.StartRoutine(bCardAction.Damage(card, blow.Stacks));
        StartRoutine(hpControl(card, isFresh: after.Stacks < before.Stacks));
    }

    /// <summary>Counts the number on a stack up or down.</summary>
    IEnumerator<Wait> StackNumCalc(BattleCard card, int from, int to)
    {
        card.stackNum = to;
        var text = card.obj_card.Find<Text3D>("IconStack/Text");
        int step = Math.Sign(to - from);
        for (int shown = from; ; shown += step)
        {
            if (text.Exists)
                text.text = $"{shown}";
            if (shown == to)
                yield break;
            yield return Wait.Seconds(ICON_STACK_NUM_SPEED);
        }
    }

    /// <summary>Lets the red bar follow the green one down after a moment.</summary>
    /// <param name="isFresh">The next one of the stack takes the blow. It had all its life.</param>
    static IEnumerator<Wait> hpControl(BattleCard card, bool isFresh)
    {
        if (isFresh)
            card.hp_bar_red.LocalScale = Vector3.One;
        yield return Wait.Seconds(HP_BAR_WAIT_TIME);
        while (true)
        {
            var red = card.hp_bar_red.LocalScale;
            red.X -= HP_BAR_DECREASE_SPEED;
            bool isThere = red.X <= card.hp_bar.LocalScale.X;
            card.hp_bar_red.LocalScale = isThere ? card.hp_bar.LocalScale : red;
            if (isThere)
                yield break;
            yield return Wait.Step;
        }
    }

    /// <summary>Lets a hit be heard at a moment of its own. Only the first few of a turn are.</summary>
    void PlaySe()
    {
        if (++seNum < seLimitNum)
            StartRoutine(CallMethodAsync(static () => PlaySound("se_battle_boss_dengeki", SOUND_TYPE.OTHER), EFFECT_RANDOMIZE_TIME, randomize: true));
    }

    void Push(BattleCard card)
    {
        if (_board.Find(card.unitID).Row == 0)
            StartRoutine(beMgr.ShockPush(card));
    }

    void DeathProc(BattleCard card, Blow blow)
    {
        if (blow.Stacks == 0)
            Death(card, hasExplosion: DestroysItself(card.unitID));
    }

    /// <summary>The unit blows itself up in this turn.</summary>
    bool DestroysItself(int unit) => _turn != null
        && Array.Exists(_turn.Skills, skill => skill.Unit == unit && _script.InfoOf(skill)?.Effect == EFFECT_TYPE.SELF_DESTRUCT);

    /// <summary>Decides that the card has fallen. A second blow in the same turn changes nothing.</summary>
    void Death(BattleCard card, bool hasExplosion)
    {
        if (card.death_flag)
            return;
        card.death_flag = true;
        card.Life = 0;
        if (_board.Find(card.unitID).IsOnBoard)
            deathCardList.Add(card);
        bCardAction.StartRoutine(bCardAction.Death(card, _script.SideOf(card.Side).Leader, hasExplosion ? SELF_DESTRUCT_EXPLOSION_SCALE : 0));
    }
}
