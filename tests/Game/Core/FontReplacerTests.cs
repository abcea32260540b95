/*
 * Checks that labels naming the same font file share one loaded font, that a name without a file
 * falls back to the game's common fonts, and that the shared font is let go with its last label.
 * The test puts a font file into a resource folder of its own before it creates any label.
 */
namespace Orvo.Game.Tests;

using Orvo.AssetBundles;
using SkiaSharp;

public sealed class FontReplacerTests : IDisposable
{
    readonly TestGame _game = new();

    [Fact]
    public void TextsShareAFontUntilTheLastOfThemGoes()
    {
        string folder = Path.Combine(AndroidApplication.InternalPersistentDataPath, "Resources");
        using var font = SKData.Create(World.The<Fonts>().FaceFor('a', isBold: false).OpenStream());
        SafeFile.Write(Path.Combine(folder, "Font", "Own.ttf"), font.AsSpan());
        // Set after the file is written and before the first label is copied, since the labels
        // look for their font here.
        _game.World.Set(new Resources(folder));

        Text[] texts = [NewText("Own"), NewText("Own"), NewText("Missing")];
        var own = texts[0].Fonts;
        Assert.NotNull(own.Own);
        Assert.Equal([own, own, World.The<Fonts>()], texts.Select(static text => text.Fonts));

        Array.ForEach(texts, static text => text.Object.Destroy());
        // The world has to run once for the destroyed labels to let go of the font.
        _game.World.Run(1);
        Assert.NotSame(own, NewText("Own").Fonts);
    }

    public void Dispose() => _game.Dispose();

    Text NewText(string font)
    {
        string template = $"""<object size="99,20"><Text text="a"/><{nameof(AssetBundleTextFontReplacer)} fontName="{font}"/></object>""";
        _game.World.Templates.Add(font, System.Text.Encoding.UTF8.GetBytes(template));
        return _game.World.Templates.Copy(font).Get<Text>()!;
    }
}
