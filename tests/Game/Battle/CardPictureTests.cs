namespace Orvo.Battle.Tests;

using System.IO.Compression;
using Orvo.AssetBundles;
using Orvo.Game.Tests;
using SkiaSharp;

public sealed class CardPictureTests : IDisposable
{
    readonly TestGame _game = new();

    [Theory]
    [InlineData("""{"thumb": "hero", "type": 1, "size_x": 1, "size_y": 1}""", "img/hero_m.png")]
    [InlineData("""{"thumb": "tank", "type": 2, "size_x": "2", "size_y": 1}""", "img/tank_b12_m.png")]
    public void VehiclesHavePicturesInTheShapeOfTheirCells(string card, string picture) =>
        Assert.Equal(picture, BattleAssetBundleLoader.PictureOf(Card(card)));

    [Fact]
    public void CardsMayShareAPictureOrHaveNone()
    {
        var server = new FakeServer(_game.World) { IsSilent = true };
        AssetBundleManager.BaseUrl = FakeServer.Address + "Assets/";
        AssetBundleManager.SetAssetBundleVersionList(Json.Read("""[{"filename": "img@twin_m.unity3d", "crc": "1"}]"""));
        server.Answer("assets/img/img@twin_m.unity3d", Pack());

        var loader = new SceneObject("Battle").Add<BattleAssetBundleLoader>();
        loader.LoadCardImg([.. ((string[])["twin", "twin", "unknown"]).Select((thumb, i) => Card($$"""{"card_id": "{{i + 1}}", "thumb": "{{thumb}}"}"""))]);
        _game.World.Run(10);
        Assert.True(loader.IsFinishDownload());
        Assert.Equal([true, true, false], new long[] { 1, 2, 3 }.Select(card => loader.GetTexture(card) != null));
    }

    public void Dispose() => _game.Dispose();

    static ScriptCard Card(string json) => new(new ScriptReader(Json.Read(json), "card", new Log()));

    static byte[] Pack()
    {
        using var buffer = new MemoryStream();
        using (var zip = new ZipArchive(buffer, ZipArchiveMode.Create))
        {
            using (var index = zip.CreateEntry("index.json").Open())
                index.Write("""{"main": "twin.png"}"""u8);
            using var bitmap = new SKBitmap(2, 3);
            using var picture = zip.CreateEntry("twin.png").Open();
            picture.Write(bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        }

        return buffer.ToArray();
    }
}
