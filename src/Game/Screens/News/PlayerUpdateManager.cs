namespace Orvo.News;

using Ixtrel;
using Orvo.Apps;
using Orvo.Home;
using Orvo.Localizations;

/// <summary>The list of what is new for the player: each row leads to the page that it is about.</summary>
public sealed class PlayerUpdateManager : Component
{
    const string urlMainApi = "api/news/getPlayerUpdateJson";
    const int succeededCode = 200;

    public Scroll scrollbarMainContent = null!;

    public SceneObject? updateSpinner;

    /// <summary>The words that are seen instead of an empty list.</summary>
    public SceneObject? noUpdates;

    /// <summary>The dialog that closes when a row is clicked.</summary>
    public Dialog? DialogNews;

    public NewsDialogSettings NewsDialog = new();

    public readonly Event onErrorWithLoading = new();

    bool _isOver;

    /// <summary>Raised when the list can't be loaded.</summary>
    public Event OnErrorWithLoading => onErrorWithLoading;

    /// <summary>Tells of a failure, and leads back to the home screen.</summary>
    [Callable]
    public void OnErrorDialog()
    {
        Note(nameof(OnErrorDialog));
        string detail = LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_SIMPLE");
        var error = AlertDialog.ShowError(detail, static () => Controller.LoadScene("Home"));
        error.Cancelable = false;
        error.OnClose += () => DialogNews.Live?.Dismiss(); // it asks only once; the menu makes a new one
    }

    /// <summary>Fetches the list once, or again if the panel was switched off before it had come.</summary>
    protected override void OnEnabled()
    {
        if (!_isOver)
            StartRoutine(getJson());
    }

    IEnumerator<Wait> getJson()
    {
        ShowSpinner(false);
        scrollbarMainContent.Position = 1;
        yield return Controller.ProcessingEnd;
        ShowSpinner(true);
        var request = ServerRequest.Get(urlMainApi, NetworkManager.GetUri(urlMainApi));
        yield return Wait.Until(request);
        request.TryReadJson(out var reply);
        _isOver = true;
        ShowSpinner(false);

        bool isWhole = reply.Has("code") && reply.Has("whats_new_list");
        if (isWhole && reply["code"].Int == succeededCode)
        {
            deserializeNews(reply);
            yield break;
        }

        if (reply.IsObject)
            Note(isWhole ? "Error code is not 200" : "Error code or whats_new_list");
        onErrorWithLoading.Raise();
    }

    void deserializeNews(Json dictionary)
    {
        var list = dictionary["whats_new_list"];
        if (!list.Exists)
            Note("No data whats_new_list");
        if (!list.IsObject)
            return;
        var template = NewsDialog.TemplateObject;
        template.IsActive = true;
        bool isEmpty = true;
        foreach (var (key, entry) in list.Members)
        {
            if (entry["detail"].Text is { } detail && entry["link"].Text is { } link)
            {
                AddRow(template, detail, link);
                isEmpty = false;
            }
            else if (key == "updates_text" && entry.Text is { } summary)
            {
                NewsDialog.TextNews.text = summary;
            }
        }

        template.Destroy();
        noUpdates.Live?.IsActive = isEmpty;
    }

    void AddRow(SceneObject template, string detail, string link)
    {
        NewsDialog.TextNewsElement.text = detail;
        World.Templates.Copy(template, template.Parent).Get<Button>()!.onClick.Add(() =>
        {
            DialogNews.Live?.Cancel();
            AudioManager.Play("se_sys_menu_entr", -1);
            Controller.LoadUrl(link);
        });
    }

    void ShowSpinner(bool isOn) => updateSpinner.Live?.IsActive = isOn;

    void Note(string what) => World.Log.Note("news", what);
}
