namespace Orvo.Quest;

using Orvo.Quest.Weapon;

/// <summary>Shows a <see cref="QuestCard"/>: glides to wherever the rules have it, and plays what happens to it.</summary>
public sealed class QuestCardView : Component, ICardView
{
    /// <summary>How far above its cell the middle of a card is on the screen, so that it seems to stand on it.</summary>
    const float Lift = 26;

    /// <summary>How much larger a card is while the player holds it.</summary>
    const float HeldScale = 1.12f;

    /// <summary>How much larger a card of the hand is under the pointer.</summary>
    const float HoveredScale = 1.07f;

    /// <summary>The animator's layer for the card's own attacks, which go on while it is hit.</summary>
    const int AttackLayer = 1;

    public Animator animator = null!;
    public QuestCardFace face = null!;
    public QuestCardEffects effects = null!;
    public SceneObject anchorWeapon = null!, anchorTopRight = null!, anchorTopLeft = null!;
    public Template area = null!, effectLine = null!;
    public Color areaPlayer, areaEnemy;

    /// <summary>The share of the way to its place that the card glides in a second.</summary>
    public float scaleTimeAnimation = 10;

    /// <summary>Height of the arc of an effect line at the longest range.</summary>
    public float effectLineMinHeight = 90;

    /// <summary>An effect line is shown again after one more action than this.</summary>
    public int countNextEffectLineAppears = 2;

    QuestBoard _board = null!;
    SceneObject _area = null!;
    Vector3 _target;
    float _targetScale = 1;
    int _actionsSinceLine;

    public QuestCard Card { get; private set; } = null!;

    public bool HasFinishedPlayingCardAnimation => !animator.IsLooping && animator.Progress >= 1;

    public bool HasFinishedPlayingAllEffectCardAnimations => effects.IsIdle;

    public Vector3 PositionCardBody => Object.Position;

    /// <summary>The picture of the card; null shows plain white.</summary>
    public Picture? Image
    {
        get => face.body.texture;
        set => face.body.texture = value;
    }

    BoardFraming Framing => _board.camera.Framing;

    /// <returns>The card's slot; -1 when it is not in the hand.</returns>
    int Slot => Card.Game.Player.SlotOf(Card);

    public void Begin(QuestCard card, QuestBoard board)
    {
        Card = card;
        _board = board;
        card.View = this;
        Object.Name = $"Card{card.CardSerial}";
        face.Begin(card);
        _actionsSinceLine = countNextEffectLineAppears;
        _area = area.Copy(board.Object);
        _area.Find<Quad>()!.color = card.IsPlayer ? areaPlayer : areaEnemy;
        anchorWeapon.LocalScale = new Vector3(card.Forward, 1, 1);

        // All that a card does must be over by the next tick.
        float tick = card.Game.Stage.BattleIntervalTime;
        effects.Speed = tick > 0 ? 1 / tick : 1;
        animator.speed = Math.Max(1, effects.Speed);
        animator.Play(CardAnimation.Hide, start: 1);
        card.Weapon = board.weapons.Create(this, card.WeaponType);
    }

    public bool IsPlayingCardAnimationOf(string state) => animator.State == state;

    public bool HasFinishedPlayingCardAnimationOf(string state) => IsPlayingCardAnimationOf(state) && HasFinishedPlayingCardAnimation;

    public bool IsPlayingEffectCardAnimationOf(string state) => effects.IsPlaying(state);

    public void PlayCardAnimation(string state) => animator.Play(state);

    public void PlayEffectCardAnimation(string state) => effects.Play(state);

    public void StopAllEffectCardAnimations() => effects.StopAll();

    public void PlayVehicleAnimation() => (Card.Weapon as WeaponVehicleBomb)?.Play();

    /// <summary>Lets the card glide to a place, until the rules give it a cell or a slot.</summary>
    public void SetTargetPosition(Vector3 position) => _target = position;

    public void SetTargetPositionImmediately(Vector3 position) => Object.Position = _target = position;

    /// <summary>Shows or hides the mark of the cell on which the card stands.</summary>
    public void SetArea(bool isVisible, Vector3 position)
    {
        _area.IsActive = isVisible;
        _area.Position = position;
    }

    public void OnDrawn()
    {
        animator.Play(CardAnimation.Invisible);
        SetTargetPositionImmediately(Framing.Deck);
        Object.LocalScale = new Vector3(_board.hand.CardScale);
    }

