namespace Orvo.Engine;

using SkiaSharp;

/// <summary>Something that a player can see on a canvas now.</summary>
/// <param name="Type">Of the control, else of the graphic.</param>
/// <param name="Text">What is written on it; on controls, all texts that belong to them.</param>
/// <param name="Area">In pixels of the window, without what is cut off.</param>
public readonly record struct ScreenItem(SceneObject Object, string Type, string Text, SKRect Area, bool IsEnabled)
{
    /// <summary>All of them, from back to front.</summary>
    public static List<ScreenItem> In(World world)
    {
        var visible = new VisibleObjects();
        visible.Collect(world, World.The<Display>().Layout.Area);
        var items = new List<ScreenItem>();
        foreach (ref readonly var drawn in visible.Renderers)
        {
            var item = drawn.Renderer.Object;
            if (drawn.Branch.Canvas is not { } canvas || drawn.Renderer is not Graphic || items is [.., var last] && last.Object == item)
                continue;
            var area = SKRect.Intersect(canvas.ToPixels(item), drawn.Branch.Clip);
            if (area.Width < 1 || area.Height < 1)
                continue;
            var control = item.Get<Control>();
            var type = (Component?)control ?? drawn.Renderer;
            string text = control == null ? item.Get<Text>()?.text ?? "" : string.Join(' ', item.All<Text>().Where(static text => text.IsRunning).Select(static text => text.text));
            items.Add(new ScreenItem(item, type.GetType().Name, text, area, control?.IsInteractable ?? true));
        }

        return items;
    }
}
