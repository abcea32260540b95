namespace Orvo.Server;

using System.Text;
using System.Xml.Linq;

/// <summary>What there is to be packed: files, phrases, pictures, sounds.</summary>
sealed class ShippedBundles(GameWorld world, ServerOptions options)
{
    public IReadOnlyList<Bundle> All() => [.. Files(), .. Phrases(), .. Sounds(), TitlePictures(), .. Pictures()];

    /// <summary>The files of <c>assets/Server/Bundles</c>. Each is a bundle of its own, under its own path.</summary>
    IEnumerable<Bundle> Files()
    {
        string folder = Path.Combine(options.AssetsFolder, "Server", "Bundles");
        foreach (string? file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            byte[] bytes = File.ReadAllBytes(file);
            yield return OnTitle(path, $"{Crc32.Of(bytes):x8}", () => bytes);
        }
    }

    /// <summary>The chat's phrases in groups, one file for each language.</summary>
    IEnumerable<Bundle> Phrases() => Consts.Language.List.Select(language =>
    {
        var groups = new JsonObject();
        foreach (var group in world.Phrases.Values.GroupBy(phrase => world.Words.Say(phrase["tab"], language)))
            groups[group.Key] = new JsonObject(group.Select(phrase => KeyValuePair.Create<string, JsonNode?>(phrase["key"], phrase[language])));
        byte[] bytes = Encoding.UTF8.GetBytes(groups.ToJsonString());
        return OnTitle($"Json/Guild/FixedPhrases/{language}/List.json", $"{Crc32.Of(bytes):x8}", () => bytes);
    });

    IEnumerable<Bundle> Pictures() => world.Areas.SelectMany(area => area.BundledPictures(world)).Distinct().Select(path =>
        new Bundle(Bundle.NameOf(path), options.PictureVersion, () => options.FindPicture(path) is { } bytes ? [new BundleAsset(path, bytes)] : null));

    /// <summary>The pictures behind the title when an account is stored, and the record that lists them.</summary>
    Bundle TitlePictures()
    {
        var record = new XElement("data", new XAttribute("type", "TitleBackgroundData"), new XAttribute("sprites", string.Join(", ", PictureNames.Title)));
        return new Bundle("title@backgrounds", options.PictureVersion, () =>
        {
            var pictures = PictureNames.Title.Select(path => (path, Bytes: options.FindPicture(path))).ToArray();
            var list = new BundleAsset("Title/Backgrounds.xml", Encoding.UTF8.GetBytes(record.ToString()));
            return Array.Exists(pictures, picture => picture.Bytes == null)
                ? null
                : [list, .. pictures.Select(picture => new BundleAsset(picture.path, picture.Bytes!))];
        });
    }

    /// <summary>Clips, and the tables that say how they are played; the game asks for them by name, without a folder.</summary>
    IEnumerable<Bundle> Sounds()
    {
        if (!Directory.Exists(options.SoundFolder))
            return [];
        return new DirectoryInfo(options.SoundFolder).EnumerateFiles().OrderBy(file => file.Name, StringComparer.Ordinal)
            .Select(file => OnTitle("sound/" + file.Name, $"{file.Length} {file.LastWriteTimeUtc.Ticks}", () => File.ReadAllBytes(file.FullName)));
    }

    static Bundle OnTitle(string path, string version, Func<byte[]> read) =>
        new(Bundle.NameOf(path), version, () => [new BundleAsset(path, read())]) { IsCachedOnTitle = true };
}
