namespace Orvo.Pages;

/// <summary>What holds for all elements that a selector fits.</summary>
/// <param name="Key">The id, class or tag of the element itself as <c>#id</c>, <c>.class</c> or <c>tag</c>; empty if it says nothing of the kind.</param>
/// <param name="PseudoElement"><c>before</c> or <c>after</c>, or nothing.</param>
/// <param name="Layer">Counts more than the weight; rules outside all layers have the highest.</param>
sealed record StyleRule(Selector Selector, string Key, string PseudoElement, int Layer, int Weight, List<Declaration> Declarations);
