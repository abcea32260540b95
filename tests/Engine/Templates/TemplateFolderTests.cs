/*
 * Runs the template store on real XML files in a temporary folder: finding them, checking them and
 * noticing changes on disk. xUnit builds the class anew for each test, so world and folder start
 * empty, and the constructor joins them before `Save` writes the first file. Tests then copy
 * templates or load a scene by path and compare objects, log entries or the list of mistakes.
 */
namespace Orvo.Engine.Tests;

public sealed class TemplateFolderTests : IDisposable
{
    readonly World _world = new();
    readonly TempFolder _folder = new();

    public TemplateFolderTests()
    {
        _world.Templates.Use(typeof(Label).Assembly);
        _world.Templates.Folders.Add(_folder.Path);
    }

    public void Dispose()
    {
        _world.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void PathsIgnoreCaseAndStayInTheFolder()
    {
        Save("Prefab/Ui/Button", "<object name='Button'/>");
        Assert.Equal("Button", _world.Templates.Copy("prefab/ui/BUTTON").Name);
        Assert.True(_world.Templates.Has("Prefab/Ui/Button"));
        // This path leads out of the folder and back to the very file just found, yet it is
        // refused for climbing out at all.
        Assert.False(_world.Templates.Has($"../{Path.GetFileName(_folder.Path)}/Prefab/Ui/Button"));
        Assert.Empty(_world.Log.Entries);
    }

    [Fact]
    public void AMissingTemplateLeavesAPlaceholderUntilItComes()
    {
        Assert.NotNull(_world.Templates.Copy("Late").Get<Image>());
        // Asking twice must log once: `Assert.Single` below fails on a second entry.
        _world.Templates.Copy("Late");
        Assert.Equal("there is no file 'Late.xml'", Assert.Single(_world.Log.Entries).Message);
        Save("Late", "<object name='Late'><Label/></object>");
        Assert.NotNull(_world.Templates.Copy("Late").Get<Label>());
    }

    [Fact]
    public void AScenesObjectsComeFromItsFile()
    {
        Save("Scene/Title", "<object name='Canvas' fill='0'><object name='Start' fill='10'/></object>");
        _world.Scenes.Load("Title");
        _world.Step();
        // `fill='10'` leaves 10 on either side of a canvas 320 wide: 320 - 10 - 10 = 300.
        Assert.Equal(300, _world.Find("/Canvas/Start")!.Box!.Width);
    }

    [Fact]
    public void TheCheckNamesEveryMistakeInEveryFile()
    {
        Save("Good", "<object name='Good'><Label text='@KNOWN'/></object>");
        Save("Tuning", "<data type='Tuning'\n duration='long'/>");
        Save("Text", "<object name='Text'><Label text='@UNKNOWN'/></object>");
        Save("Picture", "<object name='Picture'><Image sprite='no/picture'/></object>");
        Save("Unclosed", "<object name='Unclosed'>");
        Save("Animation/Card", "<states><state name='A'>\n<curve of='Kard' alpha='0:0'/>\n<event call='Forward'/></state></states>");
        Save("Card", "<object name='Card'><Animator states='Animation/Card'/></object>");
        Save("Animation/Flip", "<states><state name='A' lenght='1'/>\n<state name='B' from='B'><event call='Show'/></state></states>");
        Save("Flip", "<object name='Flip'><Label/><Animator states='Animation/Flip'/><Button onClick='Play(A); Play(C)'/></object>");
        Save("Other", "<objekt/>");
        _world.Templates.Texts.Localized = key => key == "KNOWN" ? "text" : null;

        // The messages come sorted by file, and `Good` adds none. `Unclosed` is left out here and
        // tested by file and line alone, so the wording of its message stays open.
        Assert.Equal(
        [
            "Animation/Card.xml:2: there is no object 'Kard' below 'Card'",
            "Animation/Card.xml:3: no component beside the animator of 'Card' has a callable 'Forward'",
            "Animation/Flip.xml:1: state has no field 'lenght'",
            "Animation/Flip.xml:2: 'B' takes over from itself",
            "Animation/Flip.xml:2: 'Show' takes a value (String)",
            "Flip.xml:1: the animator of 'Flip' has no state 'C'",
            "Other.xml:1: 'objekt' is neither an object nor data nor states",
            "Picture.xml:1: Image.sprite: there is no picture 'no/picture'",
            "Text.xml:1: Label.text: there is no text 'UNKNOWN'",
            "Tuning.xml:2: Tuning.duration: 'long' is no number",
        ], _world.Templates.Check().Where(mistake => !mistake.StartsWith("Unclosed.xml:1: ")));
        Assert.Contains(_world.Templates.Check(), mistake => mistake.StartsWith("Unclosed.xml:1: "));
    }

    [Fact]
    public void ASavedFileShowsInTheNextCopy()
    {
        Save("Row", "<object name='Row'><Label text='old'/></object>");
        Assert.Equal("old", _world.Templates.Copy("Row").Get<Label>()!.text);
        // A failed copy still counts as interest in `Late`, so its arrival is reported, while that
        // of `Unused`, which nobody asked for, is not.
        _world.Templates.Copy("Late");
        var changed = new List<string>();
        _world.Templates.Changed += changed.Add;

        Save("Row", "<object name='Row'><Label text='new'/></object>");
        File.SetLastWriteTimeUtc(_folder["Row.xml"], DateTime.UnixEpoch); // both writes may fall into one tick of the clock
        Save("Late", "<object name='Late'/>");
        Save("Unused", "<object name='Unused'/>");
        _world.Templates.NoticeChanges();
        // A second look finds nothing new, or a name would stand twice in `changed`.
        _world.Templates.NoticeChanges();

        Assert.Equal(["Late", "Row"], changed.Order());
        Assert.Equal("new", _world.Templates.Copy("Row").Get<Label>()!.text);
    }

    void Save(string path, string xml)
    {
        string file = _folder[$"{path}.xml"];
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
    }
}
