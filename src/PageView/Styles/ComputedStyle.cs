namespace Orvo.Pages;

/// <summary>Everything that the rules say about one element, as numbers. Sides run top, right, bottom, left; corners from the top left.</summary>
sealed class ComputedStyle
{
    /// <summary>What an element has that no rule speaks of.</summary>
    public static readonly ComputedStyle Initial = new();

    public TextStyle Text = new();

    /// <summary>The page's own properties, such as <c>--gap</c>.</summary>
    public Dictionary<string, string>? Variables;

    public Display Display;
    public Position Position;
    public FloatSide Float;
    public Clear Clear;
    public int? Order, ZIndex;
    public Length Top = Length.Auto, Right = Length.Auto, Bottom = Length.Auto, Left = Length.Auto;
    public Length Width = Length.Auto, Height = Length.Auto, MaxWidth = Length.Auto, MaxHeight = Length.Auto;
    public Length MinWidth = Length.Auto, MinHeight = Length.Auto;
    public float? AspectRatio;
    public BoxSizing BoxSizing;
    public Length MarginTop, MarginRight, MarginBottom, MarginLeft;
    public Length PaddingTop, PaddingRight, PaddingBottom, PaddingLeft;
    public BorderSide BorderTop = new(3, BorderStyle.None, null), BorderRight = new(3, BorderStyle.None, null);
    public BorderSide BorderBottom = new(3, BorderStyle.None, null), BorderLeft = new(3, BorderStyle.None, null);
    public Length RadiusTopLeft, RadiusTopRight, RadiusBottomRight, RadiusBottomLeft;
    public BorderSide Outline = new(3, BorderStyle.None, null);
    public float OutlineOffset;
    public BorderPicture BorderPicture = BorderPicture.None;

    public SKColor BackgroundColor;
    public BackgroundImage?[] BackgroundImages = [];
    public BackgroundSize[] BackgroundSizes = [BackgroundSize.Natural];
    public BackgroundPosition[] BackgroundPositions = [default];
    public string[] BackgroundRepeats = ["repeat"];
    public BackgroundClip BackgroundClip, BackgroundOrigin = BackgroundClip.PaddingBox;
    public Shadow[] Shadows = [];
    public float Opacity = 1;
    public Overflow OverflowX, OverflowY;
    public TransformStep[] Transform = [];
    public TransformStep? Translate, Rotate, Scale;
    public Filter[] Filters = [];
    public ClipShape? ClipPath, OldClip;

    /// <summary>Its backgrounds say where the box can be seen.</summary>
    public ComputedStyle? Mask;

    public BackgroundPosition TransformOrigin = BackgroundPosition.Center;

    public VerticalAlign VerticalAlign;

    /// <summary>How far above the baseline, in place of a word.</summary>
    public Length? Raise;

    public TableSizing TableLayout;
    public TextOverflow TextOverflow;
    public int LineClamp;
    public ObjectFit ObjectFit;
    public BackgroundPosition ObjectPosition = BackgroundPosition.Center;
    public string? Content;
    public string? CounterReset, CounterIncrement;
    public string? Appearance;

    /// <summary>Animations are not played: what they would leave behind holds at once.</summary>
    public string Animation = "";

    public bool KeepsAnimation;

    public FlexDirection FlexDirection;
    public FlexWrap FlexWrap;
    public LegacyFlex LegacyFlex;
    public float Grow, Shrink = 1;
    public Length Basis = Length.Auto;
    public Length ColumnGap, RowGap;
    public Alignment JustifyContent = Alignment.Normal, AlignItems = Alignment.Normal;
    public Alignment AlignContent = Alignment.Normal, AlignSelf, JustifyItems = Alignment.Normal, JustifySelf;
    public string GridColumns = "none", GridRows = "none", GridAutoRows = "auto", GridAutoColumns = "auto", GridAreas = "none";
    public string GridColumnStart = "auto", GridColumnEnd = "auto", GridRowStart = "auto", GridRowEnd = "auto";
    public GridFlow GridFlow;
    public bool GridIsDense;

    /// <summary>The style of the text in a box: only what it takes over.</summary>
    public ComputedStyle ForText => _forText ??= new ComputedStyle { Text = Text, Display = Display.Block };

    /// <summary>The same for a child of a flex box or a grid, made once.</summary>
    public ComputedStyle? AsBlock;

    ComputedStyle? _forText;

    /// <summary>A copy to be changed: styles are shared.</summary>
    public ComputedStyle Copy()
    {
        var copy = (ComputedStyle)MemberwiseClone();
        copy._forText = copy.AsBlock = null;
        return copy;
    }

    public ComputedStyle With(Display display)
    {
        var copy = Copy();
        copy.Display = display;
        copy.Float = FloatSide.None;
        return copy;
    }

    /// <summary>The style with <c>line-height: normal</c>: fields in the browser's own look know no other.</summary>
    public ComputedStyle WithFontsLineHeight()
    {
        if (float.IsNaN(Text.LineHeight))
            return this;
        var copy = Copy();
        copy.Text.LineHeightFactor = copy.Text.LineHeightPixels = null;
        return copy;
    }

    public ComputedStyle WithoutScrolling()
    {
        var copy = Copy();
        copy.OverflowX = copy.OverflowY = Overflow.Visible;
        return copy;
    }

    /// <summary>How far <c>position: relative</c> moves an element.</summary>
    /// <param name="height">Null if it is not definite.</param>
    public SKPoint RelativeShift(float width, float? height)
    {
        static float? Offset(Length length, float? size) => length.IsNumber && (size != null || !length.IsRelative) ? length.In(size ?? 0) : null;
        return Position != Position.Relative ? default
            : new SKPoint(Offset(Left, width) ?? -Offset(Right, width) ?? 0, Offset(Top, height) ?? -Offset(Bottom, height) ?? 0);
    }

    public Edges Borders => new(BorderTop.Used, BorderRight.Used, BorderBottom.Used, BorderLeft.Used);

    /// <param name="room">The width that shares count of.</param>
    public Edges PaddingIn(float room) => new(PaddingTop.In(room), PaddingRight.In(room), PaddingBottom.In(room), PaddingLeft.In(room));

    /// <summary>Whether it would stand in the text if it were not positioned. Without offsets it still begins there.</summary>
    public bool WasInlineLevel;

    public bool IsAbsolutelyPositioned => Position is Position.Absolute or Position.Fixed;

    public bool IsPositioned => Position != Position.Static;

    public bool IsTransformed => Transform.Length > 0 || (Translate ?? Rotate ?? Scale) != null;

    public ClipShape? Cut => ClipPath ?? (IsAbsolutelyPositioned ? OldClip : null);

    public bool IsMasked => Mask?.BackgroundImages is [not null, ..];

    /// <summary>Whether something is done to the box and all in it as one picture.</summary>
    public bool HasEffects => Opacity < 1 || IsTransformed || Filters.Length > 0 || Cut != null || IsMasked;

    public bool IsInlineLevel => Display is Display.Inline or Display.InlineBlock or Display.InlineFlex or Display.InlineGrid or Display.InlineTable;

    public bool Clips => OverflowX != Overflow.Visible || OverflowY != Overflow.Visible;

    /// <summary>Such boxes can scroll, if only by scripts. Floats and margins stay inside.</summary>
    public bool Scrolls => OverflowX is not (Overflow.Visible or Overflow.Clip) || OverflowY is not (Overflow.Visible or Overflow.Clip);

    public bool IsHidden => Text.Visibility != Visibility.Visible;

    public SKColor ColorOf(in BorderSide side) => side.Color ?? Text.Color;
}
