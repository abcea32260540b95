namespace Orvo.Pages;

using Jint.Native;

/// <summary>What scripts ask about sizes, places and scrolling. They get it as it is at that moment, so the page may have to be laid out for them.</summary>
sealed class ScriptView(Func<PageScreen> findScreen, Action changed)
{
    static readonly double[] Nothing = new double[10];

    /// <summary>Answers <c>getBoundingClientRect</c>: left, top, width and height in the window.</summary>
    public double[] Area(JsValue element) => element.ToObject() is IElement found && PageElements.BoundsOf(Ready().Root, found) is { } area
        ? [area.Left, area.Top, area.Width, area.Height]
        : [0, 0, 0, 0];

    /// <summary>Answers the properties from <c>offsetLeft</c> to <c>scrollHeight</c>.</summary>
    public double[] Sizes(JsValue element)
    {
        var screen = Ready();
        if (element.ToObject() is IElement { LocalName: "html" })
            return [0, 0, screen.View.Width, screen.View.Height, 0, 0, screen.View.Width,
                screen.View.Height, screen.View.Width, MathF.Round(screen.Scroll.Most + screen.View.Height)];
        if (AreaOf(element) is not var (found, area))
            return Nothing;
        var box = PageElements.BoxOf(screen.Root, found);
        var border = box?.Element == found ? box!.Border : default;
        var offsetParent = box?.Parent;
        while (offsetParent is { Parent: not null, Element: null }
            or { Parent: not null, Style.IsPositioned: false, Element.LocalName: not ("td" or "th" or "table" or "body") })
            offsetParent = offsetParent.Parent;
        var origin = offsetParent is null or { Element.LocalName: "body" }
            ? new SKPoint(0, -screen.Scroll.Position)
            : new SKPoint(offsetParent.Area.Left + offsetParent.Border.Left, offsetParent.Area.Top + offsetParent.Border.Top);
        var content = box?.Element == found ? PageElements.ContentSize(box!) : default;
        return [.. new[]
        {
            area.Left - origin.X, area.Top - origin.Y, area.Width, area.Height, border.Left, border.Top, area.Width - border.Across, area.Height - border.Down,
            Math.Max(area.Width - border.Across, content.Width - border.Left), Math.Max(area.Height - border.Down, content.Height - border.Top),
        }.Select(size => Math.Round((double)size))];
    }

    public double[] Scroll(JsValue element)
    {
        var screen = Ready();
        if (IsPage(element))
            return [screen.Pan.Position, screen.Scroll.Position];
        return screen.States.Find(element.ToObject() as IElement) is { } state ? [state.ScrollX, state.ScrollY] : [0, 0];
    }

    public void ScrollTo(JsValue element, double x, double y)
    {
        var screen = Ready();
        if (IsPage(element))
        {
            screen.Pan.JumpTo((float)x);
            screen.Scroll.JumpTo((float)y);
        }
        else if (element.ToObject() is IElement inner)
        {
            screen.ScrollInside(inner, (float)x, (float)y);
        }
    }

    public void Show(JsValue element)
    {
        if (AreaOf(element) is var (_, area))
            Ready().Scroll.JumpTo(Ready().Scroll.Position + area.Top);
    }

    /// <summary>Tells that something looks different although the document is the same, such as the value of a field.</summary>
    public void Changed() => changed();

    /// <summary>Answers <c>elementFromPoint</c>: the way from the root to the element, as numbers of children. Null if there is none.</summary>
    public int[]? PathAt(double x, double y)
    {
        if (Ready().Root is not { } root || HitTest.ElementAt(root, new SKPoint((float)x, (float)y)) is not { } element)
            return null;
        var path = new Stack<int>();
        for (; element.ParentElement is { } parent; element = parent)
            path.Push(parent.Children.ToList().IndexOf(element));
        return [.. path];
    }

    public double[] View() => findScreen().View is var view ? [view.Width, view.Height, view.PixelsPerUnit] : [];

    PageScreen Ready()
    {
        var screen = findScreen();
        screen.Refresh();
        return screen;
    }

    (IElement Element, SKRect Area)? AreaOf(JsValue element) =>
        element.ToObject() is IElement found && PageElements.AreaOf(Ready().Root, found) is { } area ? (found, area) : null;

    static bool IsPage(JsValue element) => element.ToObject() is null or IElement { LocalName: "html" or "body" };
}
