namespace Orvo.Pages;

/// <summary>What an element takes over from the one round it, unless it says otherwise.</summary>
struct TextStyle
{
    public string Family = "";
    public float Size = 16, Zoom = 1;

    /// <summary>Whether the page gave it in pixels, here or further out.</summary>
    public bool IsSizeFixed;

    public int Weight = 400;
    public bool IsItalic;
    public SKColor Color = SKColors.Black;

    /// <summary>The inside of letters, the line round them, and ticks and sliders; each has a colour by itself if it is left out.</summary>
    public SKColor? FillColor, StrokeColor, AccentColor;

    public float StrokeWidth;

    /// <summary>A number of font sizes, pixels, or neither: then the font decides.</summary>
    public float? LineHeightFactor, LineHeightPixels;

    public TextAlign Align;
    public TextTransform Transform;
    public WhiteSpace WhiteSpace;

    /// <summary>
    /// Whether the lines of a short text are about equally long, so that no word stands alone in the last. They end with sentences where they
    /// can, and never with a number whose noun follows.
    /// </summary>
    public bool IsBalanced;

    public OverflowWrap OverflowWrap;
    public WordBreak WordBreak;
    public LineBreak LineBreak;
    public float LetterSpacing, WordSpacing;
    public Length Indent;

    /// <summary>How drawings in the page are filled and outlined, as the page says it.</summary>
    public string Fill = "", Stroke = "", LineWidth = "";

    public Visibility Visibility;
    public string ListType = "disc";
    public string? ListPicture;
    public ListPosition ListPosition;
    public BorderCollapse BorderCollapse;
    public float SpacingX, SpacingY;
    public CaptionSide CaptionSide;
    public PointerEvents PointerEvents;
    public Shadow[] Shadows = [];

    /// <summary>Lines of this element and of all round it: every one keeps its own colour.</summary>
    public TextLine[] Lines = [];

    public TextStyle()
    {
    }

    /// <summary>The height of a line. Not a number where the font decides (<c>normal</c>).</summary>
    public readonly float LineHeight => LineHeightFactor * Size ?? LineHeightPixels ?? float.NaN;

    public readonly bool Wraps => WhiteSpace is not (WhiteSpace.Nowrap or WhiteSpace.Pre);

    public readonly bool KeepsSpaces => WhiteSpace is WhiteSpace.Pre or WhiteSpace.PreWrap or WhiteSpace.BreakSpaces;

    public readonly bool KeepsBreaks => KeepsSpaces || WhiteSpace == WhiteSpace.PreLine;
}
