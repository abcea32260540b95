namespace Orvo.MapBase;

/// <summary>What a button of a panel says and does.</summary>
/// <param name="Note">A few words beside the label, such as a price.</param>
sealed record MapAnswer(string Label, Action Choose, string Note = "")
{
    /// <summary>Gives a button this answer instead of its last one; no answer hides it.</summary>
    public static void Bind(Button button, MapAnswer? answer)
    {
        button.Object.IsActive = answer != null;
        button.onClick.Clear();
        if (answer == null)
            return;
        button.onClick.Add(answer.Choose);
        button.Object.Find<Text>("Text")!.Set(answer.Label);
        if (button.Object.Find<Text>("Note") is { } note)
        {
            note.Set(answer.Note);
            note.Object.IsActive = answer.Note != "";
        }
    }
}
