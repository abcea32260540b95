namespace Orvo.Server;

/// <summary>Writes the numbered steps that the client plays between two turns of the player.</summary>
sealed class TurnScript
{
    public const int Player = 1;

    readonly List<(string Key, string Value)> _fields = [];
    int _step;

    public IReadOnlyList<(string Key, string Value)> Fields => _fields;

    /// <summary>The enemies that have appeared. The reply must describe them.</summary>
    public List<Foe> Newcomers { get; } = [];

    /// <summary>Moves a card by one cell: over a longer way the client would choose its own route.</summary>
    public void Move(int card, MapCell from, MapCell to) => Add("move", card, to, ("position_x_before", from.X), ("position_y_before", from.Y));

    public void Attack(int card, int target, MapCell at) => Add("attack", card, at, ("enemy", target));

    public void Damage(int card, int life, MapCell at) => Add("damage", card, at, ("card_life", life));

    public void Recover(int card, int life, MapCell at) => Add("recover", card, at, ("card_life", life));

    public void Appear(Foe enemy)
    {
        Newcomers.Add(enemy);
        Add(enemy.IsBoss ? "boss_appear" : "appear", enemy.Number, enemy.Cell);
    }

    public void Appear(Find item) => Add("item_appear", (int)item.Kind, item.Cell);

    public void Add(string action, int card, MapCell at, params (string Key, int Value)[] more)
    {
        Add(action);
        foreach (var (key, value) in more.Concat([("card", card), ("position_x", at.X), ("position_y", at.Y)]))
            Set($"turn{_step}_{key}", $"{value}");
    }

    public void Add(string action)
    {
        _step++;
        Set($"turn{_step}_action", action);
    }

    /// <summary>Leaves a gap in the numbers, which no real script has.</summary>
    public void Skip() => _step++;

    /// <summary>A field of the reply that belongs to no step.</summary>
    public void Set(string key, string value) => _fields.Add((key, value));
}
