/*
 * Files each rule under its pseudo-element and key, with a rank from its layer and weight, so that
 * Find tests only rules that could fit an element. The constructor also notes the selector links
 * that depend on hover or press; Changed uses them to name the elements that a touch may alter.
 * Find collects in the shared list _found, so one instance can't serve two calls at the same time.
 */
namespace Orvo.Pages;

/// <summary>The rules of the browser or of a page, found by what the element is.</summary>
sealed class StyleRules
{
    readonly Dictionary<(string Pseudo, string Key), List<(StyleRule Rule, int Rank)>> _byKey = [];
    readonly List<(StyleRule Rule, int Rank)> _found = [];
    readonly List<(Selector.Link Link, bool ReachesSiblings, bool ChangesLayout)> _touchable = [];
    readonly HashSet<string> _pseudos = [];

    public StyleRules(IEnumerable<StyleRule> rules)
    {
        // The sort is stable: rules of equal layer and weight keep the order they came in, and the
        // later one gets the higher rank and wins.
        foreach (var (rank, rule) in rules.OrderBy(rule => (rule.Layer, rule.Weight)).Index())
        {
            if (!_byKey.TryGetValue((rule.PseudoElement, rule.Key), out var list))
                _byKey[(rule.PseudoElement, rule.Key)] = list = [];
            list.Add((rule, rank));
            _pseudos.Add(rule.PseudoElement);
            var links = rule.Selector.Links;
            for (int i = 0; i < links.Count; i++)
            {
                // In a:hover + b the link after a has the joint +, so hovering a can change an
                // element outside it.
                if (links[i].NeedsPress || links[i].NeedsHover)
                    _touchable.Add((links[i], i + 1 < links.Count && links[i + 1].Joint is '+' or '~', rule.Declarations.Exists(line => line.ChangesLayout)));
            }
        }
    }

    /// <summary>The elements that may look different, with all in them, when the mouse has moved or was pressed.</summary>
    public IEnumerable<(IElement Element, bool ChangesLayout)> Changed(Touch before, Touch after)
    {
        for (var element = before.Element; element != null; element = element.ParentElement)
        {
            if (EffectOn(element, before, after) is { } effect)
                yield return effect;
        }

        // Stops at the first element that was hovered before, so that ancestors common to both
        // places aren't reported twice.
        for (var element = after.Element; element != null && !before.Hovers(element); element = element.ParentElement)
        {
            if (EffectOn(element, before, after) is { } effect)
                yield return effect;
        }
    }

    (IElement Element, bool ChangesLayout)? EffectOn(IElement element, Touch before, Touch after)
    {
        bool hoverChanges = before.Hovers(element) != after.Hovers(element), pressChanges = before.Presses(element) != after.Presses(element);
        if (!hoverChanges && !pressChanges)
            return null;
        (IElement, bool ChangesLayout)? effect = null;
        foreach (var (link, reachesSiblings, changesLayout) in _touchable)
        {
            // Only this link is tested, not the whole selector, so an element may be reported and
            // still look the same. Reaching siblings counts as a layout change, since they lie
            // outside the element.
            if ((link.NeedsHover && hoverChanges || link.NeedsPress && pressChanges) && link.Simple.Match(element, null))
                effect = (element, effect?.ChangesLayout == true || changesLayout || reachesSiblings);
        }

        return effect;
    }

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
        // Ranks are distinct indexes from 0 up, so the subtraction can't overflow and the unstable
        // sort meets no ties between rules.
        _found.Sort(static (a, b) => a.Rank - b.Rank);
        // The list isn't cleared first: StyleResolver has the page's rules added behind the
        // browser's.
        foreach (var (rule, _) in _found)
            rules.Add(rule);

        void Find(string key)
        {
            if (!_byKey.TryGetValue((pseudo, key), out var candidates))
                return;
            foreach (var candidate in candidates)
            {
                // The key only narrows the choice; Fits decides on the full selector and the
                // touch.
                if (candidate.Rule.Selector.Fits(element, touch))
                    _found.Add(candidate);
            }
        }
    }
}
