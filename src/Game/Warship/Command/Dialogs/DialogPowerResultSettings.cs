namespace Orvo.WarshipCombat;

/// <summary>The dialog that shows what a gain of power brought and cost.</summary>
public sealed class DialogPowerResultSettings : DialogBaseSettings
{
    public SceneObject TextLevelUp = null!;
    public ChangeRow PowerNumInfo = null!, EpNumInfo = null!, GameObjectEpCapsule = null!, ExpNumInfo = null!, Credit = null!;

    /// <summary>Shows a gain. The screen's values are those after it. A row of which the result says nothing stays as it was.</summary>
    internal void openPowerResultDialog(PowerResult result)
    {
        TextLevelUp.IsActive = result.IsLevelUp;
        if (result.Power is { } power)
            PowerNumInfo.ShowGain(power, (long)State.nowPower - power, State.nowPower, State.maxPower);
        if (result.Ep is { } ep)
        {
            // A new level has filled the EP up: what was there before can't be reckoned from what is there now.
            long before = (long)State.nowEp + ep;
            bool isKnown = !result.IsLevelUp || before <= State.maxEp;
            EpNumInfo.ShowLoss(ep, isKnown ? before : null, State.nowEp, State.maxEp);
        }
        if (result.EpCapsules is { } capsules)
        {
            GameObjectEpCapsule.Object.IsActive = State.nowEpCapsule > 0 || capsules > 0;
            GameObjectEpCapsule.ShowLoss(capsules, (long)State.nowEpCapsule + capsules, State.nowEpCapsule);
        }
        // A new level begins at 0, and has taken a part of the gain.
        if (result.Exp is { } exp)
            ExpNumInfo.ShowGain(exp, Math.Max(0, (long)State.nowExp - exp), State.nowExp, State.maxExp);
        if (result.Money is { } money)
            Credit.ShowGain(money, (long)State.nowMoney - money, State.nowMoney);
        Open();
    }
}
