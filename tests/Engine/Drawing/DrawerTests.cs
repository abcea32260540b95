namespace Orvo.Engine.Tests;

using SkiaSharp;

/// <summary>Real pictures, drawn off screen.</summary>
[Collection("Window")] // one at a time: the system has only one list of windows
public sealed class DrawerTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    readonly World _world = new();
    readonly GameWindow _window = new("Test", 320, 480, isOffscreen: true);
    readonly Drawer _drawer;

    public DrawerTests()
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
    public void DrawsByCameraSortingNumberDistanceAndTree()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.size = 240;
        camera.background = Blue;
        Square("Near", Green, new Vector3(0, 0, 10));
        Square("Far", Red, new Vector3(0, 0, 20));
        Square("Above", Red, new Vector3(100, 0, 20)).order = 1;
        Square("Below", Green, new Vector3(100, 0, 10));
        Square("Glow", Green, new Vector3(-100, 0, 10)).material = "Battle/Additive";

        using var picture = Draw();
        Assert.Equal((SKColor)Green, picture.GetPixel(160, 240));
        Assert.Equal((SKColor)Red, picture.GetPixel(260, 240));
        Assert.Equal(new SKColor(0, 255, 255), picture.GetPixel(60, 240));
        Assert.Equal((SKColor)Blue, picture.GetPixel(160, 100));
    }

    [Fact]
    public void BillboardsFaceTheCameraAndGroupsStandAsOne()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.size = 240;
        camera.Object.LocalAngles = new Vector3(0, 90, 0); // it looks along x, where flat pictures are only edges
        Square("Edge", Red, new Vector3(10, -100, 0));
        var sign = new SceneObject("Sign").Add<Billboard>();
        sign.size = new Vector2(50);
        sign.color = Green;
        sign.Object.Position = new Vector3(10, 0, 0);

        var far = new SceneObject("Far", new SceneObject("Board")) { Position = new Vector3(30, 100, 0) };
        far.Add<DepthGroup>();
        Card("Label of the far card", Red, 5, far); // before the near card, if it stood alone
        Card("Near", Blue, 20, null);

        using var picture = Draw();
        Assert.Equal((SKColor)Green, picture.GetPixel(160, 240));
        Assert.Equal(SKColors.Black, picture.GetPixel(160, 340));
        Assert.Equal((SKColor)Blue, picture.GetPixel(160, 140));

        static void Card(string name, Color color, float distance, SceneObject? group)
        {
            var card = new SceneObject(name, group).Add<Billboard>();
            card.size = new Vector2(50);
            card.color = color;
            card.Object.Position = new Vector3(distance, 100, 0);
        }
    }

    [Fact]
    public void ShapesBeforeTheCamerasNoseGetNoMorePixelsThanTheScreenCanShow()
    {
        new SceneObject("Camera").Add<Camera>().fieldOfView = 60;
        int widest = 0;
        var floor = Square("Floor", Color.White, new Vector3(0, 0, 0.2f));
        floor.texture = new ShapePicture("floor", new SKSizeI(64, 32), (canvas, _) => widest = Math.Max(widest, canvas.DeviceClipBounds.Width));

        Draw().Dispose();
        Assert.InRange(widest, 480, 720);
    }

    [Fact]
    public void CanvasesCutFadeAndLieOnTop()
    {
        var back = new SceneObject("Back").Add<Canvas>();
        back.order = 1;
        Image(back.Object, Red, 0, 0, 320, 480);
        var front = new SceneObject("Front").Add<Canvas>();
        Image(front.Object, Green, 0, 0, 320, 480); // below the other, whatever the tree says
        var mask = Image(back.Object, Blue, 100, 100, 50, 50).Object;
        mask.Add<Mask>();
        Image(mask, Green, 25, 25, 100, 100);
        Image(back.Object, Color.White, 200, 200, 50, 50).color = Color.Black.WithAlpha(0.5f);

        using var picture = Draw();
        Assert.Equal((SKColor)Red, picture.GetPixel(20, 20));
        Assert.Equal((SKColor)Blue, picture.GetPixel(110, 110));
        Assert.Equal((SKColor)Green, picture.GetPixel(149, 149));
        Assert.Equal((SKColor)Red, picture.GetPixel(151, 151));
        Assert.Equal(127, picture.GetPixel(220, 220).Red, 1.0);
    }

    /// <summary>The list of a window gets there when the window slides away and is lower than its title.</summary>
    [Fact]
    public void AMaskWhoseEdgesHavePassedEachOtherShowsNothing()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        Image(canvas.Object, Red, 0, 0, 320, 480);
        var mask = Image(canvas.Object, Color.Clear, 100, 100, 50, -50).Object;
        mask.Add<Mask>();
        Image(mask, Green, -100, -100, 300, 300);

        using var picture = Draw();
        Assert.Equal((SKColor)Red, picture.GetPixel(125, 75));
    }

    [Fact]
    public void ModifiersChangeAndAddSurfaces()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        Image(canvas.Object, Green, 0, 0, 100, 100).Object.Add<Redden>();
        var text = Image(canvas.Object, Color.Clear, 200, 200, 100, 100).Object.Add<Text>();
        var modifier = text.Object.Add<Redden>();
        text.text = "■";
        text.size = 60;
        text.align = Alignment.Center;

        using var picture = Draw();
        Assert.Equal(SKColors.Red, picture.GetPixel(75, 75));
        Assert.Equal(SKColors.Blue, picture.GetPixel(125, 125));
        Assert.Equal(SKColors.Red, picture.GetPixel(250, 250));

        int calls = modifier.Calls;
        Draw().Dispose();
        Assert.Equal(calls, modifier.Calls); // a text is built once
        text.Rebuild();
        Draw().Dispose();
        Assert.Equal(calls + 1, modifier.Calls);
    }

    [Fact]
    public void LivePicturesShowTheirChangedRows()
    {
        var live = new LivePicture("page", 100, 100);
        live.Pixels.Erase(SKColors.Red);
        Image(new SceneObject("Canvas").Add<Canvas>().Object, Color.White, 0, 0, 100, 100).sprite = live;
        Draw().Dispose();

        live.Pixels.Erase(SKColors.Lime);
        live.Changed(0, 50);
        using var picture = Draw();
        Assert.Equal(SKColors.Lime, picture.GetPixel(50, 20));
        Assert.Equal(SKColors.Red, picture.GetPixel(50, 80));
    }

    [Fact]
    public void ABrokenPictureIsNamedOnceAndLeavesAPlaceholder()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        Image(canvas.Object, Color.White, 0, 0, 50, 50).sprite = new StoredPicture("cards/7", new SKSizeI(8, 8), () => throw new InvalidDataException("torn"));
        using var first = Draw();
        using var second = Draw();

        Assert.Contains("cards/7", Assert.Single(_world.Log.Entries).Message);
        Assert.NotEqual(SKColors.Black, second.GetPixel(10, 20));
    }

    [Fact]
    public void ASettledScreenMakesNoGarbage()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        for (int i = 0; i < 20; i++)
        {
            var label = Image(canvas.Object, Red, 0, i * 20, 300, 20).Object.Add<Text>();
            label.Set($"{i} / {20}");
        }

        Draw().Dispose(); // waits for what other threads prepare
        Run(frames: 5);
        Assert.Equal(0, Garbage.Of(() => Run(frames: 20)));
    }

    [Theory]
    [InlineData("nothing")]
    [InlineData("place")]
    [InlineData("colour")]
    [InlineData("gone")]
    [InlineData("camera")]
    [InlineData("pixels")]
    [InlineData("value")]
    [InlineData("time")]
    [InlineData("screenshot")]
    public void APictureIsDrawnAgainOnlyWhenItHasChanged(string change)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        using var live = new LivePicture("live", 8, 8);
        var quad = Square("Quad", Red, new Vector3(0, 0, 100));
        quad.sprite = live;
        quad.material = change == "time" ? "Scroll" : "Wall";
        quad.Set("_Shadow", 0);
        Draw().Dispose();
        Run(frames: 2);

        switch (change)
        {
            case "place": quad.Object.Position += Vector3.UnitX; break;
            case "colour": quad.color = Blue; break;
            case "gone": quad.Object.IsActive = false; break;
            case "camera": camera.Object.Position += Vector3.UnitX; break;
            case "pixels": live.Changed(); break;
            case "value": quad.Set("_Shadow", 1); break;
            case "screenshot": Draw().Dispose(); break;
        }

        _world.Step();
        Assert.Equal(change != "nothing", _drawer.Show(_world));
        _world.Step();
        Assert.Equal(change == "time", _drawer.Show(_world));
    }

    void Run(int frames)
    {
        for (; frames > 0; frames--)
        {
            _world.Step();
            _drawer.Show(_world);
        }
    }

    SKBitmap Draw()
    {
        _world.Step();
        _drawer.DrawComplete(_world);
        return _window.ReadPicture();
    }

    static Quad Square(string name, Color color, Vector3 position)
    {
        var quad = new SceneObject(name).Add<Quad>();
        quad.size = new Vector2(50);
        quad.color = color;
        quad.Object.Position = position;
        return quad;
    }

    static Image Image(SceneObject parent, Color color, float x, float y, float width, float height)
    {
        var image = new SceneObject("Image", parent).Add<Image>();
        image.Object.Box!.Pin(new Vector2(0, 1), new Vector2(x, -y), new Vector2(width, height));
        image.color = color;
        return image;
    }
}
