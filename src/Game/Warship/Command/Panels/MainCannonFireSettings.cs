namespace Orvo.WarshipCombat;

/// <summary>The command to fire the main cannon, or to abort the shot. Each has a button of its own look.</summary>
public sealed class MainCannonFireSettings : BridgeView
{
    public Button Fire = null!, Abort = null!;

    internal void applyMainCannonFireData()
    {
        Fire.Object.IsActive = !State.isMainCannonFireReady;
        Abort.Object.IsActive = State.isMainCannonFireReady;

        bool isRefused = Rules.MainCannonFire() != null;
        Fire.looksDisabled = isRefused;
        Abort.looksDisabled = isRefused;
    }

    protected override void OnCreated()
    {
        Fire.onClick.Add(Ask);
        Abort.onClick.Add(Ask);
    }

    void Ask() => Unless(Rules.MainCannonFire(), Dialogs.DialogMainCannonFire.Open);
}
