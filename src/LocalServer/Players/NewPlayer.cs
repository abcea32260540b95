/*
 * Builds the account of a new player in memory; storing it is left to the caller. Create makes the
 * decks first, then hands each row of the starting table to Give, which adds the card and enters
 * its serial wherever the row places it. Put reads those places for the first deck and the
 * formation.
 */
namespace Orvo.Server;

/// <summary>What somebody owns who has just arrived at the Outer Gate.</summary>
static class NewPlayer
{
    const long FirstCardOfOddIds = 1060010120;
    const int FirstSerial = 70001;

    public static Account Create(string id, DateTimeOffset now, Table collection)
    {
        var account = new Account { Id = id, Since = now, LeaderSerial = FirstSerial, Name = "Warden " + id[^4..] };
        // These must exist before the rows are read, since Give writes into the first deck, the
        // one that takes all three roles.
        for (int deck = 1; deck <= 6; deck++)
            account.Decks.Add(new Deck { Name = "Template " + deck, Attacks = deck == 1, Defends = deck == 1, Trains = deck == 1 });
        foreach (var row in collection.Rows)
            Give(account, row);
        account.Energy = new Gauge(Growth.EnergyMax(account), now);
        account.Battle = new Gauge(Growth.BattleMax, now);
        account.Gifts.Add(new Gift(1, "Welcome to the Outer Gate. Sorvinne left something for you.", Crystals: 30));
        account.Gifts.Add(new Gift(2, "A lamp for the road", Credits: 1000));
        account.Tell("Little Anchor dares you to a first battle", "battle/top");
        account.Tell("Your first card draw is free", "gacha/top");
        account.Tell("The Dawn Wardens have saved you a seat", "guild/top");
        account.Tell("Welcome! Sorvinne has left you a gift", "gift/list");
        return account;
    }

    static void Give(Account account, Table.Row row)
    {
        long serial = row.Long("serial");
        string[] states = row["state"].Split(' ');
        // The card with FirstSerial depends on the last digit of the id: 123456789 gets
        // FirstCardOfOddIds, 123456788 the row's own card. A vehicle's serial is read only from a
        // state of exactly two words, so "pilot 70005" sets Flies to 70005.
        account.Cards.Add(new OwnedCard
        {
            Serial = serial,
            Card = serial == FirstSerial && (account.Id[^1] - '0') % 2 == 1 ? FirstCardOfOddIds : row.Long("card"),
            Units = Math.Max(1, row.Int("units")),
            Level = row.Int("level"),
            Evolution = row.Int("evolution"),
            Flies = states is ["pilot", var vehicle] ? long.Parse(vehicle, System.Globalization.CultureInfo.InvariantCulture) : 0,
            IsRestricted = states.Contains("restricted"),
            IsSpecial = states.Contains("special"),
            IsDestroyed = states.Contains("destroyed"),
        });
        Put(account.Decks[0].Places, serial, row["deck"]);
        Put(account.Formation, serial, row["formation"]);
        if (row["support"] != "")
            account.Decks[0].Support[row.Int("support")] = serial;
        if (row["hangar"] != "")
            account.Hangar[row.Int("hangar")] = serial;
    }

    /// <summary>Puts a card where its row says: "13x10" is ten units at place 13.</summary>
    static void Put(Dictionary<int, Placed> places, long serial, string where)
    {
        if (where == "")
            return;
        int[] parts = where.Split('x').Select(part => int.Parse(part, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
        // A bare "5" is one unit at place 5. A later row with the same place replaces the earlier
        // one, and text that is no number throws, which ends Create.
        places[parts[0]] = new Placed(serial, parts.Length > 1 ? parts[1] : 1);
    }
}
