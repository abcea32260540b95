namespace Orvo.Engine;

/// <summary>Takes keys and text while it is selected.</summary>
public interface ITypable : ISelectable
{
    /// <param name="input">A key going down, typed text, or text that an input method still shapes.</param>
    /// <returns>Whether it was meant for it: nobody else hears of it then.</returns>
    bool OnInput(in InputEvent input);
}
