/*
 * Ties each toggle to a language code and changes the game's language when another one is chosen.
 * Initialize marks the stored language and listens to the toggles. Change stores language and
 * locale, then reloads the texts behind a waiting dialog and loads the title scene.
 */
namespace Orvo.Settings;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>The page that chooses the language.</summary>
public partial class SettingManager
{
    public sealed class Language : Setting
    {
        public List<LanguageTypeTogglePair> toggles = [];

        /// <summary>The dialog that is shown while the texts are read again.</summary>
        public Template waitingDialog = null!;

        public override void Initialize()
        {
            foreach (var pair in toggles)
            {
                string code = Consts.Language.GetLanguageFromLanguageType(pair.Language);
                // Set before the handler is added, so marking the stored language doesn't reach
                // it.
                pair.Toggle.isOn = SystemData.GetLanguage() == code;
                pair.Toggle.onChanged.Add(isOn =>
                {
                    if (isOn && SystemData.GetLanguage() != code)
                        Change(code);
                });
            }
        }

        /// <summary>Makes the locale of another language. The country stays.</summary>
        internal static string LocaleFor(string code, string locale) => locale.Length == 5 ? code + locale[2..] : code;

        /// <summary>Changes the language. The game begins again at the title.</summary>
        void Change(string code)
        {
            // Read before anything is written, as the country comes from the old locale: "de" with
            // "en_US" gives "de_US", with "en" just "de".
            string locale = SystemData.GetLocale();
            SystemData.SetDefaultLanguage(code);
            SystemData.SetDefaultLocale(LocaleFor(code, locale));

            var dialog = waitingDialog.Copy().Get<Dialog>()!;
            dialog.Cancelable = false;
            // The work starts only once the dialog is shown, so this must be in place before Show.
            dialog.OnShown += () =>
            {
                LocalizationManager.Instance.Refresh();
                dialog.Dismiss();
                Controller.LoadScene("Opening");
            };
            dialog.Show();
        }

        public sealed class LanguageTypeTogglePair
        {
            public Consts.Language.LanguageType language;
            public Toggle toggle = null!;

            public Consts.Language.LanguageType Language => language;

            public Toggle Toggle => toggle;
        }
    }
}
