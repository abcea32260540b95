/*
 * Turns style sheet text into flat lists of style rules, fonts and animation end states for one
 * view. Read strips comments and passes the text to ReadRules, which cuts it into heads and
 * blocks. ReadBlock takes the at-rules and AddRule the selectors, and both lead back to ReadRules
 * for what is nested. The current layer and depth are fields, changed on the way in and put back
 * on the way out. Further calls of Read add to the same lists and layers, so their order is the
 * order of the rules.
 */
namespace Orvo.Pages;

using System.Text;
using System.Text.RegularExpressions;

/// <summary>Reads a style sheet and keeps the rules that hold for a view.</summary>
sealed partial class StyleSheetParser(Viewport view, Action<string, string>? reportUnsupported = null)
{
    /// <summary>
    /// The depth counts from 0 and only more than 16 is refused, so 17 blocks inside each other are
    /// read and the next is skipped.
    /// </summary>
    const int DeepestBlock = 16, LongestHead = 20_000;

    readonly SelectorReader _selectors = new();
    readonly Dictionary<string, bool> _media = [];
    readonly List<string> _layers = [];
    readonly List<StyleRule> _rules = [];
    readonly List<FontRule> _fonts = [];
    readonly Dictionary<string, List<Declaration>> _animations = [];
    /// <summary>
    /// Rules outside all layers keep int.MaxValue, which is above every index in the list of
    /// layers.
    /// </summary>
    int _layer = int.MaxValue, _depth;

    public IReadOnlyList<StyleRule> Rules => _rules;

    public IReadOnlyList<FontRule> Fonts => _fonts;

    /// <summary>What animations leave behind when they have run.</summary>
    public IReadOnlyDictionary<string, List<Declaration>> Animations => _animations;

    public void Read(string text) => ReadRules(Comment().Replace(text, " ").Replace("<!--", "").Replace("-->", ""), "");

    /// <summary>Whether the sheet has the same rules for another view.</summary>
    public bool HoldsIn(Viewport other) => _media.All(query => MediaQuery.Fits(query.Key, other) == query.Value);

    /// <param name="parent">The selector round nested rules.</param>
    void ReadRules(string text, string parent)
    {
        for (int at = 0; at < text.Length;)
        {
            // A stray closing bracket would otherwise become part of the next head and spoil its
            // selector.
            while (at < text.Length && (char.IsWhiteSpace(text[at]) || text[at] is '}' or ';'))
                at++;
            int open = CssText.Find(text, at, '{', ';');
            if (open >= text.Length)
                return;
            string head = text[at..open].Trim();
            if (text[open] == ';')
            {
                if (head.StartsWith("@layer ", StringComparison.Ordinal))
                    _layers.AddRange(CssText.Split(head["@layer ".Length..], ','));
                at = open + 1;
                continue;
            }

            int close = EndOfBlock(text, open);
            string block = text[(open + 1)..Math.Min(close, text.Length)];
            // Moves on before the checks, so that a refused block is skipped whole, with all that
            // is nested in it.
            at = close + 1;
            if (head == "" || head.Length + parent.Length > LongestHead || CssText.IsTooDeep(head) || _depth > DeepestBlock)
                continue;
            _depth++;
            if (head.StartsWith('@'))
                ReadBlock(head, block, parent);
            else if (Nest(parent, head) is { } selector)
                AddRule(selector, block);
            _depth--;
        }
    }

    void ReadBlock(string head, string block, string parent)
    {
        int space = head.AsSpan().IndexOfAny(' ', '(', '\n');
        string name = space < 0 ? head : head[..space], condition = space < 0 ? "" : head[space..].Trim();
        switch (name)
        {
            // If the condition fails, no other case matches and the block is dropped.
            case "@media" when Holds(condition):
            case "@supports" when SupportsCondition.Holds(condition, view):
                ReadInside(block, parent);
                break;
            case "@layer":
                if (!_layers.Contains(condition))
                    _layers.Add(condition);
                int outer = _layer;
                // An inner layer cannot rise above the one round it: within rank 0, a layer with
                // index 3 still gives 0.
                _layer = Math.Min(outer, _layers.IndexOf(condition));
                ReadInside(block, parent);
                _layer = outer;
                break;
            case "@font-face" when FontRule.Read(block) is { } font:
                _fonts.Add(font);
                break;
            case "@keyframes" or "@-webkit-keyframes":
                ReadAnimation(condition, block);
                break;
            case "@container":
                reportUnsupported?.Invoke(name, condition);
                break;
        }
    }

