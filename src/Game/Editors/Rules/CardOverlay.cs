namespace Orvo.Editors;

using static Orvo.Localizations.Wording;

/// <summary>What the Info button shows on the cards of the list, one after the other.</summary>
enum CardInfoPattern
{
    None,
    Atk_Def_Cost,
    All,
    Length,
}

static class CardInfoPatterns
{
    public static CardInfoPattern Next(this CardInfoPattern pattern) => pattern < CardInfoPattern.All ? pattern + 1 : CardInfoPattern.None;
}

/// <summary>The small print over a card of the list.</summary>
/// <param name="Tags">Lines that stand out, above the values.</param>
/// <param name="Races">The numbers of race icons, below the values.</param>
sealed record CardOverlay(IReadOnlyList<string> Tags, IReadOnlyList<(string Label, string Value)> Lines, IReadOnlyList<int> Races)
{
    /// <summary>Makes the print of a card; null when the pattern shows none.</summary>
    /// <param name="text">Gives the page's text for a key.</param>
    /// <param name="skillKey">The key of the line that cards with a skill get.</param>
    /// <param name="showsStackLevel">Whether stacks have the line of the level, too.</param>
    public static CardOverlay? Of(DeckEditCard card, CardInfoPattern pattern, Func<string, string> text, string skillKey, bool showsStackLevel)
    {
        if (pattern == CardInfoPattern.None)
            return null;
        List<string> tags = [];
        if (card.CheckBitFlag(BitFlag.Leader))
            tags.Add(text("leader_text"));
        if (card.HasSkill)
            tags.Add(text(skillKey));
        List<(string, string)> lines = [(text("cost_text"), $"{card.Cost}"), (text("atk_text"), Amount(card.Atk)), (text("def_text"), Amount(card.Def))];
        if (pattern == CardInfoPattern.All)
        {
            if (card.Lvl > 0 && (showsStackLevel || !card.IsStack))
                lines.Insert(0, (text("lvl_text"), $"{card.Lvl}"));
            lines.Add((text("range_text"), card.RangeShort));
        }

        return new CardOverlay(tags, lines, []);
    }
}
