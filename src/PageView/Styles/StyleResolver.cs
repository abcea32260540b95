namespace Orvo.Pages;

using System.Text.RegularExpressions;
using AngleSharp.Css.Parser;
using AngleSharp.Dom;

/// <summary>Finds out what the rules of a page mean for each element.</summary>
sealed partial class StyleResolver
{
    static readonly (StyleRules Elements, StyleRules Pseudos) BrowserRules = ReadBrowserRules();

    readonly Viewport _view;
    readonly StyleRules _pageRules = new(), _pagePseudos = new();
    readonly IReadOnlyDictionary<string, List<Declaration>> _animations;
    readonly Dictionary<string, List<Declaration>> _inline = [];
    readonly List<(StyleRule Rule, long Rank)> _found = [];
    readonly Dictionary<StyleKey, ComputedStyle> _shared = [];
    float _rootFontSize = 16;

    /// <param name="sheets">The texts of the page's style sheets, in their order.</param>
    public StyleResolver(IEnumerable<string> sheets, Viewport view)
    {
        _view = view;
        var parser = new StyleSheetParser(new SelectorReader(new CssSelectorParser()), view);
        foreach (string sheet in sheets)
            parser.Read(sheet);
        _pageRules.Add(parser.Rules.Where(rule => rule.PseudoElement == ""));
        _pagePseudos.Add(parser.Rules.Where(rule => rule.PseudoElement != ""));
        (_animations, Fonts) = (parser.Animations, parser.Fonts);
    }

    /// <summary>Fonts that the page brings along.</summary>
    public IReadOnlyList<FontRule> Fonts { get; }

    /// <summary>Has to be called before a page is styled anew: what elements share may have changed.</summary>
    public void Restart() => _shared.Clear();

    public ComputedStyle Resolve(IElement element, ComputedStyle? parent)
    {
        _found.Clear();
        BrowserRules.Elements.Find(element, _found, 0);
        _pageRules.Find(element, _found, 2);
        var style = Resolve(element, parent ?? ComputedStyle.Initial, "");
        if (parent == null)
            _rootFontSize = style.Text.Size;
        return style;
    }

    /// <summary>The style of what stands before or after the content of an element; null if there is nothing.</summary>
    public ComputedStyle? ResolvePseudo(IElement element, ComputedStyle parent, string name)
    {
        _found.Clear();
        BrowserRules.Pseudos.Find(element, _found, 0);
        _pagePseudos.Find(element, _found, 2);
        _found.RemoveAll(item => item.Rule.PseudoElement != name);
        return _found.Count == 0 ? null : Resolve(element, parent, name);
    }

    ComputedStyle Resolve(IElement element, ComputedStyle parent, string pseudo)
    {
        _found.Sort((a, b) => a.Rank.CompareTo(b.Rank));
        string? inline = pseudo == "" ? element.GetAttribute("style") : null;
        var hints = pseudo == "" ? PresentationHints.Of(element) : [];
        var key = new StyleKey(parent, [.. _found.Select(item => item.Rule)]);
        bool isShared = string.IsNullOrEmpty(inline) && hints.Count == 0;
        if (isShared && _shared.TryGetValue(key, out var known))
            return known;

        // Rising rank: later ones win. Old attributes count less than any rule of the page.
        var all = new List<Declaration>();
        int browser = _found.FindLastIndex(item => item.Rank >> 56 == 0) + 1;
        foreach (var (rule, _) in _found.Take(browser))
            all.AddRange(rule.Declarations);
        all.AddRange(hints);
        foreach (var (rule, _) in _found.Skip(browser))
            all.AddRange(rule.Declarations);
        if (!string.IsNullOrEmpty(inline))
            all.AddRange(ParseInline(inline));
        if (all.Exists(declaration => declaration.IsImportant))
            all = [.. all.Where(declaration => !declaration.IsImportant), .. all.Where(declaration => declaration.IsImportant)];

        var style = Apply(all, parent);
        if (isShared)
            _shared[key] = style;
        return style;
    }

