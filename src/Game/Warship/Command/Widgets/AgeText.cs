namespace Orvo.WarshipCombat;

/// <summary>Tells how long ago something was. Where the server gives the seconds, the text beside it counts them on.</summary>
public sealed class AgeText : BridgeView
{
    double _moment;
    int _shown;

    /// <param name="moment">The time on the wall at which it was, to be counted from. Null when only a text is known.</param>
    internal void Show(double? moment, string text)
    {
        enabled = moment != null;
        if (moment == null)
        {
            Object.Get<Text>()!.Set(text);
            return;
        }
        _moment = moment.Value;
        _shown = -1;
        Count();
    }

    protected override void OnUpdate() => Count();

    void Count()
    {
        int seconds = (int)Math.Max(0, Clock.WallTime - _moment);
        if (seconds == _shown)
            return;
        _shown = seconds;
        Object.Get<Text>()!.Set(Words.Format("GUILD_WARSHIP_BATTLE_CAMEL_ENEMY_INFO_TIME_TITLE", seconds));
    }
}
