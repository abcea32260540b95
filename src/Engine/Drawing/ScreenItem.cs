namespace Orvo.Engine;

/// <summary>A thing that a player can see or press now, on a canvas or in space.</summary>
/// <param name="Type">The type of the control or list, or else of what draws it.</param>
/// <param name="Text">The words on it. On controls, these are all texts that belong to them.</param>
/// <param name="Area">The area in pixels of the window, without what is cut off.</param>
public readonly record struct ScreenItem(SceneObject Object, string Type, string Text, SKRect Area, bool IsEnabled)
{
    /// <summary>Finds all such things, in the order of the tree.</summary>
    public static List<ScreenItem> In(World world)
    {
        var visible = new VisibleObjects();
        visible.Collect(world, World.The<Display>().Layout.Area);
        var items = new List<ScreenItem>();
        foreach (ref readonly var drawn in visible.Renderers)
        {
            var item = drawn.Renderer.Object;
            if ((items is [.., var last] && last.Object == item) || IsClear(drawn.Renderer))
                continue;
            var area = AreaOf(drawn.Renderer, visible.BranchOf(drawn), visible);
            if (area.Width < 1 || area.Height < 1)
                continue;
            var control = item.Get<Control>();
            var type = control ?? item.Get<Scroll>() ?? (Component)drawn.Renderer;
            items.Add(new ScreenItem(item, type.GetType().Name, control == null ? TextOn(item) : TextIn(item), area, control?.IsInteractable ?? true));
        }

        return items;
    }

    /// <summary>Whether nothing is seen of it. A thing that can be pressed counts all the same.</summary>
    static bool IsClear(Renderer renderer) => renderer switch
    {
        SurfaceRenderer surface => surface.color.A * surface.GetNumber("_Alpha") <= 0,
        Text { color.A: <= 0 } => renderer.Object.Get<Control>() == null,
        Image { color.A: <= 0 } => renderer.Object.Above<IClickable>() == null && renderer.Object.Above<IPressable>() == null
            && renderer.Object.Get<IDraggable>() == null,
        _ => false,
    };

    static string TextOn(SceneObject item) => item.Get<Text>() is { IsRunning: true } text ? text.Letters : item.Get<Text3D>()?.text ?? "";

    /// <summary>Joins the texts in a control, without those of other controls in it: a dialog's backdrop must not answer to the words of its buttons.</summary>
    static string TextIn(SceneObject item) => string.Join(' ', item.All<Text>()
        .Where(text => text is { IsRunning: true, text.Length: > 0 } && text.Object.Above<Control>()?.Object == item)
        .Select(static text => text.Letters));

    /// <summary>Finds the upright rectangle round what is drawn.</summary>
    static SKRect AreaOf(Renderer renderer, in Branch branch, VisibleObjects visible)
    {
        var canvas = branch.Canvas is { IsInSpaceForAll: false } flat ? flat : null;
        var camera = canvas == null ? visible.FirstToSee(branch.Layer) : null;
        if (renderer.Bounds is not var (min, max) || (canvas == null && camera == null) || (branch.Canvas == null && renderer is Graphic))
            return SKRect.Empty;

        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var corner in (ReadOnlySpan<Vector2>)[min, max, new(min.X, max.Y), new(max.X, min.Y)])
        {
            var point = Vector3.Transform(new Vector3(corner, 0), renderer.Object.Matrix);
            var pixel = canvas?.ToPixels(point) ?? camera!.ToPixels(point).AsVector2();
            least = Vector2.Min(least, pixel);
            most = Vector2.Max(most, pixel);
        }

        bool isBehind = camera is { size: <= 0 } && camera.ToPixels(renderer.Object.Position).Z <= 0;
        return isBehind ? SKRect.Empty : SKRect.Intersect(new SKRect(least.X, least.Y, most.X, most.Y), branch.Clip);
    }
}
