/*
 * Checks how asset bundles are named, fetched, kept on disk, shared and cleared away, with a fake
 * server that records what it was asked for. Most tests first call Know, which puts a bundle on
 * the server and its checksum into the version list, and then Load, which requests it, runs the
 * world until it has come, reads its main text and releases it. The manager is static, so its base
 * address is set anew for each test, after the game it works in has been made. Pack builds the
 * archives, here and for other tests.
 */
namespace Orvo.Game.Tests;

using System.IO.Compression;
using System.IO.Hashing;
using System.Text;
using Orvo.AssetBundles;
using static Orvo.AssetBundles.AssetBundleManager;

public sealed class BundleTests : IDisposable
{
    const string Name = "json@list.unity3d", Path = "assets/json/" + Name;

    readonly TestGame _game = new();
    readonly FakeServer _server;

    public BundleTests()
    {
        _server = new FakeServer(_game.World) { IsSilent = true };
        BaseUrl = FakeServer.Address + "Assets/";
    }

    /// <summary>
    /// Sizes of card pictures are folded together: _ll becomes _l, and both _ms and _s become _m,
    /// while ships keep theirs. Host and outer folders are dropped. A plain path is put in lower
    /// case, but a name already written with @ keeps its capitals, as sound@Theme shows.
    /// </summary>
    [Theory]
    [InlineData("http://elsewhere/x/img/card/ab12_ll.png", "img@card@ab12_l.unity3d")]
    [InlineData("img/card/x_ms.png", "img@card@x_m.unity3d")]
    [InlineData("img/card/x_s.png", "img@card@x_m.unity3d")]
    [InlineData("img/ship/x_ll.png", "img@ship@x_ll.unity3d")]
    [InlineData("http://s/Assets/Json/List.json", "json@list.unity3d")]
    [InlineData("http://s/Assets/sound/sound@Theme.unity3d", "sound@Theme.unity3d")]
    [InlineData("sound@labelsettings", "sound@labelsettings.unity3d")]
    [InlineData("/a/b/img_u/1/face.png", "img_u@1@face.unity3d")]
    [InlineData("lonely", "@lonely.unity3d")]
    public void AddressesNameBundles(string url, string name) => Assert.Equal(name, GetFilenameByUrl(url));

    /// <summary>
    /// The base address ends in "Assets/" and the name has "AB12", yet the whole address comes out
    /// in lower case.
    /// </summary>
    [Fact]
    public void BundlesLieInFoldersOfTheAssetServer() =>
        Assert.Equal("http://s/assets/img/card/img@card@ab12_l.unity3d", GetUrlByFilename("img@card@AB12_l.unity3d"));

    [Theory]
    [InlineData("..\\..\\settings@x")]
    [InlineData("../../settings")]
    [InlineData("c:@x")]
    public void NamesNeverLeadOutOfTheCache(string url)
    {
        // A checksum is given, so that the request can't be turned down merely because the version
        // list lacks the name.
        Request(url, crc: "1");
        Assert.Equal(Status.NoAccess, GetStatus(url));
        Assert.Empty(_server.Asked);
    }

    [Fact]
    public void ABundleIsFetchedOnceAndThenReadFromItsCopy()
    {
        byte[] bundle = Pack("[1]");
        string crc = Know(bundle);
        Assert.Equal("[1]", Load());
        Assert.Equal("[1]", Load());
        Assert.Equal([Path], _server.Asked);

        // The added space leaves the number the same but the text different, which is enough for a
        // second fetch.
        Know(bundle, crc + " "); // checksums are compared as they are written
        Load();
        Assert.Equal([Path, Path], _server.Asked);
    }

    /// <summary>
    /// Order in the archive decides. For string, the main text comes before b.txt; for Template,
    /// Record.xml is passed over because its root is a data element, and the path loses its ending.
    /// Without a match the answer is null.
    /// </summary>
    [Fact]
    public void TheMainAssetIsTheFirstOfTheWantedType()
    {
        var bundle = AssetBundle.Read(
            Name, Pack("[1]", ("a/Record.xml", """<data type="TitleBackgroundData"/>"""), ("a/One.xml", "<object/>"), ("b.txt", "b")));
        Assert.Equal("[1]", bundle.LoadMainAsset<string>());
        Assert.Equal("a/One", bundle.LoadMainAsset<Template>()?.Path);
        Assert.NotNull(bundle.LoadMainAsset<Opening.TitleBackgroundData>());
        Assert.Null(bundle.LoadMainAsset<Picture>());
    }

    [Fact]
    public void ADamagedCopyIsFetchedAgain()
    {
        Know(Pack("[1]"));
        Load();
        // Only the bundle is spoilt and its recorded checksum stays, so the damage must be noticed
        // from the content.
        File.WriteAllText(System.IO.Path.Combine(CachePath, Name), "cut off");
        Assert.Equal("[1]", Load());
        Assert.Equal(2, _server.Asked.Count);
    }

    [Theory]
    [InlineData("parts/fine.png", 1, "[1]")]
    [InlineData("parts/endless.png", 65 << 20, null)]
    [InlineData("../../settings.json", 1, null)]
    [InlineData("/etc/passwd", 1, null)]
    public void ArchivesMadeToDoHarmAreRefused(string part, int length, string? expected)
    {
        // The checksum fits the archive, so what is refused is refused for its content. 65 << 20
        // is 65 MiB of spaces, which pack into very little. One bad part costs the whole bundle:
        // even the main text is then null.
        Know(Pack("[1]", (part, new string(' ', length))));
        Assert.Equal(expected, Load());
    }

