namespace Orvo.Settings;

using System.Globalization;
using Orvo.Apps;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Localizations;

/// <summary>Whether and when the server may notify the player. It is kept there, and read and written at once.</summary>
public partial class SettingManager
{
    public sealed partial class PushNotification : Setting
    {
        const string apiLoad = "api/setting/push_notification/info";
        const string apiSave = "setting/update";

        PushSettings _settings;
        bool isPushNotificationPhaseActive, isLoadSucceeded, isSaving;
        Routine? loadRoutineWorker, saveRoutineWorker;
        Component manager = null!;

        /// <summary>The player is on this page.</summary>
        public bool IsPushNotificationPhaseActive => isPushNotificationPhaseActive;

        public override void Initialize() => throw new InvalidOperationException("Call another Initialize method !!!");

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
            receiptTimeStart.text.text = receiptTimeEnd.text.text = textCurrenTime.text = Time("--", "--");
        }

        void Leave()
        {
            loadRoutineWorker?.Stop();
            saveRoutineWorker?.Stop();
            isPushNotificationPhaseActive = isLoadSucceeded = isSaving = false;
            Release();
        }

        static void Release()
        {
            NetworkManager.ResetRequest(apiLoad);
            NetworkManager.ResetRequest(apiSave);
        }

        /// <summary>Meanwhile another device may have changed it.</summary>
        void Resume()
        {
            isLoadSucceeded = false;
            if (isPushNotificationPhaseActive && !isSaving)
                load();
        }

        void Switch(bool isOn)
        {
            if (!isLoadSucceeded)
                return;
            _settings.Enable = isOn;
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
            NetworkManager.ResetRequest(apiLoad);
            NetworkManager.RequestHttp(apiLoad, NetworkManager.GetUri(apiLoad));
            while (NetworkManager.CheckWwwAccessMode(apiLoad) == NetworkManager.Status.Access)
                yield return Wait.Step;
            if (TakeReply(apiLoad, out bool isTimeOut) is { } reply && PushSettings.TryRead(reply, out _settings))
            {
                Show();
                isLoadSucceeded = true;
            }
            else
            {
                ShowError(isTimeOut);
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
            spinner.Show();
            try
            {
                NetworkManager.ResetRequest(apiSave);
                NetworkManager.RequestHttp(apiSave, NetworkManager.GetUri(apiSave, _settings.ToQuery()));
                while (NetworkManager.CheckWwwAccessMode(apiSave) == NetworkManager.Status.Access)
                    yield return Wait.Step;
                if (TakeReply(apiSave, out bool isTimeOut) is { } reply && PushSettings.ToFlag(reply["result"]) == true)
                {
                    isLoadSucceeded = false;
                    load();
                }
                else
                {
                    ShowError(isTimeOut);
                }
            }
            finally
            {
                spinner.Dismiss();
                isSaving = false;
            }
        }

        static Json? TakeReply(string api, out bool isTimeOut)
        {
            var status = NetworkManager.CheckWwwAccessMode(api);
            isTimeOut = status == NetworkManager.Status.TimeOut;
            string text = status == NetworkManager.Status.Finished ? NetworkManager.GetWwwData(api)!.Reply!.Text : "";
            NetworkManager.ResetRequest(api);
            return Json.TryRead(text, out var reply) ? reply : null;
        }

        /// <summary>The only way on leads off the page.</summary>
        void ShowError(bool isTimeOut)
        {
            string detail = LocalizationManager.Instance.GetValue(isTimeOut ? "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT" : "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION");
            AlertDialog.ShowError(detail, ButtonBack.onClick.Raise).Cancelable = false;
        }

        void ShowHours(bool isStart)
        {
            if (!isLoadSucceeded)
                return;
            var selector = hourSelector.Copy().Get<SettingTimeSelector>()!;
            selector.SetElements([.. Enumerable.Range(0, 24).Select(hour => (TimeOf(hour, isStart), (Action?)(() => Choose(hour, isStart))))]);
            selector.Dialog.CancelMode = Dialog.CancelModeType.Dismiss;
            selector.Dialog.Cancelable = false;
            selector.Dialog.Show();
        }

        /// <summary>Any two hours make a window, also one across midnight.</summary>
        void Choose(int hour, bool isStart)
        {
            (isStart ? receiptTimeStart : receiptTimeEnd).text.text = TimeOf(hour, isStart);
            if (isStart)
                _settings.TimeStart = hour;
            else
                _settings.TimeEnd = hour;
            save();
        }

        string TimeOf(int hour, bool isStart) => Time(hour, isStart ? "00" : "59");

        string Time(object hour, string minute) => string.Format(CultureInfo.InvariantCulture, timeFormat, hour, minute);
    }
}
