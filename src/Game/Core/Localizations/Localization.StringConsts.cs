namespace Orvo.Localizations;

/// <summary>Texts that every dialog needs.</summary>
public partial class Localization
{
    public static class StringConsts
    {
        public static string Error => Value("UNITY_CLIENT_ERROR");

        public static string OK => Value("UNITY_CLIENT_OK");

        public static string Retry => Value("UNITY_CLIENT_RETRY");

        public static string Cancel => Value("UNITY_CLIENT_CANCEL");

        public static string Yes => Value("UNITY_CLIENT_YES");

        public static string No => Value("UNITY_CLIENT_NO");

        public static string Quit => Value("UNITY_CLIENT_QUIT");

        static string Value(string key) => LocalizationManager.Instance.GetValue(key);
    }
}
