/*
 * Checks how XML templates held in memory become objects: inheritance, references between parts,
 * events, placement, repetition and texts. The constructor registers the assembly with the test
 * components and adds `Title`, `Panel` and `Tuning`, which are tied together by path; single tests
 * add more through `Add`. They then call `Copy` and inspect the result, and some change that copy
 * or the language and look again.
 */
namespace Orvo.Engine.Tests;

using System.Text;

public class TemplateTests
{
    readonly World _world = new();

    public TemplateTests()
    {
        _world.Templates.Use(typeof(Label).Assembly);
        Add("Title", """<object name="Title" size="100,20"><Label text="Title" size="14"/></object>""");
        // `rows` mixes a path and an id, while `row` and `tuning` name other templates. The fields
        // `title` and `lever` are not set in the `Panel` element: the first is found by its name,
        // the second through the path in its `At` attribute.
        Add("Panel", """
            <object name="Panel" fill="0">
              <Panel rows="Frame/title, #second" row="title" tuning="Tuning">
                <entries name="a" values="1,2.5"/>
                <entries name="b" label="#second"/>
              </Panel>
              <object name="Frame" size="280,200">
                <object name="title" from="Title" pin="top" at="0,-8"><Label text="Shop"/></object>
                <object name="Second"><Label id="second" text="2"/></object>
                <object name="Lever"><Lever onPull="#second.Show(a; b); /Frame/title.Hide" onNamed="#second.Show"/></object>
              </object>
            </object>
            """);
        Add("Tuning", """<data type="Tuning" duration="0.5"><first name="x"/></data>""");
    }

    [Fact]
    public void FieldsAreCompleteWhenAComponentIsCreated()
    {
        var panel = _world.Templates.Copy("panel").Get<Panel>()!;

        Assert.Empty(_world.Log.Entries);
        Assert.Equal("Shop", panel.titleWhenCreated);
        Assert.Equal((14, "Title"), (panel.title.size, _world.Templates.Copy("Title").Get<Label>()!.text));
        Assert.Equal(["Shop", "2"], panel.rows.Select(row => row.text));
        Assert.Equal([1, 2.5f], panel.entries[0].values);
        Assert.Same(panel.rows[1], panel.entries[1].label);
        Assert.Equal("x", panel.tuning?.first?.name);
        Assert.Equal(["created", "enabled"], panel.title.Calls);
        Assert.Equal("Title", panel.row!.Copy(panel.Object).Name);
        Assert.NotSame(panel.entries, _world.Templates.Copy("Panel").Get<Panel>()!.entries);
    }

    [Fact]
    public void EventsCallWhatTheFileNames()
    {
        var panel = _world.Templates.Copy("Panel").Get<Panel>()!;
        panel.lever.onPull.Raise();
        // The semicolon inside the brackets belongs to the argument, the one after them separates
        // two calls, `Show` and `Hide`. `onNamed` is bound without an argument and so passes on
        // the raised value.
        Assert.Equal("|a; b", $"{panel.title.text}|{panel.rows[1].text}");
        panel.lever.onNamed.Raise("own");
        Assert.Equal("own", panel.rows[1].text);
    }

    [Fact]
    public void AVariantChangesWhatHasTheSameNameAndAddsTheRest()
    {
        Add("Small", """
            <object from="Panel" size="200,100">
              <object name="Frame"><object name="title"><Label text="Small"/></object><object name="New"/></object>
            </object>
            """);
        var small = _world.Templates.Copy("Small");
        Assert.Equal("Small", small.Find<Label>("Frame/title")!.text);
        // `title` keeps its place because it is matched by name; `New` matches nothing and goes to
        // the end.
        Assert.Equal(["title", "Second", "Lever", "New"], small.Find("Frame")!.Children.Select(child => child.Name));
    }

    /// <summary>
    /// `fill` counts left, top, right, bottom, and `-` frees an edge: in a parent of 320 by 200 the
    /// second row has its top at 200 - 20 = 180, and a height of 50 puts its bottom at 130. A pin
    /// also serves as pivot unless one is given, so `right` at -5 with width 20 starts at 320 - 5 -
    /// 20 = 295. In the rows with `from`, the new way of placing replaces the inherited one.
    /// </summary>
    [Theory]
    [InlineData("fill='10,20,30,40'", 10, 40, 280, 140)]
    [InlineData("fill='10,20,30,-' size='0,50'", 10, 130, 280, 50)]
    [InlineData("pin='top right' at='-5,-6' size='20,10'", 295, 184, 20, 10)]
    [InlineData("size='20,10'", 150, 95, 20, 10)]
    [InlineData("pin='left' size='20,10' pivot='0.5,0.5'", -10, 95, 20, 10)]
    [InlineData("cell='8' span='2,1'", 51, 58, 100, 70)]
    [InlineData("cell='8' at='3,4' from='Filled'", 54, 62, 49, 70)]
    [InlineData("pin='bottom left' size='20,10' from='Filled'", 0, 0, 20, 10)]
    [InlineData("fill='0' from='Title' pivot='0,0'", 0, 0, 320, 200)]
    public void PlacesCountFromTheParentsEdges(string place, float left, float bottom, float width, float height)
    {
        Add("Filled", "<object fill='5'/>");
        // Cells count from 1, row by row from the top. With 6 columns, cell 8 is the second of the
        // second row: left 49 + 2 = 51, bottom 200 - 70 - 2 - 70 = 58. A span of 2 is 49 + 2 + 49
        // = 100 wide.
        Add("Place", $"<object name='Outer' size='320,200' pivot='bottom left' grid='6 49x70 gap 2'><object name='Inner' {place}/></object>");
        var inner = _world.Templates.Copy("Place").Children[0];
        // The matrix gives the place of the pivot; `Min` leads from there to the lower left
        // corner.
        var corner = inner.Matrix.Translation + new Vector3(inner.Box!.Min, 0);
        Assert.Equal((left, bottom, width, height), (corner.X, corner.Y, inner.Box.Width, inner.Box.Height));
    }

