namespace Orvo.Controllers.ButtonSetting;

/// <summary>The light over the buttons of the shell, the same for all of them.</summary>
public sealed class ButtonSettingData
{
    /// <summary>The seconds that half a blink takes.</summary>
    public float duration = 3;

    public Color colorDefault = Color.Clear;
    public Color colorNotification = Color.White.WithAlpha(0.5f);
    public Color colorWarning = new(1, 0.5f, 0.5f);
    public Color colorSelected = Color.White;

    public float Duration => duration;

    public Color GetColor(StateFlagType state) => state switch
    {
        StateFlagType.Selected => colorSelected,
        StateFlagType.Warning => colorWarning,
        StateFlagType.Notification => colorNotification,
        _ => colorDefault,
    };

    /// <param name="time">The seconds since the marks have changed.</param>
    /// <param name="fade">The seconds in which a button gets and loses the light of the chosen one.</param>
    internal Color ColorAt(StateFlagType state, double time, float fade)
    {
        float share = fade > 0 ? (float)Math.Min(time / fade, 1) : 1;
        if ((state & StateFlagType.Selected) != 0)
            return Color.Lerp(colorDefault, colorSelected, share);
        if ((state & StateFlagType.Warning) != 0)
            return Color.Lerp(colorDefault, colorWarning, Blink(time / duration));
        if ((state & StateFlagType.Notification) != 0)
            return Color.Lerp(colorDefault, colorNotification, Blink(time / duration));
        return Color.Lerp(colorSelected, colorDefault, share);
    }

    /// <summary>Finds the brightness of a blink, which goes up to 1 and down again, evenly.</summary>
    static float Blink(double time) => (float)(1 - Math.Abs(time % 2 - 1));
}
