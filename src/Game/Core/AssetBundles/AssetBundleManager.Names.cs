namespace Orvo.AssetBundles;

using Orvo.Network;

/// <summary>
/// Finds the names of bundles. A name holds the directories of the address: <c>img/card/ab12_l.png</c> on any server is
/// <c>img@card@ab12_l.unity3d</c>, and is fetched from <c>img/card/</c> on the asset server.
/// </summary>
public static partial class AssetBundleManager
{
    internal const string Ending = ".unity3d";

    /// <summary>The most letters of a name. With what is added to it, it must still be the name of a file.</summary>
    const int LongestName = 200;

    /// <summary>The sizes that stand in for others: cards have pictures in fewer sizes than pages ask for.</summary>
    static readonly (string Asked, string Made)[] imgCardSizeConvertList = [("ll", "l"), ("ms", "m"), ("s", "m")];

    /// <summary>The kind of client, for each of which servers keep bundles of their own.</summary>
    public static string Platform => "android";

    /// <summary>The folder of the asset server. The server's check file names it at the start.</summary>
    public static string BaseUrl { get => State.BaseUrl; set => State.SetBaseUrl(value); }

    public static string DefaultBaseUrl => $"{NetworkManager.GetBaseServer(isSecure: false)}app_assets/{Platform}_v_6_0/";

    public static string GetFilenameByUrl(string url)
    {
        // Callers ask for the same ones in each step.
        if (!State.Names.TryGetValue(url, out string? name))
            State.Names[url] = name = NameOf(url);
        return name;
    }

    static string NameOf(string url)
    {
        string path = Without(url, BaseUrl);
        if (path.EndsWith(Ending, StringComparison.Ordinal))
            path = Without(path, Ending);
        path = FromFolder(path, "img/");
        if (path.Contains("img/card/"))
            path = WithMadeSize(path);
        path = FromFolder(path, "img_u/");

        int slash = path.LastIndexOf('/');
        string file = path[(slash + 1)..];
        int dot = file.LastIndexOf('.');
        string name = dot < 0 ? file : file[..dot];
        if (!path.Contains('@'))
            name = $"{path[..Math.Max(0, slash)]}/{name}".ToLowerInvariant().Replace('/', '@');
        return name + Ending;
    }

    public static string GetUrlByFilename(string name)
    {
        string path = name.Replace('@', '/');
        return $"{BaseUrl}{path[..Math.Max(0, path.LastIndexOf('/'))]}/{name}".ToLowerInvariant();
    }

    /// <summary>Tells whether a name can be used. Servers and pages give them: none may lead out of the folder of the copies.</summary>
    /// <returns>False when it is refused; then the log tells.</returns>
    internal static bool AcceptName(string name)
    {
        string plain = Uri.UnescapeDataString(name); // it is a part of an address, too
        if (name.Length is > 0 and <= LongestName && !plain.Contains("..") && !plain.AsSpan().ContainsAny("/\\:*?#\"<>|") && !plain.Any(char.IsControl))
            return true;
        World.Current.Log.Warning($"'{NetworkUtility.RemoveQuery(name)}' is refused: it is no name of a bundle");
        return false;
    }

    /// <summary>Cuts off all before a folder: it is another server, or another folder of this one.</summary>
    static string FromFolder(string path, string folder)
    {
        int start = path.IndexOf(folder, StringComparison.Ordinal);
        return start > 0 ? Without(path, path[..start]) : path;
    }

    static string WithMadeSize(string path)
    {
        foreach (var (asked, made) in imgCardSizeConvertList)
        {
            if (path.EndsWith($"_{asked}.png", StringComparison.Ordinal))
                return path.Replace($"_{asked}.png", $"_{made}.png");
        }

        return path;
    }

    static string Without(string text, string part) => part.Length == 0 ? text : text.Replace(part, "");
}
