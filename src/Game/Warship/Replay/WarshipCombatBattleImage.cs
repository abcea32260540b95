namespace Orvo.WarshipCombat;

using Orvo.AssetBundles;
using Orvo.Engine;

/// <summary>Loads all pictures of a script side by side, and hands them to those who have asked for them.</summary>
public sealed class WarshipCombatBattleImage : Component
{
    const int TimeoutSeconds = 300;

    readonly Dictionary<string, AssetLoad<Picture>> _loads = [];
    readonly List<(string Key, Action<Picture> Show)> _wishes = [];

    public void Initialize(WarshipCombatBattleParams script)
    {
        foreach (var (key, address) in script.ImageDic.Members)
            LoadImage(key, address.Text ?? "");
        foreach (var (key, address) in script.AddImageDic)
            LoadImage(key, address);
    }

    /// <param name="callback">Called before the replay is ready; never for a picture that can't be had.</param>
    public void SetImage(string key, Action<Picture> callback) => _wishes.Add((key, callback));

    /// <summary>Ends when every load has, and every picture is where it belongs.</summary>
    public IEnumerator<Wait> HandOver()
    {
        foreach (var load in _loads.Values)
            yield return Wait.Until(load);
        foreach (var (key, show) in _wishes)
        {
            if (!_loads.TryGetValue(key, out var load))
                World.Log.Warning($"KEY NOT FOUND key : {key}");
            else if (load.Asset is { } picture)
                show(picture);
            else
                World.Log.Warning($"TEXTURE IS NULL key : {key}");
        }

        _wishes.Clear();
    }

    void LoadImage(string key, string address)
    {
        if (address.Contains("img/", StringComparison.Ordinal) && !_loads.ContainsKey(key))
            _loads[key] = AssetLoader.Load<Picture>(address, TimeoutSeconds);
    }
}
