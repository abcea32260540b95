namespace Orvo.Shell;

using Orvo.AssetBundles;
using Orvo.Controllers;
using Orvo.Controllers.ButtonSetting;
using Orvo.Login;
using Orvo.Network;
using Orvo.Presentation;

/// <summary>
/// Shows one thing at a time: a scene, an object from a template, a page or a presentation. Every switch brings the shell
/// back to a known state first, and loads a scene: pages and presentations live in an empty one.
/// </summary>
public partial class Controller
{
    const string NameSceneEmptyContent = "EmptyContent";

    static readonly string[] Schemes = ["http://", "https://", "file://", "javascript:", "vazidav://"];

    /// <summary>The camera that draws the content's canvases in the room that the bars leave.</summary>
    public Camera cameraContent = null!;

    readonly List<Canvas> _addedCanvases = [];
    IReadOnlyDictionary<string, object?>? _sceneParams;
    PageParams? _pageParams;
    ContentType _content;
    string? _contentTemplate;

    public static ContentType Content => Instance?._content ?? ContentType.Normal;

    /// <summary>The name of the scene. Null while there is a page, a presentation or an object from a template.</summary>
    public static string? SceneName => World.Current.Scenes.Current == NameSceneEmptyContent ? null : World.Current.Scenes.Current;

    /// <summary>The template that is shown, if the content is one.</summary>
    internal static string? TemplateName => Instance?._contentTemplate;

    /// <summary>A copy of the parameters with which the screen that is shown was called.</summary>
    public static Dictionary<string, object?> SceneParams => new(Instance?._sceneParams ?? new Dictionary<string, object?>());

    /// <summary>The parameters with which a page has called the screen. They are parsed once, when they are first asked for.</summary>
    public static PageParams PageParams =>
        Instance is { } shell ? shell._pageParams ??= new(shell._sceneParams?.GetValueOrDefault("json") as string) : new(null);

    /// <summary>Shows an object made from a template.</summary>
    /// <param name="isFade">Has no effect yet: callers say what they want.</param>
    public static void Load(
        string resource, IReadOnlyDictionary<string, object?>? loadParams = null, bool resetAllNetworkRequests = true, bool isFade = false) =>
        Free?.Reset(null, resource, ContentType.Normal, loadParams, resetAllNetworkRequests);

    /// <param name="isFade">Has no effect yet: callers say what they want.</param>
    public static void LoadScene(
        string sceneName, IReadOnlyDictionary<string, object?>? sceneParams = null, bool resetAllNetworkRequests = true, bool isFade = false)
    {
        if (Free is not { } shell)
            return;
        shell.Reset(sceneName, null, ContentType.Normal, sceneParams, resetAllNetworkRequests);
        ButtonSettingShortcut.OnSceneChanged(sceneName);
    }

    /// <summary>Shows a page, or runs a <c>javascript:</c> address in the one that is shown.</summary>
    /// <param name="post">The fields of a form to post.</param>
    public static void LoadUrl(string url, IReadOnlyDictionary<string, string>? post = null, bool resetAllNetworkRequests = true) =>
        Free?.OpenPage(url, post, resetAllNetworkRequests);

    /// <summary>Goes where an address leads, or home. With one that leads nowhere the shell would stay where it is, and the spinner turn for ever.</summary>
    public static void LoadUrlOrHome(string? url)
    {
        bool leadsOut = url?.Split("://") is ["http" or "https" or "file" or "vazidav", _, ..];
        LoadUrl(leadsOut ? url! : NetworkManager.GetUri("home/home"));
    }

    /// <summary>Shows a presentation.</summary>
    /// <param name="param">The description of the presentation, as JSON.</param>
    public static void LoadTween(string param)
    {
        if (Free is not { } shell)
            return;
        shell.Reset(null, null, ContentType.Tween, null, resetAllNetworkRequests: true);
        SetContentArea(spread: true, withAnimation: true);
        StartProcessing();
        TweenManager.GetInstance().Load(param);
    }

    /// <summary>Shows an object from a bundle.</summary>
    public static void LoadAssetBundle(string param)
    {
        if (Free is not { } shell)
            return;
        shell.Reset(null, null, ContentType.Normal, null, resetAllNetworkRequests: true);
        StartProcessing();
        ControllerDeploymentAssetBundleManager.GetInstance().Load(param);
    }

    /// <summary>Builds the screen anew, and the shell round it if the file that has been saved is one of its own.</summary>
    internal static void ShowAgain(string saved)
    {
        var before = Instance;
        if (before == null || saved == "Look" || saved.StartsWith("Prefab/Controllers/", StringComparison.OrdinalIgnoreCase))
        {
            before?.Object.Destroy();
            Create();
            if (before is not { _content: ContentType.Normal })
                LoadScene(before == null ? "Start" : "Home"); // a page ends with the shell that has shown it
        }

        if (Free is { } shell && before is { _content: ContentType.Normal } && !shell.World.Scenes.IsChanging)
            shell.Reset(SceneName, before._contentTemplate, ContentType.Normal, before._sceneParams, resetAllNetworkRequests: true);
    }

