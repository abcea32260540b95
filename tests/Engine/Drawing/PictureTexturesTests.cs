namespace Orvo.Engine.Tests;

using SkiaSharp;

[Collection("Window")] // one at a time: the system has only one list of windows
public sealed class PictureTexturesTests : IDisposable
{
    readonly GameWindow _window = new("Test", 64, 64, isOffscreen: true);
    readonly List<string> _messages = [];

    public void Dispose() => _window.Dispose();

    [Fact]
    public void WhatNobodySeesGoesWhenThereIsNoRoomAndComesBack()
    {
        using var textures = new PictureTextures(_window.Gl, _messages.Add) { MostBytes = 1, KeepSeconds = -1 };
        int decoded = 0;
        var pictures = Enumerable.Range(0, 20).Select(i => new StoredPicture($"{i}", new SKSizeI(300, 300), () => Decode(ref decoded))).ToArray();

        Show(textures, pictures);
        long full = textures.Bytes;
        textures.BeginFrame(); // nobody has asked since
        Assert.Equal((20, 0), (decoded, textures.Bytes));
        Show(textures, pictures);
        Assert.Equal((40, full), (decoded, textures.Bytes));
    }

    [Fact]
    public void WhatHasJustComeStaysWhenThereIsNoRoom()
    {
        using var textures = new PictureTextures(_window.Gl, _messages.Add) { MostBytes = 1 };
        int decoded = 0;
        var picture = new StoredPicture("card", new SKSizeI(300, 300), () => Decode(ref decoded));
        Show(textures, [picture]);
        Show(textures, [picture]);
        Assert.Equal(1, decoded);
    }

    [Fact]
    public void SmallerOnesAreMadeForSmallPlaces()
    {
        using var textures = new PictureTextures(_window.Gl, _messages.Add);
        var picture = new StoredPicture("card", new SKSizeI(600, 800), () => new SKBitmap(600, 800));
        Assert.Equal(new RasterSize(600, 800), picture.RasterFor(new SKSize(400, 500), 1));
        Assert.Equal(new RasterSize(75, 100), picture.RasterFor(new SKSize(60, 80), 1));
        Assert.Equal(new RasterSize(4000, 50), new StoredPicture("strip", new SKSizeI(8000, 100), () => null!).RasterFor(new SKSize(8000, 100), 1));
    }

    [Fact]
    public void DataThatIsNoPictureIsRefused()
    {
        Assert.Null(StoredPicture.From("text", "no picture"u8.ToArray()));
        Assert.Null(StoredPicture.From("nothing", []));
    }

    static void Show(PictureTextures textures, StoredPicture[] pictures)
    {
        foreach (var picture in pictures)
            textures.Find(picture, new SKSize(300, 300));
        textures.WaitForAll(TimeSpan.FromMinutes(1));
        textures.BeginFrame(takesAll: true);
    }

    static SKBitmap Decode(ref int count)
    {
        Interlocked.Increment(ref count);
        return new SKBitmap(new SKImageInfo(300, 300, SKColorType.Rgba8888, SKAlphaType.Premul));
    }
}
