namespace Orvo.Pages;

/// <summary>The rules of the browser or of a page, found by what the element is.</summary>
sealed class StyleRules
{
    readonly Dictionary<(string Pseudo, string Key), List<(StyleRule Rule, int Rank)>> _byKey = [];
    readonly List<(StyleRule Rule, int Rank)> _found = [];
    readonly List<Selector.Link> _touchable = [];
    readonly HashSet<string> _pseudos = [];

    public StyleRules(IEnumerable<StyleRule> rules)
    {
        foreach (var (rank, rule) in rules.OrderBy(rule => (rule.Layer, rule.Weight)).Index())
        {
            if (!_byKey.TryGetValue((rule.PseudoElement, rule.Key), out var list))
                _byKey[(rule.PseudoElement, rule.Key)] = list = [];
            list.Add((rule, rank));
            _pseudos.Add(rule.PseudoElement);
            _touchable.AddRange(rule.Selector.Links.Where(link => link.NeedsPress || link.NeedsHover));
        }
    }

    /// <summary>Whether touching an element may change how anything looks.</summary>
    public bool Notice(IElement? touched) => touched != null && (_touchable.Exists(link => link.Simple.Match(touched, null)) || Notice(touched.ParentElement));

    /// <summary>Adds all rules that fit, the weakest first.</summary>
    public void Find(IElement element, string pseudo, Touch touch, List<StyleRule> rules)
    {
        if (!_pseudos.Contains(pseudo))
            return;
        _found.Clear();
        Find("");
        Find(element.LocalName);
        if (element.Id is { Length: > 0 } id)
            Find("#" + id);
        var classes = element.ClassList;
        for (int i = 0; i < classes.Length; i++)
            Find("." + classes[i]);
        _found.Sort(static (a, b) => a.Rank - b.Rank);
        foreach (var (rule, _) in _found)
            rules.Add(rule);

        void Find(string key)
        {
            if (!_byKey.TryGetValue((pseudo, key), out var candidates))
                return;
            foreach (var candidate in candidates)
            {
                if (candidate.Rule.Selector.Fits(element, touch))
                    _found.Add(candidate);
            }
        }
    }
}
