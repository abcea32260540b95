/*
 * Carries a call sign from proposal to registration. Initialize must run first, since the dialog
 * and the request use the texts and calls it stores; Ask then shows the panel and keeps the
 * callback. Register opens a question whose confirm button starts UpdateNickname. A time-out or a
 * refusal brings the same dialog back with confirming switched off, while success stores the name
 * and calls back.
 */
namespace Orvo.Tutorial;

using Orvo.Apps;
using Orvo.Battle;
using Orvo.Localizations;

/// <summary>
/// The panel of the call sign: it proposes a name, lets the player type another, and registers it. It stays until the server has
/// accepted one.
/// </summary>
public sealed class CallSignPanel : Component
{
    /// <summary>The number of words of which names are made up.</summary>
    const int NameParts = 202;

    [At("InputField")]
    public InputField input = null!;

    public Button RegisterButton = null!;

    TutorialTexts _texts = null!;
    TutorialCalls _calls = null!;
    AlertDialog? _confirmDialog;
    Action? _accepted;

    /// <summary>
    /// An empty field means that the proposed name is taken, so the placeholder is what is asked
    /// about and sent.
    /// </summary>
    string CallSign => input.IsEmpty ? input.placeholder : input.text;

    internal void Initialize(TutorialTexts texts, TutorialCalls calls)
    {
        _texts = texts;
        _calls = calls;
        Object.SetText("Title", texts.Label("TUTORIAL_CAPS_REGISTERCALLSIGN"));
        Object.SetText("Text1", texts.Label("TXT_UP_TO_CARACTERS"));
        Object.SetText("Text2", texts.Label("TUTORIAL_TXT_INFO_DEFAULTNAME"));
        Object.SetText("Text3", texts.Label("NOTICE_PERSONAL_INFORMATION"));
        Object.SetText("RegisterButton/Text", texts.Label("TUTORIAL_CAPS_REGISTER"));
    }

    /// <param name="accepted">Called when the name is registered and stored.</param>
    public void Ask(Action accepted)
    {
        _accepted = accepted;
        Object.IsActive = true;
        input.placeholder = $"{NamePart()} {NamePart()}";
        RegisterButton.ReplaceHandlers(Register);
    }

    /// <summary>
    /// The upper bound is exclusive, so the keys run from DEFAULT_NAME_0 to DEFAULT_NAME_201. Ask
    /// draws its two words independently, and they may be equal.
    /// </summary>
    string NamePart() => LocalizationManager.Instance.GetValue($"DEFAULT_NAME_{World.Random.Next(NameParts)}", toUpper: false, "Undefined");

    void Register()
    {
        BattleUtil.PlaySound("se_sys_menu_entr", BattleUtil.SOUND_TYPE.OTHER);
        ShowDialog(CallSignTexts.Question(_texts, CallSign), canConfirm: true);
    }

    /// <summary>
    /// One dialog serves questions and refusals, so each call sets its buttons anew. The positive
    /// button cancels and the negative one confirms; hence Negative is recommended for a question,
    /// and Positive when there is nothing to confirm.
    /// </summary>
    void ShowDialog(string detail, bool canConfirm)
    {
        var dialog = _confirmDialog ??= AlertDialog.Create();
        dialog.Title = _texts.Label("TUTORIAL_CAPS_REGISTERCALLSIGN");
        dialog.CloseButtonEnabled = false;
        dialog.EndsWithScreen = true;
        dialog.PositiveButtonSettings = new(enabled: true, _texts.Label("TXT_BTN_CANCEL"), se: "se_sys_ng");
        dialog.NegativeButtonSettings = new(canConfirm, _texts.Label("CAPS_CONFIRM"), () => StartRoutine(UpdateNickname(CallSign)));
        dialog.NeutralButtonSettings = new(false);
        dialog.Recommended = canConfirm ? AlertDialog.Answers.Negative : AlertDialog.Answers.Positive;
        dialog.Detail = detail;
        dialog.Show();
    }

    IEnumerator<Wait> UpdateNickname(string nickname)
    {
        _calls.ShowSpinner();
        var fields = new OrderedDictionary<string, string> { ["nickname"] = nickname, ["is_tutorial"] = "1" };
        var request = ServerRequest.Post("update_nickname", NetworkManager.GetUri("player/update_name"), fields);
        yield return Wait.Until(request);
        // An unreadable reply needs no branch of its own: Refusal answers anything but an object
        // with the words for an error.
        request.TryReadJson(out var reply);
        _calls.HideSpinner();

        if (request.Outcome is RequestOutcome.NoConnection or RequestOutcome.HttpError)
        {
            _calls.Fail(Controller.ErrorType.NetworkCommunication);
        }
        else if (request.Outcome == RequestOutcome.TimeOut)
        {
            ShowDialog(LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_TIMEOUT", toUpper: false, "Undefined"), canConfirm: false);
        }
        else if (CallSignTexts.Refusal(_texts, reply) is { } refusal)
        {
            ShowDialog(refusal, canConfirm: false);
        }
        else
        {
            // The name is stored before the callback runs, so whatever follows can already read
            // it.
            SystemData.SetPrologueCallSign(nickname);
            _accepted?.Invoke();
        }
    }
}
