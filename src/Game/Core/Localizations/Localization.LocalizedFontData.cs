namespace Orvo.Localizations;

/// <summary>The look of a text in one language.</summary>
public partial class Localization
{
    public enum FontStyleType
    {
        Normal,
        Bold,
    }

    /// <summary>The ways to treat lines that are longer than the box is wide.</summary>
    public enum HorizontalOverflowType
    {
        Wrap,
        Overflow,
    }

    /// <summary>The ways to treat lines below the box.</summary>
    public enum VerticalOverflowType
    {
        Truncate,
        Overflow,
    }

    public sealed class LocalizedFontData
    {
        public string Language = "";
        public bool ToUpper;
        public FontStyleType FontStyle;
        public float FontSize = 14;
        public HorizontalOverflowType HorizontalOverflow;
        public VerticalOverflowType VerticalOverflow;

        /// <summary>Whether it takes the largest size for which there is room, from <see cref="MinSize"/> to <see cref="MaxSize"/>.</summary>
        public bool BestFit;

        public float MinSize = 10, MaxSize = 40;

        internal TextLook Look => new(
            FontStyle == FontStyleType.Bold,
            BestFit ? MaxSize : FontSize,
            BestFit ? MinSize : 0,
            HorizontalOverflow == HorizontalOverflowType.Wrap,
            VerticalOverflow == VerticalOverflowType.Truncate ? TextOverflow.cut : TextOverflow.show);
    }

    /// <summary>All that a language may change of a text.</summary>
    internal readonly record struct TextLook(bool Bold, float Size, Shrinking Fit, bool Wrap, TextOverflow Overflow)
    {
        public static TextLook Of(Text text) => new(text.bold, text.size, text.fit, text.wrap, text.overflow);

        public void ApplyTo(Text text)
        {
            text.bold = Bold;
            text.size = Size;
            text.fit = Fit;
            text.wrap = Wrap;
            text.overflow = Overflow;
        }
    }
}
