namespace Orvo.Server;

using System.Diagnostics.CodeAnalysis;

/// <summary>What every page and battle takes for granted about an account. A file that breaks it is damaged, however well it reads.</summary>
static class AccountCheck
{
    /// <exception cref="InvalidDataException">The message names what is wrong.</exception>
    /// <exception cref="LoadException">Nothing is wrong, but only a newer version knows all that the account has.</exception>
    public static Account Verify(Account? account, string id, CardCatalog cards)
    {
        Require(account != null && account.Id == id, "id");
        Require(account.SessionHashes.Append(account.TokenHash).All(hash => hash == "" || Secret.IsHash(hash)), "keys");
        Require(account.PasswordHash == "" || Secret.IsPasswordHash(account.PasswordHash), "password");
        Require(Enum.IsDefined(account.Side), "side");
        Require(account is { Level: >= 1, Experience: >= 0, Energy.Value: >= 0, Battle.Value: >= 0 }, "level or points");
        Require(account is { Credits: >= 0, Crystals: >= 0, EnergyBonus: >= 0, Wins: >= 0, Losses: >= 0, LastDay: >= 0 }, "amounts");

        var serials = account.Cards.Select(card => card.Serial).ToHashSet();
        Require(serials.Count > 0 && serials.Count == account.Cards.Count, "serials");
        Require(account.Cards.TrueForAll(owned => owned is { Level: >= 1, Units: >= 0, Evolution: >= 0 }), "cards");
        Require(account.Decks.Exists(deck => deck.Attacks) && account.Decks.TrueForAll(deck => IsSound(deck, serials)), "decks");
        Require(EnemiesOf(account).All(enemy => enemy.Number >= Foe.FirstNumber), "operation");
        if (IsNewer(account, cards))
            throw LoadException.OfNewerVersion();
        return account;
    }

    /// <summary>Whether an account has what this version lacks, but a later one may add: languages, levels, cards, places of decks, enemies.</summary>
    static bool IsNewer(Account account, CardCatalog cards) =>
        !Consts.Language.List.Contains(account.Language)
        || account.Level > Growth.HighestLevel
        || account.Cards.Exists(owned => !cards.Has(owned.Card))
        || account.Happenings.Exists(news => news.Card != 0 && !cards.Has(news.Card))
        || account.Decks.Exists(deck => deck.Places.Keys.Any(place => place > Arrangement.Rows * Arrangement.Columns))
        || EnemiesOf(account).Any(enemy => enemy.Number > Foe.BossNumber);

    static bool IsSound(Deck deck, HashSet<long> serials) =>
        deck.Support.Values.All(serials.Contains)
        && deck.Places.All(place => place is { Key: >= 1, Value.Units: >= 1 } && serials.Contains(place.Value.Serial));

    static IEnumerable<Foe> EnemiesOf(Account account) =>
        new[] { account.GalacticOps.Run, account.GalacticOps.DemoRun }.SelectMany(run => run?.Enemies ?? []);

    static void Require([DoesNotReturnIf(false)] bool isSound, string what)
    {
        if (!isSound)
            throw new InvalidDataException($"Something is wrong with the account's {what}");
    }
}
