namespace Orvo.Pages;

using System.Globalization;
using AngleSharp.Html.Dom;

/// <summary>The values that a slider can have.</summary>
readonly record struct SliderRange(float Low, float High, float Step)
{
    public static SliderRange Of(IHtmlInputElement slider)
    {
        float low = CssNumbers.Parse(slider.Minimum) ?? 0;
        return new SliderRange(low, Math.Max(low, CssNumbers.Parse(slider.Maximum) ?? 100), CssNumbers.Parse(slider.Step) ?? 1);
    }

    /// <summary>Puts sliders in their middle that the page gives no value: scripts read it, and forms send it.</summary>
    public static void SetDefaults(IDocument document)
    {
        foreach (var slider in document.QuerySelectorAll("input[type=range i]").OfType<IHtmlInputElement>())
        {
            if (CssNumbers.Parse(slider.Value) == null)
                slider.Value = Of(slider).ValueAt(0.5f);
        }
    }

    /// <summary>The value nearest to a place on the slider.</summary>
    /// <param name="part">From 0 to 1.</param>
    public string ValueAt(float part)
    {
        float value = Low + Math.Clamp(part, 0, 1) * (High - Low);
        if (Step > 0)
            value = Low + MathF.Min(MathF.Round((value - Low) / Step, MidpointRounding.AwayFromZero), MathF.Floor((High - Low) / Step + 0.001f)) * Step;
        return value.ToString("0.####", CultureInfo.InvariantCulture);
    }

    /// <summary>The place of a value on the slider, from 0 to 1.</summary>
    public float PartOf(string value) => High > Low ? Math.Clamp(((CssNumbers.Parse(value) ?? (Low + High) / 2) - Low) / (High - Low), 0, 1) : 0;
}
