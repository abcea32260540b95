namespace Orvo.Tutorial;

/// <summary>What the prologue's panels all do to their widgets.</summary>
static class TutorialWidgets
{
    /// <summary>A button serves several steps, and does only what the latest one wants.</summary>
    public static void ReplaceHandlers(this Button button, Action handler)
    {
        button.onClick.Clear();
        button.onClick.Add(handler);
    }
}