    /// <summary>Whether a media query holds in the view. The answer is kept for <see cref="HoldsIn"/>: another view may need other rules.</summary>
    bool Holds(string query)
    {
        bool holds = MediaQuery.Fits(query, view);
        _media[query] = holds;
        return holds;
    }

    void ReadInside(string block, string parent)
    {
        if (parent == "")
            ReadRules(block, parent);
        else
            AddRule(parent, block);
    }

    void AddRule(string selector, string block)
    {
        if (!block.Contains('{'))
        {
            Add(selector, block);
            return;
        }

        // Declarations first, then nested rules.
        int start = 0;
        // "color: red; b { top: 0 } left: 0" gives "color: red; left: 0;" as its own part and "b {
        // top: 0 }" as the nested one.
        StringBuilder own = new(), nested = new();
        while (start < block.Length)
        {
            int end = CssText.Find(block, start, ';', '{');
            if (end < block.Length && block[end] == '{')
            {
                int close = EndOfBlock(block, end);
                // The closing bracket goes along, as ReadRules looks for whole blocks. In text
                // that is cut off there is none, and Min keeps the range inside.
                nested.Append(block[start..Math.Min(close + 1, block.Length)]);
                start = close + 1;
                continue;
            }

            own.Append(block, start, end - start).Append(';');
            start = end + 1;
        }

        Add(selector, own.ToString());
        ReadRules(nested.ToString(), selector);
    }

    void Add(string selector, string block)
    {
        var declarations = Declaration.ParseAll(block);
        if (declarations.Count > 0)
            _rules.AddRange(_selectors.Read(selector, declarations, _layer));
    }

    /// <returns>Null if the selector would be too long: with an <c>&amp;</c> or a comma for each letter it grows to gigabytes.</returns>
    static string? Nest(string parent, string child)
    {
        if (parent == "")
            return child;
        var parts = CssText.Split(child, ',');
        // A part without an & still gets the parent once, in front. Counting first means that
        // nothing long is ever built.
        int copies = parts.Sum(static part => Math.Max(1, part.Count('&')));
        if (child.Length + (long)parent.Length * copies > LongestHead)
            return null;
        // With ".a, .b" as parent, "&:hover, p" becomes ":is(.a, .b):hover, :is(.a, .b) p".
        // Without :is the comma would split the parent, and only .b would get the ending.
        string outer = CssText.Split(parent, ',').Count > 1 ? $":is({parent})" : parent;
        return string.Join(", ", parts.Select(part => part.Contains('&') ? part.Replace("&", outer) : $"{outer} {part}"));
    }

    /// <summary>
    /// Keeps only steps whose head contains "to" or "100%": of "from { opacity: 0 } to { opacity: 1
    /// }" the second remains. A later match replaces an earlier one of the same name.
    /// </summary>
    void ReadAnimation(string name, string block)
    {
        for (int at = 0; at < block.Length;)
        {
            int open = CssText.Find(block, at, '{');
            if (open >= block.Length)
                return;
            int close = EndOfBlock(block, open);
            if (block[at..open].Contains("to", StringComparison.Ordinal) || block[at..open].Contains("100%", StringComparison.Ordinal))
                _animations[name] = Declaration.ParseAll(block[(open + 1)..Math.Min(close, block.Length)]);
            at = close + 1;
        }
    }

    /// <summary>The bracket that closes the one at <paramref name="open"/>; files that are cut off end everywhere.</summary>
    static int EndOfBlock(string text, int open)
    {
        int depth = 0;
        for (int i = open; i < text.Length; i++)
        {
            switch (text[i])
            {
                case '{':
                    depth++;
                    break;
                // The guard itself counts down, so the depth falls at each closing bracket, even
                // when the case is not taken.
                case '}' when --depth == 0:
                    return i;
                // Brackets in strings do not count: content: "}" must not end the block.
                case '"' or '\'':
                    i = CssText.EndOfString(text, i);
                    break;
                case '\\':
                    i++;
                    break;
            }
        }

        return text.Length;
    }

    /// <summary>
    /// A comment that is never closed runs to the end of the text.
    /// </summary>
    [GeneratedRegex(@"/\*.*?(\*/|$)", RegexOptions.Singleline)]
    private static partial Regex Comment();
}
