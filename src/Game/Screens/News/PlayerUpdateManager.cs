namespace Orvo.News;

using Ixtrel;
using Orvo.Apps;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Home;
using Orvo.Localizations;
using Orvo.Shell;

/// <summary>What is new for the player: each row leads to the page that it is about.</summary>
public sealed class PlayerUpdateManager : Component
{
    const string urlMainApi = "api/news/getPlayerUpdateJson";

    public Scroll scrollbarMainContent = null!;

    public SceneObject? updateSpinner;

    /// <summary>Seen instead of an empty list.</summary>
    public SceneObject? noUpdates;

    /// <summary>Closes when a row is clicked.</summary>
    public Dialog? DialogNews;

    public NewsDialogSettings NewsDialog = new();

    /// <summary>The list can't be loaded.</summary>
    public readonly Event onErrorWithLoading = new();

    bool _isOver;

    /// <summary>Leads back to the home screen.</summary>
    [Callable]
    public void OnErrorDialog()
    {
        World.Log.Note("news", nameof(OnErrorDialog));
        string detail = LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_SIMPLE");
        AlertDialog.ShowError(detail, static () => Controller.LoadScene("Home")).Cancelable = false;
    }

    protected override void OnEnabled()
    {
        if (!_isOver)
            StartRoutine(Fetch());
    }

    IEnumerator<Wait> Fetch()
    {
        ShowSpinner(false);
        scrollbarMainContent.Position = 1;
        while (Controller.ProcessingState != Dialog.StateType.Idle)
            yield return Wait.Step;
        ShowSpinner(true);
        NetworkManager.ResetRequest(urlMainApi);
        NetworkManager.RequestHttp(urlMainApi, NetworkManager.GetUri(urlMainApi));
        while (NetworkManager.CheckWwwAccessMode(urlMainApi) == NetworkManager.Status.Access)
            yield return Wait.Step;
        var reply = default(Json);
        if (NetworkManager.CheckWwwAccessMode(urlMainApi) == NetworkManager.Status.Finished)
            Json.TryRead(NetworkManager.GetWwwData(urlMainApi)!.Reply!.Text, out reply);
        NetworkManager.ResetRequest(urlMainApi);

        _isOver = true;
        ShowSpinner(false);
        if (reply["code"].Whole == 200 && reply.Has("whats_new_list"))
        {
            deserializeNews(reply["whats_new_list"]);
            yield break;
        }

        if (reply.Exists)
            World.Log.Note("news", reply.Has("code") && reply.Has("whats_new_list") ? "Error code is not 200" : "Error code or whats_new_list");
        onErrorWithLoading.Raise();
    }

    void deserializeNews(Json list)
    {
        if (list.Value is not OrderedDictionary<string, object?>)
            return;
        var template = NewsDialog.TemplateObject;
        template.IsActive = true;
        foreach (var (key, entry) in list.Members)
        {
            if (entry["detail"].Text is { } detail && entry["link"].Text is { } link)
                AddRow(template, detail, link);
            else if (key == "updates_text" && entry.Text is { } summary)
                NewsDialog.TextNews.text = summary;
        }

        template.Destroy();
        noUpdates.Live?.IsActive = !list.Members.Any(static entry => entry.Value["link"].Exists);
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
}
