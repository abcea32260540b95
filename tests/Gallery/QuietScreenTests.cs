namespace Orvo.Gallery.Tests;

using Orvo.Gallery;

/// <summary>Drawing is what costs a player's computer most: a screen that nobody touches is drawn only a few times a second.</summary>
public class QuietScreenTests
{
    const int Seconds = 2, MostPictures = 8;

    [Theory]
    [InlineData("Home/A busy day")]
    [InlineData("Quest map/Karrow Mines")]
    [InlineData("Warship/Bridge")]
    public void IsSeldomDrawn(string page)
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

        Assert.InRange(pictures / Seconds, 0, MostPictures);
    }
}
