namespace Orvo.Gallery.Tests;

using Orvo.Gallery;
using Orvo.Host;
using Orvo.Shell;

/// <summary>What speaks of a screen goes with it, also when an error ends it: nothing of it lies over the title.</summary>
public class ScreenEndTests
{
    [Theory]
    [InlineData("Chat/Phrases")]
    [InlineData("Home/Offers of the day")]
    [InlineData("Home/Offers of the day", true)]
    [InlineData("News/Updates")]
    [InlineData("Settings/Hours", false, "Settings")]
    [InlineData("Start/Clear cache")]
    [InlineData("Start/Transfer")]
    public void ItsDialogsGoWithIt(string page, bool asksForHome = false, params string[] left)
    {
        using var folder = new TempFolder();
        using var world = new World(new TestClock(), seed: 1);
        Launcher.Configure(world, folder.Path, new NoWindow());
        Assert.True(GalleryRunner.Settle(world, State.All.Single(state => state.Name == page)));
        if (asksForHome)
            Controller.ConfirmToReturnToHome();
        Assert.NotNull(Controller.GetTopDialog());

        Controller.OnError(Controller.ErrorType.NetworkCommunication);
        world.Run(60);

        Assert.Equal([.. left, "Error"], Controller.Dialogs.Select(static dialog => dialog.Caption));
    }
}
