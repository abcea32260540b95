namespace Orvo.WarshipCombat;

using static Orvo.Localizations.Wording;

/// <summary>Asks whether to order the main cannon's shot, or to abort the one that is ordered.</summary>
public sealed class DialogMainCannonFireSettings : DialogBaseSettings
{
    public Button Fire = null!, Abort = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        Fire.onClick.Add(() => Order(cancel: "0"));
        Abort.onClick.Add(() => Order(cancel: "1"));
    }

    protected override void Fill()
    {
        bool isOrdered = State.isMainCannonFireReady;
        TextDescription.Set(isOrdered
            ? Words.getLang("GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_ABORT_DISCHARGE")
            : Words.Format("GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_FIRE", Amount(State.DamageOfShot())));
        Fire.Object.IsActive = !isOrdered;
        Abort.Object.IsActive = isOrdered;
    }

    void Order(string cancel)
    {
        Send("main_cannon", RequestKind.Command, ("cancel", cancel));
        FadeOut();
    }
}
