namespace Orvo.Pages;

/// <summary>One of the two directions of a page, so that rules that hold for both are written once.</summary>
readonly record struct Axis(bool IsHorizontal)
{
    public static readonly Axis Horizontal = new(true), Vertical = new(false);

    public Axis Other => new(!IsHorizontal);

    public float SizeOf(Box box) => IsHorizontal ? box.Width : box.Height;

    public float MarginsOf(Box box) => SumOf(box.Margin);

    public float FrameOf(Box box) => SumOf(box.Frame);

    public float SumOf(Edges edges) => IsHorizontal ? edges.Across : edges.Down;

    public float StartOf(Edges edges) => IsHorizontal ? edges.Left : edges.Top;

    public Length SizeOf(ComputedStyle style) => IsHorizontal ? style.Width : style.Height;

    public Length MinSizeOf(ComputedStyle style) => IsHorizontal ? style.MinWidth : style.MinHeight;

    public Length GapOf(ComputedStyle style) => IsHorizontal ? style.ColumnGap : style.RowGap;

    public Alignment SelfAlignmentOf(ComputedStyle style) => IsHorizontal ? style.JustifySelf : style.AlignSelf;

    /// <summary>The inset property that counts from the start of the containing block.</summary>
    public Length InsetStartOf(ComputedStyle style) => IsHorizontal ? style.Left : style.Top;

    public Length InsetEndOf(ComputedStyle style) => IsHorizontal ? style.Right : style.Bottom;

    public bool HasAutoStart(ComputedStyle style) => (IsHorizontal ? style.MarginLeft : style.MarginTop).IsAuto;

    public bool HasAutoEnd(ComputedStyle style) => (IsHorizontal ? style.MarginRight : style.MarginBottom).IsAuto;

    public bool HasAutoMargin(ComputedStyle style) => HasAutoStart(style) || HasAutoEnd(style);

    /// <summary>Puts a box so that its margin begins at <paramref name="start"/>, counted from the border of the box round it.</summary>
    public void Move(Box box, float start)
    {
        if (IsHorizontal)
            box.X = start + box.Margin.Left;
        else
            box.Y = start + box.Margin.Top;
    }
}
