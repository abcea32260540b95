namespace Orvo.Game.Tests;

using Orvo.DeckEdit;
using Orvo.Editors;
using Orvo.Gallery;
using Orvo.Server;

/// <summary>The deck editor, played with the pointer against the built-in server.</summary>
public sealed class DeckEditRoadTests : EditorGame
{
    const string Page = "card/deck/edit", SavePath = "card/deck/save", LoadPath = "card/deck/load";
    const string Aqueduct = "70072", Halvaro = "70065", Pilot = "70041", InSupport = "70063", Restricted = "70073", SupportCard = "70055";

    static DeckEditManager Editor => DeckEditManager.Instance!;

    [Fact]
    public void CardsAreDraggedPlacedAndRemoved()
    {
        Open(Page);
        Game.World.Run(60);
        Assert.Equal(("12,451", "11,131", "119"), (TextOf("Totals/Atk/Number/Value"), TextOf("Totals/Def/Number/Value"), TextOf("Totals/Cost/Number/Value")));

        Drag("Block8", "Block9");
        Assert.Equal([null, Aqueduct, Aqueduct, null, Aqueduct], new[] { 1, 2, 3, 7, 9 }.Select(SerialAt));
        Assert.Equal((96, "-23"), (Cost, TextOf("Totals/Cost/Change")));

        Pick(Halvaro);
        Tap("Block7");
        Assert.Equal((Halvaro, 120, null), (SerialAt(7), Cost, Board.Selection));
        Assert.Equal("In deck", TextOf("Halvaro/Taken/Text"));
        Assert.Equal(Board.Totals.cost.within, Board.Totals.cost.number.color); // 120 is the limit

        Drag("Block7", "Footer");
        Tap("Block3", "Remove");
        Assert.Equal(80, Cost);
        Assert.False(EditorHand.Find("Halvaro/Taken").IsActive);
    }

    [Theory]
    [InlineData(-300)]
    [InlineData(900)]
    public void ADraggedCardStaysWholeAtTheEdgeOfTheGame(int x)
    {
        Open(Page);
        Game.World.Run(60);
        Game.Run(EditorHand.Drag(Stage.MiddleOf(EditorHand.Find("Block8")), new Vector2(x, 300), letsGo: false));
        var dragged = EditorHand.Find("Follow");
        var place = dragged.Above<Canvas>()!.ToPixels(dragged);
        Assert.InRange(place.Left, -0.5f, 540 - place.Width + 0.5f);
    }

    [Fact]
    public void ADragThatLeavesTheListPullsItsCardOut()
    {
        Open(Page);
        string before = Record;
        var list = Board.List;
        var free = list.Cards.First(card => !card.IsBarred && !Board.Grid.IsCardPlaced(card));
        var placed = list.Cards.First(Board.Grid.IsCardPlaced);
        Drag(placed.Name, "Block7");
        Assert.Equal(before, Record);

        list.Scroll.Offset = default;
        Game.World.Run(1);
        Drag(free.Name, "Totals"); // beyond the grid it goes back
        Game.World.Run(60);
        Assert.Equal((before, 0, false), (Record, list.Scroll.Offset.Y, EditorHand.Find("Follow").IsOn));

        Drag(free.Name, "Block7");
        Assert.Equal((free.Serial, null), (SerialAt(7), Board.Selection));

        Drag(list.Rows.Find(5)!.Name, list.Rows.Find(0)!.Name);
        Assert.True(list.Scroll.Offset.Y > 50, "A drag within the list no longer scrolls it.");
    }

    [Fact]
    public void AChosenCardShowsWhereItMayBeDragged()
    {
        Open(Page);
        Drag("Block8", "Block9");
        Tap("Block18");
        Assert.Equal("Drop", TextOf("Hint1/Free/Text"));
        Assert.Equal([true, false, true, false], new[] { "Hint1/Free", "Hint2/Free", "Hint2/Taken", "Hint18" }.Select(static path => EditorHand.Find(path).IsOn));

        Tap("Block18"); // the other half of a double click
        Assert.True(EditorHand.Find("Hint1").IsOn);
        Game.World.Run(30);
        Tap("Block18");
        Assert.False(EditorHand.Find("Hint1").IsOn);
    }

    [Fact]
    public void UnitsCountOnEveryWayOutOfThePanelAndAreSaved()
    {
        Open(Page);
        Tap("Block18", "Stack/Plus", "Stack/Plus");
        Assert.Equal(119, Cost);
        Tap("Save");
        Assert.Equal((121, "The cost is above the limit."), (Cost, Alert.Detail));

        Tap(Yes, "Block18", "Stack/Minus");
        Drag("Block18", "Block17");
        Tap("Save", Yes);
        Assert.Equal(("Deck 1 was saved.", ""), (Alert.Detail, SystemData.GetDeckEdit()));

        Open(Page);
        Assert.Equal(11, Board.Grid.GetDeckBlock(17)!.Units);
        Assert.Null(Controller.GetTopDialog());
    }

