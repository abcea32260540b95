/*
 * Looks each wording up anew at every read, so it comes in the language loaded at that moment.
 * Whoever keeps the string keeps the old language after a change, and a missing key gives
 * "Undefined".
 */
namespace Orvo.Localizations;

using static Orvo.Localizations.Wording;

/// <summary>Texts that every dialog needs.</summary>
public partial class Localization
{
    public static class StringConsts
    {
        public static string Error => Localized("UNITY_CLIENT_ERROR");

        public static string OK => Localized("UNITY_CLIENT_OK");

        public static string Retry => Localized("UNITY_CLIENT_RETRY");

        public static string Cancel => Localized("UNITY_CLIENT_CANCEL");

        public static string Yes => Localized("UNITY_CLIENT_YES");

        public static string No => Localized("UNITY_CLIENT_NO");

        public static string Quit => Localized("UNITY_CLIENT_QUIT");
    }
}
