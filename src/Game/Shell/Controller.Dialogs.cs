namespace Orvo.Shell;

using Orvo.Apps;

/// <summary>Keeps the dialogs that are shown: the newest lies above the dim, all others below it.</summary>
public partial class Controller
{
    /// <summary>The dialogs in the order in which they were shown.</summary>
    readonly List<Dialog> _dialogList = [];

    /// <summary>Finds the newest dialog, without the busy spinner.</summary>
    public static Dialog? GetTopDialog() => Instance?._dialogList.FindLast(static dialog => dialog != Instance!._globalSpinnerDialog);

    /// <summary>The pointer, for screens on which a press anywhere counts. Null while a dialog lies over them: the press is the dialog's then.</summary>
    public static Pointer? ScreenPointer => GetTopDialog() == null ? World.The<Input>().Pointer : null;

    /// <summary>The dialogs that are shown, the oldest first.</summary>
    internal static IReadOnlyList<Dialog> Dialogs => Instance?._dialogList ?? [];

    /// <summary>Takes in a hidden dialog: a new one, or one that has faded.</summary>
    internal static void RegisterDialog(Dialog dialog)
    {
        if (Instance is { } shell && !shell._dialogList.Contains(dialog))
            shell.Put(dialog, LayerType.DialogBottom);
    }

    internal static void ShowDialog(Dialog dialog)
    {
        if (Instance is not { } shell || shell._dialogList.Contains(dialog))
            return;
        if (shell._dialogList is [.., var covered])
            covered.CoveredIn = shell.Clock.Step;
        foreach (var shown in shell._dialogList)
            shell.Put(shown, LayerType.DialogBottom);
        shell._dialogList.Add(dialog);
        shell.Put(dialog, LayerType.DialogTop);
        dialog.Base.Get<Group>()!.blocks = true;
        shell.Dim(dialog.Dimmable);
        if (dialog is not SpinnerDialog)
            World.The<Input>().Guard(dialog.Base);
    }

    /// <summary>Lets a dialog go. What has been in view stays above the dim while it fades, or it would be dark at once.</summary>
    internal static void HideDialog(Dialog dialog)
    {
        if (Instance is not { } shell || !shell._dialogList.Contains(dialog))
            return;
        bool isNewest = shell._dialogList[^1] == dialog;
        shell._dialogList.Remove(dialog);
        if (shell._dialogList is [.., var last])
        {
            if (dialog.CoveredIn == shell.Clock.Step)
                shell.Put(dialog, LayerType.DialogTop); // its answer has opened another
            dialog.Base.Get<Group>()?.blocks = false;
            shell.Put(last, LayerType.DialogTop);
            last.Base.Index = isNewest ? 1 : int.MaxValue; // the dim is at 0
        }
        else
        {
            World.The<Input>().Guard(dialog.Base);
        }

        shell.Dim(shell._dialogList is [.., { Dimmable: true }]);
    }

    internal static void SetDialogDimmable(Dialog dialog)
    {
        if (Instance is { } shell && shell._dialogList is [.., var last] && last == dialog)
            shell.Dim(dialog.Dimmable);
    }

    void Put(Dialog dialog, LayerType layer)
    {
        dialog.Base.SetParent(_layers[layer].Object);
        dialog.Base.LocalPosition = Vector3.Zero;
    }

    /// <summary>Dims the screen or not. A fade that turns back goes on from the same darkness.</summary>
    void Dim(bool on)
    {
        var animator = _layers[LayerType.DialogTop].GetCachedComponent<Animator>()!;
        string target = on ? "Show" : "Hide";
        if (!animator.Is(target))
            animator.Play(target, start: animator.Is("Idle") || animator.Progress > 1 ? 0 : 1 - animator.Progress);
    }

    /// <summary>Dismisses the dialogs that spoke of the last screen.</summary>
    void DismissDialogsOfScreen()
    {
        foreach (var dialog in _dialogList.Where(static dialog => dialog.EndsWithScreen).ToArray())
            dialog.Dismiss();
    }

    /// <summary>Dismisses the hidden dialogs that the last screen has left behind. The last one may still fade.</summary>
    void DismissParkedDialogs()
    {
        foreach (var dialog in _layers[LayerType.DialogBottom].Object.All<Dialog>().Concat(_layers[LayerType.DialogTop].Object.All<Dialog>()).ToArray())
        {
            if (dialog != _globalSpinnerDialog && dialog.Object.IsOn && !_dialogList.Contains(dialog))
                dialog.Dismiss();
        }
    }
}