    [Theory]
    [InlineData("Character", Pilot, "Pilot")]
    [InlineData("Character", InSupport, "In support deck")]
    [InlineData("Character", SupportCard, "Only for support")]
    [InlineData("Vehicle", Restricted, "Not for this deck")]
    public void BarredCardsTellWhyAndStayOffTheGrid(string kind, string serial, string reason)
    {
        Open(Page);
        string before = Record;
        Tap("Kind", kind);
        Pick(serial);
        Tap("Block1");
        Assert.Equal((before, reason, reason), (Record, TextOf($"{Board.Selection!.Card.Name}/Taken/Text"), TextOf("Details/Scroll/Content/Cover")));
    }

    [Fact]
    public void AnAbilityLeadsToTheCardsOfItsRace()
    {
        Open(Page);
        Tap("Switch", Yes);
        Game.World.Run(60);
        Assert.Equal(["load_deck_template=temp1&from_deck_no=100&to_deck_no=100&is_copy=0"], Sent("load_support"));
        Assert.Equal(("40", ":3.0"), (TextOf("Support/Head/Cost/Number/Value"), TextOf("Kelvari/ValueText")));
        Assert.Equal("(+1)", TextOf("Ability2/Detail/Missing/Race1/ValueText"));

        Tap("Ability2", "Kelvari", "Yes");
        Assert.All(Board.List.Cards, static card => Assert.True(card.RaceData.IsContainRace(Race.Kelvari)));
        Pick(Halvaro);
        Tap("Slot7");
        Assert.Equal(3, Editor.AbilityManager.AbilityList[1].Lv);
        Tap("Save");
        Assert.Equal("The cost is above the limit.", Alert.Detail);
    }

    [Fact]
    public void ASavedSupportDeckFreesItsCardsAndLeavesTheRecordAlone()
    {
        const string Lost = "deck1_card=70001&reload_flag=1";
        SystemData.SetDeckEdit(Lost);
        Open("demo/deck?show=support");
        var freed = Board.Grid.GetDeckBlock(2)!.Card;
        Drag("Slot2", "Footer");
        string edited = Record;
        Tap("Save", Yes, Yes, "Switch", Yes);
        Assert.Equal((false, 119, Lost), (freed.IsBarred, Cost, SystemData.GetDeckEdit()));

        Tap("Switch", Yes);
        Assert.Equal(edited, Record);
    }

    [Theory]
    [InlineData(Page, LoadPath)]
    [InlineData("demo/deck?show=support", "load_support")]
    public void ACopyFillsWhatIsBeingEdited(string page, string path)
    {
        Open(page);
        string stored = Record;
        Tap("Decks", "Template2/Copy", Yes);
        Assert.Equal("load_deck_template=temp2&from_deck_no=100&to_deck_no=100&is_copy=1", Sent(path)[^1]);
        Assert.Equal(stored, Record); // an empty deck takes nothing away

        Tap("Decks", "Template1/Copy", Yes);
        Assert.Equal(stored, Record);
    }

    [Fact]
    public void ARoleIsSavedWithItsDeckAndDroppedAtASwitch()
    {
        Open(Page);
        Tap("Decks", "Template3/Switch", Yes, "Roles", "Defense/Toggle", "Ok", "Decks", "Template2/Switch", Yes);
        Tap("Menu", "MenuDialogAutoButton", Yes, "Roles", "Offence/Toggle", "Ok", "Save", Yes, Yes);
        Assert.Equal(
            ["load_deck_template=temp2&from_deck_no=300&to_deck_no=200&is_copy=0", "load_deck_template=auto_all&from_deck_no=200&to_deck_no=200&is_copy=0"],
            Sent(LoadPath)[1..]);
        Assert.StartsWith("deck_no=200&offence=200&defense=0&training=0&deck", Assert.Single(Sent(SavePath)));

        string saved = Record;
        Open(Page);
        Assert.Equal((200, saved), (Editor.Params.DeckNo, Record));
    }

    [Fact]
    public void ARefusalIsToldAndKeepsGridAndRecord()
    {
        Open(Page);
        Force(SavePath, "error_message=Cost%2520over");
        Tap("Save", Yes);
        Assert.Equal(("Cost over", 119, Record), (Alert.Detail, Cost, SystemData.GetDeckEdit()));
    }

    [Fact]
    public void ARefusedLoadIsNotTakenForAnEmptyDeck()
    {
        Open(Page);
        Force(LoadPath, "error_message=Closed");
        Tap("Menu", "MenuDialogAutoButton", Yes);
        Assert.Equal(("Closed", 119), (Alert.Detail, Cost));

        Force(LoadPath, "error_message=Closed");
        Tap(Yes, "Decks", "Template2/Switch", Yes);
        Assert.Equal(("Closed", false), (Alert.Detail, Alert.Cancelable));
    }

    [Fact]
    public void ADeckOfWhichNothingFitsIsNotTakenForAnEmptyOne()
    {
        Open(Page);
        Force(LoadPath, "deck1_card=5&deck2_card=6");
        Tap("Decks", "Template2/Switch", Yes);
        Assert.StartsWith("None of the saved cards can be placed", Alert.Detail);
    }

