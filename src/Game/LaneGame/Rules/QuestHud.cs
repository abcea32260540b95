namespace Orvo.Quest;

/// <summary>All that the bars, counters and ribbons round the board say. The rules write it, the screen draws it.</summary>
public sealed class QuestHud
{
    readonly int[] _containers = new int[(int)QuestContainer.Rarity.Max];

    public LifeBar Player { get; } = new();
    public LifeBar Enemy { get; } = new();

    /// <summary>Messages that wait for a ribbon.</summary>
    public Queue<Content> Messages { get; } = new();

    [Bound] public float LifePlayer { set => Player.Set(value); }
    [Bound] public float LifePlayerMax { set => Player.Fill(value); }
    [Bound] public float LifeEnemy { set => Enemy.Set(value); }
    [Bound] public float LifeEnemyMax { set => Enemy.Fill(value); }

    [Bound] public float Cost { get; set => field = Math.Max(value, 0); }
    [Bound] public float CostMax { get; set; }

    /// <summary>The cost of the card that the player holds; 0 without one.</summary>
    [Bound] public float CostDiminution { get; set; }

    /// <summary>Whether the card that the player holds can be paid.</summary>
    [Bound] public bool Puttable { get; set; } = true;

    [Bound] public int Time { get; set; }
    [Bound] public int ElapsedTime { get; set; }
    [Bound] public bool ShowTime { get; set; } = true;
    [Bound] public bool ShowElapsedTime { get; set; }
    [Bound] public bool ShowContainer { get; set; } = true;
    [Bound] public bool UseToggleWhenFastForwarding { get; set; }

    public float CostShare => Share(Cost, CostMax);

    /// <summary>The share of the cost bar that is left when the held card has been paid.</summary>
    public float CostShareLeft => Puttable ? Share(Cost - Math.Max(CostDiminution, 0), CostMax) : 0;

    /// <summary>How much green and blue the time's colour has: 1 is white, and at the end it beats towards red once a second.</summary>
    public static float TimePulse(float alertTime, float restTime) =>
        restTime > alertTime ? 1 : Math.Max(0, MathF.Sin(MathF.PI * ((int)(restTime * 100) % 100) / 100));

    public int GetContainerNum(QuestContainer.Rarity rarity) => _containers.ElementAtOrDefault((int)rarity);

    /// <summary>Raises a count. It never falls: containers may arrive in another order than they were won.</summary>
    public void SetContainerNum(QuestContainer.Rarity rarity, int num)
    {
        if (rarity is >= 0 and < QuestContainer.Rarity.Max)
            _containers[(int)rarity] = Math.Max(num, GetContainerNum(rarity));
    }

    public void AddContainerNum(QuestContainer.Rarity rarity) => SetContainerNum(rarity, GetContainerNum(rarity) + 1);

    public void EnqueueInfo(QuestCharacter character, string text) => Messages.Enqueue(new Content(character, text));

    static float Share(float value, float max) => max > 0 ? Math.Clamp(value / max, 0, 1) : 0;

    /// <param name="Character">The side that has caused the message.</param>
    public readonly record struct Content(QuestCharacter Character, string Text);

    public sealed class LifeBar
    {
        int _damage;

        public float Value { get; private set; }
        public float Max { get; private set; }
        public float Share => QuestHud.Share(Value, Max);

        public void Fill(float max)
        {
            Max = max;
            Value = Math.Max(max, 0);
        }

        public void Set(float life)
        {
            life = Math.Max(life, 0);
            _damage += Math.Min((int)(life - Value), 0);
            Value = life;
        }

        /// <summary>Takes the whole points of life that were lost since the last call, as a negative number.</summary>
        public int TakeDamage()
        {
            int damage = _damage;
            _damage = 0;
            return damage;
        }
    }
}