    public void OnPut()
    {
        StopAllEffectCardAnimations();
        FindTarget();
        if (Card.IsVehicleCard)
        {
            SetTargetPosition(_board.anchorVehicle.Position * new Vector3(1, 1, Card.Forward));
            _board.camera.Quake();
            PlayVehicleAnimation();
        }

        // Only the player's cards come from somewhere, and not those of a resumed game.
        if (!Card.IsPlayer || Slot < 0)
            Glide(1);
        animator.Play(Card switch
        {
            { IsVehicleCard: true } => CardAnimation.PutVehicle,
            { IsPlayer: true } => CardAnimation.Idle,
            _ => CardAnimation.Show,
        });
        (Card.Weapon as WeaponVossel)?.OnPutOnStage();
    }

    public void OnAdvanced(bool isEdge)
    {
        if (!isEdge && Card.Weapon is WeaponVossel blade)
            blade.Trail = false;
    }

    public void OnActed(QuestCard target)
    {
        if (Card.Marches && !Card.IsTherapist)
            Lunge();
        if (!Card.UseEffectLine)
            return;
        bool isLineDue = _actionsSinceLine > countNextEffectLineAppears;
        _actionsSinceLine++;
        if (!isLineDue || target.View is not QuestCardView other)
            return;
        _actionsSinceLine = 0;
        var (from, to) = Card.IsPlayer ? (anchorTopRight, other.anchorTopRight) : (anchorTopLeft, other.anchorTopLeft);
        var line = effectLine.Copy(_board.Object).Get<QuestEffectLine>()!;
        float height = effectLineMinHeight * Math.Min(Card.Range, _board.Lines) / 3;
        line.Speed = animator.speed;
        if (Card.IsHostile(target))
            line.Shoot(Card.Owner, from.Position, to.Position, height);
        else
            line.Heal(from.Position, to.Position, height);
    }

    public void OnStruckSide()
    {
        Lunge();
        _board.PlayExplosion(_board.GoalOf(this));
    }

    public void OnDropped(QuestContainer.Rarity rarity, int count) =>
        _board.uiManager.CreateDropObject(rarity, count, _board.camera.camera.ToPixels(PositionCardBody));

    public void OnRemoved(bool hasCrossed)
    {
        if (hasCrossed)
            SetTargetPosition(_board.GoalOf(this));
        SetArea(isVisible: false, Vector3.Zero);
        StopAllEffectCardAnimations();
        animator.Play(CardAnimation.Hide);
        (Card.Weapon as WeaponVossel)?.OnRemoveFromStage();
    }

    protected override void OnUpdate()
    {
        if (Card == null)
            return;
        var player = Card.Game.Player;
        bool isInHand = Slot >= 0, isHeld = player.SelectedCard == Card, isAffordable = isInHand && player.CanPay(Card);
        string inHand = isAffordable ? CardAnimation.Possessed : CardAnimation.PossessedButCantPut;
        if (isInHand && !IsPlayingCardAnimationOf(inHand))
            animator.Play(inHand);
        face.Show(Card, isInHand, glows: isHeld || (isAffordable && !player.UseAutoMode && player.SelectedCard == null));
        FindTarget();
        if (isHeld)
            Object.Position = _target;
        Glide(Math.Min(1, Clock.RealDelta * scaleTimeAnimation));
    }

    /// <summary>Finds where the card belongs now. One that is neither on the board nor in the hand keeps its last goal.</summary>
    void FindTarget()
    {
        var hand = _board.hand;
        if (Card.Cell != Cell.None)
        {
            SetArea(isVisible: true, _board.GetAnchorPosition(Card.Cell.Line, Card.Cell.Row));
            _target = _area.Position + Framing.Up * Lift;
            _targetScale = Framing.CardScale;
        }
        else if (Card.Game.Player.SelectedCard == Card)
        {
            _target = hand.HeldAt;
            _targetScale = hand.CardScale * HeldScale;
        }
        else if (Slot >= 0)
        {
            _target = hand.SlotPosition(Slot);
            _targetScale = hand.CardScale * (hand.Hovered == Card ? HoveredScale : 1);
        }
    }

    void Glide(float share)
    {
        Object.Position = Vector3.Lerp(Object.Position, _target, share);
        Object.LocalScale = Vector3.Lerp(Object.LocalScale, new Vector3(_targetScale), share);
        Object.LocalRotation = Framing.Rotation;
    }

    /// <summary>Throws the card towards the enemy for a blow, and back when it fires a gun.</summary>
    void Lunge() => animator.Play((Card.Weapon is WeaponBlaster, Card.IsPlayer) switch
    {
        (false, true) => "ThrustUp",
        (false, false) => "ThrustDown",
        (true, true) => "RecoilDown",
        (true, false) => "RecoilUp",
    }, AttackLayer);
}
