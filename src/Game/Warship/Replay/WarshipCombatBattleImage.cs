namespace Orvo.WarshipCombat;

using Orvo.AssetBundles;

/// <summary>Loads all pictures of a script side by side, and hands them to those who have asked for them.</summary>
public sealed class WarshipCombatBattleImage : Component
{
    const int TimeoutSeconds = 300;

    readonly Dictionary<string, TextureContainer> _containers = [];

    public delegate void LoadComplete(Picture texture);

    /// <summary>The pictures by their keys.</summary>
    public IReadOnlyDictionary<string, TextureContainer> LoadImageDic => _containers;

    /// <summary>Whether every load has ended, and all who asked in time have their pictures.</summary>
    public bool isLoadComplete { get; private set; }

    public void Initialize(WarshipCombatBattleParams script)
    {
        foreach (var (key, address) in script.ImageDic.Members)
            LoadImage(key, address.Text ?? "");
        foreach (var (key, address) in script.AddImageDic)
            LoadImage(key, address);
        StartRoutine(Check());
    }

    public bool IsLoadComplete() => isLoadComplete;

    /// <summary>Asks for a picture.</summary>
    /// <param name="callback">Takes the picture, in the next step at the earliest; never for one that can't be had.</param>
    public void SetImage(string key, LoadComplete callback) => this.WaitUntil(() => StatusOf(key) != TextureContainer.Status.Access, () =>
    {
        if (_containers.GetValueOrDefault(key).Texture is { } picture)
            callback(picture);
        else
            World.Log.Warning(StatusOf(key) == TextureContainer.Status.None ? $"KEY NOT FOUND key : {key}" : $"TEXTURE IS NULL key : {key}");
    });

    TextureContainer.Status StatusOf(string key) => _containers.GetValueOrDefault(key).StatusParam;

    void LoadImage(string key, string address)
    {
        if (address.Contains("img/", StringComparison.Ordinal) && !_containers.ContainsKey(key))
            _containers[key] = new TextureContainer(AssetLoader.Load<Picture>(address, TimeoutSeconds));
    }

    IEnumerator<Wait> Check()
    {
        do
            yield return Wait.Step;
        while (_containers.Values.Any(static container => container.StatusParam == TextureContainer.Status.Access));

        // The pictures that have just come are handed over in this step.
        yield return Wait.Step;
        isLoadComplete = true;
    }

    /// <summary>One picture, on its way or there.</summary>
    public readonly struct TextureContainer(AssetLoad<Picture>? load)
    {
        public enum Status
        {
            None,
            Access,
            Success,
            Failure,
        }

        public Status StatusParam => load switch
        {
            null => Status.None,
            { IsCompleted: false } => Status.Access,
            { Asset: null } => Status.Failure,
            _ => Status.Success,
        };

        public Picture? Texture => load?.Asset;
    }
}
