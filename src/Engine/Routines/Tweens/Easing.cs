namespace Orvo.Engine;

/// <summary>The formulas of <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>Lets the "back" eases swing a tenth too far.</summary>
    const float Swing = 1.70158f;

    /// <summary>Tells how far the movement is after this share of its time.</summary>
    public static float At(this Ease ease, float share)
    {
        if (share <= 0)
            return 0;
        if (share >= 1)
            return 1;
        return ease switch
        {
            Ease.QuadIn or Ease.CubicIn or Ease.ExpoIn or Ease.BackIn => Begin(ease, share),
            Ease.QuadOut or Ease.CubicOut or Ease.ExpoOut or Ease.BackOut => 1 - Begin(ease - 1, 1 - share),
            Ease.QuadInOut or Ease.CubicInOut or Ease.ExpoInOut or Ease.BackInOut => share < 0.5f
                ? Begin(ease - 2, share * 2) / 2
                : 1 - Begin(ease - 2, 2 - share * 2) / 2,
            Ease.Step => 0,
            _ => share,
        };
    }

    static float Begin(Ease ease, float share) => ease switch
    {
        Ease.QuadIn => share * share,
        Ease.CubicIn => share * share * share,
        Ease.ExpoIn => (MathF.Pow(1024, share) - 1) / 1023,
        _ => share * share * ((Swing + 1) * share - Swing),
    };
}
