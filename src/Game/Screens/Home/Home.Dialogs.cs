/*
 * Turns parts of a server reply into dialogs and into the link of the goals button. The
 * deserialize methods that take the reply check their own keys and open nothing when a needed one
 * is missing. Words and click actions are set before Show is called, while pictures are only asked
 * for by then and may arrive afterwards. For the popups, deserializePopup chooses between event
 * and day, and ShowPopup sets the title and opens the chosen dialog.
 */
namespace Orvo.Home;

using Orvo.Apps;
using Orvo.Network;

/// <summary>The dialogs that the server puts before the screen: a notice, a goal that was reached, the event or the offers of the day.</summary>
public partial class Home
{
    public Button GoalsButton = null!;
    public Dialog GoalsPopupDialogElement = null!;
    public Text GoalsPopupCommentTextElement = null!, GoalsPopupButtonTextElement = null!;
    public Button GoalsPopupButtonElement = null!;
    public Dialog DialogEventPopup = null!, DialogDailyPopup = null!;
    public BannerBase eventPopup = null!;
    public BannerSettings DailyPopup = new();

    void deserializeGoalsButton(Json reply)
    {
        if (!reply.Has("goals_link"))
            return;
        string link = reply["goals_link"].ToText();
        // The page that the button names itself is switched off first, or one click would load
        // both.
        HomeUtility.SwitchOffOwnPage(GoalsButton);
        GoalsButton.onClick.Add(() => Controller.LoadUrl(link));
    }

    void deserializeNoticeDialog(Json reply)
    {
        var notice = reply["notice_dialog_info"];
        if (!notice.IsObject)
            return;
        var dialog = AlertDialog.Create();
        dialog.CancelMode = Dialog.CancelModeType.Dismiss;
        dialog.EndsWithScreen = true;
        dialog.Title = notice["title"].Text ?? "";
        dialog.Detail = notice["detail"].Text ?? "";
        dialog.NegativeButtonSettings = Settings("negative");
        dialog.PositiveButtonSettings = Settings("positive");
        dialog.NeutralButtonSettings = Settings("neutral");
        bool isCancelable = false;
        Try("calcelable", () => isCancelable = notice["calcelable"].ToFlag());
        dialog.Cancelable = isCancelable;
        dialog.Show();

        AlertDialog.ButtonSettings Settings(string key)
        {
            // These settings stand when the reply has no object for the button. They are replaced
            // only once its whole entry has been read, so a half-read button is not used.
            var settings = new AlertDialog.ButtonSettings();
            if (notice[key].IsObject)
                Try(key, () => settings = deserializeAlertDialogButtonInfo(notice[key]));
            return settings;
        }
    }

    /// <summary>Reads a button of the notice. One without a label is none.</summary>
    static AlertDialog.ButtonSettings deserializeAlertDialogButtonInfo(Json dict)
    {
        var settings = new AlertDialog.ButtonSettings(false);
        if (!dict["enabled"].ToFlag() || !dict.Has("label"))
            return settings;
        settings.Enabled = true;
        settings.Label = dict["label"].ToText();
        // A page of the game wins when the entry names both targets; with neither, OnClick is left
        // as it was.
        if (dict.Has("uri"))
            settings.OnClick = () => HomeUtility.Open(dict);
        else if (dict.Has("otherApplication"))
            settings.OnClick = () => OpenOutside(dict["otherApplication"].Text ?? "");
        if (dict.Has("se"))
            settings.SE = dict["se"].ToText();
        return settings;
    }

    /// <summary>Opens an address in another program. Only the web and mail may leave the game, whatever a server asks for.</summary>
    static void OpenOutside(string address)
    {
        if (!Application.OpenAddress(address))
            World.Current.Log.Warning($"'{NetworkUtility.RemoveQuery(address)}' can't be opened outside of the game");
    }

    void deserializeGoalsPopup(Json reply)
    {
        var goal = reply["goals_popup_info"];
        var button = goal["button_info"];
        if (!goal.Has("comment") || !button.IsObject)
            return;
        // Set before the button's keys are checked, so the comment can change while the dialog
        // stays closed: it opens only when uri and text are there too.
        GoalsPopupCommentTextElement.text = goal["comment"].ToText();
        if (!button.Has("uri") || !button.Has("text"))
            return;
        GoalsPopupButtonElement.onClick.Add(GoalsPopupDialogElement.Cancel);
        GoalsPopupButtonElement.onClick.Add(() => HomeUtility.Open(button));
        GoalsPopupButtonTextElement.text = button["text"].ToText();
        GoalsPopupDialogElement.InitParams.ShouldUseLocalization = false;
        GoalsPopupDialogElement.Cancelable = true;
        GoalsPopupDialogElement.Show();
    }

    /// <summary>Shows one popup at most: that of the event comes before those of the day.</summary>
    void deserializePopup(Json reply)
    {
        var popups = reply["popup_info"];
        if (!reply["is_popup_dialog"].ToFlag() || !popups.IsObject)
            return;
        if (reply["is_event_popup"].ToFlag())
        {
            // A reply that announces an event but has no list for it ends here, without the day's
            // banners. A list without a complete entry, or an eventPopup that isn't valid, goes on
            // to them.
            if (!popups["event_popup"].IsList)
                return;
            var entry = popups["event_popup"].Items.FirstOrDefault(static entry => entry.Has("thumb") && entry.Has("uri") && entry.Has("message"));
            if (entry.Exists && eventPopup.Valid)
            {
                FillEventPopup(entry, reply);
                ShowPopup(DialogEventPopup, reply);
                return;
            }
        }

        var banners = popups["daily_popup_banner"];
        // Fill stands last in the condition because it uses up the template: with the flag off or
        // no list it isn't called, and the template remains. It gives 0 when the list holds no
        // records or the template has gone, and then no dialog opens.
        if (reply["is_announcement_popup"].ToFlag() && banners.IsList && DailyPopup.Fill(banners, DialogDailyPopup, langCode) > 0)
            ShowPopup(DialogDailyPopup, reply);
    }

    void FillEventPopup(Json entry, Json reply)
    {
        // The popup's own objects are filled, not copies. The caller has checked Valid, so image
        // and button exist; the texts must be in the order information, date, message.
        HomeUtility.SetBannerImage(entry, eventPopup.Image!, null, langCode);
        HomeUtility.SwitchOffOwnPage(eventPopup.Button!);
        eventPopup.Button!.onClick.Add(DialogEventPopup.Cancel);
        eventPopup.Button.onClick.Add(() => HomeUtility.Open(entry));
        Show(reply, "information_text", eventPopup.Texts[0]!);
        Show(entry, "date_text", eventPopup.Texts[1]!);
        Show(entry, "message", eventPopup.Texts[2]!);
    }

    static void ShowPopup(Dialog dialog, Json reply)
    {
        // A title from the server goes to both the dialog and its InitParams before Show. Without
        // the key both keep what they have.
        if (reply.Has("information_text"))
        {
            dialog.InitParams.ShouldUseLocalization = false;
            string title = reply["information_text"].Text ?? "";
            dialog.Title = title;
            dialog.InitParams.Title = title;
        }

        dialog.Show();
    }
}
