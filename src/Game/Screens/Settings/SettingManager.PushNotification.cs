/*
 * Loads the notification settings when the player enters the page and writes each change back at
 * once. A click on ButtonMain starts Load, which fills _settings and calls Show. Switch and Choose
 * change _settings and start Save; a successful save loads again, so the page shows what the
 * server holds. isLoadSucceeded gates the player's input, isSaving holds off a second save, and
 * Leave stops both routines and clears the flags. The Initialize with parameters must run first,
 * since it supplies the component that runs the routines.
 */
namespace Orvo.Settings;

using System.Globalization;
using Orvo.Apps;
using Orvo.Localizations;

/// <summary>The page that chooses whether and when the server may notify the player. That is kept on the server, and read and written at once.</summary>
public partial class SettingManager
{
    public sealed partial class PushNotification : Setting
    {
        const string apiLoad = "api/setting/push_notification/info";
        const string apiSave = "setting/update";

        /// <summary>
        /// Counts only while isLoadSucceeded is set. Between a change and the next load it holds
        /// the player's choice, which the server may not have yet.
        /// </summary>
        PushSettings _settings;
        bool isPushNotificationPhaseActive, isLoadSucceeded, isSaving;
        Routine? loadRoutineWorker, saveRoutineWorker;
        Component manager = null!;

        /// <summary>Whether the player is on this page.</summary>
        public bool IsPushNotificationPhaseActive => isPushNotificationPhaseActive;

        /// <summary>
        /// The routines need a component to run on, so the form without parameters is closed off.
        /// </summary>
        public override void Initialize() => throw new InvalidOperationException("Call another Initialize method !!!");

        /// <summary>
        /// Hands back two callbacks for the caller to invoke: one when the application resumes, one
        /// when the caller is destroyed.
        /// </summary>
        public void Initialize(Component mgr, out Action onApplicationResume, out Action onDestroy)
        {
            manager = mgr;
            onApplicationResume = Resume;
            onDestroy = Release;
            ButtonMain.onClick.Add(() =>
            {
                isPushNotificationPhaseActive = true;
                load();
            });
            ButtonBack.onClick.Add(Leave);
            toggleOn.onChanged.Add(Switch);
            receiptTimeStart.button!.onClick.Add(() => ShowHours(isStart: true));
            receiptTimeEnd.button!.onClick.Add(() => ShowHours(isStart: false));
            ShowWaiting();

            string unknown = Time("--", "--");
            receiptTimeStart.text.text = unknown;
            receiptTimeEnd.text.text = unknown;
            textCurrenTime.text = unknown;
        }

        void Leave()
        {
            loadRoutineWorker?.Stop();
            saveRoutineWorker?.Stop();
            // SettingManager raises ButtonBack on every update while the title is shown and this
            // flag is set; clearing it ends that.
            isPushNotificationPhaseActive = false;
            isLoadSucceeded = false;
            isSaving = false;
            Release();
        }

        static void Release()
        {
            NetworkManager.ResetRequest(apiLoad);
            NetworkManager.ResetRequest(apiSave);
        }

        /// <summary>Reads the settings again after the game was away: another device may have changed them.</summary>
        void Resume()
        {
            // Without this, load would return at once. During a save nothing is read here, because
            // a successful Save loads by itself.
            isLoadSucceeded = false;
            if (isPushNotificationPhaseActive && !isSaving)
                load();
        }

        void Switch(bool isOn)
        {
            if (!isLoadSucceeded)
                return;
            _settings = _settings with { enable = isOn };
            EnableRows(isOn);
            save();
        }

        void load()
        {
            if (isLoadSucceeded)
                return;
            loadRoutineWorker?.Stop();
            loadRoutineWorker = manager.StartRoutine(Load());
        }

        IEnumerator<Wait> Load()
        {
            ShowWaiting();
            var request = ServerRequest.Get(apiLoad, NetworkManager.GetUri(apiLoad));
            yield return Wait.Until(request);
            if (request.TryReadJson(out var reply) && PushSettings.isAppropriateLoadData(reply, out _settings))
            {
                Show();
                isLoadSucceeded = true; // only now: showing the toggles must not save them
            }
            else
            {
                // isLoadSucceeded is still false here, so the toggles and hour buttons start
                // nothing after a failed load.
                onError(request.Outcome == RequestOutcome.TimeOut);
            }
        }

        void save()
        {
            if (isSaving)
                return;
            saveRoutineWorker?.Stop();
            saveRoutineWorker = manager.StartRoutine(Save());
        }

        IEnumerator<Wait> Save()
        {
            isSaving = true;
            var spinner = SpinnerDialog.Create();
            spinner.Cancelable = false;
            spinner.Show();
            try
            {
                var request = ServerRequest.Get(apiSave, NetworkManager.GetUri(apiSave, _settings.ToQuery()));
                yield return Wait.Until(request);
                if (request.TryReadJson(out var reply) && PushSettings.IsSaved(reply))
                {
                    // Cleared first, or load would return without asking the server.
                    isLoadSucceeded = false;
                    load();
                }
                else
                {
                    onError(request.Outcome == RequestOutcome.TimeOut);
                }
            }
            finally
            {
                // Reached after a failure too, so that isSaving doesn't block the next save.
                spinner.Dismiss();
                isSaving = false;
            }
        }

        /// <summary>Tells of a failure. The only way on leads off the page.</summary>
        void onError(bool isTimeOut)
        {
            string key = isTimeOut ? "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT" : "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION";
            // Raises the click of the back button, so that leaving after an error also runs Leave.
            AlertDialog.ShowError(LocalizationManager.Instance.GetValue(key), ButtonBack.onClick.Raise).Cancelable = false;
        }

        void ShowHours(bool isStart)
        {
            if (!isLoadSucceeded)
                return;
            var selector = hourSelector.Copy().Get<SettingTimeSelector>()!;
            // The index of each element equals its hour, 0 to 23, so the stored hour serves as the
            // index of the chosen one.
            selector.SetElements(
                [.. Enumerable.Range(0, 24).Select(hour => (TimeOf(hour, isStart), (Action?)(() => Choose(hour, isStart))))],
                isStart ? _settings.timeStart : _settings.timeEnd);
            selector.Dialog.CancelMode = Dialog.CancelModeType.Dismiss;
            selector.Dialog.Cancelable = false;
            selector.Dialog.Show();
        }

        /// <summary>Sets an end of the window. Any two hours make one, also one across midnight.</summary>
        void Choose(int hour, bool isStart)
        {
            (isStart ? receiptTimeStart : receiptTimeEnd).text.text = TimeOf(hour, isStart);
            _settings = isStart ? _settings with { timeStart = hour } : _settings with { timeEnd = hour };
            save();
        }

        /// <summary>
        /// An end hour runs to its last minute: start 22 and end 6 are written 22:00 and 6:59, and
        /// 8 for both gives 8:00 and 8:59.
        /// </summary>
        string TimeOf(int hour, bool isStart) => Time(hour, isStart ? "00" : "59");

        string Time(object hour, string minute) => string.Format(CultureInfo.InvariantCulture, timeFormat, hour, minute);
    }
}
