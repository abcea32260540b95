namespace Orvo.Quest.Weapon;

/// <summary>One to four blades of light. They hit at once, and deflect shots that miss their card. The models are the card battle's.</summary>
public sealed class WeaponVossel : Component, IWeapon
{
    const string PictureFolder = "2DImage/Battle/Effect/";

    /// <summary>
    /// Seconds for which a trail stays. Trails are longer and wider than in the battle: there are half as many steps, and no other
    /// light to show a swing.
    /// </summary>
    const float TrailSeconds = 0.2f;

    /// <summary>Where on the blade its trail begins.</summary>
    const float TrailFoot = 0.24f;

    static readonly string[] Swings = ["Action1", "Action2", "Action3"];

    public Animator animator = null!;

    /// <summary>The blades, each with its trail on the child "WeaponTrail".</summary>
    public Quad[] renderers = [];

    QuestCardView _owner = null!;
    Trail[] _trails = [];

    public enum VosselType
    {
        Noraml,
        TwoSwords,
        FourSwords,
        DoubleEdges,
        Cross,
    }

    public enum ColorType
    {
        Red,
        Blue,
        Green,
        Purple,
        Yellow,
        White,
        Dark,
    }

    public string DamagedEffectState => CardEffect.VosselHit;

    public bool Trail
    {
        set
        {
            foreach (var trail in _trails)
                trail.Object.IsActive = value;
        }
    }

    public float Speed
    {
        get => animator.speed;
        set => animator.speed = value;
    }

    public static string TemplateOf(VosselType shape) => shape switch
    {
        VosselType.TwoSwords => "Vossel2",
        VosselType.FourSwords => "Vossel4",
        VosselType.DoubleEdges => "VosselDoubleEdges",
        VosselType.Cross => "VosselCross",
        _ => "Vossel1",
    };

    /// <param name="colors">Colours of the blades in their order; repeated when there are more blades.</param>
    public WeaponVossel Begin(QuestCardView owner, ColorType[] colors)
    {
        _owner = owner;
        _trails = [.. renderers.Select(static blade => blade.Object.Find<Trail>("WeaponTrail")!)];
        foreach (var (i, trail) in _trails.Index())
        {
            SetColor(colors[i % colors.Length], i);
            trail.time = TrailSeconds;
            trail.foot = Vector3.UnitY * TrailFoot;
        }

        Speed = owner.animator.speed;
        OnRemoveFromStage();
        return this;
    }

    public void SetColor(ColorType color, int index)
    {
        string picture = PictureFolder + (color == ColorType.Dark ? "Obrelle" : $"Vossel{color}");
        renderers[index].texture = World.The<Pictures>()[picture];
        _trails[index].texture = World.The<Pictures>()[picture + "Effect"];
    }

    /// <summary>Draws the blades. Vehicles don't stay, so they draw none.</summary>
    public void OnPutOnStage()
    {
        Object.IsActive = _owner.Card.Marches;
        Set();
    }

    public void OnRemoveFromStage()
    {
        Invisible();
        Object.IsActive = false;
    }

    public void Set() => Pose("Set", hasTrail: false);

    public void Invisible() => Pose("Invisible", hasTrail: false);

    public void Idle() => Pose("Idle", hasTrail: true);

    /// <summary>Raises the blades against a shot, but never cuts a swing short.</summary>
    public void Guard()
    {
        Trail = true;
        if (!Swings.Contains(animator.State) || animator.Progress > 1)
            animator.Play("Guard");
    }

    public void AttackCard(QuestCard opp, float bias)
    {
        Cut();
        opp.OnHit(_owner.Card, bias);
    }

    public void DamageCharacter()
    {
        Cut();
        _owner.OnStruckSide();
        _owner.Card.HurtOpponent();
    }

    void Pose(string state, bool hasTrail)
    {
        Trail = hasTrail;
        animator.Restart(state);
    }

    void Cut()
    {
        Trail = true;
        animator.Play(Swings[World.Random.Next(Swings.Length)]);
        _owner.Card.Game.PlaySound(QuestSound.LABEL_VOSSEL);
    }
}
