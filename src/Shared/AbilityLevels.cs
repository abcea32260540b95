namespace Orvo.Shared;

/// <summary>Finds the levels that a support deck gives its abilities. Battles and the editor agree, for both ask here.</summary>
static class AbilityLevels
{
    /// <summary>Adds up the support values of the cards for each bit of <see cref="Race"/>.</summary>
    public static float[] RaceSums(IEnumerable<(Race Races, float Value)> cards)
    {
        float[] sums = new float[Races.MaxRaceBit];
        foreach (var (races, value) in cards)
        {
            foreach (int race in races.RaceToIndexList())
                sums[race] += value;
        }

        return sums;
    }

    /// <summary>Finds the level of an ability: that of the weakest of the races that it counts. 0 is not active.</summary>
    public static int Reached(Race races, float[] thresholds, float[] sums) =>
        races.RaceToIndexList().Select(race => Array.FindLastIndex(thresholds, needed => needed <= sums[race]) + 1).DefaultIfEmpty(0).Min();

    /// <summary>Finds the level of a support card's ability, which needs nobody else: it grows with the card's evolution.</summary>
    public static int OfSupportCard(int evolution) => evolution + 1;

    /// <summary>Picks one card for each ability: the best, and of equals the first. Abilities keep the order in which they first appear.</summary>
    public static List<T> BestOfEach<T, TKey>(IEnumerable<T> carriers, Func<T, TKey> ability, Func<T, int> level) =>
        [.. carriers.GroupBy(ability).Select(same => same.MaxBy(level)!)];
}
