/*
 * Lists what the look data and the pictures offer, one copied template for each entry. Colours and
 * Styles both start with Open, which gives them the data and the part of the page to fill, while
 * Icons fills a page of its own from the names of the vector shapes. Each ends with one step, so
 * the new entries are laid out before the state is over.
 */
namespace Orvo.Gallery;

using Orvo.Art;

/// <summary>The things that templates can name: colours, text styles and icons.</summary>
static class LookStates
{
    [State("Look/Colours")]
    static IEnumerator<Wait> Colours(Stage stage)
    {
        var (look, list) = Open(stage, "Colours");
        foreach (var colour in look.color)
        {
            var swatch = stage.World.Templates.Copy("Prefab/Gallery/Colour", list);
            swatch.Find<Image>("Fill")!.color = Color.Parse(colour.value);
            swatch.SetText("Name", colour.name);
            swatch.SetText("Value", colour.value);
        }

        yield return Wait.Step;
    }

    [State("Look/Text styles")]
    static IEnumerator<Wait> Styles(Stage stage)
    {
        var (look, list) = Open(stage, "Styles");
        // Largest first. Size 24 on a line of 30 in bold is labelled "24 / 30 bold: " and the
        // name.
        foreach (var style in look.style.OrderByDescending(static style => style.size))
        {
            var line = stage.World.Templates.Copy("Prefab/Gallery/Style", list);
            line.Find<Text>("Sample")!.style = look.FindStyle(style.name);
            line.SetText("Name", $"{style.size:0} / {style.line:0}{(style.bold ? " bold" : "")}: {style.name}");
        }

        yield return Wait.Step;
    }

    [State("Look/Icons")]
    static IEnumerator<Wait> Icons(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/Icons");
        foreach (string name in VectorShape.Names.Where(static name => name.StartsWith("icon/", StringComparison.Ordinal)))
        {
            var icon = stage.World.Templates.Copy("Prefab/Gallery/Icon", page.Find("Content"));
            icon.Find<Image>("Picture")!.sprite = World.The<Pictures>()[name];
            // Cuts the prefix that the filter has made sure of: "icon/abc" becomes "abc".
            icon.SetText("Name", name["icon/".Length..]);
        }

        yield return Wait.Step;
    }

    static (Look Look, SceneObject List) Open(Stage stage, string part)
    {
        // The page holds a part for each caller, and the one asked for is switched on here.
        var list = stage.Copy("Prefab/Gallery/Look").Find(part)!;
        list.IsActive = true;
        return (stage.World.Templates.Data<Look>("Look")!, list);
    }
}
