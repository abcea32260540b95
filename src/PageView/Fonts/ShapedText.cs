namespace Orvo.Pages;

/// <summary>A word as glyphs, ready to be drawn anywhere.</summary>
sealed class ShapedText(string source, SKTextBlob? glyphs, float[] ends, float ascent, float descent, bool isTrimmed)
{
    public string Source => source;

    public SKTextBlob? Glyphs => glyphs;

    public float Width => ends.Length == 0 ? 0 : ends[^1];

    /// <summary>The place at which each character of the word ends.</summary>
    public ReadOnlySpan<float> Ends => ends;

    public float WidestLetter
    {
        get
        {
            float widest = 0, start = 0;
            foreach (float end in ends)
            {
                widest = Math.Max(widest, end - start);
                start = end;
            }

            return widest;
        }
    }

    /// <summary>Whether the word's first sign has lost its empty half.</summary>
    public bool IsTrimmed => isTrimmed;

    /// <summary>The room above the baseline that letters from other fonts need; 0 without any.</summary>
    public float Ascent => ascent;

    public float Descent => descent;
}