    ComputedStyle Apply(List<Declaration> declarations, ComputedStyle parent)
    {
        var style = new ComputedStyle { Text = parent.Text, Variables = parent.Variables };
        var scope = new StyleScope(style, parent, new Units(parent.Text.Size, _rootFontSize, _view));
        foreach (var declaration in declarations.Where(declaration => declaration.IsVariable))
        {
            if (style.Variables == parent.Variables)
                style.Variables = parent.Variables == null ? [] : new(parent.Variables);
            style.Variables![declaration.Name] = declaration.Value;
        }

        foreach (var declaration in declarations.Where(declaration => declaration.ComesFirst))
            Set(declaration);
        var ownSize = declarations.FindLast(declaration => declaration.Name is "font-size" or "font");
        bool isKeyword = ownSize != null && KeywordSize().IsMatch(ownSize.Value);
        if (ownSize != null)
            style.Text.IsSizeFixed = AbsoluteSize().IsMatch(ownSize.Value) || style.Text.IsSizeFixed && !isKeyword;
        if (!style.Text.IsSizeFixed)
            style.Text.Size *= MonospaceFactor(style) / (isKeyword ? 1 : MonospaceFactor(parent));
        scope.Units = scope.Units with { FontSize = style.Text.Size };
        float size = style.Text.Size;
        foreach (var declaration in declarations.Where(declaration => !declaration.IsVariable && declaration.Name != "color"))
            Set(declaration);
        if (style.Animation is { } animation && (animation.Contains("forwards", StringComparison.Ordinal) || animation.Contains("both", StringComparison.Ordinal)))
        {
            foreach (string name in CssText.Words(animation).Where(_animations.ContainsKey))
                _animations[name].ForEach(Set);
        }

        style.Text.Size = size;
        Settle(style);
        return style;

        void Set(Declaration declaration)
        {
            string? value = declaration.UsesVariables ? Variables.Replace(declaration.Value, style.Variables) : declaration.Value;
            if (value != null)
                declaration.Property?.Set(scope, value);
        }
    }

    /// <summary>Browsers show letters of equal width smaller, but only where the page names no other font and no size in pixels.</summary>
    static float MonospaceFactor(ComputedStyle style) => style.Text.Family == "monospace" ? 13 / 16f : 1;

    [GeneratedRegex(@"\d(px|rem|pt|pc|cm|mm|in|q|v\w+)\b", RegexOptions.IgnoreCase)]
    private static partial Regex AbsoluteSize();

    [GeneratedRegex(@"\b(small|medium|large|xx?-\w+)\b")]
    private static partial Regex KeywordSize();

    /// <summary>Some values make others impossible.</summary>
    static void Settle(ComputedStyle style)
    {
        if (style.IsOutOfFlow)
            style.Float = FloatSide.None;
        if (style.IsOutOfFlow || style.Float != FloatSide.None)
            style.Display = Blockify(style.Display);
        if (style.LineClamp > 0 && style.Display == Display.Flex)
            style.Display = Display.FlowRoot; // the old flexible boxes, which serve nothing but this today
        if (style.OverflowX is not (Overflow.Visible or Overflow.Clip) && style.OverflowY == Overflow.Visible)
            style.OverflowY = Overflow.Auto;
        else if (style.OverflowY is not (Overflow.Visible or Overflow.Clip) && style.OverflowX == Overflow.Visible)
            style.OverflowX = Overflow.Auto;
    }

    /// <summary>What an inline element becomes where only blocks can be.</summary>
    public static Display Blockify(Display display) => display switch
    {
        Display.Inline or Display.InlineBlock => Display.Block,
        Display.InlineFlex => Display.Flex,
        Display.InlineGrid => Display.Grid,
        Display.InlineTable => Display.Table,
        >= Display.TableRow and <= Display.TableColumnGroup => Display.Block,
        _ => display,
    };

    List<Declaration> ParseInline(string text)
    {
        if (!_inline.TryGetValue(text, out var declarations))
            _inline[text] = declarations = Declaration.ParseAll(text);
        return declarations;
    }

    static (StyleRules Elements, StyleRules Pseudos) ReadBrowserRules()
    {
        using var stream = typeof(StyleResolver).Assembly.GetManifestResourceStream("browser.css")!;
        using var reader = new StreamReader(stream);
        var parser = new StyleSheetParser(new SelectorReader(new CssSelectorParser()), new Viewport(320, 480));
        parser.Read(reader.ReadToEnd());
        StyleRules elements = new(), pseudos = new();
        elements.Add(parser.Rules.Where(rule => rule.PseudoElement == ""));
        pseudos.Add(parser.Rules.Where(rule => rule.PseudoElement != ""));
        return (elements, pseudos);
    }

    /// <summary>Elements with the same parent style and the same rules look the same.</summary>
    readonly struct StyleKey(ComputedStyle parent, StyleRule[] rules) : IEquatable<StyleKey>
    {
        readonly ComputedStyle _parent = parent;
        readonly StyleRule[] _rules = rules;

        public bool Equals(StyleKey other) => ReferenceEquals(_parent, other._parent) && _rules.AsSpan().SequenceEqual(other._rules, ReferenceEqualityComparer.Instance);

        public override bool Equals(object? other) => other is StyleKey key && Equals(key);

        public override int GetHashCode()
        {
            var hash = new HashCode();
            hash.Add(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(_parent));
            foreach (var rule in _rules)
                hash.Add(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(rule));
            return hash.ToHashCode();
        }
    }
}
