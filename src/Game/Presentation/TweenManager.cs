namespace Orvo.Presentation;

using Orvo.AssetBundles;
using Orvo.Controllers;
using Orvo.Tween;

/// <summary>
/// Plays the presentations that pages describe: fetches their pictures, makes their object from its bundle, and serves the
/// variables and pictures to the scripts inside it. One is live at a time.
/// </summary>
public sealed class TweenManager : ControllerDeploymentAssetBundleManagerBase<TweenManager>
{
    const string BundleKey = "tweenBehaviourAssetBundlePath";

    readonly TweenPictures _pictures = new();
    TweenVariables? _variables;
    string _bundleUrl = "";

    /// <summary>Raised when the presentation's object is there.</summary>
    public event Action? OnTweenObjectWasLoaded;

    /// <summary>The root behaviour of the live presentation. Null while there is none.</summary>
    public TweenBehaviour? CurrentTween { get; private set; }

    /// <param name="arg">The description of the presentation, as JSON.</param>
    public override void Load(string arg) => StartLoading(LoadWorker(arg));

    /// <summary>Forgets the presentation; its object goes with its scene.</summary>
    public override void Clear()
    {
        base.Clear();
        ReleaseBundle();
        if (_pictures.Clear())
            World.Log.Note("presentation", "!!! Texture Resources were destroyed.");
        CurrentTween = null;
        _variables = null;
    }

    public object? GetObject(string key) => _variables?[key];

    /// <summary>Sets a variable. Does nothing while there is no table of them.</summary>
    public void SetObject(string key, object? value) => _variables?[key] = value;

    public void SetString(string key, string? text) => SetObject(key, text);

    public void SetInt(string key, int value) => SetObject(key, value);

    public void SetFloat(string key, float value) => SetObject(key, value);

    public void SetBool(string key, bool value) => SetObject(key, value);

    public string? GetString(string key, bool asEmptyOnFailToLoad) => TweenVariables.ToText(GetObject(key)) ?? (asEmptyOnFailToLoad ? "" : null);

    public int GetInt(string key) => TweenVariables.ToInt(GetObject(key));

    public float GetFloat(string key) => TweenVariables.ToFloat(GetObject(key));

    public bool GetBool(string key) => TweenVariables.ToBool(GetObject(key));

    /// <summary>Finds the still picture of a linkage. One that moves is none.</summary>
    public Picture? GetTexture(string linkage, bool asWhiteTextureOnFailToLoad) =>
        _pictures[linkage] as Picture ?? (asWhiteTextureOnFailToLoad ? _pictures.White : null);

    /// <summary>Whether a linkage has a picture of its own, and not the white that stands in for a missing one.</summary>
    public bool HasPicture(string linkage) => _pictures[linkage] is { } found && found != _pictures.White;

    public AnimationCardData? GetAnimationCardData(string linkage) => _pictures[linkage] as AnimationCardData;

    /// <summary>Finds the picture of a linkage, whether it moves or not.</summary>
    /// <param name="kind">The type of the picture: <see cref="AnimationCardData"/> or <see cref="Picture"/>.</param>
    public object? GetTexture(string linkage, out Type kind, bool asWhiteTextureOnFailToLoad)
    {
        var frames = GetAnimationCardData(linkage);
        kind = frames != null ? typeof(AnimationCardData) : typeof(Picture);
        return frames ?? (object?)GetTexture(linkage, asWhiteTextureOnFailToLoad);
    }

    protected override void OnStart() => CardMaterials.AddTo(World.The<Materials>());

    protected override IEnumerator<Wait> LoadWorker(string arg)
    {
        if (State != StateType.Idle)
        {
            Fail("__01: Tween is playing already.__");
            yield break;
        }

        // What is made before the scene has changed would go with the old one.
        do
            yield return Wait.Step;
        while (World.Scenes.IsChanging);
        State = StateType.Loading;
        if (FindMistake(arg, out var description) is { } mistake)
        {
            Fail(mistake);
            yield break;
        }

        _variables = description.Has("variable") ? TweenVariables.From(description["variable"]) : new TweenVariables();
        yield return Wait.All(_pictures.Fetch(description["image"]));

        string baseUrl = AssetBundleManager.BaseUrl;
        string path = TweenVariables.ToText(description[BundleKey].Value)!.Replace(baseUrl, "").ToLowerInvariant();
        yield return Wait.All(Deploy(AssetBundleManager.GetFilenameByUrl(baseUrl + path)));
    }

    static string? FindMistake(string json, out Json description)
    {
        description = default;
        if (string.IsNullOrEmpty(json))
            return "__02: Json Param is null or empty.__";
        if (!Json.TryRead(json, out description) || !description.IsObject)
            return "__03: Json Param is corrapsed.__";
        return description[BundleKey].Exists ? null : "__04: tweenBehaviourAssetBundlePath is invalid.__";
    }

    IEnumerator<Wait> Deploy(string bundle)
    {
        if (!AssetBundleManager.IsAssetBundle(bundle))
        {
            Fail("__05: No Asset Bundle.__");
            yield break;
        }

        _bundleUrl = AssetBundleManager.GetUrlByFilename(bundle);
        AssetBundleManager.Request(_bundleUrl);
        yield return AssetBundleManager.Arrival(_bundleUrl);
        if (AssetBundleManager.GetAssetBundle(_bundleUrl).LoadMainAsset<Template>() is not { } template)
        {
            Fail("__06: Asset Bundle Resource is invalid.__");
            yield break;
        }

        Controller.EndProcessing();
        yield return Controller.ProcessingEnd;
        Instantiate(template);
    }

    void Instantiate(Template template)
    {
        var root = template.Copy();
        if (!root.Exists)
        {
            Fail("__07: Asset Bundle Resource is invalid (Game Object is missing.)__");
            return;
        }

        CurrentTween = root.Get<TweenBehaviour>();
        ReleaseBundle();
        if (CurrentTween == null)
        {
            Fail("__08: Asset Bundle Resource is invalid (Tween Behaviour is missing.)__");
            return;
        }

        State = StateType.Processing;
        OnTweenObjectWasLoaded?.Invoke();
    }

    void ReleaseBundle()
    {
        if (_bundleUrl.Length > 0)
            AssetBundleManager.Release(_bundleUrl);
        _bundleUrl = "";
    }

    /// <summary>Ends with an error. The shell resets the content, and that clears this manager.</summary>
    void Fail(string reason)
    {
        World.Log.Error(reason);
        Controller.OnError(Controller.ErrorType.NetworkCommunication);
    }
}
