namespace Orvo.Server;

using System.Diagnostics.CodeAnalysis;

/// <summary>What every page and battle takes for granted about an account. A file that breaks it is damaged, however well it reads.</summary>
static class AccountCheck
{
    /// <exception cref="InvalidDataException">The message names what is wrong.</exception>
    /// <exception cref="LoadException">Nothing is wrong, but the account holds cards that only a newer version has.</exception>
    public static Account Verify(Account? account, string id, CardCatalog cards)
    {
        Require(account != null && account.Id == id, "id");
        Require(account.SessionHashes.Append(account.TokenHash).All(hash => hash == "" || Secret.IsHash(hash)), "keys");
        Require(account.PasswordHash == "" || Secret.IsPasswordHash(account.PasswordHash), "password");
        Require(Consts.Language.List.Contains(account.Language) && Enum.IsDefined(account.Side), "language or side");
        Require(account is { Level: >= 1 and <= Growth.HighestLevel, Experience: >= 0, Energy.Value: >= 0, Battle.Value: >= 0 }, "level or points");
        Require(account is { Credits: >= 0, Crystals: >= 0, EnergyBonus: >= 0, Wins: >= 0, Losses: >= 0, LastDay: >= 0 }, "amounts");

        var serials = account.Cards.Select(card => card.Serial).ToHashSet();
        Require(serials.Count > 0 && serials.Count == account.Cards.Count, "serials");
        Require(account.Cards.TrueForAll(owned => owned is { Level: >= 1, Units: >= 0, Evolution: >= 0 }), "cards");
        Require(account.Decks.Exists(deck => deck.Attacks) && account.Decks.TrueForAll(deck => IsSound(deck, serials)), "decks");
        Require(IsSound(account.GalacticOps.Run) && IsSound(account.GalacticOps.DemoRun), "operation");
        if (!account.Cards.TrueForAll(owned => cards.Has(owned.Card)) || !account.Happenings.TrueForAll(news => news.Card == 0 || cards.Has(news.Card)))
            throw LoadException.OfNewerVersion();
        return account;
    }

    static bool IsSound(Deck deck, HashSet<long> serials) =>
        deck.Support.Values.All(serials.Contains)
        && deck.Places.All(place => place is { Key: >= 1 and <= Arrangement.Rows * Arrangement.Columns, Value.Units: >= 1 }
            && serials.Contains(place.Value.Serial));

    static bool IsSound(OperationRun? run) => run == null || run.Enemies.TrueForAll(enemy => enemy.Number is >= Foe.FirstNumber and <= Foe.BossNumber);

    static void Require([DoesNotReturnIf(false)] bool isSound, string what)
    {
        if (!isSound)
            throw new InvalidDataException($"Something is wrong with the account's {what}");
    }
}
