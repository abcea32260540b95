namespace Orvo.Quest;

/// <summary>A side's name and life, and how much of it was just lost.</summary>
public sealed class QuestLifeBar : Component
{
    public Text textName = null!, textLife = null!, textLifeTransition = null!;
    public Gauge gauge = null!;
    public Animator animator = null!;

    /// <summary>Shows a side as the game begins. What a resumed game has lost before is no news.</summary>
    public void Begin(string? name, QuestHud.LifeBar life)
    {
        textName.Set(name);
        life.TakeDamage();
        gauge.Jump(life.Share);
    }

    public void Show(QuestHud.LifeBar life)
    {
        gauge.value = life.Share;
        textLife.Set($"<color=#8cff00>{(int)life.Value}</color><color=white> / {(int)life.Max}</color>");
        int damage = life.TakeDamage();
        if (damage >= 0)
            return;
        textLifeTransition.Set($"{damage}");
        animator.Play("Damaged");
    }
}
