namespace Orvo.Engine.Tests;

using SkiaSharp;

[Collection("Window")]
public sealed class SideSceneryTests : IDisposable
{
    static readonly SKColor Dimmed = new(0, 0, 77);

    readonly World _world = new();
    readonly GameWindow _window = new("Test", 800, 480, isOffscreen: true);
    readonly Drawer _drawer;

    public SideSceneryTests()
    {
        World.The<Display>().Desktop = _window;
        _drawer = new Drawer(_window, message => _world.Log.Error(message));
    }

    public void Dispose()
    {
        _drawer.Dispose();
        _window.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void AWideWindowShowsThePlaceOnBothSides()
    {
        Assert.Equal(SKColors.Black, ColorBeside());

        var place = new SceneObject("Canvas").Add<Canvas>().Object;
        var back = new SceneObject("Back", place).Add<Image>();
        back.Object.Box!.Fill(0, 0, 0, 0);
        back.aspect = Aspect.cover;
        back.sprite = Plain(SKColors.Blue);
        Assert.Equal(Dimmed, ColorBeside());

        place.Destroy(); // a page or an editor has no picture of its own
        Assert.Equal(Dimmed, ColorBeside());

        var sky = new SceneObject("Sky").Add<Quad>();
        sky.order = -100;
        sky.texture = Plain(SKColors.Red);
        new SceneObject("Camera").Add<Camera>().size = 100;
        sky.Object.Position = new Vector3(0, 0, 10);
        World.The<Display>().IsPlace = false;
        Assert.Equal(new SKColor(77, 0, 0), ColorBeside());

        sky.Object.Destroy(); // a show that is over leaves nothing behind
        Assert.Equal(Dimmed, ColorBeside());
    }

    SKColor ColorBeside()
    {
        _world.Run(2);
        _drawer.DrawComplete(_world);
        using var picture = _window.ReadPicture();
        var left = picture.GetPixel(10, 240);
        Assert.Equal(left, picture.GetPixel(790, 240));
        return left;
    }

    static StoredPicture Plain(SKColor color) => new("plain", new SKSizeI(16, 16), () =>
    {
        var picture = new SKBitmap(new SKImageInfo(16, 16, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(color);
        return picture;
    });
}
