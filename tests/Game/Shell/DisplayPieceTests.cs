/*
 * Checks display components by putting them on one scene object, running the game for a set number
 * of frames or seconds and reading the state that results. Vertex effects are not drawn: a test
 * builds the six vertices of one letter with Letter, hands them to Modify and looks at the changed
 * list. xUnit makes a new instance for each case, so each starts with a fresh game, which Dispose
 * ends.
 */
namespace Orvo.Game.Tests;

using Orvo.Utils;
using SkiaSharp;
using static Orvo.Consts.Faction;

/// <summary>Texts and pictures that move by themselves or change how they are drawn.</summary>
public sealed class DisplayPieceTests : IDisposable
{
    readonly TestGame _game = new();
    /// <summary>
    /// Field initialisers run from top to bottom, so the game's world exists before this object is
    /// made without naming one.
    /// </summary>
    readonly SceneObject _item = new("Item");

    [Fact]
    public void TextsAreWrittenOneCharacterAfterTheOther()
    {
        var text = _item.Add<Text>();
        var writer = _item.Add<TextWriter>();
        text.text = "old";
        writer.SetInterval(0.1f);
        // The middle character is a surrogate pair, two chars in a .NET string. No half of it may
        // turn up in the list below, so the writer has to advance by whole characters.
        writer.SetText("a𠮷b");
        Assert.Equal(("", false), (text.Letters, writer.ViewAllFlag));
        var seen = new List<string>();
        for (int i = 0; i < 40; i++)
        {
            _game.World.Run(1);
            if (seen.LastOrDefault() != text.Letters)
                seen.Add(text.Letters);
        }

        Assert.Equal(["", "a", "a𠮷", "a𠮷b"], seen);
        Assert.True(writer.ViewAllFlag);

        writer.SetText("one");
        _game.World.Run(3);
        writer.SetText("a long line");
        _game.World.Run(3);
        // At 0.1 s a letter the eleven letters would need about a second; the press completes them
        // in the next frame.
        World.The<Display>().Desktop.Input.Add(InputEvent.PointerDown(Vector2.One));
        _game.World.Run(1);
        Assert.Equal(("a long line", true), (text.Letters, writer.ViewAllFlag));
    }

    [Fact]
    public void ALongLineLeavesAndComesBack()
    {
        _item.EnsureBox().SizeDelta = new Vector2(50, 16);
        var text = new SceneObject("Text", _item).Add<Text>();
        var marquee = _item.Add<TextMarquee>();
        marquee.text = text;
        marquee.Speed = 100;
        marquee.TimeWait = 1;
        text.text = "short";
        Pass(2);
        Assert.Equal((false, 0f), (marquee.IsMoving, X()));

        text.text = "a line that is much wider than its window";
        Pass(0.9);
        Assert.False(marquee.IsMoving);
        // 1.3 s have passed, 0.3 s more than the wait, so at 100 units a second the text stands
        // near -30.
        Pass(0.4);
        Assert.True(marquee.IsMoving && X() < 0);
        float width = text.PreferredWidth;
        // Leaving takes width / 100 s, of which 0.3 s are over. This ends 0.2 s after the text has
        // jumped to the right edge at 50, so X is near 30, and the 0.6 s below are enough to bring
        // it back to rest at 0.
        Pass((width / 100) - 0.1);
        Assert.InRange(X(), 1, 50); // it comes in from the right
        Pass(0.6);
        Assert.Equal((false, 0f), (marquee.IsMoving, X()));

        marquee.Speed = -3;
        Assert.Equal(0, marquee.Speed);

        float X() => text.Object.Box!.AnchoredPosition.X;
    }

    /// <summary>
    /// The number of copies includes the letter itself, which comes last in the list and so lies
    /// over the others. A quality below zero counts as zero.
    /// </summary>
    [Theory]
    [InlineData(true, 0.25f, 6)]
    [InlineData(true, 0, 2)]
    [InlineData(true, -1, 2)]
    [InlineData(false, 0.5f, 9)]
    [InlineData(false, 0.1f, 3)]
    public void OutlinesAndShadowsLieBehindTheLetters(bool useShadow, float quality, int copies)
    {
        var effect = _item.Add<TextGradient>();
        effect.useShadow = useShadow;
        effect.outlineQuality = quality;
        effect.shadowColor = new Color(1, 0, 0, 0.5f);
        var letter = Letter(new SKColor(0, 255, 0, 128));
        ((IVertexModifier)effect).Modify(letter);
        Assert.Equal(copies * 6, letter.Count);
        Assert.Equal((Vector3.Zero, new Vector2(0.2f, 0.6f)), (letter[^6].Position, letter[^6].Uv2));
        // The shadow's alpha is multiplied by the letter's: half of 128 gives 64.
        if (useShadow)
            Assert.Equal((new Vector3(5, -5, 0), new SKColor(255, 0, 0, 64), Vector2.Zero), (letter[0].Position, letter[0].Color, letter[0].Uv2));
    }

