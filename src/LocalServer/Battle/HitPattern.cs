namespace Orvo.Server;

/// <summary>Whom a weapon aims at, and whom it touches besides.</summary>
/// <param name="Name">The pattern's name in the table of cards.</param>
/// <param name="Text">What players read about it, in English.</param>
/// <param name="Touches">Whether somebody who stands there feels it, too.</param>
sealed record HitPattern(string Name, string Text, Func<HitPattern.Neighbour, bool> Touches)
{
    /// <summary>All patterns. Clients of the lane game know each by its place in this list.</summary>
    public static readonly HitPattern[] All =
    [
        new("Single", "Strikes one enemy.", static _ => false),
        new("Wide", "Also grazes those beside its target.", static other => other is { Deep: <= 0, Across: 1 }),
        new("Pierce", "Also grazes those behind its target.", static other => other is { Across: <= 0, IsBehind: true }),
        new("Burst", "Also grazes those beside and behind its target.", static other => other is { Across: <= 1, Deep: <= 1, IsInFront: false }),
        new("Vehicles", "Strikes vehicles first.", static _ => false)
        {
            Aim = static reached => reached.FindAll(static target => target.Card.Kind == CardKind.Vehicle) is [_, ..] vehicles ? vehicles : reached,
        },
        new("Cross", "Also grazes those beside, before and behind its target.", static other => other is { Across: <= 0, Deep: 1 } or { Across: 1, Deep: <= 0 }),
        new("Rear", "Strikes those farthest back first.", static _ => false) { Aim = static reached => reached.FindAll(target => target.Row == reached.Max(other => other.Row)) },
        new("All", "Also grazes all other enemies.", static _ => true) { Share = 0.1 },
        new("Salvo", "Also grazes all around its target.", static other => other is { Across: <= 1, Deep: <= 1 }),
    ];

    /// <summary>Chooses those in reach whom the weapon would rather hit.</summary>
    public Func<List<Fighter>, List<Fighter>> Aim { get; private init; } = static reached => reached;

    /// <summary>The share of the force that those beside the target feel.</summary>
    public double Share { get; private init; } = 0.2;

    /// <summary>Where somebody stands, seen from the target. Both distances are 1 side by side, and less if the two overlap that way.</summary>
    /// <param name="Across">The columns from edge to edge.</param>
    /// <param name="Deep">The rows from edge to edge.</param>
    public readonly record struct Neighbour(int Across, int Deep, bool IsBehind, bool IsInFront)
    {
        public static Neighbour Of(Fighter target, Fighter other) => new(
            Gap(target.Column, target.Card.Width, other.Column, other.Card.Width),
            Gap(target.Row, target.Card.Depth, other.Row, other.Card.Depth),
            IsBehind: other.Row > target.Row,
            IsInFront: other.Row < target.Row);

        static int Gap(int one, int oneSize, int other, int otherSize) => Math.Max(other - one - oneSize, one - other - otherSize) + 1;
    }
}
