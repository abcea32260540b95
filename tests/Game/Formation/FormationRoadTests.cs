/*
 * Plays the formation editor as a user would: each test opens a page, taps and drags through the
 * helpers of EditorGame, and compares the field's record, its cost and the posts that were sent.
 * Opening the page a second time shows what was really stored, as opposed to what only the screen
 * held. Where a reply has to fail, it is forced before the tap that asks for it. A save that
 * failed leaves its edit in SystemData, and the next opening offers it.
 */
namespace Orvo.Game.Tests;

using Orvo.Gallery;

/// <summary>The formation editor, played with the pointer against the built-in server.</summary>
public sealed class FormationRoadTests : EditorGame
{
    const string Page = "card/formation/edit", SavePath = "card/formation/save", LoadPath = "card/formation/load";
    const string NamePath = "card/deck/save_template_name_do", Refusal = """{"code":503}""";
    const string Plover = "70066";

    [Fact]
    public void ASavedFieldLeadsOnAndIsThereNextTime()
    {
        Open(Page);
        Assert.Equal(("12,308", "11,362", "0"), (TextOf("Totals/Atk/Number/Value"), TextOf("Totals/Def/Number/Value"), TextOf("Totals/Atk/Change")));
        Assert.Equal("", LogManager.GetLogFileString(LogManager.LogType.Crash).Trim('{', '}'));

        Drag("Block1", "Block11");
        // The field costs 119 when it opens, so this drag takes 20 off.
        Assert.Equal((null, null, 99), (SerialAt(1), SerialAt(4), Cost));

        Tap("Kind", "Vehicle");
        Pick(Plover);
        Tap("Block1");
        Drag("Block1", "Block2");
        string edited = Record;
        Tap("Save", "SaveButton");
        // The vehicle was dropped on place 2, and card 70001 now stands in place 1: the drop
        // exchanges the two. Assert.Single also makes sure that the save was posted once.
        Assert.StartsWith($"save_deck_template=0&deck1_card=70001&deck2_vehicle={Plover}&", Assert.Single(Sent(SavePath)));
        Assert.Equal((Controller.ContentType.Web, null, false), (Controller.Content, Controller.GetTopDialog(), Controller.IsContentAreaSpread));

        Open(Page);
        Assert.Equal(edited, Record);
    }

    [Theory]
    [InlineData(InputKind.KeyDown)]
    [InlineData(InputKind.FocusLost)]
    public void AnInterruptedDragPutsItsCardBack(InputKind interruption)
    {
        Open(Page);
        string before = Record;
        // The hand keeps the pointer down, so the interruption arrives while the card is still
        // being dragged.
        Game.Run(new EditorHand(Game.Stage).Drag("Block1", "Footer", letsGo: false));
        var input = World.The<Display>().Desktop.Input;
        input.Add(new InputEvent(interruption) { Key = Key.Escape });
        Game.World.Run(30);
        // The pointer is let go only after the interruption. This late release must not drop the
        // card on the footer, which would take it out of the field.
        input.Add(InputEvent.PointerUp(World.The<Input>().Pointer.Pixel));
        Game.World.Run(30);
        Assert.Equal((before, true, false), (Record, Board.Cells.Cards.Children[0].IsActive, Board.Cells.EditFollow.Object.IsActive));
    }

    [Fact]
    public void UnitsCountAtOnceAndTooDearAFieldIsNotSent()
    {
        Open(Page);
        Tap("Block16", "Stack/Plus");
        // One more unit raises the cost from 119 to 122 before anything is saved, and that is
        // already above the limit.
        Assert.Equal(122, Cost);
        Tap("Save");
        Assert.StartsWith("The cost is above the limit.\n", Alert.Detail);
        Tap(Yes);
        Assert.Empty(Sent(SavePath));
    }

    [Fact]
    public void ATemplateKeepsItsNameAndItsField()
    {
        // Markup, a letter outside ASCII and the two signs that part the fields of a form: the
        // name has to come through the post and the menu unchanged.
        const string Name = "<b>Süd&=";
        Open(Page);
        Drag("Block1", "Footer");
        string edited = Record;
        SaveTemplate(Name);
        SaveTemplate("  ");
        // The blank name of the second save is not sent; the template's present name goes out
        // again.
        Assert.Equal([$"deck_no=2&name={Name}", $"deck_no=2&name={Name}"], Sent(NamePath));

        Open(Page);
        Drag("Block2", "Footer");
        Assert.NotEqual(edited, Record);
        Tap("Menu", "Template1", Yes);
        Assert.Equal(edited, Record); // this one was never saved, so the field stays as it was last saved
        Drag("Block2", "Footer");
        Assert.NotEqual(edited, Record);
        Tap("Menu");
        Assert.Equal(Name, TextOf("Template2/Text"));
        Tap("Template2", Yes);
        Assert.Equal(edited, Record);
    }

