/*
 * Chains the functions of a filter list into one Skia image filter. Shadows and blurs have filters
 * of their own, and the others become colour matrices, mixed from tables of nine factors, three
 * each for the new red, green and blue.
 */
namespace Orvo.Pages;

/// <summary>What the functions of a <c>filter</c> do to the picture of a box.</summary>
static class FilterEffects
{
    /// <summary>The parts of red, green and blue in the brightness.</summary>
    static readonly float[] Grey = [0.213f, 0.715f, 0.072f, 0.213f, 0.715f, 0.072f, 0.213f, 0.715f, 0.072f];

    static readonly float[] Same = [1, 0, 0, 0, 1, 0, 0, 0, 1];
    static readonly float[] Sepia = [0.393f, 0.769f, 0.189f, 0.349f, 0.686f, 0.168f, 0.272f, 0.534f, 0.131f];
    /// <summary>
    /// Counts in full at 90 degrees, where the cosine is 0 and the sine 1; at 0 degrees only Same
    /// is left.
    /// </summary>
    static readonly float[] QuarterTurn = [-0.213f, -0.715f, 0.928f, 0.143f, 0.140f, -0.283f, -0.787f, 0.715f, 0.072f];

    /// <summary>
    /// Each filter takes the one before as its input, so order matters. An empty list gives null.
    /// </summary>
    public static SKImageFilter? Create(Filter[] filters) => filters.Aggregate((SKImageFilter?)null, (before, filter) => filter switch
    {
        { Shadow: { } shadow } => SKImageFilter.CreateDropShadow(shadow.X, shadow.Y, shadow.Blur, shadow.Blur, shadow.Color, before),
        { Name: "blur" } => SKImageFilter.CreateBlur(filter.Amount, filter.Amount, before),
        _ => SKImageFilter.CreateColorFilter(ColorsOf(filter.Name, filter.Amount), before),
    });

    static SKColorFilter ColorsOf(string name, float amount)
    {
        // Amounts above 1 are cut off only where part is used: saturate, brightness and contrast
        // may go beyond.
        float part = Math.Min(1, amount), turn = amount * MathF.PI / 180;
        // The lift of contrast keeps middle grey in place: with an amount of 2, 0.5 * 2 - 0.5 is
        // 0.5 again.
        return name switch
        {
            "grayscale" => Matrix(i => float.Lerp(Same[i], Grey[i], part)),
            "sepia" => Matrix(i => float.Lerp(Same[i], Sepia[i], part)),
            "saturate" => Matrix(i => float.Lerp(Grey[i], Same[i], amount)),
            "hue-rotate" => Matrix(i => float.Lerp(Grey[i], Same[i], MathF.Cos(turn)) + QuarterTurn[i] * MathF.Sin(turn)),
            "brightness" => Matrix(i => Same[i] * amount),
            "contrast" => Matrix(i => Same[i] * amount, lift: (1 - amount) / 2),
            "invert" => Matrix(i => Same[i] * (1 - 2 * part), lift: part),
            _ => Matrix(i => Same[i], alpha: name == "opacity" ? part : 1),
        };
    }

    static SKColorFilter Matrix(Func<int, float> mix, float lift = 0, float alpha = 1) => SKColorFilter.CreateColorMatrix(
    [
        mix(0), mix(1), mix(2), 0, lift,
        mix(3), mix(4), mix(5), 0, lift,
        mix(6), mix(7), mix(8), 0, lift,
        0, 0, 0, alpha, 0,
    ]);
}
