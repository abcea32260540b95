/*
 * Brings the guild's chat into each situation worth a picture. Every state goes through Open,
 * which shows the bars, sets the guild in ChatManager, toggles the window and waits until it is
 * open. With a SampleChat to answer, it also waits for the first messages. Only then do the states
 * tap, queue input or set fields, because the footer and the window are looked up at the moment of
 * use.
 */
namespace Orvo.Gallery;

using Orvo.Chats;
using Orvo.Controllers.Slidable;

/// <summary>The guild's chat above the footer.</summary>
static class ChatStates
{
    static SlidableFooter Footer => (SlidableFooter)Controller.Footer!;

    /// <summary>
    /// The sample chat begins when this method is called, as an argument, and so before Open shows
    /// the bars.
    /// </summary>
    [State("Chat/Messages")]
    static IEnumerator<Wait> Messages(Stage stage) => Open(stage, guild: "1", SampleChat.Begin(stage.World));

    [State("Chat/Important only")]
    static IEnumerator<Wait> Important(Stage stage)
    {
        yield return Wait.All(Messages(stage));
        yield return Wait.All(stage.Tap(World.The<SlidableChatWindow>().filterSelector));
    }

    [State("Chat/No messages")]
    static IEnumerator<Wait> Empty(Stage stage)
    {
        yield return Wait.All(Messages(stage));
        World.The<SlidableChatWindow>().ClearMessages();
    }

    [State("Chat/Writing")]
    static IEnumerator<Wait> Writing(Stage stage)
    {
        yield return Wait.All(Messages(stage));
        yield return Wait.All(stage.Tap(Footer.inputAndSubmitForAndroid.Object));
        World.The<Display>().Desktop.Input.Add(InputEvent.Typed("I bring the lanterns"));
        yield return Wait.Step;
    }

    [State("Chat/Executive")]
    static IEnumerator<Wait> Executive(Stage stage)
    {
        yield return Wait.All(Messages(stage));
        // One step passes between the flag and the toggle, so the footer has run once for an
        // executive user before the toggle is switched on.
        ChatManager.IsExecutiveUser = true;
        yield return Wait.Step;
        Footer.toggleAsImportant.isOn = true;
    }

    [State("Chat/Without a guild")]
    static IEnumerator<Wait> Stranger(Stage stage) => Open(stage, guild: "0");

    [State("Chat/Waiting")]
    static IEnumerator<Wait> Waiting(Stage stage) => Open(stage, guild: "1");

    [State("Chat/Connection lost")]
    static IEnumerator<Wait> Lost(Stage stage)
    {
        // Begun here and not through Messages, because the state needs the chat itself to take it
        // away later.
        var chat = SampleChat.Begin(stage.World);
        yield return Wait.All(Open(stage, guild: "1", chat));
        chat.IsThere = false;
        // Open has set this flag to false, so a true value was set after that and is not left over
        // from before.
        while (!ChatManager.ShouldStopCheck)
            yield return Wait.Step;
    }

    [State("Chat/Phrases")]
    static IEnumerator<Wait> Phrases(Stage stage)
    {
        yield return Wait.All(Messages(stage));
        yield return Wait.All(stage.Tap(Footer.buttonShowFixedPhrasesDialog.Object));
    }

    /// <param name="chat">The chat that answers. Without one, nobody answers yet.</param>
    static IEnumerator<Wait> Open(Stage stage, string guild, SampleChat? chat = null)
    {
        yield return Wait.All(ShellStates.Bars(stage));
        ChatManager.LegionID = guild;
        Controller.ToggleChatWindow(toggledByUser: true);
        while (World.The<SlidableChatWindow>().State != StateType.Opened)
            yield return Wait.Step;
        // With nobody to answer, waiting for messages might never end, so the state stops at the
        // open window.
        if (chat == null)
            yield break;
        ChatManager.ShouldStopCheck = false;
        // The pattern fails for null as well as for an empty list, so both keep it waiting.
        while (ChatManager.CachedMessages is not { Count: > 0 })
            yield return Wait.Step;
    }
}
