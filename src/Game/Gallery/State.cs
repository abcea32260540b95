namespace Orvo.Gallery;

using System.Reflection;

/// <summary>A page of the gallery.</summary>
sealed record State(string Name, Func<Stage, IEnumerator<Wait>> Show)
{
    /// <summary>The static methods of the game, among which the marked ones are looked for.</summary>
    public static IEnumerable<MethodInfo> Methods => typeof(State).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));

    /// <summary>Every marked method of the game, by name.</summary>
    public static IReadOnlyList<State> All { get; } = [.. Methods
        .Where(method => method.IsDefined(typeof(StateAttribute)))
        .SelectMany(method => PagesOf(method, method.GetCustomAttribute<StateAttribute>()!.Name))
        .OrderBy(state => state.Name, StringComparer.Ordinal)];

    /// <summary>Finds the pages of the area with this name, or else those whose name holds the text, or else the templates whose path does.</summary>
    public static IReadOnlyList<State> Search(string text)
    {
        State[] pages = [.. All.Where(state => state.Name.Split('/')[0].Equals(text, StringComparison.OrdinalIgnoreCase))];
        if (pages.Length == 0)
            pages = [.. All.Where(state => state.Name.Contains(text, StringComparison.OrdinalIgnoreCase))];
        return pages.Length > 0 ? pages : [.. TemplatePage.Search(text)];
    }

    /// <summary>Tells that nothing was found, and which areas and pages have the nearest names.</summary>
    public static string Missing(string text)
    {
        var names = All.Select(static state => state.Name.Split('/')[0]).Distinct().Concat(All.Select(static state => state.Name));
        return $"The gallery has no '{text}'. The nearest are {string.Join(", ", names.OrderBy(name => Distance(name, text)).Take(3))}.";
    }

    public bool IsCalled(string name) => Name.Equals(name, StringComparison.OrdinalIgnoreCase);

    public override string ToString() => Name;

    /// <summary>The number of letters that must be added or left out to make a text the beginning of a name.</summary>
    static int Distance(string name, string text)
    {
        int[] row = [.. Enumerable.Range(0, text.Length + 1)];
        int least = text.Length;
        foreach (char letter in name)
        {
            int corner = row[0]++;
            for (int i = 1; i < row.Length; i++)
            {
                bool isSame = char.ToLowerInvariant(letter) == char.ToLowerInvariant(text[i - 1]);
                int above = row[i];
                row[i] = isSame ? corner : Math.Min(row[i - 1], above) + 1;
                corner = above;
            }

            least = Math.Min(least, row[^1]);
        }

        return least;
    }

    static IEnumerable<State> PagesOf(MethodInfo method, string name) => method.ReturnType == typeof(IEnumerable<State>)
        ? method.CreateDelegate<Func<IEnumerable<State>>>()().Select(page => page with { Name = $"{name}/{page.Name}" })
        : [new State(name, method.CreateDelegate<Func<Stage, IEnumerator<Wait>>>())];
}
