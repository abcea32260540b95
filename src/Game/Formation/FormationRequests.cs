namespace Orvo.Formation;

using Orvo.Editors;

/// <summary>
/// The formation editor's saves and loads. After a refusal, a time-out or nonsense the editor stays as it is; a broken connection ends it.
/// What was sent is kept as a <see cref="PendingSave"/> until the server has accepted it.
/// </summary>
sealed class FormationRequests : Component
{
    /// <summary>The source of a load that lets the server arrange the field. Templates are the sources 1 to 6.</summary>
    public const int Automatic = 0;

    /// <summary>The source of a load that copies the attack deck.</summary>
    public const int Copy = 7;

    const string SaveMode = "Save", NameMode = "SaveTemplate", LoadMode = "Load";

    /// <summary>How a request has ended, from the best to the worst.</summary>
    enum Result
    {
        Accepted,
        Refused,
        TimeOut,
        Failed,
    }

    FormationManager Editor => Object.Get<FormationManager>()!;

    EditorDialogs Cover => Object.Get<EditorDialogs>()!;

    /// <param name="number">0 saves the field and leaves; 1 to 3 also keep it as that template, and stay.</param>
    public void SaveDeck(int number, string templateName = "")
    {
        if (!Cover.IsWaiting && !Editor.Page.IsOverLimit(Editor.Field))
            StartRoutine(WaitSaving(number, templateName));
    }

    public void LoadDeck(int number)
    {
        if (!Cover.IsWaiting)
            StartRoutine(WaitLoading(number));
    }

    static string SourceOf(int number) => number switch
    {
        Automatic => "auto_all",
        Copy => "copy",
        > 0 and <= FormationDefine.ListedTemplates => $"temp{number}",
        _ => "",
    };

    static Result FailureOf(ServerRequest request) => request.Outcome switch
    {
        RequestOutcome.TimeOut => Result.TimeOut,
        RequestOutcome.NoConnection or RequestOutcome.HttpError => Result.Failed,
        _ => Result.Refused,
    };

    /// <returns>How a save has ended; null while it is under way.</returns>
    static Result? ReadSave(ServerRequest request) => !request.IsCompleted ? null
        : !request.TryReadText(out string reply) ? FailureOf(request)
        : FormationReply.IsAccepted(reply) ? Result.Accepted
        : Result.Refused;

    IEnumerator<Wait> WaitSaving(int number, string templateName)
    {
        Cover.IsWaiting = true;
        var naming = number == 0 ? null : ServerRequest.Post(
            NameMode,
            NetworkManager.GetUri("card/deck/save_template_name_do"),
            new OrderedDictionary<string, string> { ["deck_no"] = $"{number}", ["name"] = templateName });
        PendingSave.Keep(Editor.Field);
        var saving = ServerRequest.Post(SaveMode, Editor.Page.DeckFieldSaveUrl, Editor.Page.SaveFields(Editor.Field, number));

        // Once one of the two has failed or run out of time, the other is not waited for.
        Result? saved = null, named = naming == null ? Result.Accepted : null;
        while ((saved == null || named == null) && !(saved > Result.Refused || named > Result.Refused))
        {
            yield return Wait.Step;
            if (saved == null)
            {
                saved = ReadSave(saving);
                if (saved == Result.Accepted)
                    PendingSave.Clear();
            }
            named ??= ReadSave(naming!);
        }

        NetworkManager.ResetRequest(NameMode);
        NetworkManager.ResetRequest(SaveMode);
        Editor.Dialogs.SetVisibilitySaveDialog(false);
        var result = new[] { saved, named }.Max()!.Value;
        Report(result);
        if (result == Result.Accepted && number == 0)
            Editor.PostProcess(isSaved: true);
        else if (result == Result.Accepted)
            Editor.Page.TemplateNameArray[number - 1] = templateName;
    }

    IEnumerator<Wait> WaitLoading(int number)
    {
        Cover.IsWaiting = true;
        var request = ServerRequest.Post(
            LoadMode, Editor.Page.DeckFieldLoadUrl, new Dictionary<string, string> { ["load_deck_template"] = SourceOf(number) });
        yield return Wait.Step; // even a request that fails at once ends after the question that led to it has closed
        yield return Wait.Until(request);
        Report(request.TryReadText(out string reply) ? FinishLoad(reply) : FailureOf(request));
    }

    Result FinishLoad(string reply)
    {
        if (FormationReply.ReadField(reply) is not { } pairs)
            return FormationReply.IsSessionLost(reply) ? Result.Failed : Result.Refused;
        Editor.LoadDeckProc(pairs.GetValueOrDefault);
        return Result.Accepted;
    }

    void Report(Result result)
    {
        Cover.IsWaiting = false;
        switch (result)
        {
            case Result.Refused:
                Editor.Dialogs.SetVisibilityErrorDialog(true);
                break;
            case Result.TimeOut:
                Editor.Dialogs.ShowTimeOutDialog();
                break;
            case Result.Failed:
                Controller.OnError(Controller.ErrorType.NetworkCommunication);
                break;
        }
    }
}
