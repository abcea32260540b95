namespace Orvo.Engine.Tests;

using System.Text;
using SkiaSharp;

/// <summary>
/// What each field of images, texts, layouts and controls changes in the picture: <c>Looks.txt</c> has a template in each line, which is drawn in a
/// square of 40 units, and before it the average colours of the square's quarters.
/// </summary>
[Collection("Window")] // one at a time: the system has only one list of windows
public sealed class WidgetLookTests : IDisposable
{
    const string File = "Engine/Drawing/Looks.txt";
    const int Side = 40, Columns = 6, Scale = 2;

    readonly World _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void EveryFieldShowsWhatItsRecordSays()
    {
        string[] templates = [.. FigureRecord.ThingsIn(File)];
        int height = (templates.Length + Columns - 1) / Columns * Side;
        using var window = new GameWindow("Test", Columns * Side * Scale, height * Scale, isOffscreen: true);
        using var drawer = new Drawer(window, message => _world.Log.Error(message));
        World.The<Display>().Desktop = window;
        AddPicture("corners", 40, 40, (20, 20, SKColors.Red), (40, 20, SKColors.Lime), (20, 40, SKColors.Blue), (40, 40, SKColors.White));
        AddPicture("wide", 80, 40, (40, 40, SKColors.Red), (80, 40, SKColors.Blue));
        AddPicture("frame", 40, 40, (40, 10, SKColors.Red), (10, 40, SKColors.Red), (30, 30, SKColors.White), (40, 40, SKColors.Red));
        World.The<Pictures>().Add(new ShapePicture("shape", new SKSizeI(20, 20), static (canvas, size) =>
        {
            canvas.Clear(SKColors.Blue); // with ends that keep their width
            canvas.ClipRect(new SKRect(5, 0, size.Width - 5, size.Height));
            canvas.Clear(SKColors.Red);
        })
        { Ends = 5 });
        _world.Templates.Use(typeof(Typing).Assembly);
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>().scaleFactor = Scale;
        foreach (var (i, xml) in templates.Index())
        {
            var square = new SceneObject("Square", canvas);
            square.EnsureBox().Pin(new Vector2(0, 1), new Vector2(i % Columns, -(i / Columns)) * Side, new Vector2(Side));
            square.Add<Mask>();
            _world.Templates.Add($"Look{i}", Encoding.UTF8.GetBytes(xml));
            _world.Templates.Copy($"Look{i}", square);
        }

        var looks = Measure();
        FigureRecord.Check(File, looks, tolerance: 12);

        canvas.IsActive = false;
        _world.Run(2);
        canvas.IsActive = true;
        AssertThatAllLooksTheSame("the second time");
        _world.Templates.Copy(canvas);
        canvas.Destroy();
        AssertThatAllLooksTheSame("as a copy");

        void AssertThatAllLooksTheSame(string when)
        {
            string difference = FigureRecord.Difference(looks, Measure(), tolerance: 40); // particles fly elsewhere
            Assert.True(difference == "", $"This looks different {when}:\n{difference}");
        }

        (string, string)[] Measure()
        {
            _world.Run(10);
            drawer.DrawComplete(_world);
            using var picture = window.ReadPicture();
            using var pixels = picture.PeekPixels();
            _world.AssertNoErrors();
            return [.. templates.Select((xml, i) => (FigureRecord.QuartersOf(pixels, PixelsOf(i)), xml))];
        }
    }

    static SKRectI PixelsOf(int square) =>
        SKRectI.Create(square % Columns * Side * Scale, square / Columns * Side * Scale, Side * Scale, Side * Scale);

    /// <summary>Adds a picture that is painted from its lower right corner on: each part reaches from the upper left corner to a point.</summary>
    static void AddPicture(string name, int width, int height, params (int Right, int Bottom, SKColor Color)[] parts) =>
        World.The<Pictures>().Add(new StoredPicture(name, new SKSizeI(width, height), () =>
        {
            var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            foreach (var (right, bottom, color) in parts.Reverse())
                bitmap.Erase(color, new SKRectI(0, 0, right, bottom));
            return bitmap;
        }));
}
