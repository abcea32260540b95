namespace Orvo.Pages;

using AngleSharp.Css;
using AngleSharp.Css.Dom;
using AngleSharp.Css.Parser;

/// <summary>Turns the selectors of a rule into something that can be found quickly.</summary>
sealed class SelectorReader(ICssSelectorParser parser)
{
    static readonly string[] Unanswerable = [":hover", ":active", ":visited", ":focus-visible", ":target", ":-webkit-autofill"];

    /// <summary>One rule for each selector that makes sense.</summary>
    public IEnumerable<StyleRule> Read(string selectors, List<Declaration> declarations)
    {
        foreach (string text in CssText.Split(selectors, ','))
        {
            // Nothing hovers on a touch screen, and these would cost the most.
            string selector = text;
            if (Unanswerable.Any(word => selector.Contains(word, StringComparison.Ordinal) && !selector.Contains(":not(", StringComparison.Ordinal)))
                continue;
            string pseudo = TakePseudoElement(ref selector);
            if (pseudo is not ("" or "before" or "after" or "placeholder" or "marker"))
                continue;
            if (Parse(selector) is { } parsed)
                yield return new StyleRule(parsed, KeyOf(selector), pseudo, WeightOf(parsed.Specificity) + (pseudo == "" ? 0 : 1), declarations);
        }
    }

    ISelector? Parse(string selector)
    {
        try
        {
            return parser.ParseSelector(selector);
        }
        catch (Exception e) when (e is AngleSharp.Dom.DomException or ArgumentException or InvalidOperationException)
        {
            return null; // a rule with a selector that nobody understands does not count
        }
    }

    static int WeightOf(Priority priority) => priority.Ids << 16 | priority.Classes << 8 | priority.Tags;

    static string TakePseudoElement(ref string selector)
    {
        int colon = selector.LastIndexOf(':');
        if (colon < 0)
            return "";
        string name = selector[(colon + 1)..].ToLowerInvariant();
        bool isElement = colon > 0 && selector[colon - 1] == ':' || name is "before" or "after" or "first-letter" or "first-line";
        if (!isElement)
            return "";
        selector = selector[..colon].TrimEnd(':');
        if (selector == "" || selector[^1] is ' ' or '>' or '+' or '~')
            selector += "*";
        return name;
    }

    /// <summary>From the last part of the selector: that is the element itself.</summary>
    static string KeyOf(string selector)
    {
        int start = selector.Length;
        for (int depth = 0; start > 0; start--)
        {
            char c = selector[start - 1];
            depth += c is ')' or ']' ? 1 : c is '(' or '[' ? -1 : 0;
            if (depth == 0 && c is ' ' or '>' or '+' or '~')
                break;
        }

        string last = selector[start..];
        int brackets = last.AsSpan().IndexOfAny('(', '[', ':');
        string simple = brackets < 0 ? last : last[..brackets];
        if (simple.Contains('\\'))
            return "";
        int name = simple.IndexOf('#');
        if (name < 0)
            name = simple.LastIndexOf('.');
        if (name >= 0)
        {
            int end = simple.AsSpan(name + 1).IndexOfAny('.', '#');
            return end < 0 ? simple[name..] : simple[name..(name + 1 + end)];
        }

        return simple == "*" ? "" : simple.ToLowerInvariant();
    }
}
