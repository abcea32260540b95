namespace Orvo.Gallery.Tests;

using Orvo.Gallery;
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
        using var game = new TestGame();
        Assert.True(GalleryRunner.Settle(game.World, State.All.Single(state => state.Name == page)));
        if (asksForHome)
            Controller.ConfirmToReturnToHome();
        Assert.NotNull(Controller.GetTopDialog());

        Controller.OnError(Controller.ErrorType.NetworkCommunication);
        game.World.Run(60);

        Assert.Equal([.. left, "Error"], Controller.Dialogs.Select(static dialog => dialog.Caption));
    }
}
