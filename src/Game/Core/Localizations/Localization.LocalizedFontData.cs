namespace Orvo.Localizations;

using Orvo.Engine;

/// <summary>How a text looks in one language.</summary>
public partial class Localization
{
    public sealed class LocalizedFontData
    {
        public string Language = "";
        public bool ToUpper, Bold;
        public float FontSize = 14;

        /// <summary>Long lines go on below instead of leaving the box.</summary>
        public bool Wrap = true;
        public TextOverflow VerticalOverflow = TextOverflow.cut;

        /// <summary>It takes the largest size from <see cref="MinSize"/> on for which there is room.</summary>
        public bool BestFit;
        public float MinSize = 10, MaxSize = 40;

        internal static LocalizedFontData Of(Text text, bool toUpper) => new()
        {
            ToUpper = toUpper,
            Bold = text.bold,
            FontSize = text.size,
            Wrap = text.wrap,
            VerticalOverflow = text.overflow,
            BestFit = text.fit > 0,
            MinSize = text.fit,
            MaxSize = text.size,
        };

        internal void ApplyTo(Text text)
        {
            (text.bold, text.wrap, text.overflow) = (Bold, Wrap, VerticalOverflow);
            (text.size, text.fit) = BestFit ? (MaxSize, MinSize) : (FontSize, 0);
        }
    }
}
