namespace Orvo.Shop;

using System.Globalization;
using Orvo.Apps;
using Orvo.Localizations;
using Orvo.Shop.Api;

/// <summary>The dialogs between a pack's button and the store: the player's age, asked once, the monthly limit, and a last question.</summary>
sealed class PurchaseDialogs
{
    static readonly Color Highlight = new(116 / 255f, 1, 21 / 255f);

    readonly ShopReply _reply;
    readonly AlertDialog av1Dialog, av2Dialog, confirmDialog, limitOverDialog;
    readonly IReadOnlyList<string> _bands;

    /// <param name="bands">The server's name for each <see cref="AGE_ID"/>.</param>
    public PurchaseDialogs(ShopReply reply, IReadOnlyList<string> bands)
    {
        _reply = reply;
        _bands = bands;
        ageLimit = reply.AgeBand;

        av1Dialog = Create("Age_Verification_Label", reply["Age_Verification_Details_Text"]);
        av1Dialog.ButtonsOrientation = AlertDialog.ButtonsOrientationType.Vertical;
        av1Dialog.PositiveButtonSettings = BandButton(AGE_ID.Under_15);
        av1Dialog.NeutralButtonSettings = BandButton(AGE_ID.Under_18);
        av1Dialog.NegativeButtonSettings = BandButton(AGE_ID.Over_18);

        av2Dialog = CreateQuestion("Age_Verification_Label", SendAge);
        confirmDialog = CreateQuestion("Confirm_Label", () => PurchaseManager.Buy(reply.Packs[BuyId].ProductId));

        limitOverDialog = Create("Age_Verification_Exceed_Limit_Label", reply["Age_Verification_Cannnot_Purchase_Label_Text"]);
        limitOverDialog.PositiveButtonSettings = OkButton(null);
    }

    public enum AGE_ID
    {
        Under_15,
        Under_18,
        Over_18,
    }

    /// <summary>The index of the pack whose button was pressed last.</summary>
    public int BuyId { get; private set; }

    /// <summary>The band that was chosen last, and may not be confirmed yet.</summary>
    public AGE_ID AgeId { get; private set; }

    /// <summary>The band that the server knows.</summary>
    public int ageLimit { get; private set; }

    public void DialogSequenceAD(int id)
    {
        BuyId = id;
        SendConfirmDataAD(id);
        var next = ageLimit == MonthlyLimit.NotAsked ? av1Dialog
            : IsWithinLimit(_reply.Packs[id]) ? confirmDialog
            : limitOverDialog;
        next.Show();
    }

    void SendConfirmDataAD(int id) => confirmDialog.Detail = ConfirmationText.Of(_reply.Language, _reply["Confirm_Pay_Label"], _reply.Packs[id].Name);

    /// <summary>
    /// Tells whether the player may buy a pack. One that is paid already costs nothing more, and its button is the only way to have
    /// it delivered.
    /// </summary>
    bool IsWithinLimit(Pack pack) => _reply.Limit.Allows(ageLimit, pack.Amount) || PurchaseManager.IsPending(pack.ProductId);

    void SendAgeVerification2DataAD(AGE_ID id)
    {
        AgeId = id;
        av2Dialog.Detail = _reply[$"{KeyOf(id)}_Text"].Replace("<br>", "", StringComparison.Ordinal);
        av1Dialog.Hide();
        av2Dialog.Show();
    }

    void SendAge()
    {
        string sendAge = _bands[(int)AgeId];
        ShopSendAge.Execute(sendAge, () =>
        {
            ageLimit = int.Parse(sendAge, CultureInfo.InvariantCulture);
            if (confirmDialog.Exists)
                DialogSequenceAD(BuyId);
        });
    }

    AlertDialog Create(string titleKey, string detail = "")
    {
        var dialog = AlertDialog.Create();
        dialog.EndsWithScreen = true;
        dialog.Recommended = AlertDialog.Answers.None;
        dialog.Title = _reply[titleKey];
        dialog.Detail = detail;
        dialog.NeutralButtonSettings = new(false);
        dialog.NegativeButtonSettings = new(false);
        return dialog;
    }

    AlertDialog CreateQuestion(string titleKey, Action onOk)
    {
        var dialog = Create(titleKey);
        dialog.PositiveButtonSettings = OkButton(onOk);
        dialog.NegativeButtonSettings = new(enabled: true, LabelOr("Cancel_Button_Label", Localization.StringConsts.Cancel));
        return dialog;
    }

    AlertDialog.ButtonSettings OkButton(Action? onClick) => new(enabled: true, LabelOr("OK_Button_Label", Localization.StringConsts.OK), onClick, color: Highlight);

    AlertDialog.ButtonSettings BandButton(AGE_ID id) => new(enabled: true, _reply[KeyOf(id)], () => SendAgeVerification2DataAD(id), color: Highlight);

    /// <summary>Finds the label of a button. Nobody should agree to a purchase by a blank one.</summary>
    string LabelOr(string key, string fallback) => _reply[key] is { Length: > 0 } label ? label : fallback;

    static string KeyOf(AGE_ID id) => id switch
    {
        AGE_ID.Under_15 => "Age_Verification_15_Under",
        AGE_ID.Under_18 => "Age_Verification_18_Under",
        _ => "Age_Verification_18_Older",
    };
}
