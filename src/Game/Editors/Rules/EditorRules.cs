namespace Orvo.Editors;

/// <summary>The few things in which the deck editor and the formation editor differ while cards are placed.</summary>
sealed record EditorRules
{
    /// <summary>A large card that is dropped exactly on one of its size changes places with it. Off: the other one leaves.</summary>
    public required bool SwapsLargeCards { get; init; }

    /// <summary>Each unit added to a placed stack counts at once, and there is no Max for it. Off: they count when the panel closes.</summary>
    public required bool AppliesUnitsAtOnce { get; init; }

    /// <summary>The most units that Plus puts in one place.</summary>
    public required Func<DeckEditCard, int> MostUnits { get; init; }

    /// <summary>The values that the panel shows for a number of units.</summary>
    public required Func<DeckEditCard, int, CardValues> StackValues { get; init; }

    /// <summary>A stack that was opened from the list can be taken off all its places.</summary>
    public required bool RemovesStackFromList { get; init; }

    /// <summary>Remove is offered for a card on the grid even when that card could not be placed again.</summary>
    public required bool RemovesBarredCards { get; init; }

    /// <summary>An edit that changed nothing is counted like any other, and shows as a change of 0.</summary>
    public required bool RecountsUnchanged { get; init; }

    /// <summary>The list offers the sorts before this one.</summary>
    public required SortType SortsEnd { get; init; }

    /// <summary>Fully evolved cards have their values in gold.</summary>
    public required bool MarksPerfectValues { get; init; }

    public required EditorSounds Sounds { get; init; }
}

/// <summary>The values of a card, or of all units of a stack together.</summary>
readonly record struct CardValues(int Cost, long Hp, long Atk, long Def, int Acc, long Eva)
{
    public static CardValues Of(DeckEditCard card) => new(card.Cost, card.Hp, card.Atk, card.Def, card.Acc, card.Eva);

    /// <summary>The values of some units together. Accuracy and evasion stay those of one, since each editor tells them in its own way.</summary>
    public static CardValues OfUnits(DeckEditCard card, int units) =>
        new(Stacks.CalcStackCost(units), (long)card.Hp * units, (long)card.Atk * units, (long)card.Def * units, card.Acc, card.Eva);
}

/// <summary>The labels of the sounds that differ between the editors; null is silent.</summary>
/// <param name="Choice">A kind, filter or sort is chosen.</param>
/// <param name="SecondTap">A tap on the card that the panel shows closes it.</param>
/// <param name="EmptyTap">An empty cell is tapped while nothing is selected.</param>
sealed record EditorSounds(string Choice, string? Info, string? SecondTap, string? EmptyTap);
