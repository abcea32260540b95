namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Chats;
using Orvo.Controllers.Slidable;
using Orvo.Gallery;

/// <summary>Ready-made phrases: two tabs that have some, and a third that has none. The server takes no messages.</summary>
public sealed class FixedPhrasesTests : IDisposable
{
    const string Failure = "Connection failed. Please try again.";

    readonly TestGame _game = new();
    readonly SampleChat _server;

    public FixedPhrasesTests()
    {
        _server = SampleChat.Begin(_game.World);
        Controller.Create();
        ChatManager.LegionID = "1";
        _game.World.Run(30);
    }

    /// <param name="phrase">-1 leaves the choice to the tab.</param>
    [Theory]
    [InlineData(0, -1, "hello")]
    [InlineData(0, 2, "bye")]
    [InlineData(1, -1, "charge")]
    [InlineData(2, -1, null)]
    public void TheKeyOfTheChosenPhraseIsSentOnce(int tab, int phrase, string? key)
    {
        var dialog = Open();
        _game.World.Run(30);
        dialog.tags.Children[tab].Get<Toggle>()!.isOn = true;
        _game.World.Run(1);
        if (phrase >= 0)
            dialog.content.Children[phrase].Get<Toggle>()!.isOn = true;
        dialog.buttonSubmit.Click();
        dialog.buttonSubmit.Click();
        _game.World.Run(30);

        var writes = _game.World.Log.Entries.Where(static entry => entry.Kind == "request" && entry.Message.EndsWith("write_do", StringComparison.Ordinal));
        Assert.Equal(key, writes.SingleOrDefault().Fields?["message"]);
        Assert.Equal(key == null ? [] : [Failure], Controller.Dialogs.OfType<AlertDialog>().Select(static alert => alert.Detail));
        Assert.Equal(key == null, dialog.Exists);
    }

    [Fact]
    public void OneThatWasCancelledWhileLoadingHasItsPhrasesTheNextTime()
    {
        var dialog = Open();
        dialog.Cancel();
        _game.World.Run(30);
        Assert.Same(dialog, Open());
        _game.World.Run(30);
        Assert.Equal((false, 3), (dialog.spinner.IsOn, dialog.content.Children.Count));
    }

    [Theory]
    [InlineData(false, "1", Failure)]
    [InlineData(true, "0", null)]
    public void ItGoesWithoutPhrasesOrAGuild(bool isServerThere, string guild, string? alert)
    {
        _server.IsThere = isServerThere;
        var dialog = Open();
        ChatManager.LegionID = guild;
        _game.World.Run(60);
        Assert.False(dialog.Exists);
        Assert.Equal(alert, (Controller.Dialogs.SingleOrDefault() as AlertDialog)?.Detail);
    }

    public void Dispose() => _game.Dispose();

    static FixedPhrasesDialog Open()
    {
        var dialog = FixedPhrasesDialog.Create(((SlidableFooter)Controller.Footer!).fixedPhrasesDialog)!;
        dialog.Show();
        return dialog;
    }
}
