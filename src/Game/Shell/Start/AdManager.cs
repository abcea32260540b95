using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Tells of the moments that advertising partners count. They are only noted.</summary>
public sealed class AdManager : Component
{
    public static void TrackLaunch(string userId, string reengagementParam) => Note();

    public static void TrackRegister(string userId) => Note();

    public static void TrackSignin(string userId) => Note();

    /// <summary>Tells that the prologue is over.</summary>
    public static void TrackComplete(string userId) => Note();

    public static void TrackPurchase(string currency, string price, string userId)
    {
        Note();
        World.Current.Log.Note("ad", $"currency:{currency}");
        World.Current.Log.Note("ad", $"price:{price}");
    }

    static void Note([CallerMemberName] string moment = "") => World.Current.Log.Note(
        "ad", $"{World.Current.Clock.Now.LocalDateTime.ToString(CultureInfo.InvariantCulture)} {nameof(AdManager)}::{moment}");
}