    [Theory]
    [InlineData("AutoButton", "Fill the formation automatically? Its cards are replaced.")]
    [InlineData("CopyButton", "Replace the formation with your attack deck?")]
    [InlineData("ClearButton", "Remove all cards? What was saved stays until you save again.")]
    public void LoadsAskFirstAndStoreNothing(string button, string question)
    {
        Open(Page);
        string stored = Record;
        Tap("Menu", button);
        Assert.Equal(question, Alert.Detail);
        Tap(No);
        Assert.Equal(stored, Record);
        Tap(button, Yes);
        Assert.NotEqual(stored, Record);
        Assert.Null(Controller.GetTopDialog());

        // The load changed only the screen, so opening the page anew brings back the stored field.
        Open(Page);
        Assert.Equal(stored, Record);
    }

    /// <summary>
    /// The button is the answer to the later offer: Yes brings the edit back, No leaves the stored
    /// field.
    /// </summary>
    [Theory]
    [InlineData("silent", Yes)]
    [InlineData(Refusal, No)]
    [InlineData("""{"code":300}""", Yes)]
    [InlineData("", Yes)]
    [InlineData("<h1>Bad gateway</h1>", Yes)]
    public void ASaveThatWasNotAcceptedIsOfferedOnce(string answer, string button)
    {
        Open(Page);
        string stored = Record;
        Drag("Block1", "Footer");
        string edited = Record;
        Force(SavePath, answer);
        Tap("Save");
        TapAndWait("SaveButton");
        Assert.Equal(("Error", edited), (Alert.Title, Record));

        Open(Page);
        PressEscape();
        // The field is empty while the offer is open. Escape does not answer it, for its buttons
        // can still be tapped below.
        Assert.Equal(0, Cost);
        Tap(button);
        // Either answer clears the kept edit, so it is not offered again.
        Assert.Equal((button == Yes ? edited : stored, ""), (Record, SystemData.GetDeckEdit()));
    }

    /// <summary>
    /// A refused name leaves no edit behind, but a refused save does. The menu shows the old name
    /// in both cases.
    /// </summary>
    [Theory]
    [InlineData(NamePath, false)]
    [InlineData(SavePath, true)]
    public void ARefusedTemplateKeepsItsOldName(string refused, bool isPending)
    {
        Open(Page);
        Force(refused, Refusal);
        SaveTemplate("New");
        Assert.Equal(("The request failed.", isPending), (Alert.Detail, SystemData.GetDeckEdit() != ""));
        Tap(Yes, "Menu");
        Assert.Equal("Template 2", TextOf("Template2/Text"));
    }

    [Theory]
    [InlineData("nonsense", true)]
    [InlineData("", true)]
    [InlineData("silent", true)]
    [InlineData(Refusal, false)]
    [InlineData("500", false)]
    public void AFailedLoadLeavesTheFieldOrEndsTheScreen(string answer, bool stays)
    {
        Open(Page);
        Force(LoadPath, answer);
        Tap("Menu", "AutoButton");
        TapAndWait(Yes);
        Assert.Equal(("Error", stays ? "Formation" : null), (Alert.Title, Controller.SceneName));
        // The cost is read only if the screen stays, because there is no field to ask once the
        // scene has ended.
        Assert.True(!stays || Cost == 119);
    }

    [Fact]
    public void TheReformedLayoutListsSixTemplates()
    {
        Open("demo/formation?show=reformed");
        Tap("Menu", "ButtonTemplateList", "Template5", Yes);
        Assert.Equal(["load_deck_template=temp5"], Sent(LoadPath));
        Assert.Null(Controller.GetTopDialog());
    }

    [Fact]
    public void APageWithoutCharactersOpensWithARecord()
    {
        // An edit is laid down as if a save had failed, so the page opens with the offer that is
        // accepted below.
        SystemData.SetDeckEdit($"deck1_card=70001&deck2_vehicle={Plover}&reload_flag=1");
        Open("demo/formation?show=nocharacters");
        Tap(Yes);
        // The page has no characters, so card 70001 is dropped from the record, while the vehicle
        // and the reload flag stay.
        Assert.Equal($"deck2_vehicle={Plover}&reload_flag=1", Record);
    }

    /// <summary>
    /// Saves the field as the second template. The text is set on the input field directly, not
    /// typed, and whatever alert the save brings up is left to the caller.
    /// </summary>
    void SaveTemplate(string name)
    {
        Tap("Save", "Template2");
        EditorHand.Find("InputField").Get<InputField>()!.text = name;
        Tap("SaveButton");
    }
}
