namespace Orvo.Tutorial;

/// <summary>A helper for the widgets of the prologue's panels.</summary>
static class TutorialWidgets
{
    /// <summary>Gives a button a new task. It serves several steps, and does only what the latest one wants.</summary>
    public static void ReplaceHandlers(this Button button, Action handler)
    {
        button.onClick.Clear();
        button.onClick.Add(handler);
    }
}