    [Fact]
    public void ALivingObjectIsCopiedAsItIsNow()
    {
        var panel = _world.Templates.Copy("Panel").Get<Panel>()!;
        int raised = 0;
        panel.lever.onPull.Add(() => raised++);
        panel.title.text = "changed";
        panel.title.Object.Box!.AnchoredPosition = new Vector2(3, 4);
        var outside = panel.entries[0].label = new SceneObject("Outside").Add<Label>();

        var copy = _world.Templates.Copy(panel.Object).Get<Panel>()!;
        Assert.Equal(("changed", new Vector2(3, 4)), (copy.title.text, copy.title.Object.Box!.AnchoredPosition));
        // A reference out of the copied tree stays shared; one within it is turned to the copied
        // counterpart.
        Assert.Same(outside, copy.entries[0].label);
        Assert.Same(copy.rows[1], copy.entries[1].label);
        // The copy's lever still runs the calls from the file, now on the copy's own labels, but
        // not the listener added in code, so `raised` stays 0.
        copy.lever.onPull.Raise();
        Assert.Equal(("changed", "", 0), (panel.title.text, copy.title.text, raised));
    }

    [Fact]
    public void WhatIsBoundOnOneSideGrowsFromThere()
    {
        Add("Place", "<object name='Outer' size='100,100'><object name='Inner' fill='0,10,0,-' size='0,20'/></object>");
        var inner = _world.Templates.Copy("Place").Children[0].Box!;
        // The upper edge is bound 10 below the parent's, so growing from 20 to 50 goes downwards.
        inner.Height = 50;
        Assert.Equal((-10, 50), (inner.OffsetMax.Y, inner.Height));
    }

    [Fact]
    public void RepeatedObjectsAreNumbered()
    {
        // `repeat` takes ranges and single numbers, and `{n}` is replaced in the name, the place
        // and the component inside.
        Add("Cells", "<object name='Cells'><object name='Block{n}' repeat='1-2,5' at='{n},0,1'><Label text='{n}'/></object></object>");
        var cells = _world.Templates.Copy("Cells");
        Assert.Equal(["Block1", "Block2", "Block5"], cells.Children.Select(child => child.Name));
        Assert.Equal(new Vector3(5, 0, 1), cells.Children[2].LocalPosition);
        Assert.Equal("5", cells.Children[2].Get<Label>()!.text);
    }

    [Fact]
    public void WhatIsOffIsCreatedButNotEnabled()
    {
        Add("Off", "<object name='Off'><object name='Inner' active='false'><Label/></object><Label enabled='false'/></object>");
        var off = _world.Templates.Copy("Off");
        Assert.Equal(["created", "created"], off.All<Label>().SelectMany(label => label.Calls));
        off.Children[0].IsActive = true;
        Assert.Equal(["created", "enabled"], off.Find<Label>("Inner")!.Calls);
    }

    [Fact]
    public void TextsFollowTheLanguageAndThePage()
    {
        Add("Texts", "<object name='Texts'><Label text='@SAVE'/><object name='Sent'><Label page='button' text='@SAVE'/></object></object>");
        string language = "Save";
        _world.Templates.Texts.Localized = _ => language;
        // This copy is thrown away: it shows that a text looked up once is not kept for the next
        // copy.
        _world.Templates.Copy("Texts");
        language = "Speichern";
        _world.Templates.Texts.OfPage = name => $"[{name}]";
        Assert.Equal(["Speichern", "[button]"], _world.Templates.Copy("Texts").All<Label>().Select(label => label.text));
    }

    [Fact]
    public void WrittenTextsFollowTheLanguageUntilCodeSetsOthers()
    {
        Add("Texts", "<object name='Texts'><Text text='@SAVE'/><object name='Changed'><Text text='@SAVE'/></object></object>");
        string language = "Save";
        _world.Templates.Texts.Localized = _ => language;
        var texts = _world.Templates.Copy("Texts").All<Text>().ToArray();
        texts[1].text = "7";
        language = "Speichern";
        _world.Templates.Translate();
        Assert.Equal(["Speichern", "7"], texts.Select(text => text.text));
    }

    void Add(string path, string xml) => _world.Templates.Add(path, Encoding.UTF8.GetBytes(xml));
}
