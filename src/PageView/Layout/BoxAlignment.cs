namespace Orvo.Pages;

/// <summary>Where things stand in the room that they leave free, by the words of CSS Box Alignment.</summary>
static class BoxAlignment
{
    /// <summary>How a box is aligned along the vertical axis of the one round it, or the cross axis of a flex container.</summary>
    public static Alignment AlignSelfOf(Box box, Box child) => OwnAlignSelfOf(box, child) is var align and not Alignment.Normal ? align : Alignment.Stretch;

    /// <summary>As <see cref="AlignSelfOf"/>, but pictures and the like take <c>normal</c> for something else than <c>stretch</c>.</summary>
    public static Alignment OwnAlignSelfOf(Box box, Box child)
    {
        var own = child is Paragraph ? Alignment.Auto : child.Style.AlignSelf;
        var align = own == Alignment.Auto ? box.Style.AlignItems : own;
        return align == Alignment.Auto ? Alignment.Normal : align;
    }

    /// <summary>How a box is aligned along the horizontal axis of the one round it. Flex containers know nothing of it.</summary>
    public static Alignment JustifySelfOf(Box box, Box child)
    {
        var own = child is Paragraph || child.Style.JustifySelf == Alignment.Auto ? box.Style.JustifyItems : child.Style.JustifySelf;
        return own == Alignment.Auto ? Alignment.Normal : own;
    }

    /// <summary>Left and right mean nothing to a column.</summary>
    public static Alignment JustifyContentOf(ComputedStyle style) => style.JustifyContent switch
    {
        Alignment.Right when style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse => Alignment.End,
        Alignment.Left or Alignment.Right => Alignment.Start,
        var other => other,
    };

    public static bool Stretches(Alignment how) => how is Alignment.Normal or Alignment.Stretch;

    /// <summary>How far from the start something stands that leaves so much free.</summary>
    public static float Shift(Alignment how, float free) => how switch
    {
        Alignment.Center => free / 2,
        Alignment.End or Alignment.FlexEnd or Alignment.Right => free,
        _ => 0,
    };

    /// <summary>Margins that the page leaves open put a box in the middle or at the right.</summary>
    public static float Shift(Box box, Box child, float width, float room)
    {
        float free = room - width - child.Margin.Across;
        if (child.Style.MarginLeft.IsAuto)
            return Math.Max(0, child.Style.MarginRight.IsAuto ? free / 2 : free);
        if (child.Style.MarginRight.IsAuto)
            return 0;
        return box.Style.Text.Align == TextAlign.CenterAll ? Math.Max(0, free / 2) : Shift(JustifySelfOf(box, child), free);
    }

    /// <summary>Where the first thing begins, and what lies between two besides the gap.</summary>
    /// <param name="isReverse">Whether the first thing stands at the end of the page's own direction, which is also what is counted from.</param>
    public static (float Start, float Between) Distribute(Alignment how, bool isReverse, float free, int count)
    {
        bool sharesSpace = how is Alignment.SpaceBetween or Alignment.SpaceAround or Alignment.SpaceEvenly;
        return how switch
        {
            Alignment.SpaceBetween when free < 0 => default,
            _ when sharesSpace && free < 0 => (Shift(FromStart(Alignment.Start, isReverse), free), 0), // the start stays in sight
            Alignment.SpaceBetween when count > 1 => (0, free / (count - 1)),
            Alignment.SpaceAround => (free / count / 2, free / count),
            Alignment.SpaceEvenly => (free / (count + 1), free / (count + 1)),
            _ => (Shift(FromStart(how, isReverse), free), 0),
        };
    }

    /// <summary>Start and end are those of the page, flex-start and flex-end those of the container, which may run the other way.</summary>
    public static Alignment FromStart(Alignment align, bool isReverse) => align switch
    {
        Alignment.Start => isReverse ? Alignment.FlexEnd : Alignment.FlexStart,
        Alignment.End => isReverse ? Alignment.FlexStart : Alignment.FlexEnd,
        _ => align,
    };
}
