namespace Orvo.Pages;

using AngleSharp.Html.Dom;

/// <summary>Finds the places of elements.</summary>
static class PageElements
{
    /// <summary>Lists all that can be read or pressed and is at least partly in view.</summary>
    public static IEnumerable<PageElement> In(Box root, Viewport view)
    {
        var window = SKRect.Create(view.Width, view.Height);

        // On a long page it would take seconds to search the whole tree for each element.
        var boxes = new Dictionary<IElement, Box>();
        Collect(root);
        foreach (var element in Areas(root).Select(item => item.Element).Distinct())
        {
            string type = TypeOf(element);
            var part = PartWith(element);
            if (type == "" || BoundsOf(part, element) is not { } area || !area.IntersectsWith(window))
                continue;
            yield return new PageElement(PathOf(element), type, TextOf(element),
                view.ToPixels(SKRect.Intersect(area, window)), !element.HasAttribute("disabled"),
                StyleOf(part, element)!.Text.Color);
        }

        void Collect(Box box)
        {
            if (box.Element != null)
                boxes.TryAdd(box.Element, box);
            box.Children.ForEach(Collect);
        }

        Box PartWith(IElement element) => boxes.GetValueOrDefault(element) ?? (element.ParentElement is { } outer ? PartWith(outer) : root);
    }

    /// <summary>Finds what an element takes up in the window, turned and scaled with all that is round it.</summary>
    public static SKRect? BoundsOf(Box? root, IElement element)
    {
        if (AreaOf(root, element) is not { } area)
            return null;
        var matrix = SKMatrix.Identity;
        for (var box = BoxOf(root, element); box != null; box = box.Parent)
            matrix = box.Matrix?.PreConcat(matrix) ?? matrix;
        return matrix.MapRect(area);
    }

    /// <summary>Finds the area that the layout gives an element in the window, all its lines together.</summary>
    public static SKRect? AreaOf(Box? root, IElement element)
    {
        if (root == null)
            return null;
        if (Find(root, element) is { } box)
            return box.Area;
        SKRect? all = null;
        foreach (var (_, area) in Areas(root).Where(item => item.Element == element))
            all = all is { } known ? SKRect.Union(known, area) : area;
        return all;
    }

    /// <summary>Finds the box of an element or, for elements within text, that of the nearest one round them.</summary>
    public static Box? BoxOf(Box? root, IElement? element)
    {
        for (; element != null && root != null; element = element.ParentElement)
        {
            if (Find(root, element) is { } box)
                return box;
        }

        return null;
    }

    /// <summary>Finds how far the content of a box reaches, from its corner.</summary>
    public static SKSize ContentSize(Box box)
    {
        float right = 0, bottom = 0;
        foreach (var child in box.Children)
        {
            var end = ViewPlacer.EndOf(child);
            right = Math.Max(right, end.X - child.Area.Left + child.X + box.Padding.Right);
            bottom = Math.Max(bottom, end.Y - child.Area.Top + child.Y + box.Padding.Bottom);
        }

        return new SKSize(right, bottom);
    }

    /// <summary>Finds the style of an element; null if it is not shown.</summary>
    public static ComputedStyle? StyleOf(Box? root, IElement element)
    {
        if (root == null)
            return null;
        if (Find(root, element) is { } box)
            return box.Style;
        return InlineOf(root, element)?.Style;
    }

    static Inline? InlineOf(Box box, IElement element) => (box as Paragraph)?.Items.Find(item => item.Inline.Element == element)?.Inline
        ?? box.Children.Select(child => InlineOf(child, element)).FirstOrDefault(inline => inline != null);

    static Box? Find(Box box, IElement element)
    {
        if (box.Element == element)
            return box;
        foreach (var child in box.Children)
        {
            if (Find(child, element) is { } found)
                return found;
        }

        return null;
    }

    static IEnumerable<(IElement Element, SKRect Area)> Areas(Box box)
    {
        if (box.Element != null && !box.Style.IsHidden)
            yield return (box.Element, box.Area);
        for (var inline = box.Within; inline?.Parent != null; inline = inline.Parent)
        {
            if (inline.Element != null)
                yield return (inline.Element, box.Area);
        }

        if (box is Paragraph paragraph)
        {
            foreach (var frame in paragraph.Lines.SelectMany(line => line.Frames).Where(frame => frame.Inline.Element != null && !frame.Inline.Style.IsHidden))
            {
                var area = frame.Area;
                area.Offset(paragraph.Area.Left, paragraph.Area.Top);
                yield return (frame.Inline.Element!, area);
            }
        }

        foreach (var child in box.Children)
        {
            foreach (var item in Areas(child))
                yield return item;
        }
    }

    /// <summary>Names the kind of an element. Empty if it only holds others.</summary>
    static string TypeOf(IElement element) => element switch
    {
        IHtmlAnchorElement => "Link",
        IHtmlInputElement input => input.Type switch
        {
            "submit" or "button" or "reset" or "image" => "Button",
            "checkbox" or "radio" => "Toggle",
            "range" => "Slider",
            _ => "Input",
        },
        IHtmlTextAreaElement => "Input",
        IHtmlButtonElement => "Button",
        IHtmlSelectElement => "Choice",
        IHtmlImageElement => "Image",
        _ => element.HasAttribute("onclick") || element.GetAttribute("role") == "button" ? "Button"
            : element.ChildNodes.Any(node => node is IText text && !string.IsNullOrWhiteSpace(text.Data)) ? "Text" : "",
    };

    static string TextOf(IElement element) => element switch
    {
        IHtmlInputElement { Value: "", Placeholder: { } hint } => hint,
        IHtmlTextAreaElement { Value: "", Placeholder: { } hint } => hint,
        IHtmlInputElement { Type: "password" } input => new string('*', input.Value.Length),
        IHtmlInputElement input => input.Value,
        IHtmlTextAreaElement area => area.Value,
        IHtmlSelectElement select => select.SelectedOptions.FirstOrDefault()?.Text.Trim() ?? "",
        IHtmlImageElement image => image.AlternativeText ?? "",
        _ => string.Join(' ', element.TextContent.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)),
    };

    /// <summary>Writes the way to an element from the nearest one with an id: <c>#menu/li[2]/a</c>.</summary>
    static string PathOf(IElement element)
    {
        string path = "";
        for (IElement? at = element; at != null; at = at.ParentElement)
        {
            if (at.Id is { Length: > 0 } id)
                return $"#{id}{path}";
            if (at is IHtmlBodyElement)
                return $"page{path}";
            var alike = at.ParentElement?.Children.Where(other => other.LocalName == at.LocalName).ToList();
            path = $"/{at.LocalName}{(alike is { Count: > 1 } ? $"[{alike.IndexOf(at) + 1}]" : "")}{path}";
        }

        return path;
    }
}