    /// <param name="onlyWebView">Whether nothing else is cleared. Otherwise the game begins again at the title.</param>
    public static void ClearCache(bool onlyWebView)
    {
        Instance?.WebView.ClearCache();
        if (!onlyWebView)
            LoadScene("Opening", new Dictionary<string, object?> { ["isCacheDelete"] = true });
    }

    /// <summary>Takes over a canvas that a screen has made after loading.</summary>
    public static void SetCanvasDirty(Canvas canvas) => Instance?.Adopt(canvas);

    /// <summary>The shell, if it may show something else. Null also while an error waits for the player.</summary>
    static Controller? Free => IsErrorOccurred ? null : Instance;

    void FollowLoadedObjects()
    {
        ControllerDeploymentAssetBundleManager.GetInstance().OnObjectWasLoaded += AdoptAll;
        TweenManager.GetInstance().OnTweenObjectWasLoaded += AdoptAll;
    }

    void Reset(string? scene, string? template, ContentType content, IReadOnlyDictionary<string, object?>? sceneParams, bool resetAllNetworkRequests)
    {
        Clock.Scale = 1;
        EndProcessing();
        _addedCanvases.Clear();
        SetMenu(MenuType.Deactive);
        _onBackPressed = null;
        _contentTemplate = template;
        DismissParkedDialogs();
        ControllerDeploymentAssetBundleManager.GetInstance().Clear();
        if (_content == ContentType.Tween)
            TweenManager.GetInstance().Clear();
        _content = content;
        _sceneParams = sceneParams;
        _pageParams = null;
        if (resetAllNetworkRequests)
        {
            NetworkManager.ResetAllRequest();
            AssetBundleManager.ReleaseAll();
        }

        World.Scenes.Load(content != ContentType.Normal || string.IsNullOrEmpty(scene) ? NameSceneEmptyContent : scene);
    }

    void OpenPage(string url, IReadOnlyDictionary<string, string>? post, bool resetAllNetworkRequests)
    {
        if (!Array.Exists(Schemes, scheme => url.StartsWith(scheme, StringComparison.Ordinal)))
        {
            World.Log.Error($"You are trying to load invalid url. :{NetworkUtility.RemoveQuery(url)}");
            return;
        }

        // Nothing is on the screen yet that could lead away from an error page.
        bool isFirstPage = LoginBase.GetInstance<LoginAuthorize>().IsUpdated;
        if (!url.StartsWith("javascript:", StringComparison.Ordinal))
        {
            Reset(null, null, ContentType.Web, null, resetAllNetworkRequests);
            StartProcessing();
            url = ForNewSession(url);
            if (!Uri.IsWellFormedUriString(url, UriKind.Absolute))
                World.Log.Warning($"You are trying to load unwell formed uri string.: {NetworkUtility.RemoveQuery(url)}");
        }

        WebView.LoadUrl(url, post, mustSucceed: isFirstPage);
    }

    /// <summary>Finds the address to open. The first page after a login is opened without the "u" of its address.</summary>
    static string ForNewSession(string url)
    {
        var login = LoginBase.GetInstance<LoginAuthorize>();
        if (!login.IsUpdated)
            return url;
        login.IsUpdated = false;
        World.Current.Log.Note("login", $"!!! url is {NetworkUtility.RemoveQuery(url)}");
        var query = NetworkUtility.GetQuery(url);
        return query.Remove("u") ? NetworkUtility.AddQuery(NetworkUtility.RemoveQuery(url), query) : url;
    }

    void OnSceneLoaded(string scene)
    {
        _isSceneNew = true;
        World.The<Display>().IsPlace = _content != ContentType.Tween;
        DismissDialogsOfScreen();
        ReturnBars(); // before the new screen starts, which may want their room too
        if (scene == NameSceneEmptyContent && _content != ContentType.Normal)
            return;
        if (_contentTemplate != null)
            ScreenBuilder.Build(_contentTemplate);
        AdoptAll();
    }

    void AdoptAll()
    {
        cameraContent.enabled = false;
        foreach (var canvas in World.All<Canvas>())
            Adopt(canvas);
    }

    void Adopt(Canvas canvas)
    {
        if (!canvas.Exists || canvas.inSpace || canvas.Ground != canvas || canvas.Object.Root.IsKept)
            return;
        _addedCanvases.Add(canvas);
        if (canvas.camera.Exists && canvas.camera != cameraContent)
        {
            canvas.camera.corner = cameraContent.corner;
            canvas.camera.extent = cameraContent.extent;
            return;
        }

        canvas.camera = cameraContent;
        cameraContent.enabled = true;
    }

    /// <summary>Gives the content the part of the screen between the bars.</summary>
    void UpdateContentArea()
    {
        if (World.Scenes.IsChanging)
            return; // the room is for the next screen, and the last one is still in view
        float height = World.The<Display>().Layout.Height;
        var corner = new Vector2(0, _heightFactors.Footer / height);
        var extent = new Vector2(1, 1 - (_heightFactors.Header + _heightFactors.Footer) / height);
        if (cameraContent.corner == corner && cameraContent.extent == extent)
            return;
        cameraContent.corner = corner;
        cameraContent.extent = extent;
        foreach (var canvas in _addedCanvases)
        {
            if (canvas.Exists && canvas.camera.Exists)
            {
                canvas.camera.corner = corner;
                canvas.camera.extent = extent;
            }
        }
    }
}
