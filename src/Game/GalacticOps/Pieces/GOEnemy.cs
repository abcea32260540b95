namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>An enemy or a boss, with a pip for each life and each step that it has left in this turn.</summary>
sealed class GOEnemy : MapCard, IActor
{
    /// <summary>The place of the first action pip.</summary>
    const float actionBitPositionBase = 2.3f;

    /// <summary>The way from one action pip to the next.</summary>
    const float actionBitPositionRatio = 0.8f;

    /// <summary>How far an enemy steps forward when the player stands right behind it.</summary>
    const float StepForward = 16;

    /// <summary>The speed of that step, in units a second.</summary>
    const float StepSpeed = 110;

    public SceneObject hpBitParent = null!, actionBitParent = null!;
    public Template actionBit = null!;

    /// <summary>The steps that the enemy has taken in this turn.</summary>
    int actionCount;

    public int hp { get; private set; }

    public int hpMax { get; private set; }

    public int MoveRange { get; private set; }

    public string EncountComment => Record.Comment;

    public string LoseComment { get; private set; } = "";

    public override Dictionary<string, object?> Facts => new(base.Facts)
    {
        ["name"] = Record.Name,
        ["life"] = hp,
        ["lifeMax"] = hpMax,
        ["actions"] = Math.Max(0, MoveRange - actionCount),
    };

    GOManager Mode => (GOManager)mapManager;

    public void Initialize(GOManager manager, Point cell, EnemyRecord record)
    {
        Initialize(manager, cell, MapObjectParams.Enemy);
        Index = record.Index;
        Record = record.Card;
        IsInvisible = record.IsInvisible;
        IsDummy = record.IsDummy;
        hpMax = record.LifeMax;
        MoveRange = record.MoveRange;
        LoseComment = record.LoseComment;
        for (int i = 0; i < MoveRange; i++)
            actionBit.Copy(actionBitParent).LocalPosition = new Vector3(actionBitPositionBase - i * actionBitPositionRatio, 0, 0);
        UpdateHp(record.Life);
        LoadCardImage($"card_ms[{Index}]", $"dummy_card_ms[{Index}]");
        if (Piece.IsVisible)
            Show();
    }

    /// <summary>Takes the values of a reply. It may only change what the page has named.</summary>
    public void UpdateCommunicate(MapValues reply)
    {
        if (Page.Contains($"p{Index}_name") && reply.Quoted($"p{Index}_name") is { } name)
            Record = Record with { Name = name };
        if (Page.Contains($"p{Index}_hp") && reply.Int($"p{Index}_life") is { } life)
            UpdateHp(life);
        if (hp < 1)
            StartRoutine(Fall("Death"));
    }

    /// <summary>Its card would hide half of the player's.</summary>
    protected override void OnUpdate()
    {
        bool isInFront = Mode.GOPlayer.point == point with { y = point.y - 1 };
        float target = isInFront ? StepForward : 0;
        var place = locator.LocalPosition;
        float way = Clock.Delta * StepSpeed;
        if (place.Z != target)
            locator.LocalPosition = place with { Z = Math.Clamp(target, place.Z - way, place.Z + way) };
    }

    public void PlayerTurnStart()
    {
        actionCount = 0;
        ShowPips();
    }

    public void UpdateHp(int life)
    {
        hp = life;
        ShowPips();
    }

    public override void EncountPlayer() => Mode.GOUiManager.Panels.EncountEnemy(this);

    public IEnumerator<Wait> Appear() => Present("Appear");

    public IEnumerator<Wait> Move(Point oldPoint, Point newPoint)
    {
        if (oldPoint != point)
            Arrive(oldPoint);
        foreach (var next in RouteSearch.Find(oldPoint, newPoint, Mode.Map.IsWalkable).Skip(1))
        {
            if (!Piece.IsVisible && !Mode.Map.GetMapPiece(next)!.IsVisible)
            {
                CompleteMove(new CompleteMoveParams(next, isMoveStop: false));
                continue;
            }

            if (!IsShown)
                Show();
            InputMove(next);
            while (IsStepping)
                yield return Wait.Step;
        }
    }

    public override IEnumerator<Wait> Damage(int hp) => ChangeLife(hp, "Damage");

    public override IEnumerator<Wait> Recover(int hp) => ChangeLife(hp, "Recover");

    public override IEnumerator<Wait> Disappear() => Fall("Hide");

    /// <summary>Takes the enemy off the board at once; only its picture takes its time.</summary>
    public IEnumerator<Wait> Fall(string state)
    {
        UpdateHp(0);
        Mode.GOEnemyManager.Remove(this);
        yield return Wait.All(Present(state));
        Object.IsActive = false;
    }

    protected override void CompleteMove(CompleteMoveParams param)
    {
        var reached = param.point;
        Arrive(reached);
        actionCount++;
        ShowPips();
        moveSequence = MoveSequence.None;
    }

    void Arrive(Point cell)
    {
        var left = point;
        PlaceOn(cell);
        Mode.Restack(left);
        Mode.Restack(cell);
        if (IsShown && !Piece.IsVisible)
            Conceal();
        else if (!IsShown && Piece.IsVisible)
            Show();
    }

    IEnumerator<Wait> ChangeLife(int life, string state)
    {
        UpdateHp(life);
        return life < 1 ? Fall("Death") : Present(state);
    }

    IEnumerator<Wait> Present(string state)
    {
        if (IsShown)
            yield return Wait.All(WaitAnimation(animator, state));
    }

    void ShowPips()
    {
        for (int i = 0; i < hpBitParent.Children.Count; i++)
            hpBitParent.Children[i].IsActive = i < hp;
        for (int i = 0; i < actionBitParent.Children.Count; i++)
            actionBitParent.Children[i].IsActive = hp > 0 && i >= actionCount;
    }
}
