namespace Orvo.Pages;

using AngleSharp.Dom;

/// <summary>Rules of one origin, found by what the element is.</summary>
sealed class StyleRules
{
    readonly Dictionary<string, List<(StyleRule Rule, int Order)>> _byKey = [];
    int _count;

    public void Add(IEnumerable<StyleRule> rules)
    {
        foreach (var rule in rules)
        {
            if (!_byKey.TryGetValue(rule.Key, out var list))
                _byKey[rule.Key] = list = [];
            list.Add((rule, _count++));
        }
    }

    /// <summary>Adds all rules that fit, each with its rank.</summary>
    public void Find(IElement element, List<(StyleRule Rule, long Rank)> found, long origin)
    {
        Find("", element, found, origin);
        Find(element.LocalName, element, found, origin);
        if (element.Id is { Length: > 0 } id)
            Find("#" + id, element, found, origin);
        var classes = element.ClassList;
        for (int i = 0; i < classes.Length; i++)
            Find("." + classes[i], element, found, origin);
    }

    void Find(string key, IElement element, List<(StyleRule Rule, long Rank)> found, long origin)
    {
        if (!_byKey.TryGetValue(key, out var rules))
            return;
        foreach (var (rule, order) in rules)
        {
            if (rule.Selector.Match(element, null))
                found.Add((rule, origin << 56 | (long)rule.Weight << 28 | (uint)order));
        }
    }
}
