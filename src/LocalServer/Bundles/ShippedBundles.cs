namespace Orvo.Server;

using System.Text;
using System.Text.Json.Nodes;

/// <summary>What there is to be packed: files, phrases, pictures, sounds.</summary>
sealed class ShippedBundles(GameWorld world, ServerOptions options)
{
    public IReadOnlyList<Bundle> All() => [.. Files(), .. Phrases(), .. Tables(), .. Pictures(), .. Clips()];

    /// <summary>Every file in this folder is a bundle of its own, under its own path.</summary>
    IEnumerable<Bundle> Files()
    {
        var folder = Path.Combine(options.AssetsFolder, "Server", "Bundles");
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            var bytes = File.ReadAllBytes(file);
            yield return OnTitle(path, $"{Crc32.Of(bytes):x8}", () => bytes);
        }
    }

    /// <summary>The chat's phrases in groups, one file for each language.</summary>
    IEnumerable<Bundle> Phrases() => Languages.All.Select(language =>
    {
        var groups = new JsonObject();
        foreach (var group in world.Phrases.Values.GroupBy(phrase => world.Pages.Say(phrase["tab"], language)))
            groups[group.Key] = new JsonObject(group.Select(phrase => KeyValuePair.Create<string, JsonNode?>(phrase["key"], phrase[language])));
        var bytes = Encoding.UTF8.GetBytes(groups.ToJsonString());
        return OnTitle($"Json/Guild/FixedPhrases/{language}/List.json", $"{Crc32.Of(bytes):x8}", () => bytes);
    });

    /// <summary>The game asks for them by these names, without a folder.</summary>
    IEnumerable<Bundle> Tables() => SoundTables.All(Table.Read(Path.Combine(options.AssetsFolder, "Sound", "sounds.tsv"))).Select(sound =>
        new Bundle("sound@" + sound.Name, $"{Crc32.Of(sound.Table):x8}", () => [new BundleAsset(sound.Name + ".bytes", sound.Table)]) { IsCachedOnTitle = true });

    IEnumerable<Bundle> Pictures() => PictureNames.Bundled(world.Cards).Select(path =>
        new Bundle(Bundle.NameOf(path), options.PictureVersion, () => world.Pictures.Find(path) is { } bytes ? [new BundleAsset(path, bytes)] : null));

    /// <summary>Clips that take the place of the shipped ones.</summary>
    IEnumerable<Bundle> Clips()
    {
        if (!Directory.Exists(options.SoundFolder))
            yield break;
        foreach (var file in Directory.EnumerateFiles(options.SoundFolder).Order(StringComparer.Ordinal))
        {
            var info = new FileInfo(file);
            var name = Path.GetFileName(file);
            yield return new Bundle("sound@" + Path.GetFileNameWithoutExtension(name), $"{info.Length} {info.LastWriteTimeUtc.Ticks}",
                () => [new BundleAsset(name, File.ReadAllBytes(file))]);
        }
    }

    static Bundle OnTitle(string path, string version, Func<byte[]> read) =>
        new(Bundle.NameOf(path), version, () => [new BundleAsset(path, read())]) { IsCachedOnTitle = true };
}
