namespace Orvo.Gallery.Tests;

using Orvo.Gallery;

/// <summary>Drawing is what costs a player's computer most: a screen that nobody touches is drawn only a few times a second.</summary>
public class QuietScreenTests
{
    const int Seconds = 2, MostPictures = 8;

    /// <summary>One test for all, since a process can't open several windows at once.</summary>
    [Fact]
    public void IsSeldomDrawn() =>
        Assert.All(["Home/A busy day", "Quest map/Karrow Mines", "Warship/Bridge"], static page => Assert.InRange(PicturesPerSecond(page), 0, MostPictures));

    static int PicturesPerSecond(string page)
    {
        using var window = new GameWindow("Test", 270, 480, isOffscreen: true);
        using var game = new TestGame(window);
        var world = game.World;
        using var drawer = new Drawer(window, message => world.Log.Error(message));
        GalleryRunner.Settle(world, State.All.First(state => state.Name == page));
        drawer.DrawComplete(world);

        int pictures = 0;
        for (int step = 0; step < Seconds * world.Clock.Rate; step++)
        {
            world.Run(1);
            if (drawer.Show(world))
                pictures++;
        }

        return pictures / Seconds;
    }
}
