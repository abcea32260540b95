namespace Orvo.WarshipCombat;

/// <summary>The dialog that comes when the turn's time is up. It can't be closed: one tap anywhere on it asks the server to resolve the turn.</summary>
public sealed class DialogNextTurnSettings : BridgeView, IOverlay
{
    /// <summary>The seconds for which somebody may still press for a command, while the turn's time runs out.</summary>
    const float LongestHurry = 1;

    public Text TextTitle = null!, TextDescription = null!;
    public SceneObject Play = null!, Spinner = null!;

    bool _isWaitingForTap;

    string IOverlay.Caption => TextTitle.text;

    bool IOverlay.Cancelable => false;

    /// <summary>The button, which is all of the dialog.</summary>
    Button ButtonNextInfo => Object.Get<Button>()!;

    internal void Raise()
    {
        // Why a command was grey no longer matters, and a question came too late. Either would hide that the turn is over.
        Dialogs.DialogCommon.GiveWay();
        if (Object.Get<Animator>()!.Is("WindowClose"))
            Object.IsActive = false; // or it would go on fading
        Show(Words.getLang("GUILD_WARSHIP_BATTLE_TXT_TURN_END"), Words.getLang("GUILD_WARSHIP_BATTLE_TXT_END_OF_PHASE_TAP"), isWaitingForTap: true);
        Object.IsActive = true;
    }

    protected override void OnCreated() => ButtonNextInfo.onClick.Add(EndTurn);

    protected override void OnEnabled()
    {
        Controller.ShowPanel(this);
        Object.Get<Group>()!.blocks = true;
        World.The<Input>().Guard(Object, LongestHurry);
    }

    protected override void OnDisabled() => Controller.HidePanel(this);

    void IOverlay.GoBack()
    {
    }

    void EndTurn()
    {
        if (!_isWaitingForTap)
            return;
        Ixtrel.AudioManager.Play("se_sys_menu_entr", -1);
        Show(Words.getLang("TXT_NOWLOADING"), "", isWaitingForTap: false);
        Screen.EndTurn();
    }

    void Show(string title, string text, bool isWaitingForTap)
    {
        _isWaitingForTap = isWaitingForTap;
        TextTitle.Set(title);
        TextDescription.Set(text);
        Play.IsActive = isWaitingForTap;
        Spinner.IsActive = !isWaitingForTap;
    }
}
