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

        var place = ShowPlace(Plain(SKColors.Blue));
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

    [Fact]
    public void AWindowThatIsWidenedLaterKnowsTheLastPlace()
    {
        _window.Resize(270, 480);
        var place = ShowPlace(Plain(SKColors.Blue));
        _world.Run(2);
        _drawer.DrawComplete(_world);
        place.Destroy();
        _window.Resize(800, 480);
        Assert.Equal(Dimmed, ColorBeside());
    }

    [Fact]
    public void ThePlaceBeforeStaysUntilTheNextOneHasBeenRead()
    {
        var place = ShowPlace(Plain(SKColors.Blue));
        Assert.Equal(Dimmed, ColorBeside());

        place.Destroy();
        using var isRead = new ManualResetEventSlim();
        ShowPlace(new StoredPicture("slow", new SKSizeI(16, 16), () =>
        {
            isRead.Wait();
            return Filled(SKColors.Red);
        }));
        _world.Run(2);
        _drawer.Draw(_world);
        Assert.Equal(Dimmed, ReadBeside());

        isRead.Set();
        Assert.Equal(new SKColor(77, 0, 0), ColorBeside());
    }

    [Fact]
    public void ThePlaceIsNotReadAgainForWhoComesBackFromAPage()
    {
        _window.Resize(270, 480);
        int reads = 0;
        var picture = new StoredPicture("place", new SKSizeI(16, 16), () =>
        {
            reads++;
            return Filled(SKColors.Blue);
        });
        var place = ShowPlace(picture);
        _world.Run(2);
        _drawer.DrawComplete(_world);

        place.Destroy();
        long seenAt = Environment.TickCount64; // by this clock the drawer knows what is no longer seen
        SpinWait.SpinUntil(() => Environment.TickCount64 > seenAt);
        _drawer.Draw(_world);
        _drawer.DropUnseen(TimeSpan.Zero);
        ShowPlace(picture);
        _world.Run(2);
        _drawer.DrawComplete(_world);

        Assert.Equal(1, reads);
    }

    /// <summary>Whatever shapes window and picture have, the picture covers the window from its middle, and is as much enlarged across as down.</summary>
    [Theory]
    [InlineData(600, 640)]
    [InlineData(800, 480)]
    [InlineData(1600, 480)]
    public void ThePlaceIsNeverSquashed(int width, int height)
    {
        _window.Resize(width, height);
        var game = ScreenLayout.Fit(_window.Size).Area;
        Assert.All([new SKSizeI(240, 240), new SKSizeI(120, 360), new SKSizeI(720, 120)], size =>
        {
            var place = ShowPlace(Shaded(size));
            _world.Run(2);
            _drawer.DrawComplete(_world);
            place.Destroy();
            using var seen = _window.ReadPicture();
            float scale = Math.Max(width / (float)size.Width, height / (float)size.Height);
            foreach (int x in (ReadOnlySpan<int>)[0, game.Left - 1, game.Right, width - 1])
            {
                foreach (int y in (ReadOnlySpan<int>)[0, height - 1])
                {
                    var color = seen.GetPixel(x, y);
                    Assert.Equal(0.5f + (x - width / 2f) / (size.Width * scale), color.Red / 76.5f, 0.03f);
                    Assert.Equal(0.5f + (y - height / 2f) / (size.Height * scale), color.Green / 76.5f, 0.03f);
                }
            }
        });
    }

    static SceneObject ShowPlace(StoredPicture picture)
    {
        var place = new SceneObject("Canvas").Add<Canvas>().Object;
        var back = new SceneObject("Back", place).Add<Image>();
        back.Object.Box!.Fill(0, 0, 0, 0);
        back.aspect = Aspect.cover;
        back.sprite = picture;
        return place;
    }

    SKColor ColorBeside()
    {
        _world.Run(2);
        _drawer.DrawComplete(_world);
        return ReadBeside();
    }

    SKColor ReadBeside()
    {
        using var picture = _window.ReadPicture();
        var left = picture.GetPixel(10, 240);
        Assert.Equal(left, picture.GetPixel(790, 240));
        return left;
    }

    static StoredPicture Plain(SKColor color) => new("plain", new SKSizeI(16, 16), () => Filled(color));

    static SKBitmap Filled(SKColor color)
    {
        var picture = new SKBitmap(new SKImageInfo(16, 16, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(color);
        return picture;
    }

    /// <summary>A picture that is redder to the right, and greener to the bottom.</summary>
    static StoredPicture Shaded(SKSizeI size) => new("shaded", size, () =>
    {
        var picture = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (int y = 0; y < size.Height; y++)
        {
            for (int x = 0; x < size.Width; x++)
                picture.SetPixel(x, y, new SKColor((byte)(255 * x / (size.Width - 1)), (byte)(255 * y / (size.Height - 1)), 0));
        }

        return picture;
    });
}
