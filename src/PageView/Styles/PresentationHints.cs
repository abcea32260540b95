/*
 * Translates the looks that old pages put in attributes into CSS text. Of joins what Css gives for
 * each attribute of an element, adds what a table cell takes from its table, and has Declaration
 * parse the result. SheetOf does the same for the document as a whole and returns a sheet instead
 * of declarations. Css leans on Align, Length, Color and FontSize to turn attribute values into
 * CSS ones.
 */
namespace Orvo.Pages;

using AngleSharp.Html.Dom;

/// <summary>Old pages say how they look in attributes: <c>bgcolor</c>, <c>align</c>, <c>width</c> and the like.</summary>
static class PresentationHints
{
    /// <summary>
    /// The same list is handed out for each element without hints, so nobody may add to it.
    /// </summary>
    static readonly List<Declaration> None = [];

    public static List<Declaration> Of(IElement element)
    {
        // An image button takes the hints of an image, such as width and border.
        string tag = element is IHtmlInputElement { Type: "image" } ? "img" : element.LocalName;
        bool isCell = tag is "td" or "th";
        // Skips the work for elements that cannot have hints. Cells are let through even without
        // attributes, since their table may speak for them.
        if (!isCell && (element.Attributes.Length == 0 || element.Attributes.Length == 1 && element.HasAttribute("class")))
            return None;
        string css = "";
        foreach (var attribute in element.Attributes)
            css += Css(tag, attribute.Name, attribute.Value.Trim());
        // What comes from the table is put in front, so that the cell's own attributes stand later
        // and win: with a bordercolor on the cell, "solid" follows the table's "inset".
        if (isCell && element.Closest("table") is { } table)
        {
            if (table.GetAttribute("cellpadding") is { } padding)
                css = $"padding:{Length(padding)};{css}";
            // A border attribute without a value counts as a border. Cells get 1px whatever the
            // number: border="5" makes only the table's own edge 5px wide.
            if (table.GetAttribute("border") is not (null or "0"))
                css = $"border-width:1px;border-style:{(table.HasAttribute("bordercolor") ? "solid" : "inset")};{css}";
        }

        return css == "" ? None : Declaration.ParseAll(css);
    }

    /// <summary>What a page says about all its links, and what tables do not take over in pages without a doctype.</summary>
    public static string SheetOf(IDocument document)
    {
        string links = document.Body?.GetAttribute("link") is { } color ? $"a[href] {{ color: {Color(color)} }}" : "";
        string tables = document.CompatMode == "BackCompat"
            ? "table { font-size: medium; font-weight: normal; line-height: normal; white-space: normal; text-align: start }"
            : "";
        // The rules sit in a layer because, in CSS, normal rules outside layers win over those
        // within, whatever their selectors weigh.
        return $"@layer hints {{ {links} {tables} }}";
    }

    /// <summary>
    /// Each piece ends in a semicolon so that pieces can be strung together: width="50" and
    /// bgcolor="ff0000" on a cell give "width:50px;background-color:#ff0000;". An attribute that
    /// means nothing on its tag gives an empty string.
    /// </summary>
    static string Css(string tag, string name, string value) => name switch
    {
        "width" when tag is "img" or "svg" or "table" or "td" or "th" or "col" or "colgroup" or "hr" or "iframe" or "video" or "object" or "embed" =>
            $"width:{Length(value)};",
        "height" when tag is "img" or "svg" or "table" or "td" or "th" or "tr" or "iframe" or "video" or "object" or "embed" =>
            $"height:{Length(value)};",
        "bgcolor" => $"background-color:{Color(value)};",
        "bordercolor" => $"border-color:{Color(value)};border-style:solid;",
        "background" => $"background-image:url({value});",
        "text" when tag == "body" => $"color:{Color(value)};",
        "color" when tag is "font" or "hr" => tag == "font" ? $"color:{Color(value)};" : $"border-color:{Color(value)};background-color:{Color(value)};",
        "face" when tag == "font" => $"font-family:{value};",
        "size" when tag == "font" => $"font-size:{FontSize(value)};",
        "size" when tag == "hr" => $"box-sizing:border-box;height:{Length(value)};{(value == "1" ? "border-bottom-width:0;" : "")}",
        "dir" => value == "rtl" ? "text-align:right;" : "",
        "align" => Align(tag, value.ToLowerInvariant()),
        "valign" => $"vertical-align:{value.ToLowerInvariant()};",
        "nowrap" => "white-space:nowrap;",
        "border" when tag is "table" or "img" =>
            value == "0" ? "border-width:0;" : $"border-width:{Length(value == "" ? "1" : value)};border-style:{(tag == "img" ? "solid" : "outset")};",
        "cellspacing" when tag == "table" => $"border-spacing:{Length(value)};",
        "hspace" => $"margin-left:{Length(value)};margin-right:{Length(value)};",
        "vspace" => $"margin-top:{Length(value)};margin-bottom:{Length(value)};",
        "clear" when tag == "br" => $"clear:{(value == "all" ? "both" : value)};",
        "type" when tag is "ol" or "li" => value switch
        {
            "a" => "list-style-type:lower-alpha;",
            "A" => "list-style-type:upper-alpha;",
            "i" => "list-style-type:lower-roman;",
            "I" => "list-style-type:upper-roman;",
            _ => "",
        },
        "type" when tag == "ul" => $"list-style-type:{value};",
        "hidden" when value != "until-found" => "display:none;",
        _ => "",
    };

    /// <summary>
    /// Expects the value in small letters. The one attribute means a float, a vertical place,
    /// margins or the text's alignment, depending on the tag. A centred hr needs no declaration
    /// here, and on tags not listed "center" and "middle" both become "-webkit-center".
    /// </summary>
    static string Align(string tag, string value) => tag switch
    {
        "img" or "iframe" => value switch
        {
            "left" or "right" => $"float:{value};",
            "middle" => "vertical-align:baseline-middle;",
            "absmiddle" => "vertical-align:middle;",
            _ => $"vertical-align:{value};",
        },
        "table" => value == "center" ? "margin-left:auto;margin-right:auto;" : $"float:{value};",
        "hr" => value == "left" ? "margin-left:0;" : value == "right" ? "margin-right:0;" : "",
        "caption" => $"caption-side:{value};",
        _ => $"text-align:{(value is "center" or "middle" ? "-webkit-center" : value)};",
    };

    /// <summary>
    /// Only a value that ends in a digit gets a unit: "50" becomes "50px", while "50%" and an empty
    /// value stay as they are.
    /// </summary>
    static string Length(string value) => value.Length > 0 && char.IsAsciiDigit(value[^1]) ? value + "px" : value;

    /// <summary>
    /// Puts back a missing "#": "ffcc00" becomes "#ffcc00", while "red" stays because it is not all
    /// hex digits.
    /// </summary>
    static string Color(string value) => value.Length is 3 or 6 && value.All(char.IsAsciiHexDigit) ? "#" + value : value;

    /// <summary>
    /// Relative sizes count from 3 and not from the text around, so "+1" equals "4". What is not
    /// listed gets the 16px of size 3.
    /// </summary>
    static string FontSize(string value) => value switch
    {
        "1" => "10px",
        "2" or "-1" => "13px",
        "4" or "+1" => "18px",
        "5" or "+2" => "24px",
        "6" or "+3" => "32px",
        "7" or "+4" => "48px",
        _ => "16px",
    };
}
