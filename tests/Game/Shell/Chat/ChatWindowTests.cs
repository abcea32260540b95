namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Chats;
using Orvo.Controllers.Slidable;
using Orvo.Gallery;

/// <summary>The guild's chat as the player sees it, with six messages on the server.</summary>
public sealed class ChatWindowTests : IDisposable
{
    readonly TestGame _game = new();
    readonly SampleChat _server;

    public ChatWindowTests()
    {
        _server = SampleChat.Begin(_game.World);
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        Controller.Create();
        Controller.SetContentArea(spread: false, withAnimation: false);
        ChatManager.LegionID = "1";
        ChatManager.ShouldStopCheck = false;
        Pass(0.5);
    }

    static SlidableChatWindow Window => World.The<SlidableChatWindow>();

    static SlidableFooter Footer => (SlidableFooter)Controller.Footer!;

    [Fact]
    public void AMessageMarksTheButtonUntilTheChatIsOpened()
    {
        Assert.False(Footer.ButtonSettings[3].Notification);
        Pass(3);
        Assert.True(Footer.ButtonSettings[3].Notification);
        Assert.True(Footer.ButtonSettings[3].badge!.IsOn);

        Footer.SetButtonsInteractive(false);
        Pass(0.1);
        Assert.False(Footer.ButtonSettings[3].badge!.IsOn); // nothing calls where nobody can go

        Footer.SetButtonsInteractive(true);
        Footer.ButtonSettings[3].Button.Click();
        Pass(2);
        Assert.Equal((false, true), (Footer.ButtonSettings[3].Notification, Footer.ButtonSettings[3].IsSelected));
        Assert.Equal(["1", "2", "3", "4", "5", "6"], Window.scroll.content.Children.Select(static row => row.Name));
        Assert.Equal(0, Window.scroll.Position, 0.01f);
        Assert.Equal((true, false), (Footer.chatRow.IsOn, Footer.menus.IsOn));

        Window.ShowOnlyImportant(true);
        Assert.Equal(("Important messages", "4"), (Window.title.text, Assert.Single(Window.scroll.content.Children, static row => row.IsActive).Name));
        Window.ShowOnlyImportant(false);
        _game.World.Step();
        Assert.Equal(0, Window.scroll.Position, 0.01f); // the oldest are not seen meanwhile
        Pass(1);
        Assert.Equal(0, Window.scroll.Position, 0.01f);

        Footer.ButtonSettings[3].Button.Click();
        ChatManager.ForceUpdate();
        Pass(3);
        Assert.False(Footer.ButtonSettings[3].Notification); // the same messages are no news
    }

    [Fact]
    public void AnOwnMessageIsSeenWhateverIsFilteredOut()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(3);
        var filter = Window.filterSelector.Get<Toggle>()!;
        filter.isOn = true;
        ChatManager.ForceUpdate();
        Pass(3);
        Assert.True(Window.UseFilter);

