namespace Orvo.Server;

/// <summary>Every bundle that clients may ask for, packed only when they do.</summary>
sealed class BundleCatalog(IReadOnlyList<Bundle> bundles)
{
    readonly Dictionary<string, Bundle> _byName = bundles.ToDictionary(bundle => bundle.Name);

    /// <summary>The number by which clients know this list. It changes with any bundle; 0 and 1 have meanings of their own.</summary>
    public int Version { get; } = 2 + (int)(bundles.Aggregate(0u, (sum, bundle) => sum * 31 + bundle.Crc) % 1_000_000_000);

    public Bundle? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>The list in the check file. Clients never ask for a bundle that is missing here.</summary>
    public JsonArray List() =>
    [
        .. _byName.Values.Select(bundle => new JsonObject
        {
            ["filename"] = bundle.Name,
            ["crc"] = bundle.Crc.ToString("x8"),
            ["is_cache_on_title"] = bundle.IsCachedOnTitle,
        }),
    ];
}
