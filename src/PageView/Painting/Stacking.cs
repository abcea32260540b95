namespace Orvo.Pages;

/// <summary>Which boxes lie above others.</summary>
static class Stacking
{
    /// <summary>Boxes with a place of their own, and those that are see-through or turned.</summary>
    public static bool IsRaised(Box box) => box is not Paragraph && (box.Style.IsPositioned || box.Style.HasEffects
        || box.Style.ZIndex != null && box.Parent!.IsFlexOrGrid);

    /// <summary>Whether the raised boxes inside belong to it, and not to one round it.</summary>
    public static bool IsContext(Box box) =>
        box.Style.HasEffects || box.Style.ZIndex != null || box.Style.Position is Position.Fixed or Position.Sticky;

    public static bool IsInFlow(Box box) => !IsRaised(box) && (box is Paragraph || box.Style.Float == FloatSide.None);

    /// <summary>The raised boxes that belong to a context, the lowest first.</summary>
    public static List<Box> RaisedIn(Box context)
    {
        var raised = new List<Box>();
        Collect(context, raised);
        return raised.Count < 2 ? raised : [.. raised.OrderBy(box => box.Style.ZIndex ?? 0)];
    }

    static void Collect(Box box, List<Box> raised)
    {
        foreach (var child in box.Children)
        {
            bool isRaised = IsRaised(child);
            if (isRaised)
                raised.Add(child);
            if (!isRaised || !IsContext(child))
                Collect(child, raised);
        }
    }
}
