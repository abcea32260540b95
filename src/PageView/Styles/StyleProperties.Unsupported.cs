/*
 * Gives table entries to properties that pages may set without effect: setting one writes nothing
 * to the style and at most reports the name and value through the scope.
 */
namespace Orvo.Pages;

/// <content>Properties that would change how a page looks, and do nothing here. Authors find them in the log.</content>
static partial class StyleProperties
{
    static IEnumerable<(string, StyleProperty)> UnsupportedProperties()
    {
        string[] names =
        [
            "columns", "column-count", "column-width", "column-span", "container", "container-type", "writing-mode", "direction", "shape-outside",
            "initial-letter", "position-area", "offset-path", "perspective", "mix-blend-mode", "background-blend-mode", "backdrop-filter", "box-reflect",
            "empty-cells", "text-align-last", "text-emphasis",
        ];
        return names.Select(name => (name, Unsupported(name)));
    }

    static StyleProperty Unsupported(string name) => new((scope, text) =>
    {
        // These values ask for nothing special and stay silent: column-count: auto passes,
        // column-count: 2 is reported.
        if (text is not ("none" or "auto" or "normal" or "ltr" or "horizontal-tb" or "show"))
            scope.ReportUnsupported(name, text);
    }, (_, _) => { }, isInherited: false);
}
