namespace Orvo.Pages;

/// <summary>
/// The first form of flexible boxes, <c>display: -webkit-box</c>, in which many pages for phones are written. Its properties mean
/// nothing to today's form.
/// </summary>
record struct LegacyFlex(bool IsColumn, Alignment Pack, Alignment Align, float Share, bool IsUsed)
{
    /// <summary>Says the same in today's words.</summary>
    public static void Translate(ComputedStyle style, ComputedStyle parent)
    {
        ref var legacy = ref style.LegacyFlex;
        if (parent.LegacyFlex.IsUsed)
        {
            style.Grow = legacy.Share;
            style.Shrink = legacy.Share;
            style.Basis = Length.Auto;
            if (legacy.Share > 0 && style.MinWidth.IsAuto)
                style.MinWidth = new Length(0);
        }

        if (style.Display is not (Display.LegacyFlex or Display.LegacyInlineFlex))
            return;
        bool isInline = style.Display == Display.LegacyInlineFlex;
        if (style.LineClamp > 0)
        {
            style.Display = isInline ? Display.InlineBlock : Display.FlowRoot; // there it serves nothing but to cut lines off
            return;
        }

        style.Display = isInline ? Display.InlineFlex : Display.Flex;
        legacy.IsUsed = true;
        style.FlexDirection = legacy.IsColumn ? FlexDirection.Column : FlexDirection.Row;
        style.FlexWrap = FlexWrap.Nowrap;
        style.JustifyContent = legacy.Pack;
        style.AlignItems = legacy.Align;
    }
}
