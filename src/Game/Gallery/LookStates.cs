/*
 * Fills two reference pages from live data, so a colour, style or icon that is added turns up
 * without a change here. ColoursAndText reads the "Look" data through the world's templates, and
 * Icons goes through the names of the vector shapes. Each adds one labelled item per entry and
 * then waits a single step.
 */
namespace Orvo.Gallery;

using Orvo.Art;
using Orvo.Engine;

/// <summary>What templates can name: colours, text styles and icons.</summary>
static class LookStates
{
    [State("Look/Colours and text")]
    static IEnumerator<Wait> ColoursAndText(Stage stage)
    {
        var templates = stage.World.Templates;
        var look = templates.Data<Look>("Look")!;
        var page = stage.Copy("Prefab/Gallery/Look");
        foreach (var colour in look.color)
        {
            var swatch = templates.Copy("Prefab/Gallery/Colour", page.Find("Colours"));
            swatch.Find<Image>("Fill")!.color = Color.Parse(colour.value);
            swatch.Find<Text>("Name")!.text = colour.name;
        }

        foreach (var style in look.style)
        {
            var item = new SceneObject(style.name, page.Find("Styles"));
            // Set in both directions, since these items are built in code and have no template to
            // give them a size.
            item.Add<Sizing>().fit = Fit.both;
            var text = item.Add<Text>();
            text.style = look.FindStyle(style.name);
            // Each sample is written in the style it names, followed by size and line height in
            // whole numbers, such as "name 16 / 24".
            text.text = $"{style.name} {style.size:0} / {style.line:0}";
        }

        yield return Wait.Step;
    }

    [State("Look/Icons")]
    static IEnumerator<Wait> Icons(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/Icons");
        // Other shapes share this list of names; the prefix picks the icons, and is cut off again
        // for the label.
        foreach (string name in VectorShape.Names.Where(static name => name.StartsWith("icon/", StringComparison.Ordinal)))
        {
            var icon = stage.World.Templates.Copy("Prefab/Gallery/Icon", page.Find("Content"));
            icon.Find<Image>("Picture")!.sprite = World.The<Pictures>()[name];
            icon.Find<Text>("Name")!.text = name["icon/".Length..];
        }

        yield return Wait.Step;
    }
}
