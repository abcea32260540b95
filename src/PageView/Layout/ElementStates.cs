namespace Orvo.Pages;

using System.Runtime.CompilerServices;

/// <summary>The state of each element, for as long as the element exists.</summary>
sealed class ElementStates
{
    readonly ConditionalWeakTable<IElement, ElementState> _states = [];

    /// <summary>Finds what the player did to an element; null for nothing.</summary>
    public ElementState? Find(IElement? element) => element != null && _states.TryGetValue(element, out var state) ? state : null;

    public ElementState Of(IElement element) => _states.GetValue(element, _ => new ElementState());
}
