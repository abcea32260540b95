namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>Moves cards over the board. Every move is even and takes a number of frames, never a time.</summary>
public sealed partial class BattleCardControl : Component
{
    /// <summary>How high the sides stand above the ground.</summary>
    const float Height = 0.35f;

    /// <summary>Opacity of the light behind a leader.</summary>
    const float LeaderGlow = 0.5f;

    /// <summary>Seconds between the own cards and the opponent's.</summary>
    const float PauseBetweenSides = 1;

    /// <summary>Depth of the own side when the lines have met.</summary>
    const float GRID_BASE = 4.85f;

    /// <summary>Depth of each side after the opening; the own one stays back by the steps between them.</summary>
    static readonly float[] DECK_INIT_POS = [GRID_BASE, 6.45f];

    BattleManager bMgr = null!;
    BattleEffectManager beMgr = null!;
    SceneObject _ally = null!, _enemy = null!;

    /// <summary>Moves under way. The next step waits for them.</summary>
    public Running CoroutineCount { get; } = new();

    public void Initialize(BattleManager manager, BattleEffectManager effects)
    {
        bMgr = manager;
        beMgr = effects;
        _ally = BattleBoard.GroupOf(0);
        _enemy = BattleBoard.GroupOf(1);
    }

    /// <summary>Prepares a replay: no blade is lit, and both sides stand where they began.</summary>
    public void Reset()
    {
        VosselCardList.Clear();
        EntryVosselCardList.Clear();
        _ally.LocalPosition = ALLY_INIT_POS;
        _enemy.LocalPosition = ENEMY_INIT_POS;
    }

    /// <summary>The own side slides in, then the opponent's.</summary>
    public IEnumerator<Wait> MoveInit(BattleBoard board, int gridInterval)
    {
        using var _ = CoroutineCount.Enter();
        float depth = DECK_INIT_POS[0] - GRID_INTERVAL * gridInterval;
        _ally.LocalPosition = new Vector3(0, Height, depth - GRID_INTERVAL);
        var own = CardsOf(board, 0);
        yield return Wait.All(SlideIn(_ally, own, depth));
        own.ForEach(Reveal);
        yield return Wait.Seconds(PauseBetweenSides);

        var others = CardsOf(board, 1);
        others.ForEach(Reveal);
        yield return Wait.All(SlideIn(_enemy, others, DECK_INIT_POS[1]));
    }

    /// <summary>The own side comes one step closer.</summary>
    public IEnumerator<Wait> MoveFront(int turn, int gridInterval, BattleBoard board)
    {
        using var _ = CoroutineCount.Enter();
        if (turn == 0)
            LightBlades(board);
        LightArrivedBlades();
        if (gridInterval > 0)
            yield return Wait.All(Move(_ally, 0, GRID_BASE - (gridInterval - turn - 1) * GRID_INTERVAL - _ally.Position.Z));
        if (turn >= gridInterval - 1)
            VosselCardList.ForEach(static card => card.ShowTrails(true));
    }

    /// <summary>A reinforcement appears behind its cell and slides into it.</summary>
    public IEnumerator<Wait> EntryCard(BattleCard card, BattleCell cell)
    {
        using var _ = CoroutineCount.Enter();
        bool isLastStepTaken = bMgr.getCurrentIntervalNum() <= 1;
        int startSide = bMgr.ChangeView ? 1 - cell.Side : cell.Side;
        var goal = CardPlace.Of(card, cell);
        card.obj.LocalPosition = CardPlace.BeforeEntry(card, cell, startSide);
        if (card.shadow_obj.Exists)
        {
            card.shadow_obj.LocalPosition = card.obj.LocalPosition;
            yield return Wait.Step;
            card.shadow_obj.Get<Animator>()?.Play("Show");
        }

        card.obj.IsActive = true;
        SetAlpha(card.obj_card.Get<SurfaceRenderer>(), 1);
        Show(card);
        if (card.Weapon.IsDrawnForFight)
            KeepDark(card);
        ShowStaff(card, isLit: true);
        if (card.cardType != CARD_TYPE.CARD_TYPE_VEHICLE)
            beMgr.PlayEffect(card, EFFECT_TYPE.ENTRY);
        ShowIcons(card);
        yield return Wait.All(Move(card.obj, 0, goal.Z - card.obj.LocalPosition.Z, card.shadow_obj));

        // Blades are lit with the next step towards the enemy. There may be none.
        if (isLastStepTaken && EntryVosselCardList.Contains(card))
        {
            LightArrivedBlades();
            card.ShowTrails(true);
        }
    }

    /// <summary>A card slides to another cell.</summary>
    public IEnumerator<Wait> MoveCard(BattleCard card, BattleCell cell)
    {
        using var _ = CoroutineCount.Enter();
        var way = CardPlace.Of(card, cell) - card.obj.LocalPosition;
        yield return Wait.All(Move(card.obj, way.X, way.Z + card.Pushed, card.shadow_obj));
    }

    /// <summary>Moves an object by equal steps, one a frame. The routine is over one frame after the last.</summary>
    IEnumerator<Wait> Move(SceneObject item, float across, float away, SceneObject? shadow = null)
    {
        int frames = MOVE_FRAME_NUM[bMgr.BattleSpeed];
        var step = new Vector3(across, 0, away) / frames;
        for (int i = 0; i < frames; i++)
        {
            item.LocalPosition += step;
            if (shadow.Exists)
                shadow.LocalPosition += step;
            yield return Wait.Step;
        }
    }

    /// <summary>While a side slides in, its leader begins to glow.</summary>
    IEnumerator<Wait> SlideIn(SceneObject group, List<BattleCard> cards, float depth)
    {
        cards.ForEach(Show);
        var glow = cards.FindLast(static card => card.leader_effect_obj.Exists)?.leader_effect_obj?.Get<SurfaceRenderer>();
        int frames = MOVE_FRAME_NUM[bMgr.BattleSpeed];
        float step = (depth - group.Position.Z) / frames;
        for (int i = 1; i <= frames; i++)
        {
            SetAlpha(glow, LeaderGlow * i / frames);
            group.LocalPosition += new Vector3(0, 0, step);
            yield return Wait.Step;
        }
    }

    static List<BattleCard> CardsOf(BattleBoard board, int side)
    {
        var cards = new List<BattleCard>();
        foreach (var card in board)
        {
            if (card.Side == side)
                cards.Add(card);
        }

        return cards;
    }

    static void Show(BattleCard card)
    {
        card.obj_card_anim.Play("Show");
        card.hp_bar.Parent!.IsActive = card.initHp < card.maxHp;
        if (card.stackable)
            card.stack_icon_anim.Live?.Play("Show");
    }

    static void Reveal(BattleCard card)
    {
        ShowIcons(card);
        ShowStaff(card, isLit: false);
        card.shadow_obj.Live?.Get<Animator>()?.Play("Show");
    }

    static void ShowIcons(BattleCard card)
    {
        foreach (var (icon, state) in card.icon_anim.Zip(card.icon_anim_name))
        {
            icon.Object.IsActive = true;
            icon.Play(state);
        }
    }
}
