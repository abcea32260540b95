namespace Orvo.Battle;

/// <summary>The top of the battle: names and strengths of both sides, and the time that is left.</summary>
public sealed class BattleHeader : Component
{
    /// <summary>The viewer's plate.</summary>
    public NamePlate NameAlly = null!;

    /// <summary>The opponent's plate.</summary>
    public NamePlate NameEnemy = null!;

    [At("Turn/Number")]
    public Text turnNumber = null!;

    [At("Turn/TimeBar/Range/Fill")]
    public SceneObject timeBarTransform = null!;

    [At("Turn/TimeBar/Alert")]
    public Image timeBarAlert = null!;

    public void ShowNames(string own, string other)
    {
        NameAlly.Name.text = own;
        NameEnemy.Name.text = other;
    }

    public void ShowStrengths(long own, long other)
    {
        NameAlly.ShowStrength(own);
        NameEnemy.ShowStrength(other);
    }

    /// <param name="timeLeft">The part of the time that is left, from 1 to 0.</param>
    public void ShowTurn(int turn, float timeLeft)
    {
        turnNumber.Set($"{Math.Max(1, turn)}");
        timeBarTransform.Box!.AnchorMax = timeBarTransform.Box.AnchorMax with { X = timeLeft };
    }

    /// <summary>Lets the bar of the time glow, again and again.</summary>
    public IEnumerator<Wait> TimeLimit_Alert()
    {
        timeBarAlert.Object.IsActive = true;
        float alpha = 0, goal = 1;
        while (true)
        {
            alpha = float.Lerp(alpha, goal, 0.15f);
            timeBarAlert.color = timeBarAlert.color with { A = alpha };
            if (alpha >= 0.9f)
                goal = 0;
            else if (alpha <= 0.1f)
                goal = 1;
            yield return Wait.Step;
        }
    }
}
