/*
 * Steps a small test world by hand and checks which frame the card players show on an image, a
 * mesh and a quad. The players share the same data, and pictures are told apart by their names,
 * which are their indexes. Each case has its own game, which Dispose ends.
 */
namespace Orvo.Presentation.Tests;

using Orvo.Game.Tests;
using SkiaSharp;

public sealed class AnimationCardPlayerTests : IDisposable
{
    readonly TestGame _game = new();
    readonly SceneObject _card = new("Card");

    /// <param name="seen">The frame after each sixth step: the step that changes the picture adds no time.</param>
    [Theory]
    [InlineData(4, 4, "123012")]
    [InlineData(3, 2, "000000")]
    public void FramesFollowEachOtherOnAllKinds(int textures, int sprites, string seen)
    {
        var data = new AnimationCardData { textures = Frames(textures), sprites = Frames(sprites) };
        var image = _card.Add<Image>();
        var mesh = new SceneObject("Mesh").Add<Mesh>();
        var skinned = new SceneObject("Skinned").Add<Quad>();
        image.Object.Add<AnimationCardPlayerImage>().AnimationCardData = data;
        mesh.Object.Add<AnimationCardPlayerMeshRenderer>().AnimationCardData = data;
        skinned.Object.Add<AnimationCardPlayerSkinnedMeshRenderer>().AnimationCardData = data;

        string before = "0";
        foreach (char frame in seen)
        {
            // Five steps must change nothing and the sixth brings the next frame, so a frame that
            // comes early fails as well.
            Step(5);
            Assert.Equal(before, image.Override?.Name);
            Step(1);
            before = $"{frame}";
            Assert.Equal((before, before, before), (image.Override?.Name, mesh.texture?.Name, skinned.texture?.Name));
        }
    }

    [Fact]
    public void AnImageHasFramesOnlyWhileItsPlayerIsOn()
    {
        var image = _card.Add<Image>();
        _card.IsActive = false;
        var player = _card.Add<AnimationCardPlayerImage>();
        player.AnimationCardData = new AnimationCardData { textures = Frames(2), sprites = Frames(2) };
        Assert.Null(image.Override);
        // The first frame has to appear on activation itself, since no step is run here.
        _card.IsActive = true;
        Assert.Equal("0", image.Override?.Name);
        player.enabled = false;
        Assert.Null(image.Override);
    }

    [Fact]
    public void EachKindHasItsOwnRate()
    {
        // Fps belongs to the class and not to a player, so the three kinds must not share one
        // field.
        AnimationCardPlayerMeshRenderer.Fps = 30;
        Assert.Equal((12, 12), (AnimationCardPlayerImage.Fps, AnimationCardPlayerSkinnedMeshRenderer.Fps));
    }

    public void Dispose() => _game.Dispose();

    void Step(int steps)
    {
        for (int i = 0; i < steps; i++)
            _game.World.Step();
    }

    static Picture[] Frames(int count) => [.. Enumerable.Range(0, count).Select(i => new ShapePicture($"{i}", new SKSizeI(7, 10), static (_, _) => { }))];
}