    [Theory]
    [InlineData("""{"code":503}""")]
    [InlineData("""{"code":500}""")]
    [InlineData("")]
    [InlineData("silent")]
    [InlineData("broken")]
    [InlineData("reload_flag=1&error_message=x")]
    public void AFailedSaveLeadsOnlyToTheTitle(string answer)
    {
        Open(Page);
        Force(SavePath, answer);
        Tap("Save");
        TapAndWait(Yes);
        PressEscape();
        Assert.Equal(("Error", Record), (Alert.Title, SystemData.GetDeckEdit()));
        Game.Tap(EditorHand.Find(Yes));
        Game.RunUntil(static () => Controller.SceneName == "Opening");
    }

    [Fact]
    public void RacesWaitForApplyAndTheSortIsRemembered()
    {
        SystemData.SetDeckSortStatus(21);
        Open(Page);
        var all = Board.List.Cards;
        Tap("Filter", "NoRaces", "CloseButton");
        Assert.Equal(all, Board.List.Cards);
        Tap("Filter", "NoRaces", "Robot", "Apply", "Sort", "Atk_Asc");
        Assert.Equal(all.Where(static card => card.RaceData.IsContainRace(Race.Robot)).OrderBy(static card => card.Atk), Board.List.Cards);

        Open(Page);
        Assert.Equal(SortType.Atk_Asc, Board.ClassifyManager.SortChoice);
    }

    /// <param name="ways">What is tapped for each question.</param>
    [Theory]
    [InlineData(
        Page, "Cancel, Menu MenuDialogClearButton, Menu MenuDialogAutoButton, Decks Template2/Switch, Decks Template3/Copy, Switch",
        "Leave the editor? Remove all cards? Fill the deck automatically? Change the deck? Copy deck 3 into this one? Go to the support deck?")]
    [InlineData(
        "demo/deck?show=support", "Reset, Menu MenuSupportDialogClearButton, Decks Template2/Switch, Decks Template3/Copy, Switch",
        "Reset the filter? Remove all support cards? Change the support deck? Copy deck 3 into this one? Go back to the deck?")]
    public void EachQuestionTellsWhatItIsAbout(string page, string ways, string questions)
    {
        Open(page);
        Assert.Equal(questions, string.Join(' ', ways.Split(", ").Select(way =>
        {
            Tap(way.Split(' '));
            string question = Alert.Detail;
            Tap(No);
            if (Controller.GetTopDialog() != null)
                PressEscape();
            return question[..(question.IndexOf('?') + 1)];
        })));
    }

    [Fact]
    public void AResetShowsAllCardsAgain()
    {
        Open("demo/deck?show=support");
        int all = Board.List.Cards.Count;
        Tap("Filter", "SupportAbility", "Filter", "NoRaces", "Robot", "Apply");
        Assert.InRange(Board.List.Cards.Count, 0, all - 1);
        Tap("Reset", Yes);
        Assert.Equal((all, FilterType.All), (Board.List.Cards.Count, Board.ClassifyManager.FilterChoice));
    }

    [Fact]
    public void ALongListShowsEachCardsOwnPicture()
    {
        Open("demo/deck/gift");
        Pick(Halvaro);
        Tap("Close");
        var cells = Board.List.Cards.Select((card, index) => (Card: card, Cell: Board.List.Rows.Find(index))).Where(static row => row.Cell != null).ToList();
        Assert.InRange(cells.Count, 10, 25);
        var pictures = Board.Object.Get<CardPictures>()!;
        Assert.All(cells, row => Assert.Same(pictures.LoadImage(row.Card), row.Cell!.Find<Image>("Picture")!.sprite));
        Assert.DoesNotContain(cells, row => pictures.LoadImage(row.Card) == pictures.EmptyCardSprite);
    }

    [Fact]
    public void PicturesThatHangDoNotHoldASaveUp()
    {
        Open(Page);
        Game.Server.Force(static path => path.Contains("img/card") ? new ForcedReply { Silent = true } : null);
        Board.List.Scroll.Offset = new(0, 600);
        Game.World.Run(30);
        Assert.Null(Board.Object.Get<CardPictures>()!.LoadImage(Board.List.Cards[40]));
        Tap("Save", Yes);
        Assert.Equal("Deck 1 was saved.", Alert.Detail);
    }

    [Fact]
    public void LocksHoldAfterAPanelHasClosed()
    {
        Open("demo/deck?show=locks");
        Tap("Block3", "Close", "Switch", "Decks");
        Assert.Null(Controller.GetTopDialog());
    }

    [Fact]
    public void EscapeAsksAndLeavesEvenWithoutACallback()
    {
        Game.Run(Game.Stage.Load("DeckEdit", """{"variable":{}}"""));
        Game.World.Run(60);
        PressEscape();
        Game.Tap(EditorHand.Find(Yes));
        Game.RunUntil(static () => Controller.SceneName == "Home");
    }
}
