namespace Orvo.Pages;

using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>Finds out what the rules of a page mean for each element.</summary>
sealed partial class StyleResolver
{
    const int MostInlineStyles = 2000;

    static readonly IReadOnlyList<StyleRule> BrowserSheet = ReadBrowserSheet();

    readonly StyleSheetParser _sheets;
    readonly Action<string, string>? _reportUnsupported;
    readonly StyleRules _browserRules = new(BrowserSheet), _pageRules;
    readonly Dictionary<string, List<Declaration>> _inline = [];
    readonly List<StyleRule> _found = [];
    readonly Dictionary<StyleKey, ComputedStyle> _shared = [];
    Viewport _view;
    Touch _touch;
    PageFonts? _fonts;
    float _rootFontSize;

    /// <param name="sheets">The texts of the page's style sheets, in their order.</param>
    /// <param name="reportUnsupported">Hears of each property and value that the page uses in vain, as often as it does.</param>
    public StyleResolver(IEnumerable<string> sheets, Viewport view, Action<string, string>? reportUnsupported = null)
    {
        _view = view;
        _reportUnsupported = reportUnsupported;
        _sheets = new StyleSheetParser(view, reportUnsupported);
        foreach (string sheet in sheets)
            _sheets.Read(sheet);
        _pageRules = new StyleRules(_sheets.Rules);
    }

    /// <summary>Fonts that the page brings along.</summary>
    public IReadOnlyList<FontRule> Fonts => _sheets.Fonts;

    /// <summary>Whether the same rules hold in another view, so that the sheets need not be read again.</summary>
    public bool HoldsIn(Viewport view) => _sheets.HoldsIn(view);

    /// <inheritdoc cref="StyleRules.Changed"/>
    public IEnumerable<(IElement Element, bool ChangesLayout)> Changed(Touch before, Touch after) => _pageRules.Changed(before, after);

    /// <summary>Has to be called before a page is styled anew: what elements share may have changed.</summary>
    public void Restart(Viewport view, Touch touch, PageFonts fonts)
    {
        _fonts = fonts;
        _view = view;
        _touch = touch;
        _rootFontSize = ComputedStyle.Initial.Text.Size;
        _shared.Clear();
        if (_inline.Count > MostInlineStyles)
            _inline.Clear(); // scripts that move something write a new one each step
    }

    /// <summary>Goes on after a touch, when only parts of the page are styled anew. They share their styles with the rest.</summary>
    public void GoOn(Touch touch) => _touch = touch;

    public ComputedStyle Resolve(IElement element, ComputedStyle? parent)
    {
        var style = Resolve(element, parent ?? ComputedStyle.Initial, "")!;
        if (parent == null)
            _rootFontSize = style.Text.Size;
        return style;
    }

    /// <param name="pseudo">A pseudo-element such as <c>before</c>; empty for the element itself.</param>
    /// <returns>The style; null for a pseudo-element that no rule speaks of.</returns>
    public ComputedStyle? Resolve(IElement element, ComputedStyle parent, string pseudo)
    {
        _found.Clear();
        _browserRules.Find(element, pseudo, _touch, _found);
        int ofBrowser = _found.Count;
        _pageRules.Find(element, pseudo, _touch, _found);
        if (pseudo != "" && _found.Count == 0)
            return null;
        string? inline = pseudo == "" ? element.GetAttribute("style") : null;
        var hints = pseudo == "" ? PresentationHints.Of(element) : [];
        var key = new StyleKey(parent, [.. _found]);
        bool isShared = string.IsNullOrEmpty(inline) && hints.Count == 0;
        if (isShared && _shared.TryGetValue(key, out var known))
            return known;

        // Later ones win. Old attributes count less than any rule of the page.
        var all = new List<Declaration>();
        foreach (var rule in _found.Take(ofBrowser))
            all.AddRange(rule.Declarations);
        all.AddRange(hints);
        foreach (var rule in _found.Skip(ofBrowser))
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
        var scope = new StyleScope(style, parent, new Units(parent.Text.Size, _rootFontSize, _view, parent.Text.Zoom, () => _fonts!.For(style.Text)),
            _reportUnsupported);
        foreach (var declaration in declarations.Where(declaration => declaration.IsVariable))
        {
            if (style.Variables == parent.Variables)
                style.Variables = parent.Variables == null ? [] : new(parent.Variables);
            style.Variables![declaration.Name] = declaration.Value;
        }

        if (declarations.FindLast(declaration => declaration.Name == "zoom") is { } zoom)
        {
            Set(zoom);
            style.Text.Size *= style.Text.Zoom / parent.Text.Zoom;
            scope.Units = scope.Units with { Zoom = style.Text.Zoom };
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
        if (style.KeepsAnimation)
        {
            foreach (string name in style.Animation.Split(' ', ','))
                _sheets.Animations.GetValueOrDefault(name)?.ForEach(Set);
        }

        style.Text.Size = size;
        Settle(style, parent);
        return style;

        void Set(Declaration declaration)
        {
            string? value = declaration.UsesVariables ? Variables.Replace(declaration.Value, style.Variables) : declaration.Value;
            if (!string.IsNullOrEmpty(value))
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
    static void Settle(ComputedStyle style, ComputedStyle parent)
    {
        LegacyFlex.Translate(style, parent);
        if (style.Display == Display.Table && style.Text.Align == TextAlign.CenterAll)
            style.Text.Align = TextAlign.Start; // the table stands in the middle, not the text in it
        if (style.IsAbsolutelyPositioned)
            style.Float = FloatSide.None;
        if (style.IsAbsolutelyPositioned || style.Float != FloatSide.None)
        {
            style.WasInlineLevel = style.IsInlineLevel;
            style.Display = Blockify(style.Display);
        }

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

    static IReadOnlyList<StyleRule> ReadBrowserSheet()
    {
        var parser = new StyleSheetParser(new Viewport(320, 480));
        parser.Read(Embedded.Read("browser.css"));
        return parser.Rules;
    }

    /// <summary>Elements with the same parent style and the same rules look the same.</summary>
    readonly struct StyleKey(ComputedStyle parent, StyleRule[] rules) : IEquatable<StyleKey>
    {
        readonly ComputedStyle _parent = parent;
        readonly StyleRule[] _rules = rules;

        public bool Equals(StyleKey other) =>
            ReferenceEquals(_parent, other._parent) && _rules.AsSpan().SequenceEqual(other._rules, ReferenceEqualityComparer.Instance);

        public override bool Equals(object? other) => other is StyleKey key && Equals(key);

        public override int GetHashCode()
        {
            var hash = new HashCode();
            hash.Add(RuntimeHelpers.GetHashCode(_parent));
            foreach (var rule in _rules)
                hash.Add(RuntimeHelpers.GetHashCode(rule));
            return hash.ToHashCode();
        }
    }
}