    [Theory]
    [InlineData(true, false, FactionType.Light, 0xA5000080)]
    [InlineData(false, false, FactionType.Light, 0x00789580)]
    [InlineData(false, true, FactionType.Neutral, 0x989898FF)]
    [InlineData(false, false, FactionType.Unknown, 0xFF640080)]
    public void PicturesTakeTheColourOfASide(bool isOwn, bool isGrey, FactionType mode, uint expected)
    {
        // Dark is the mode of no row, so the first row shows that useSystemData overrules its own
        // mode, Light.
        SystemData.Faction = FactionType.Dark;
        _item.Add<Image>();
        var multiplier = _item.Add<GraphicColorMultiplier>();
        multiplier.useSystemData = isOwn;
        multiplier.isLuminance = isGrey;
        multiplier.mode = mode;
        multiplier.color = new Color(1, 0.392f, 0);
        _game.World.Run(1);
        // Colours are multiplied. In the last row Unknown falls back to multiplier.color, whose
        // green of 0.392 gives 100, or 0x64, while alpha 128 stays 0x80. The grey row ends opaque
        // instead.
        var vertices = Letter(isOwn ? new SKColor(255, 255, 255, 128) : new SKColor(255, 255, 200, 128));
        if (isGrey)
            vertices = Letter(new SKColor(194, 194, 194, 128));
        ((IVertexModifier)multiplier).Modify(vertices);
        Assert.Equal((SKColor)Color.FromRgba(expected), vertices[3].Color);
    }

    [Fact]
    public void BackgroundsJumpFromEdgeToEdge()
    {
        var image = _item.Add<Image>();
        var scroller = _item.Add<RawImageScroller>();
        scroller.AnimationRate = new Vector2(0.7f, 0);
        Pass(1);
        Assert.Equal(0.7f, image.Part.Left, 0.01f);
        // 1.45 s at 0.7 a second make 1.015, which is past the edge, so Left has begun again near
        // 0.
        Pass(0.45);
        Assert.InRange(image.Part.Left, 0, 0.02f);
        _game.World.Clock.Scale = 0;
        float before = image.Part.Left;
        Pass(1);
        Assert.Equal(before, image.Part.Left);
    }

    [Theory]
    [InlineData(10, 0, 0, 20, 100)]
    [InlineData(10, 50, 0, 20, 200)]
    [InlineData(0, 0, 30, 0, 130)]
    public void DebugMenusCountInLayoutUnits(float x, float y, float lower, float expectedX, float expectedY)
    {
        // At this size a layout unit is two pixels: y = 50 gives 50 * 2 + 100 = 200. AdjustHeight
        // is added without doubling, so 30 gives 130.
        World.The<Display>().Desktop.Resize(640, 960);
        DebugMenuUtil.AdjustHeight = lower;
        DebugMenuUtil.BeginAdjustedScreenScale();
        Assert.Equal(new Vector2(expectedX, expectedY), Vector2.Transform(new Vector2(x, y), DebugMenuUtil.Matrix));
        DebugMenuUtil.EndAdjustedScreenScale();
        Assert.True(DebugMenuUtil.Matrix.IsIdentity);
    }

    [Theory]
    [InlineData(false, 320)]
    [InlineData(true, 540 / 2)]
    public void ACanvasHasItsOwnScaleOnlyWhenItAsksForIt(bool behaveAsCanvasScaler, float width)
    {
        // The canvas covers 540 pixels in both cases. Its scaleFactor of 2 counts only in the
        // second; in the first the width stays 320 units.
        var canvas = new SceneObject("Canvas");
        canvas.Add<CanvasUtil>().behaveAsCanvasScaler = behaveAsCanvasScaler;
        canvas.Add<Canvas>().scaleFactor = 2;
        _game.World.Run(2);
        Assert.Equal((width, 540), (canvas.Box!.Width, canvas.Get<Canvas>()!.ToPixels(canvas).Width));
    }

    public void Dispose() => _game.Dispose();

    void Pass(double seconds) => _game.World.RunSeconds(seconds);

    static List<GraphicVertex> Letter(SKColor color)
    {
        var upperLeft = Corner(0.1f, 0.2f);
        var upperRight = Corner(0.3f, 0.2f);
        var lowerRight = Corner(0.3f, 0.6f);
        var lowerLeft = Corner(0.1f, 0.6f);
        return [upperLeft, upperRight, lowerRight, lowerRight, lowerLeft, upperLeft];

        GraphicVertex Corner(float u, float v) => new() { Color = color, Uv = new Vector2(u, v) };
    }
}
