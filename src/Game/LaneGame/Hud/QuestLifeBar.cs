namespace Orvo.Quest;

using static Orvo.Localizations.Wording;

/// <summary>A side's name and life, and how much of it was just lost.</summary>
public sealed class QuestLifeBar : Component
{
    public Text textName = null!, textLife = null!, textLifeTransition = null!;
    public Gauge gauge = null!;
    public Animator animator = null!;

    (int Value, int Max)? _written;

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
        Write((int)life.Value, (int)life.Max);
        int damage = life.TakeDamage();
        if (damage >= 0)
            return;
        textLifeTransition.Set(Amount(damage));
        animator.Play("Damaged");
    }

    void Write(int value, int max)
    {
        if (_written == (value, max))
            return;
        _written = (value, max);
        textLife.Set($"<color=#8cff00>{Amount(value)}</color><color=white> / {Amount(max)}</color>");
    }
}
