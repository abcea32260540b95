/*
 * Reads the selector list of a rule into StyleRules, one for each usable selector. Read splits off
 * the pseudo-element, lets Cut divide the chain into single elements with the sign before each,
 * and has ReadLink parse each of them. WeightOf and KeyOf then give the rule its rank and the name
 * it can be looked up by. The patterns at the end do the cutting, and share the pieces for escapes
 * and brackets.
 */
namespace Orvo.Pages;

using System.Text.RegularExpressions;
using AngleSharp.Css.Dom;
using AngleSharp.Css.Parser;

/// <summary>Turns the selectors of a rule into something that can be found quickly.</summary>
sealed partial class SelectorReader
{
    /// <summary>What a class weighs; tags weigh 1.</summary>
    const int ClassWeight = 1 << 8;

    readonly CssSelectorParser _parser = new();

    /// <summary>One rule for each selector that makes sense.</summary>
    public IEnumerable<StyleRule> Read(string selectors, List<Declaration> declarations, int layer)
    {
        // Browsers drop a whole rule if one of its selectors is meant for another browser only.
        if (selectors.Contains(":-moz-", StringComparison.Ordinal) || selectors.Contains(":-ms-", StringComparison.Ordinal))
            yield break;
        foreach (string text in CssText.Split(selectors, ','))
        {
            // For "ul.menu > li a::before" the chain is "ul.menu > li a" and the pseudo-element
            // "before". Cut then gives "ul.menu" with a space, "li" with ">" and "a" with a space.
            var (chain, pseudo) = SplitOffPseudoElement(text);
            // An unknown pseudo-element drops only this selector, and the others in the list still
            // count.
            if (pseudo is not ("" or "before" or "after" or "placeholder" or "marker" or "progress-bar" or "progress-value" or "file-selector-button"))
                continue;
            var parts = Cut(chain);
            var links = parts.Select(part => ReadLink(part.Text, part.Joint)).OfType<Selector.Link>().ToArray();
            // OfType has left out the links that could not be parsed, so a shorter array means
            // that part of the chain is missing and the selector must not be used. The key comes
            // from the last part, the element that the rule styles.
            if (links.Length > 0 && links.Length == parts.Count)
                yield return new StyleRule(new Selector(links), KeyOf(parts[^1].Text), pseudo, layer, links.Sum(WeightOf), declarations);
        }
    }

    Selector.Link? ReadLink(string text, char joint)
    {
        // Pressing and hovering are noted as flags for Selector to ask of the Touch, and taken out
        // of the text for the parser. Those inside brackets, as in ":not(:hover)", stay with the
        // parser. If nothing is left, "*" stands in.
        string outside = Brackets().Replace(text, "");
        bool needsPress = outside.Contains(":active", StringComparison.Ordinal), needsHover = outside.Contains(":hover", StringComparison.Ordinal);
        if (needsPress || needsHover)
            text = Touches().Replace(text, "");
        return Parse(text == "" ? "*" : text) is { } simple ? new Selector.Link(simple, joint, needsPress, needsHover) : null;
    }

    ISelector? Parse(string selector)
    {
        try
        {
            return _parser.ParseSelector(selector);
        }
        catch (Exception e) when (e is AngleSharp.Dom.DomException or ArgumentException or InvalidOperationException)
        {
            return null; // a rule with a selector that nobody understands does not count
        }
    }

    static int WeightOf(Selector.Link link)
    {
        var own = link.Simple.Specificity;
        // A class outweighs 255 tags, and an id 255 classes. In "#nav li.on:hover" the first link
        // weighs 65536 and the second 2 * 256 + 1 = 513, because the hover taken out by ReadLink
        // is counted again here.
        return (own.Ids * ClassWeight + own.Classes + (link.NeedsPress || link.NeedsHover ? 1 : 0)) * ClassWeight + own.Tags;
    }

    static (string Chain, string Pseudo) SplitOffPseudoElement(string selector)
    {
        if (PseudoElement().Match(selector) is not { Success: true } found)
            return (selector, "");
        string chain = selector[..found.Index], name = found.Groups["name"].Value.ToLowerInvariant();
        // A chain that is empty or ends in a sign or space needs an element to hang on: "ul >
        // ::before" becomes "ul > *". The longer prefix goes first, or "-webkit-input-placeholder"
        // would end as "input-placeholder".
        return (chain is "" or [.., ' ' or '>' or '+' or '~'] ? chain + "*" : chain, name.Replace("-webkit-input-", "").Replace("-webkit-", ""));
    }

    /// <summary>What is said of each element, with the sign before it.</summary>
    static List<(string Text, char Joint)> Cut(string chain)
    {
        var parts = new List<(string, char)>();
        // A space is the joint unless a sign comes before the part, and it is set back after each
        // part.
        char joint = ' ';
        foreach (Match match in Parts().Matches(chain))
        {
            if (match.Value is [var sign and ('>' or '+' or '~')])
            {
                joint = sign;
                continue;
            }

            parts.Add((match.Value, joint));
            joint = ' ';
        }

        return parts;
    }

    /// <summary>The rarest thing that is asked of the element: its id, else a class, else its tag.</summary>
    static string KeyOf(string simple)
    {
        // Names in brackets are left out, since the element in "li:not(.on)" does not have that
        // class. "li.item.on" gives ".on", the last class, and "*" gives an empty key.
        var names = Names().Matches(Brackets().Replace(simple, "")).Select(name => CssText.Unquote(name.Value)).ToList();
        return names.Find(name => name[0] == '#') ?? names.FindLast(name => name[0] == '.') ?? names.FirstOrDefault()?.ToLowerInvariant() ?? "";
    }

    const string Escape = @"\\[0-9a-fA-F]{1,6} ?|\\.";
    /// <summary>
    /// Counts opened brackets, so the match ends at the one that closes the first. Quoted text is
    /// passed over whole, and a bracket inside it does not count.
    /// </summary>
    const string InBrackets = @"(?<!\\)[(\[](?>\\.|""[^""]*""|'[^']*'|(?<open>[(\[])|(?<-open>[)\]])|[^()\[\]])*[)\]]";

    /// <summary>
    /// Brackets are taken in one piece, so the plus in ":nth-child(2n + 1)" is not read as a joint.
    /// </summary>
    [GeneratedRegex($@"[>+~]|(?>{Escape}|{InBrackets}|[^\s>+~])+")]
    private static partial Regex Parts();

    [GeneratedRegex(InBrackets)]
    private static partial Regex Brackets();

    [GeneratedRegex($@"(?:^|(?<!\\)[#.])(?>{Escape}|[\w-]|[^\x00-\x7f])+")]
    private static partial Regex Names();

    [GeneratedRegex(@"(?<!\\):(?:active|hover)\b(?![^(]*\))")]
    private static partial Regex Touches();

    /// <summary>
    /// With one colon only the four old names count, so that ":hover" stays in the chain.
    /// First-letter and first-line are split off here and then dropped by Read.
    /// </summary>
    [GeneratedRegex(@"(?<!\\)(?:::(?<name>[\w-]+.*)|:(?<name>before|after|first-letter|first-line))$", RegexOptions.IgnoreCase)]
    private static partial Regex PseudoElement();
}