    [Fact]
    public void AFailureStaysUntilItIsReleased()
    {
        Know(Pack("[1]"));
        _server.Answer(Path, "", 404);
        Request(Name);
        _game.World.Run(3);
        // The server is mended now, but a second request alone doesn't try again; only Release
        // clears the error.
        _server.Answer(Path, Pack("[1]"));
        Request(Name);
        _game.World.Run(3);
        Assert.Equal(Status.Error, GetStatus(Name));
        Release(Name);
        Assert.Equal("[1]", Load());
    }

    [Fact]
    public void AllWhoWantAnAssetShareIt()
    {
        Know(Pack("[1]"));
        // The first two are different spellings of one bundle and so cost one fetch. The third
        // isn't in the version list: it completes with null instead of waiting for ever.
        AssetLoad<string>[] loads = [AssetLoader.Load<string>("Json/List.json"), AssetLoader.Load<string>(Name), AssetLoader.Load<string>("Json/Other.json")];
        _game.World.Run(3);
        Assert.Equal([(true, "[1]"), (true, "[1]"), (true, null)], loads.Select(static load => (load.IsCompleted, load.Asset)));
        Assert.Same(loads[0].Asset, AssetLoader.Load<string>(Name).Asset);
        Assert.Single(_server.Asked);
    }

    [Fact]
    public void WhatTheServerHasNotNamedIsNeverAskedFor()
    {
        Assert.Null(Load());
        Assert.Empty(_server.Asked);
    }

    [Fact]
    public void SoundsStayWhenAllOthersAreReleased()
    {
        // The version list is empty here, so the checksum is handed over with the request.
        foreach (string name in (string[])["sound@a", "json@a"])
            Request(name, crc: "1");
        _game.World.Run(1);
        ReleaseAll();
        Assert.Equal((Status.Access, Status.NoAccess), (GetStatus("sound@a"), GetStatus("json@a")));
    }

    [Fact]
    public void CopiesThatNobodyHasReadForAMonthGo()
    {
        var now = _game.World.Clock.Now.UtcDateTime;
        // The age is read from the access time of the .crc file. Pictures go at 32 days and stay
        // at 31.9, while a sound stays even at 400.
        foreach (var (name, days) in new[] { ("img@old", 32.0), ("img@young", 31.9), ("sound@old", 400) })
        {
            string path = System.IO.Path.Combine(CachePath, name + ".unity3d");
            File.WriteAllText(path, "");
            File.WriteAllText(path + ".crc", "1");
            File.SetLastAccessTimeUtc(path + ".crc", now.AddDays(-days));
        }

        // A half-written download goes too, although its name begins like that of a sound.
        File.WriteAllText(System.IO.Path.Combine(CachePath, "sound@new.unity3d.7.next"), "half");
        Flush();
        Assert.Equal(
            ["img@young.unity3d", "img@young.unity3d.crc", "sound@old.unity3d", "sound@old.unity3d.crc"],
            Directory.GetFiles(CachePath).Select(System.IO.Path.GetFileName).Order());
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Runs the world at most ten times while the bundle is on its way, so a reply that never comes
    /// can't hang the test. Releasing at the end makes the next call start afresh, from the copy on
    /// disk or from the server. Null means that there was nothing to read.
    /// </summary>
    string? Load()
    {
        Request(Name);
        for (int i = 0; i < 10 && GetStatus(Name) == Status.Access; i++)
            _game.World.Run(1);
        string? text = GetAssetBundle(Name).LoadMainAsset<string>();
        Release(Name);
        return text;
    }

    /// <summary>The server has it, and its check file says so.</summary>
    string Know(byte[] bundle, string? crc = null)
    {
        // Unless a test gives its own, the checksum is the CRC-32 of the bytes in eight lower-case
        // hex digits.
        crc ??= Crc32.HashToUInt32(bundle).ToString("x8");
        _server.Answer(Path, bundle);
        SetAssetBundleVersionList(Json.Read($$"""[{"filename": "{{Name}}", "crc": "{{crc}}"}]"""));
        return crc;
    }

    internal static byte[] Pack(string text, params (string Name, string Content)[] parts) =>
        Pack(Encoding.UTF8.GetBytes(text), [.. parts.Select(static part => (part.Name, Encoding.UTF8.GetBytes(part.Content)))]);

    /// <summary>
    /// index.json names the main asset and comes first, then the main text, then the parts in the
    /// order given, on which the choice by type depends.
    /// </summary>
    internal static byte[] Pack(byte[] main, params (string Name, byte[] Content)[] parts)
    {
        using var buffer = new MemoryStream();
        // The archive writes its directory when it is disposed, so the buffer may be read only
        // after this block. Likewise each entry must be closed before the next is created.
        using (var zip = new ZipArchive(buffer, ZipArchiveMode.Create))
        {
            foreach (var (name, content) in new[] { ("index.json", """{"main": "Json/List.json"}"""u8.ToArray()), ("Json/List.json", main) }.Concat(parts))
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(content);
            }
        }

        return buffer.ToArray();
    }
}
