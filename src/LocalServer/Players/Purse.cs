namespace Orvo.Server;

/// <summary>The one place where a player gains or spends credits, crystals, experience and cards.</summary>
readonly struct Purse(Call call)
{
    /// <summary>Pays a reward. A new level also counts for the goals, and home tells of a new title.</summary>
    /// <returns>The levels gained.</returns>
    public int Grant(Reward reward)
    {
        var account = call.Account;
        account.Credits += reward.Credits;
        account.Crystals += reward.Crystals;
        account.AllyPoints += reward.AllyPoints;
        int levels = Growth.Gain(account, reward.Experience, call.Now);
        if (levels > 0)
        {
            call.World.Deeds.Add(account, "level", levels);
            if (Growth.Title(account.Level) != Growth.Title(account.Level - levels))
                account.LevelToTell = account.Level;
            account.Tell("You have reached level {0}", "goals/top", $"{account.Level}");
        }
        return levels;
    }

    /// <summary>Takes the whole price, or nothing if the player has too little.</summary>
    public bool TrySpend(Reward price)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(price.Credits);
        ArgumentOutOfRangeException.ThrowIfNegative(price.Crystals);
        ArgumentOutOfRangeException.ThrowIfNegative(price.AllyPoints);
        if (!Has(price))
            return false;
        var account = call.Account;
        account.Credits -= price.Credits;
        account.Crystals -= price.Crystals;
        account.AllyPoints -= price.AllyPoints;
        return true;
    }

    public bool Has(Reward price) =>
        call.Account.Credits >= price.Credits && call.Account.Crystals >= price.Crystals && call.Account.AllyPoints >= price.AllyPoints;

    /// <summary>Adds a card to the collection; units of a stack join those that the player has.</summary>
    public OwnedCard GrantCard(Card card, int units = 1, int level = 1)
    {
        var cards = call.Account.Cards;
        if (card.Kind == CardKind.Stack && cards.Find(owned => owned.Card == card.Id) is { } stack)
        {
            stack.Units += units;
            return stack;
        }
        cards.Add(new OwnedCard { Serial = cards.Max(owned => owned.Serial) + 1, Card = card.Id, Units = card.Kind == CardKind.Stack ? units : 1, Level = level });
        return cards[^1];
    }
}
