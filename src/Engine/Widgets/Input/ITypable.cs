namespace Orvo.Engine;

/// <summary>A component that takes keys and text while it is selected.</summary>
public interface ITypable : ISelectable
{
    /// <param name="input">A key going down, typed text, or text that an input method still shapes.</param>
    /// <returns>Whether the input was meant for it. Then nobody else hears of it.</returns>
    bool OnInput(in InputEvent input);
}
