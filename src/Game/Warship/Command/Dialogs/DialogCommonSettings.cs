namespace Orvo.WarshipCombat;

/// <summary>An answer to a question of the command screen.</summary>
/// <param name="Action">What the answer does; null for one that only closes the question.</param>
sealed record Answer(string Text, Action? Action);

/// <summary>The dialog for messages, which have a close button, and for questions, which have answers in its place.</summary>
public sealed class DialogCommonSettings : DialogBaseSettings
{
    /// <summary>The button of an answer that does nothing.</summary>
    public Template plainAnswer = null!;

    /// <summary>The button of an answer that does something.</summary>
    public Template goldAnswer = null!;

    readonly List<SceneObject> listResetCommonDialogButton = [];

    /// <summary>The answer that does nothing, if the question has one.</summary>
    Button? _plainAnswer;

    private protected override Button? Canceling => _plainAnswer.Live ?? base.Canceling;

    internal void ShowMessage(string title, string text) => Show(title, text, []);

    /// <summary>Closes what the player need not answer. An error stays until he has.</summary>
    internal void GiveWay()
    {
        if (Cancelable)
            FadeOut();
    }

    /// <summary>Shows a question in place of a message. A question that is still open keeps its answers and only takes the new words.</summary>
    internal void openCommonDialog(string title, string text, IReadOnlyList<Answer> answers)
    {
        if (Object.IsActive && !IsClosing && listResetCommonDialogButton.Count > 0)
            SetTexts(title, text);
        else
            Show(title, text, answers);
    }

    void Show(string title, string text, IReadOnlyList<Answer> answers)
    {
        SetTexts(title, text);
        resetCommonDialogButton();
        ButtonCloseInfo.Object.IsActive = answers.Count == 0;
        foreach (var answer in answers)
        {
            var button = (answer.Action == null ? plainAnswer : goldAnswer).Copy(ButtonCloseInfo.Object.Parent);
            button.Find<Text>()!.Set(answer.Text);
            button.Get<Button>()!.onClick.Add(() =>
            {
                answer.Action?.Invoke();
                FadeOut();
            });
            if (answer.Action == null)
                _plainAnswer = button.Get<Button>();
            listResetCommonDialogButton.Add(button);
        }
        Open();
    }

    void SetTexts(string title, string text)
    {
        TextTitle.Set(title);
        TextDescription.Set(text);
    }

    void resetCommonDialogButton()
    {
        listResetCommonDialogButton.ForEach(button => button.Destroy());
        listResetCommonDialogButton.Clear();
    }
}