        Window.ClearMessages(); // they count as new again, and two are the player's
        ChatManager.ForceUpdate();
        Pass(3);
        Assert.Equal((false, false), (Window.UseFilter, filter.isOn));
        Assert.Equal(6, Window.scroll.content.Children.Count(static row => row.IsActive));
    }

    [Fact]
    public void TheOldestStandsAtTheTopHoweverOftenItIsRead()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Assert.All(Enumerable.Range(0, 3), _ =>
        {
            ChatManager.ForceUpdate();
            Pass(3);
            Assert.Equal(["1", "2", "3", "4", "5", "6"], Window.scroll.content.Children.Where(static row => row.IsActive).Select(static row => row.Name));
        });
    }

    [Fact]
    public void ALostConnectionIsToldAndFoundAgain()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(3);
        _server.IsThere = false;
        Pass(3);
        Assert.Equal((true, true), (Window.unconnectable.IsOn, Footer.ButtonSettings[3].Warning));

        _server.IsThere = true;
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Footer.ButtonSettings[3].Button.Click();
        Pass(3);
        Assert.Equal((false, false), (Window.unconnectable.IsOn, Footer.ButtonSettings[3].Warning));
    }

    /// <summary>The way on of a battle lies where the page after it has the chat's button.</summary>
    [Fact]
    public void ClicksThatFollowOpenNothing()
    {
        Controller.StartProcessing();
        Pass(1);
        Controller.EndProcessing();
        _game.World.RunUntil(static () => Controller.ProcessingState == Apps.Dialog.StateType.Idle);
        var button = Stage.MiddleOf(Footer.ButtonSettings[3].Object);
        Tap();
        Tap();
        Assert.False(Controller.IsChatWindowVisible);

        Pass(0.2);
        Tap();
        Assert.True(Controller.IsChatWindowVisible);

        void Tap()
        {
            World.The<Display>().Desktop.Input.Tap(button);
            Pass(0.1);
        }
    }

    [Fact]
    public void TheFirstClickOnTheFooterCountsAtOnce()
    {
        Controller.StartProcessing();
        World.The<Display>().Desktop.Input.Tap(new Vector2(270, 400));
        Pass(1);
        Controller.EndProcessing();
        _game.World.RunUntil(static () => Controller.ProcessingState == Apps.Dialog.StateType.Idle);
        Pass(0.5);
        World.The<Display>().Desktop.Input.Tap(Stage.MiddleOf(Footer.ButtonSettings[3].Object));
        Pass(0.1);
        Assert.True(Controller.IsChatWindowVisible);
    }

    /// <summary>Pages end above the chat even in a window that has become narrower but not higher.</summary>
    [Fact]
    public void PagesEndAboveIt()
    {
        Controller.LoadUrl("vazidav://nothing/");
        Pass(1);
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        ((NoWindow)World.The<Display>().Desktop).Resize(400, 960);
        Pass(1);
        var page = _game.World.All<OrvoWebView>().Single();
        Assert.Equal(Window.Object.Above<Canvas>()!.ToPixels(Window.Object).Top, page.Position.Y + page.Size.Y, 1f);
    }

    [Fact]
    public void ItMakesRoomForTheGlobalMenu()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Controller.SetMenu(Controller.MenuType.Global);
        Pass(1);
        Assert.Equal((StateType.Closed, StateType.Opened), (Window.State, Controller.GetMenu(Controller.MenuType.Global)!.State));
        Controller.SetMenu(Controller.MenuType.Global);
        Pass(1);
        Assert.Equal((StateType.Opened, StateType.Closed), (Window.State, Controller.GetMenu(Controller.MenuType.Global)!.State));
    }

    /// <summary>Without the chat the footer offers its menus again.</summary>
    /// <param name="steps">The steps between two clicks: the menu before may still be on its way.</param>
    [Theory]
    [InlineData(3)]
    [InlineData(60)]
    public void ItAndAMenuOfTheFooterAreNeverOpenTogether(int steps)
    {
        var menu = Controller.GetMenu(Controller.MenuType.Card)!;
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Controller.SetMenu(Controller.MenuType.Global);
        _game.World.Run(steps);
        Footer.ButtonSettings[1].Button.Click();
        Pass(1);
        Assert.Equal((StateType.Closed, StateType.Opened), (Window.State, menu.State));
        Footer.ButtonSettings[1].Button.Click();
        Pass(1);
        Assert.Equal((StateType.Opened, StateType.Closed), (Window.State, menu.State));

        Controller.ToggleChatWindow(toggledByUser: true);
        Controller.SetMenu(Controller.MenuType.Global);
        Pass(1);
        Footer.ButtonSettings[1].Button.Click();
        _game.World.Run(steps);
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Assert.Equal((StateType.Opened, StateType.Closed), (Window.State, menu.State));
    }

    [Fact]
    public void TheNewestStaysInViewInALowerWindow()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(3);
        ((NoWindow)World.The<Display>().Desktop).Resize(540, 700);
        Pass(1);
        Assert.Equal(0, Window.scroll.Position, 0.01f);
    }

    [Fact]
    public void TheWheelTakesTheListFromItsWayToTheNewest()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(3);
        Window.ShowOnlyImportant(false);
        var list = Window.Object.Above<Canvas>()!.ToPixels(Window.scroll.Object);
        Pass(0.1);
        World.The<Display>().Desktop.Input.Add(InputEvent.Roll(new Vector2(list.MidX, list.MidY), new Vector2(0, 20)));
        Pass(1);
        Assert.Equal(1, Window.scroll.Position, 0.01f);
    }

    /// <param name="to">Where the upper edge is dragged, as a share of the screen.</param>
    [Theory]
    [InlineData("1", 0.7f, 0.7f)]
    [InlineData("1", 0.02f, 0.1f)]
    [InlineData("0", 0.3f, 0.5f)]
    [InlineData("0", 0.8f, 0.8f)]
    public void TheHeightIsTheOneThatThePlayerHasDraggedItTo(string guild, float to, float expected)
    {
        ChatManager.LegionID = guild;
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        var screen = World.The<Display>().Layout.Area;
        var input = World.The<Display>().Desktop.Input;
        var from = Window.Object.Above<Canvas>()!.ToPixels(Window.handle.Object);
        input.Add(InputEvent.PointerMove(new Vector2(from.MidX, from.MidY)));
        input.Add(InputEvent.PointerDown(new Vector2(from.MidX, from.MidY)));
        Pass(0.1);
        input.Add(InputEvent.PointerMove(new Vector2(from.MidX, screen.Height * (1 - to))));
        Pass(0.1);
        input.Add(InputEvent.PointerUp(new Vector2(from.MidX, screen.Height * (1 - to))));
        Pass(1);
        Assert.Equal(expected, Window.Object.Box!.AnchorMax.Y, 0.01f);
        Assert.Equal(expected, SystemData.GetChatWindowHeight(), 0.01f);
    }

    /// <param name="steps">The steps for which the hand goes on, before it lets go.</param>
    [Theory]
    [InlineData("Escape", 3)]
    [InlineData("Escape", 60)]
    [InlineData("its button", 60)]
    [InlineData("a page that loads", 60)]
    [InlineData("another screen", 60)]
    [InlineData("a dialog", 60)]
    [InlineData("no focus", 60)]
    [InlineData("minimised", 60)]
    public void WhateverEndsADragOfTheEdgeThePageTakesClicksAgain(string end, int steps)
    {
        Controller.LoadUrl("vazidav://nothing/");
        Pass(1);
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        var input = World.The<Display>().Desktop.Input;
        var edge = Stage.MiddleOf(Window.handle.Object);
        input.Add(InputEvent.PointerMove(edge));
        input.Add(InputEvent.PointerDown(edge));
        Pass(0.1);
        input.Add(InputEvent.PointerMove(edge - new Vector2(0, 100)));
        Pass(0.1);
        Assert.False(Controller.WebViewVisible);

        switch (end)
        {
            case "Escape": input.Press(Key.Escape); break;
            case "its button": Footer.ButtonSettings[3].Button.Click(); break;
            case "a page that loads": Controller.StartProcessing(); break;
            case "another screen": Controller.SetContentArea(spread: true, withAnimation: false); break;
            case "a dialog": AlertDialog.ShowError("Something went wrong."); break;
            default: input.Add(new InputEvent(end == "minimised" ? InputKind.Hidden : InputKind.FocusLost)); break;
        }

        for (int i = 0; i < steps; i++)
        {
            input.Add(InputEvent.PointerMove(edge - new Vector2(0, 100 + i)));
            _game.World.Run(1);
        }

        input.Add(InputEvent.PointerUp(edge - new Vector2(0, 100 + steps)));
        Controller.EndProcessing();
        Controller.GetTopDialog()?.Dismiss();
        Controller.SetContentArea(spread: false, withAnimation: false);
        Pass(1);
        Assert.True(Controller.WebViewVisible);

        if (!Controller.IsChatWindowVisible)
            Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Assert.Equal((StateType.Opened, true), (Window.State, Footer.chatRow.IsOn));
        Assert.InRange(SystemData.GetChatWindowHeight(), 0.5f, 0.7f);
    }

    [Fact]
    public void ItOpensWithMessagesInViewHoweverLowItWasDragged()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        SystemData.SetChatWindowHeight(0.1f);
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Assert.Equal(0.3f, Window.Object.Box!.AnchorMax.Y, 0.01f);
    }

    [Fact]
    public void PlayersWithoutAGuildGetHalfTheScreenAndTheReason()
    {
        SystemData.SetChatWindowHeight(0.2f);
        ChatManager.LegionID = "0";
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Assert.Equal(0.5f, Window.Object.Box!.AnchorMax.Y, 0.01f);
        Assert.Equal((true, false, false), (Window.announce.IsOn, Window.scroll.Object.IsOn, Footer.inputAndSubmitForAndroid.interactable));
    }

    [Fact]
    public void ItIsReadMoreOftenWhileItIsOpen()
    {
        (SystemData.ChatIntervalTimeWhenOpen, SystemData.ChatIntervalTimeWhenClose) = (5, 60);
        foreach (float seconds in (float[])[5, 60])
        {
            Controller.ToggleChatWindow(toggledByUser: true);
            Pass(1);
            Assert.Equal(seconds, ChatManager.IntervalTime);
        }
    }

    [Theory]
    [InlineData(false, "0")]
    [InlineData(true, "1")]
    public void OneLineFollowsAnotherWithoutAClick(bool isImportant, string type)
    {
        ChatManager.IsExecutiveUser = true;
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Footer.toggleAsImportant.isOn = isImportant;
        Footer.inputAndSubmitForAndroid.Click();
        _server.TakesMessages = true;
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.Typed("Lamps on"));
        input.Add(InputEvent.KeyDown(Key.Return));
        Pass(1);
        var sent = _game.World.Log.Entries.Single(static entry => entry.Message.EndsWith("write_do", StringComparison.Ordinal)).Fields!;
        Assert.Equal(("Lamps on", type), (sent["message"], sent["chat_type"]));
        input.Add(InputEvent.Typed("All nine"));
        Pass(0.2);
        Assert.Equal("All nine", _game.World.All<TextEntry>().Single().Object.Get<InputField>()!.text);
    }

    /// <summary>A press on the edge of its bar takes the keys from the field, and leaves it open.</summary>
    [Fact]
    public void EscapeClosesTheOpenFieldBeforeTheChat()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Footer.inputAndSubmitForAndroid.Click();
        Pass(0.4);
        var entry = _game.World.All<TextEntry>().Single();
        var bar = entry.Object.Above<Canvas>()!.ToPixels(entry.area);
        var input = World.The<Display>().Desktop.Input;
        input.Tap(new Vector2(bar.Left + 3, bar.MidY));
        Pass(0.2);
        Assert.Equal((true, false), (entry.IsRunning, entry.Object.Get<InputField>()!.IsFocused));

        input.Press(Key.Escape);
        Pass(1);
        Assert.Equal((0, true), (_game.World.All<TextEntry>().Count(), Controller.IsChatWindowVisible));
        input.Press(Key.Escape);
        Pass(1);
        Assert.False(Controller.IsChatWindowVisible);
    }

    [Fact]
    public void ATextIsKeptUntilTheServerHasIt()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Footer.inputAndSubmitForAndroid.Click();
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.Typed("Lamps on"));
        input.Add(InputEvent.KeyDown(Key.Return));
        Pass(1); // nobody takes it
        Assert.Equal("Connection failed. Please try again.", Assert.IsType<AlertDialog>(Controller.GetTopDialog()).Detail);

        input.Add(InputEvent.KeyDown(Key.Escape));
        Pass(1);
        Footer.inputAndSubmitForAndroid.Click();
        Assert.Equal("Lamps on", Field().text);
        input.Add(InputEvent.Typed("!"));
        input.Add(InputEvent.KeyDown(Key.Escape));
        Pass(0.2);
        Assert.Equal("Lamps on!", Footer.textDraft.text);
        Footer.inputAndSubmitForAndroid.Click();
        Assert.Equal("Lamps on!", Field().text);

        input.Add(InputEvent.Typed("!"));
        Pass(0.2);
        Controller.SetContentArea(spread: true, withAnimation: false); // the field goes with the chat
        Pass(0.2);
        Assert.Empty(_game.World.All<TextEntry>());
        Controller.SetContentArea(spread: false, withAnimation: false);
        Pass(1);
        Footer.inputAndSubmitForAndroid.Click();
        Assert.Equal("Lamps on!!", Field().text);

        static InputField Field() => World.Current.All<TextEntry>().Single().Object.Get<InputField>()!;
    }

    [Fact]
    public void WhatWasTypedIsStillThereAfterTheWindowWasMinimised()
    {
        Controller.ToggleChatWindow(toggledByUser: true);
        Pass(1);
        Footer.inputAndSubmitForAndroid.Click();
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.Typed("Lamps "));
        input.Add(new InputEvent(InputKind.Composing) { Text = "on" });
        Pass(0.2);
        World.The<Application>().Pause();
        World.The<Application>().Resume();
        Pass(1);
        Assert.Equal((0, "Lamps on"), (_game.World.All<TextEntry>().Count(), Footer.textDraft.text));
        Assert.DoesNotContain(_game.World.Log.Entries, static entry => entry.Message.EndsWith("write_do", StringComparison.Ordinal));
    }

    public void Dispose() => _game.Dispose();

    void Pass(double seconds) => _game.World.RunSeconds(seconds);
}
