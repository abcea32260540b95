/*
 * Joins two actions: one reads a text into a style, the other copies the value from style to
 * style. The factories build both from one Slot, directly or by way of Always. Set answers general
 * words such as inherit with the copy action and hands other texts to the set action.
 */
namespace Orvo.Pages;

/// <summary>How one property gets from a rule into a style. A value that makes no sense changes nothing.</summary>
sealed class StyleProperty(Action<StyleScope, string> set, Action<ComputedStyle, ComputedStyle> copy, bool isInherited)
{
    /// <summary>
    /// Returns a reference to the place of the value, so one delegate serves for both reading and
    /// writing.
    /// </summary>
    public delegate ref T Slot<T>(ComputedStyle style);

    /// <summary>
    /// When read gives null, the present value is written back, so the style stays as it was.
    /// </summary>
    public static StyleProperty Of<T>(Slot<T> slot, Func<StyleScope, string, T?> read, bool isInherited = false) where T : struct =>
        Always(slot, (scope, text) => read(scope, text) ?? slot(scope.Style), isInherited);

    /// <summary>
    /// Copying passes on the reference, so both styles then hold the same object.
    /// </summary>
    public static StyleProperty OfObject<T>(Slot<T> slot, Func<StyleScope, string, T?> read, bool isInherited = false) where T : class =>
        Always(slot, (scope, text) => read(scope, text) ?? slot(scope.Style), isInherited);

    /// <summary>A property whose value may be missing.</summary>
    public static StyleProperty Optional<T>(Slot<T?> slot, Func<StyleScope, string, T?> read, bool isInherited = false) where T : struct =>
        Always(slot, (scope, text) => read(scope, text) ?? slot(scope.Style), isInherited);

    /// <summary>A property that makes something of every text.</summary>
    public static StyleProperty Always<T>(Slot<T> slot, Func<StyleScope, string, T> read, bool isInherited = false) =>
        new((scope, text) => slot(scope.Style) = read(scope, text), (to, from) => slot(to) = slot(from), isInherited);

    public static StyleProperty Word<T>(Slot<T> slot, bool isInherited = false) where T : struct, Enum =>
        Of(slot, (_, text) => Keywords<T>.Find(text), isInherited);

    public void Copy(ComputedStyle to, ComputedStyle from) => copy(to, from);

    public void Set(StyleScope scope, string text)
    {
        switch (text)
        {
            case "inherit":
                copy(scope.Style, scope.Parent);
                break;
            case "initial":
                copy(scope.Style, ComputedStyle.Initial);
                break;
            case "unset" or "revert" or "revert-layer":
                // The revert words act like unset here. For the root element both choices agree,
                // as its parent is the initial style.
                copy(scope.Style, isInherited ? scope.Parent : ComputedStyle.Initial);
                break;
            default:
                set(scope, text);
                break;
        }
    }
}
