namespace Orvo.Art;

using System.Security.Cryptography;
using System.Text;

/// <summary>Tells when the code or the outlines behind a picture have changed.</summary>
/// <param name="root">The folder of the repository.</param>
sealed class SourceState(string root)
{
    readonly Dictionary<string, byte[]> _folders = [];

    /// <summary>Makes a fingerprint of folders of code and of the outlines that they use.</summary>
    public byte[] Of(params IEnumerable<string> names) => SHA256.HashData([.. names.SelectMany(OfFolder)]);

    byte[] OfFolder(string name)
    {
        if (_folders.TryGetValue(name, out byte[]? known))
            return known;
        if (name == CardLook.Table)
            return _folders[name] = SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', CardLook.All.Select(card => card.Fingerprint()))));
        string place = Path.Combine(root, name);
        string[] files = File.Exists(place) ? [place] : Directory.Exists(place) ? Directory.GetFiles(place, "*", SearchOption.AllDirectories) : [];
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in files.Order(StringComparer.Ordinal))
            hash.AppendData(File.ReadAllBytes(file));
        return _folders[name] = hash.GetHashAndReset();
    }
}
