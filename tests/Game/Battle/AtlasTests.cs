/*
 * Builds small object trees in a TestGame and checks how single pictures are gathered into a
 * shared one, first for the images of a panel and then for a tool's list of cards. Each test sets
 * up its objects and steps the world once before it looks at the result, because the components
 * get their turn only in a step.
 */
namespace Orvo.Battle.Tests;

using Orvo.Game.Tests;
using SkiaSharp;

public sealed class AtlasTests : IDisposable
{
    readonly TestGame _game = new();

    [Fact]
    public void PlainImagesShowTheirOwnPartOfOnePicture()
    {
        var root = new SceneObject("Panel");
        Image[] images = [Add("wide", 64, 16), Add("high", 16, 48), Add("Background", 8, 8), Add("sliced", 8, 8)];
        images[3].slice = 2;
        var manager = root.Add<AtlasManager>();
        _game.World.Step();

        var atlas = manager.textureAtlas!;
        Assert.Equal([true, true, false, false], images.Select(image => image.sprite == atlas));
        // Part is a fraction of the shared picture, so multiplying by that picture's size gives
        // pixels again, and rounding takes away the float error.
        Assert.Equal([(64, 16), (16, 48)],
            images[..2].Select(image => ((int)MathF.Round(image.Part.Width * atlas.Size.Width), (int)MathF.Round(image.Part.Height * atlas.Size.Height))));
        Assert.False(images[0].Part.IntersectsWith(images[1].Part));

        Image Add(string name, int width, int height)
        {
            var image = new SceneObject(name, root).Add<Image>();
            image.sprite = Plain(name, width, height);
            return image;
        }
    }

    [Fact]
    public void AListOfPicturesIsShownOnTenCards()
    {
        var tool = new SceneObject("Tool").Add<CreateAtlas>();
        tool.TextureArray = [Plain("one", 32, 32), Plain("two", 32, 32)];
        _game.World.Step();
        tool.coloract();

        Quad[] cards = [.. _game.World.All<Quad>()];
        Assert.Equal(10, cards.Count(card => card.texture == tool.textureAtlas));
        Assert.Single(cards, card => card.color == Color.Black);
        // One rectangle for each picture, not for each of the ten cards.
        Assert.Equal(2, tool.rects.Count);
        _game.World.AssertNoErrors();
    }

    public void Dispose() => _game.Dispose();

    static ShapePicture Plain(string name, int width, int height) => new(name, new SKSizeI(width, height), static (_, _) => { });
}
