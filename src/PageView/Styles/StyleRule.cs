namespace Orvo.Pages;

using AngleSharp.Css.Dom;

/// <summary>What holds for all elements that a selector fits.</summary>
/// <param name="Key">The id, class or tag of the element itself as <c>#id</c>, <c>.class</c> or <c>tag</c>; empty if it says nothing of the kind.</param>
/// <param name="PseudoElement"><c>before</c> or <c>after</c>, or nothing.</param>
sealed record StyleRule(ISelector Selector, string Key, string PseudoElement, int Weight, List<Declaration> Declarations);
