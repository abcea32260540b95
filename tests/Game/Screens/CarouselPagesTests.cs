/*
 * Checks the paging of a carousel without drawing it. A drag is begun and ended with its distance,
 * then Advance is called with the seconds passed and the banner's width until it returns true,
 * which marks the end of the turn. The helpers Turn and Finish do this with zero seconds, so that
 * the timer for turning by itself stays out of it.
 */
namespace Orvo.Game.Tests;

using Orvo.Home;

public class CarouselPagesTests
{
    const float Width = 600;

    /// <summary>The first and the last one are neighbours.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(2, 0, 1, 1)]
    [InlineData(5, 0, 4, 1)]
    [InlineData(5, 4, 3, 0)]
    public void EachHasTwoNeighbours(int count, int current, int previous, int next)
    {
        var pages = new CarouselPages { Count = count };
        while (pages.Current < current)
            Turn(pages, -100);
        Assert.Equal((previous, next), (pages.Previous, pages.Next));
    }

    /// <summary>To the right exactly the distance is enough, to the left it must be more.</summary>
    [Theory]
    [InlineData(80, 4)]
    [InlineData(79.9f, 0)]
    [InlineData(-80, 0)]
    [InlineData(-80.01f, 1)]
    public void ADragTurnsWhenItIsLongEnough(float way, int current)
    {
        var pages = new CarouselPages { Count = 5 };
        Turn(pages, way);
        Assert.Equal(current, pages.Current);
    }

    [Fact]
    public void ATurnEndsWhenTheNextBannerIsInItsPlace()
    {
        var pages = new CarouselPages { Count = 2 };
        pages.BeginDrag();
        pages.EndDrag(-100);
        // The slide goes by calls and not by time: 300 of them bring the offset to -600, and only
        // the next one changes the page and sets the offset back to 0.
        for (int step = 1; step <= 300; step++)
            Assert.False(pages.Advance(0, Width));
        Assert.Equal(-Width, pages.Offset);
        Assert.True(pages.Advance(0, Width));
        Assert.Equal((1, 0f), (pages.Current, pages.Offset));
    }

    [Fact]
    public void TheNextOneComesByItselfAfterAWhile()
    {
        var pages = new CarouselPages { Count = 2 };
        for (int i = 0; i < 40; i++) // ten seconds: not yet
            pages.Advance(0.25f, Width);
        Assert.True(pages.BeginDrag());
        pages.EndDrag(10); // too short: nobody drags again until the next turn
        Assert.False(pages.BeginDrag());
        // Brings the wait to 10.25 seconds, which starts the turn; the short drag must not have
        // restarted the wait, since Finish adds no time.
        pages.Advance(0.25f, Width);
        Finish(pages);
        Assert.Equal(1, pages.Current);
        Assert.True(pages.BeginDrag());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void FewerThanTwoStandStill(int count)
    {
        var pages = new CarouselPages { Count = count };
        Assert.False(pages.BeginDrag());
        for (int i = 0; i < 100; i++)
            Assert.False(pages.Advance(1, Width));
        Assert.Equal(0, pages.Offset);
    }

    static void Turn(CarouselPages pages, float way)
    {
        pages.BeginDrag();
        pages.EndDrag(way);
        Finish(pages);
    }

    static void Finish(CarouselPages pages)
    {
        // The limit lies above the 301 calls of a full turn and ends the loop when no turn is
        // under way, as after a drag that was too short.
        for (int i = 0; i < 400 && !pages.Advance(0, Width); i++)
        {
        }
    }
}
