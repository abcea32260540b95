namespace Orvo.Apps;

using Orvo.AssetBundles;
using Orvo.Chats;

/// <summary>
/// Offers ready-made phrases for the guild's chat, in groups. The server gets the key of the chosen one, and everybody reads it
/// in his own language. There is one such dialog at a time, for members of a guild only.
/// </summary>
public sealed class FixedPhrasesDialog : Dialog
{
    /// <summary>The place for the tabs.</summary>
    public SceneObject tags = null!;

    /// <summary>The place for the phrases of the chosen tab.</summary>
    public SceneObject content = null!;

    public SceneObject spinner = null!;
    public Button buttonSubmit = null!;

    /// <summary>The model of each tab.</summary>
    public Toggle toggleTabBase = null!;

    /// <summary>The model of each phrase.</summary>
    public Toggle toggleMessageBase = null!;

    string? _url, _lastTab;
    string _currentPhrase = "";

    /// <returns>The one that there is, a new one, or null for players without a guild.</returns>
    public static FixedPhrasesDialog? Create(Template template) =>
        World.Current.Find<FixedPhrasesDialog>() ?? (ChatManager.IsLegionMember ? template.Copy().Get<FixedPhrasesDialog>() : null);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (World.Find<FixedPhrasesDialog>() != null)
        {
            Dismiss();
            return;
        }

        World.Set(this);
        toggleTabBase.Object.IsActive = toggleMessageBase.Object.IsActive = false;
        buttonSubmit.onClick.Add(Submit);
        ShowLoading(true);
        string path = $"Json/Guild/FixedPhrases/{SystemData.GetLanguage()}/List.json";
        _url = AssetBundleManager.GetUrlByFilename(AssetBundleManager.GetFilenameByUrl(path));
        AssetBundleManager.Request(_url);
    }

    protected override void OnUpdate()
    {
        if (!ChatManager.IsLegionMember)
            Dismiss();
        else if (IsOpen && _url != null)
            TakeWhenThere(_url);
    }

    void TakeWhenThere(string url)
    {
        var status = AssetBundleManager.GetStatus(url);
        if (status != AssetBundleManager.Status.Access)
            Take(status == AssetBundleManager.Status.Finished ? AssetBundleManager.GetAssetBundle(url).LoadMainAsset<string>() : null);
    }

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    void Release()
    {
        if (_url != null)
            AssetBundleManager.Release(_url);
        _url = null;
    }

    void Take(string? text)
    {
        Release();
        if (!Json.TryRead(text ?? "", out var phrases) || !phrases.IsObject)
        {
            ChatError.Show();
            Dismiss();
            return;
        }

        ShowLoading(false);
        foreach (var (name, group) in phrases.Members)
        {
            if (!group.IsObject)
            {
                World.Log.Error($"The tab '{name}' of the fixed phrases holds no phrases");
                break;
            }

            Add(toggleTabBase, tags, name, () => List(name, group));
        }

        buttonSubmit.interactable = false;
        ChooseFirst(tags);
    }

    void List(string tab, Json phrases)
    {
        if (tab == _lastTab)
            return;
        _lastTab = tab;
        _currentPhrase = "";
        content.DestroyChildren();
        foreach (var (key, text) in phrases.Members)
            Add(toggleMessageBase, content, text.Text ?? text.ToString(), () => _currentPhrase = key);
        ChooseFirst(content);
        buttonSubmit.interactable = _currentPhrase.Length > 0;
    }

    void Add(Toggle model, SceneObject parent, string text, Action choose)
    {
        var item = World.Templates.Copy(model.Object, parent);
        item.IsActive = true;
        item.Find<Text>()!.text = text;
        item.Get<Toggle>()!.onChanged.Add(isOn =>
        {
            if (isOn)
                choose();
        });
    }

    static void ChooseFirst(SceneObject list)
    {
        if (list.Children.FirstOrDefault(static item => item.Exists)?.Get<Toggle>() is { } first)
            first.isOn = true;
    }

    void ShowLoading(bool isLoading)
    {
        spinner.IsActive = isLoading;
        tags.IsActive = content.IsActive = buttonSubmit.Object.IsActive = !isLoading;
    }

    void Submit()
    {
        if (!IsOpen || _currentPhrase.Length == 0)
            return;
        Hide();
        if (!ChatManager.Write(_currentPhrase, SubmitType.Normal, InputType.FixedPhrase, OnDone))
            OnDone(succeeded: false, error: "");
    }

    void OnDone(bool succeeded, string error)
    {
        if (!succeeded)
            ChatError.Show(error);
        this.Live?.Dismiss();
    }
}
