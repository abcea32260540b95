namespace Orvo.Shared;

/// <summary>How a support deck decides the levels of its abilities. Battles and the editor agree, for both ask here.</summary>
static class AbilityLevels
{
    /// <summary>The support values of the cards, added up for each bit of <see cref="Race"/>.</summary>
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

    /// <summary>An ability is as strong as the weakest of the races that it counts; 0 is not active.</summary>
    public static int Reached(Race races, float[] thresholds, float[] sums) =>
        races.RaceToIndexList().Select(race => Array.FindLastIndex(thresholds, needed => needed <= sums[race]) + 1).DefaultIfEmpty(0).Min();

    /// <summary>Support cards need nobody else: their ability grows with their evolution.</summary>
    public static int OfSupportCard(int evolution) => evolution + 1;

    /// <summary>Of several cards with one ability the best counts, and of equals the first. Abilities keep the order in which they first appear.</summary>
    public static List<T> BestOfEach<T, TKey>(IEnumerable<T> carriers, Func<T, TKey> ability, Func<T, int> level) =>
        [.. carriers.GroupBy(ability).Select(same => same.MaxBy(level)!)];
}
