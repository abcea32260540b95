/*
 * Draws the page from _settings and doesn't talk to the server itself. ShowWaiting hides the
 * controls behind a spinner until an answer is there; Show then fills them, or shows only the
 * device error. Title, both times and hyphen form the rows, which are hidden and dimmed together.
 */
namespace Orvo.Settings;

public partial class SettingManager
{
    /// <summary>The visible side of the page.</summary>
    public partial class PushNotification
    {
        /// <summary>The form in which a time is written, with hour and minute.</summary>
        public string timeFormat = "{0}:{1}";

        /// <summary>The alpha of a row while notifications are off.</summary>
        public float disabledAlpha = 0.5f;

        public Toggle toggleOn = null!, toggleOff = null!;
        /// <summary>
        /// Start and end need a button, since Initialize adds click handlers to them; title and
        /// hyphen can do without.
        /// </summary>
        public Value receiptTimeTitle = new(), receiptTimeStart = new(), receiptTimeHyphen = new(), receiptTimeEnd = new();
        public Text textCurrenTime = null!;

        /// <summary>The words and the colon that are seen with the current time.</summary>
        public SceneObject currentTimeTitle = null!, currentTimeColon = null!;

        public SceneObject spinner = null!;

        /// <summary>The notice that is seen where the server can't notify this device.</summary>
        public SceneObject deviceError = null!;

        public Template hourSelector = null!;

        Value[] Rows => [receiptTimeTitle, receiptTimeStart, receiptTimeHyphen, receiptTimeEnd];

        void ShowWaiting()
        {
            spinner.IsActive = true;
            deviceError.IsActive = false;
            ShowControls(false);
        }

        /// <summary>
        /// Expects ShowWaiting to have run: where notifications can't be enabled, it returns early
        /// and leaves the controls hidden.
        /// </summary>
        void Show()
        {
            spinner.IsActive = false;
            deviceError.IsActive = !_settings.enablable;
            if (!_settings.enablable)
                return;
            ShowControls(true);
            (_settings.enable ? toggleOn : toggleOff).isOn = true;
            // Called directly because Switch, which dims the rows on a change, ignores the toggles
            // until the load counts as succeeded.
            EnableRows(_settings.enable);
            receiptTimeStart.text.text = TimeOf(_settings.timeStart, isStart: true);
            receiptTimeEnd.text.text = TimeOf(_settings.timeEnd, isStart: false);
            // Only the minute is padded to two digits: 5 is written 05.
            textCurrenTime.text = Time(_settings.hour, $"{_settings.minute:00}");
        }

        void ShowControls(bool areOn)
        {
            foreach (var part in new[] { toggleOn.Object, toggleOff.Object, textCurrenTime.Object, currentTimeTitle, currentTimeColon })
                part.IsActive = areOn;
            foreach (var row in Rows)
                row.Object.IsActive = areOn;
        }

        void EnableRows(bool areOn)
        {
            foreach (var row in Rows)
                row.SetEnable(areOn, disabledAlpha);
        }

        public sealed class Value
        {
            public Group? canvasGroup;
            public Button? button;
            public Text text = null!;

            /// <summary>
            /// Takes the first part that is set, in the order group, button, text. Without the
            /// first two, text must be set.
            /// </summary>
            public SceneObject Object => ((Component?)canvasGroup ?? button ?? (Component)text).Object;

            /// <summary>
            /// A row without a button only dims, and one without a group only locks its button.
            /// </summary>
            public void SetEnable(bool val, float disabledAlpha)
            {
                if (button != null)
                    button.interactable = val;
                if (canvasGroup != null)
                    canvasGroup.alpha = val ? 1 : disabledAlpha;
            }
        }
    }
}
