namespace Orvo.Quest;

using System.Collections.Frozen;

/// <summary>
/// The values of a card. Bonuses and wounds change some of them on the board; the first value that each of these was given
/// is its default, and comes back whenever the card is dealt.
/// </summary>
public abstract class CardParameters
{
    /// <summary>The values of <see cref="CardType"/>.</summary>
    const int Character = 1, Vehicle = 2, Stack = 3;

    /// <summary>The most attacks in a tick: a period near 0 must not stall it.</summary>
    const int MostAttacks = 100;

    static readonly FrozenSet<string> Names = typeof(QuestCard).GetProperties().Select(static property => property.Name).ToFrozenSet();

    float _atk, _def, _acc, _eva, _atkTime;
    float _defaultAtk = -1, _defaultAcc = -1, _defaultEva = -1, _defaultAtkTime = -1;
    int _cost, _stackNum, _defaultStackNum = -1;
    SkillData? _skill, _defaultSkill;
    CoefPlanetData? _coefPlanet;

    /// <summary>The number by which skills and the enemy's scenario know the card.</summary>
    [Bound] public int Uid { get; set => field = value < 0 ? field : value; }

    /// <summary>The number by which snapshot, report and log know the card.</summary>
    [Bound] public string CardSerial { get; set => field = value.Length == 0 ? field : value; } = "";

    [Bound] public string CardName { get; set; } = "";
    [Bound] public string TexturePath { get; set; } = "";
    [Bound] public int Rarity { get; set => field = value < 0 ? field : value; }
    [Bound] public int Attribute { get; set => field = value < 0 ? field : value; }
    [Bound] public int Evolution { get; set => field = value < 0 ? field : value; }
    [Bound] public int Range { get; set => field = value < 1 ? field : value; } = 1;
    [Bound] public int CardType { get; set => field = value < 1 ? field : value; } = Character;
    [Bound] public int AtkAreaType { get; set; }
    [Bound] public int WeaponType { get; set; } = 1;
    [Bound] public bool IsLeader { get; set; }
    [Bound] public bool IsLife { get; set; }
    [Bound] public bool IsMachine { get; set; }
    [Bound] public bool IsHealer { get; set; }
    [Bound] public bool IsRepairer { get; set; }
    [Bound] public bool UseEffectLine { get; set; }

    /// <summary>The other side loses <see cref="Damage"/>, whatever the card's rarity.</summary>
    [Bound] public bool OverrideDamage { get; set; }

    [Bound] public float Damage { get; set; }
    [Bound] public SkillData Skill => _skill ??= new();
    [Bound] public CoefPlanetData CoefPlanet => _coefPlanet ??= new();

    /// <summary>Seconds since the card last advanced.</summary>
    [Bound] public float TurnElapsedTime { get; set; }

    public bool HasSkill => _skill != null;
    public bool HasCoefPlanet => _coefPlanet != null;

    /// <summary>The attack. Setting it sets that of one unit; a stack answers with that of all its units together.</summary>
    [Bound]
    public float Atk
    {
        get => IsStackCard ? _atk * _stackNum : _atk;
        set => Set(ref _atk, ref _defaultAtk, value, _defaultAtk < 0);
    }

    public float UnitAtk => _atk;

    /// <summary>The life; of a stack, that of its foremost unit. It may fall below 0.</summary>
    [Bound]
    public float Def
    {
        get => _def;
        set
        {
            if (MaxLife < 1)
            {
                MaxLife = Math.Max(value, 1);
                value = MaxLife;
            }

            _def = value;
        }
    }

    [Bound] public float Life { get => Def; set => Def = value; }

    public float MaxLife { get; private set; }

    [Bound]
    public float Acc
    {
        get => IsStackCard ? QuestUtil.CalcStackAcc((int)_acc, _stackNum) : _acc;
        set => Set(ref _acc, ref _defaultAcc, value, _defaultAcc <= 0);
    }

    [Bound] public float Eva { get => _eva; set => Set(ref _eva, ref _defaultEva, value, _defaultEva <= 0); }

