/*
 * Checks the pictures of cards: that they match recorded figures, differ from one another, show
 * the sky of their side, and don't depend on order or threads. Other tests take ids and paths
 * through CardLook.Of, CardPath and Artist, and check that posed hands stay on the card. Most
 * comparisons use raw pixels at 42 by 60, which keeps drawing all cards quick.
 */
namespace Orvo.Art.Tests;

using System.Numerics;

public class CardPictureTests
{
    static byte[] Draw(CardLook card)
    {
        using var picture = CardPictures.Draw(card, 42, 60);
        // The span points into the memory of the picture, so the pixels are copied before it is
        // disposed.
        return picture.PeekPixels().GetPixelSpan().ToArray();
    }

    [Fact]
    public void EveryCardLooksAsRecordedUnderTheSkyOfItsSideAndNoTwoAreAlike()
    {
        // Cards are drawn in parallel, but AsOrdered hands their figures to the record in the
        // order of CardLook.All.
        var pictures = CardLook.All.AsParallel().AsOrdered().Select(card =>
        {
            using var picture = CardPictures.Draw(card, 42, 60);
            var pixels = picture.PeekPixels();
            return (card.Id, card.Side, Pixels: pixels.GetPixelSpan().ToArray(), Figures: FigureRecord.QuartersOf(pixels, pixels.Rect));
        }).ToArray();
        FigureRecord.Check("Art/Cards.txt", [.. pictures.Select(picture => (picture.Figures, picture.Id))], tolerance: 3);
        // Arrays would compare by reference; as Base64 text they compare by content.
        Assert.Equal(pictures.Length, pictures.DistinctBy(picture => Convert.ToBase64String(picture.Pixels)).Count());
        Assert.Empty(pictures.Where(picture => picture.Side != Side.Neutral && picture.Side != SkyOf(picture.Pixels)).Select(picture => picture.Id));
    }

    /// <summary>Red is dark and blue is light, as players know from all screens.</summary>
    static Side SkyOf(byte[] pixels)
    {
        // The first sixth is the top of the picture: 1680 of 10080 bytes, or ten rows of 42
        // pixels. A tie between red and blue counts as light.
        var sky = pixels.Take(pixels.Length / 6).Chunk(4).ToArray();
        return sky.Sum(pixel => pixel[0]) > sky.Sum(pixel => pixel[2]) ? Side.Dark : Side.Light;
    }

    [Fact]
    public void OrderAndThreadsChangeNothing()
    {
        var cards = CardLook.All.Where((_, i) => i % 12 == 0).Append(CardLook.Of("900001")).ToArray();
        byte[][] alone = cards.Select(card => Draw(card)).ToArray();
        // Draws from last to first on several threads; the second Reverse restores the order of
        // the cards drawn alone.
        byte[][] together = cards.Reverse().AsParallel().AsOrdered().Select(card => Draw(card)).Reverse().ToArray();
        Assert.Equal(alone, together);
    }

    [Fact]
    public void UnknownIdsOfEveryFamilyAreDrawn()
    {
        var cards = Enumerable.Range(500, 400).Select(number => CardLook.Of($"x{number}")).ToArray();
        // The 400 made-up ids must reach each kind of art that known cards have, and no other.
        Assert.Equal(CardLook.All.Select(card => card.Art).ToHashSet(), cards.Select(card => card.Art).ToHashSet());
        // Keeps one card for each mix of these traits, as only cards that differ in one of them
        // must look different.
        cards = [.. cards.DistinctBy(card => (card.Kind, card.Art, card.Type, card.Side))];
        Assert.Equal(cards.Length, cards.AsParallel().Select(card => Convert.ToBase64String(Draw(card))).Distinct().Count());
    }

    [Fact]
    public void NoHandLeavesItsCard()
    {
        var card = SKRect.Create(20, 0, 560, 800);
        var outside = Enumerable.Range(0, 300).Select(number => CardLook.Of($"x{number}")).Concat(CardLook.All).AsParallel().Where(look =>
        {
            // Subjects without a posed figure have no hands to check and are passed over.
            if (CardSubjects.For(look) is not PosedFigure figure) return false;
            using var stage = new Stage();
            figure.Draw(stage, card);
            return figure.Pose.Arms.Any(arm => arm.Holds && !card.Contains(Vector2.Transform(arm.Hand, stage.View)));
        });
        Assert.Empty(outside);
    }

    /// <summary>
    /// The first path lies under chara and still means a vehicle, so the folder alone doesn't
    /// decide.
    /// </summary>
    [Theory]
    [InlineData("card/chara/77/771_b13_m", "vehicle")]
    [InlineData("card/vehicle/77/772_l", "vehicle")]
    [InlineData("card/stack/77/773_l", "stack")]
    public void ThePathOfAnUnknownIdSaysWhatItIs(string path, string kind) => Assert.Equal(kind, CardPath.Read(path)!.Card.Kind);

    [Theory]
    [InlineData("card/chara/108173021/1081730210")]
    [InlineData("card/chara/108173021/1081730210_ms")]
    [InlineData("card/chara/100/1001_l")]
    [InlineData("card/vehicle/202/2025_b22_m")]
    [InlineData("card/chara/555/5551")]
    [InlineData("card/ab12_l")]
    [InlineData("heroes/Ünal-7_m")]
    public void PathsFindTheirCard(string path)
    {
        using var picture = Artist.Draw(path, 70, 100);
        Assert.NotNull(picture);
        Assert.Equal(new SKSizeI(70, 100), new(picture.Width, picture.Height));
    }
}
