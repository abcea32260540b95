/*
 * Downloads asset bundles as a client would and compares them with the list that the server gives
 * out. The address, the checksum and the main file inside the archive must all fit together.
 */
namespace Orvo.Server.Tests;

using System.IO.Compression;

public sealed class BundleTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Theory]
    [InlineData("img/card/chara/100/img@card@chara@100@1001_l.unity3d", "img/card/chara/100/1001_l.png")]
    [InlineData("json/guild/fixedphrases/de/json@guild@fixedphrases@de@list.unity3d", "Json/Guild/FixedPhrases/de/List.json")]
    public async Task ABundleIsWhatTheCheckFileSays(string path, string main)
    {
        var client = new TestPlayer(_server);
        var check = await client.Get("api/init/check_unity?d=android&ln=en&v=6.0.2");
        // Only the path of the listed address is used, because the client talks to the test
        // server.
        byte[] bytes = await client.Bytes(new Uri(check["asset_base_url"]!.ToString()).AbsolutePath + path);

        // Single also fails if two entries match. The slash before the name keeps a longer file
        // name with the same ending from matching.
        var listed = check["asset_data"]!.AsArray().Single(entry => path.EndsWith("/" + entry!["filename"]));
        Assert.Equal(listed!["crc"]!.ToString(), $"{Crc32.Of(bytes):x8}");
        using var zip = new ZipArchive(new MemoryStream(bytes));
        using var index = zip.GetEntry("index.json")!.Open();
        Assert.Equal(main, JsonNode.Parse(index)!["main"]!.ToString());
        Assert.NotNull(zip.GetEntry(main));
    }

    /// <summary>
    /// CBF43926 is the well-known check value of the standard CRC-32 for these nine digits.
    /// </summary>
    [Fact]
    public void ChecksumsAreTheUsualOnes() => Assert.Equal(0xCBF43926, Crc32.Of("123456789"u8));

    [Fact]
    public async Task AMissingPictureFailsAtOnce()
    {
        var client = new TestPlayer(_server);
        Assert.Equal(System.Net.HttpStatusCode.NotFound, (await client.Fetch("app_assets/img/card/chara/100/img@card@chara@100@1002_l.unity3d")).StatusCode);
    }
}
