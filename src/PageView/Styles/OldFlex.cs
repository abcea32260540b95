namespace Orvo.Pages;

/// <summary>
/// The first form of flexible boxes, <c>display: -webkit-box</c>, in which many pages for phones are written. Its properties mean
/// nothing to today's form.
/// </summary>
record struct OldFlex(bool IsColumn, Alignment Pack, Alignment Align, float Share, bool IsUsed)
{
    /// <summary>Says the same in today's words.</summary>
    public static void Translate(ComputedStyle style, ComputedStyle parent)
    {
        ref var old = ref style.OldFlex;
        if (parent.OldFlex.IsUsed)
        {
            (style.Grow, style.Shrink, style.Basis) = (old.Share, old.Share, Length.Auto);
            if (old.Share > 0 && style.MinWidth.IsAuto)
                style.MinWidth = new Length(0);
        }

        if (style.Display is not (Display.OldFlex or Display.OldInlineFlex))
            return;
        bool isInline = style.Display == Display.OldInlineFlex;
        if (style.LineClamp > 0)
        {
            style.Display = isInline ? Display.InlineBlock : Display.FlowRoot; // there it serves nothing but to cut lines off
            return;
        }

        (style.Display, old.IsUsed) = (isInline ? Display.InlineFlex : Display.Flex, true);
        (style.FlexDirection, style.FlexWrap) = (old.IsColumn ? FlexDirection.Column : FlexDirection.Row, FlexWrap.Nowrap);
        (style.JustifyContent, style.AlignItems) = (old.Pack, old.Align);
    }
}
