namespace Orvo.Localizations;

/// <summary>How a text looks in one language.</summary>
public partial class Localization
{
    public enum FontStyleType
    {
        Normal,
        Bold,
    }

    /// <summary>What becomes of lines that are longer than the box is wide.</summary>
    public enum HorizontalOverflowType
    {
        Wrap,
        Overflow,
    }

    /// <summary>What becomes of lines below the box.</summary>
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

        /// <summary>It takes the largest size from <see cref="MinSize"/> on for which there is room.</summary>
        public bool BestFit;

        public float MinSize = 10, MaxSize = 40;

        internal TextLook Look => new(
            FontStyle == FontStyleType.Bold,
            BestFit ? MaxSize : FontSize,
            BestFit ? MinSize : 0,
            HorizontalOverflow == HorizontalOverflowType.Wrap,
            VerticalOverflow == VerticalOverflowType.Truncate ? TextOverflow.cut : TextOverflow.show);
    }

    /// <summary>All of a text that a language may change.</summary>
    internal readonly record struct TextLook(bool Bold, float Size, Shrinking Fit, bool Wrap, TextOverflow Overflow)
    {
        public static TextLook Of(Text text) => new(text.bold, text.size, text.fit, text.wrap, text.overflow);

        public void ApplyTo(Text text) => (text.bold, text.size, text.fit, text.wrap, text.overflow) = this;
    }
}
