namespace Orvo.Engine.Tests;

using System.Text;

public class LookTests
{
    readonly World _world = new();

    [Fact]
    public void TemplatesNameColoursStylesAndPictures()
    {
        Add("Look", """<data type="Look"><color name="gold" value="#FFC857"/><style name="title" size="14" line="18" color="gold" bold="true"/></data>""");
        Add("Label", """
            <object name="Label"><Text text="1 / 2" style="title" align="top right" outline="1.5 gold" shadow="2" gradient="white,gold" fit="0.85"/>
                <Image sprite="ui/gone" color="#FF000080"/></object>
            """);

        var label = _world.Templates.Copy("Label");
        var text = label.Get<Text>()!;
        Assert.Equal((14, Color.Parse("#FFC857"), true), (text.size, text.color, text.bold));
        var gold = Color.Parse("#FFC857");
        Assert.Equal((new Alignment(1, 0), new Outline(1.5f, gold), new Gradient(Color.White, gold)), (text.align, text.outline, text.gradient));
        Assert.Equal(Shadow.Usual with { Offset = new(2, -2) }, text.shadow);
        Assert.Equal(("ui/gone", 128 / 255f), (label.Get<Image>()!.sprite!.Name, label.Get<Image>()!.color.A));
        Assert.Equal("Label.xml:2: Image.sprite: there is no picture 'ui/gone'", Assert.Single(_world.Log.Entries).Message);
    }

    [Fact]
    public void ALiveRowIsCopiedWithWhatItShows()
    {
        var row = new SceneObject("Row").Add<Text>();
        row.Set($"{3} / {7}");
        row.color = Color.Black;

        var copy = _world.Templates.Copy(row.Object).Get<Text>()!;
        Assert.Equal(("3 / 7", Color.Black), (copy.text, copy.color));
    }

    void Add(string path, string xml) => _world.Templates.Add(path, Encoding.UTF8.GetBytes(xml));
}
