/*
 * Asks before it clears the cache: a click on the button opens a question, and only its OK answer
 * calls the controller.
 */
namespace Orvo.Settings;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>The page that clears the cache.</summary>
public partial class SettingManager
{
    public sealed class Data : Setting
    {
        public Button buttonClearCache = null!;

        public override void Initialize() => buttonClearCache.onClick.Add(Ask);

        static void Ask()
        {
            var texts = LocalizationManager.Instance;
            // OK is passed as the negative answer and Cancel as the positive one, so the action
            // that clears belongs to the negative.
            var dialog = AlertDialog.ShowQuestion(
                texts.GetValue("UNITY_CLIENT_CLEAR_CACHE"),
                texts.GetValue("UNITY_CLIENT_DIALOG_CONFIRMATION_DETAIL"),
                positive: new(enabled: true, Localization.StringConsts.Cancel),
                negative: new(enabled: true, Localization.StringConsts.OK, static () => Controller.ClearCache(onlyWebView: false)));
            dialog.Recommended = AlertDialog.Answers.None;
        }
    }
}