    [Bound] public int Cost { get => IsStackCard ? QuestUtil.CalcStackCost(_stackNum) : _cost; set => _cost = value; }

    [Bound] public int StackNum { get => _stackNum; set => Set(ref _stackNum, ref _defaultStackNum, value, _defaultStackNum < 0); }

    /// <summary>Battle ticks from one attack to the next: 0.5 is two attacks in each, 0 none at all.</summary>
    [Bound]
    public float AtkTime
    {
        get => _atkTime;
        set
        {
            Set(ref _atkTime, ref _defaultAtkTime, value, _defaultAtkTime < 0);
            AtkNum = value switch { 0 => 0, < 1 => (int)Math.Min(MathF.Floor(1 / value), MostAttacks), _ => 1 };
            AtkWait = Math.Max((int)value, 1);
            AtkWaitCounter = AtkWait;
        }
    }

    [Bound] public int AtkNum { get; set; }
    [Bound] public int AtkWait { get; set; }
    [Bound] public int AtkWaitCounter { get; set; }

    public bool IsCharacterCard => CardType == Character;
    public bool IsVehicleCard => CardType == Vehicle;
    public bool IsStackCard => CardType == Stack;

    /// <summary>Whether the card takes a cell and advances along its lane.</summary>
    public bool Marches => IsCharacterCard || IsStackCard;

    public bool IsTherapist => IsHealer || IsRepairer;
    public bool IsDead => _def <= 0;
    public bool IsLiving => !IsDead;
    public bool IsCompleteRecovery => _def >= MaxLife;

    public static bool Has(string name) => Names.Contains(name);

    public static float Raised(float value, float percent) => value * (percent + 100) / 100;

    /// <summary>Changes a parameter by so many percent. Of a stack it changes each unit's.</summary>
    /// <returns>False for a name that is no parameter with fractions.</returns>
    public bool TryRaise(string name, float percent)
    {
        switch (name)
        {
            case nameof(Atk): _atk = Raised(_atk, percent); break;
            case nameof(Def) or nameof(Life): _def = Raised(_def, percent); break;
            case nameof(Acc): _acc = Raised(_acc, percent); break;
            case nameof(Eva): _eva = Raised(_eva, percent); break;
            case nameof(Damage): Damage = Raised(Damage, percent); break;
            case nameof(AtkTime): AtkTime = Raised(_atkTime, percent); break;
            case nameof(TurnElapsedTime): TurnElapsedTime = Raised(TurnElapsedTime, percent); break;
            default: return false;
        }

        return true;
    }

    public void ResetLife() => Def = MaxLife;

    public virtual void UseDefaultParameter()
    {
        Atk = _defaultAtk;
        ResetLife();
        Eva = _defaultEva;
        Acc = _defaultAcc;
        AtkTime = _defaultAtkTime;
        StackNum = _defaultStackNum;
        _skill = new SkillData(_defaultSkill);
    }

    /// <summary>Counts a tick in which the card has a target.</summary>
    /// <returns>Whether the card must go on waiting.</returns>
    public bool UpdateAtkWaitCounter()
    {
        AtkWaitCounter--;
        if (AtkWaitCounter >= 1)
            return true;
        AtkWaitCounter = AtkWait;
        return false;
    }

    /// <summary>Takes dead units off a stack: as many as the damage was worth. The next one takes what is left of it.</summary>
    /// <returns>Whether the card is a stack, and has units left.</returns>
    public bool SurvivesByLosingUnits()
    {
        if (!IsStackCard)
            return false;
        var (lost, rest) = Math.DivRem((int)-_def, (int)MaxLife);
        _stackNum = lost < _stackNum ? _stackNum - lost - 1 : 0;
        if (_stackNum < 1)
            return false;
        _def = MaxLife - rest;
        return true;
    }

    internal void KeepSkillAsDefault() => _defaultSkill = new SkillData(_skill);

    static void Set<T>(ref T current, ref T fallback, T value, bool isFirst)
    {
        current = value;
        if (isFirst)
            fallback = value;
    }
}
