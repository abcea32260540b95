/*
 * Answers a condition by taking it apart at "not", "and", "or" and brackets, until single
 * declarations are left that Knows tries out.
 */
namespace Orvo.Pages;

/// <summary>Whether the rules of an <c>@supports</c> block hold. Pages give others in place of what does nothing here.</summary>
static class SupportsCondition
{
    public static bool Holds(string condition, Viewport view)
    {
        var words = CssText.Words(condition);
        if (words is ["not", var denied])
            return !Holds(denied, view);
        if (words.Count > 1)
        {
            // Conditions stand at even places with the joining words between them; the first
            // joining word decides for all.
            var parts = words.Where((_, index) => index % 2 == 0);
            return words[1] == "or" ? parts.Any(part => Holds(part, view)) : parts.All(part => Holds(part, view));
        }

        if (condition is not ['(', .. var inside, ')'])
            return condition.StartsWith("selector(", StringComparison.Ordinal);
        // "(display: grid)" has a colon and is tried as a declaration; without one, a layer of
        // brackets comes off and the rest is read again.
        return CssText.Find(inside, 0, ':') < inside.Length ? Knows(inside, view) : Holds(inside, view);
    }

    static bool Knows(string line, Viewport view)
    {
        if (Declaration.ParseAll(line) is not [var declaration])
            return false;
        bool isKnown = true;
        // The value is set on a throwaway style, only to see whether the setter reports it as
        // unsupported.
        var scope = new StyleScope(new ComputedStyle(), ComputedStyle.Initial, new Units(16, 16, view), (_, _) => isKnown = false);
        declaration.Property?.Set(scope, declaration.Value);
        return isKnown;
    }
}
