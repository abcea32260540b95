namespace Orvo.Quest;

using Orvo.Utils;

/// <summary>One ribbon with a message, in the colour of the side that has caused it.</summary>
public sealed class QuestGameUIPanel : Component
{
    public TextMarquee textMarquee = null!;
    public Image image = null!;
    public Animator animator = null!;
    public Color colorPlayer = Color.White, colorEnemy = Color.White;

    /// <summary>The share of the way to its place that the ribbon glides in a second.</summary>
    public float scaleTimeAnimation = 10;

    public SceneObject Target { get; set; } = null!;

    /// <summary>Seconds of game time since the ribbon came.</summary>
    public float Age { get; private set; }

    public bool IsShown => animator is { State: "Show", Progress: > 1 };

    public bool IsHidden => animator is { State: "Hide", Progress: > 1 };

    public void Show(QuestHud.Content content, SceneObject from, SceneObject to)
    {
        Object.IsActive = true;
        Object.Position = from.Position;
        Target = to;
        Age = 0;
        image.color = content.Character is QuestPlayer ? colorPlayer : colorEnemy;
        textMarquee.Text!.Set(content.Text);
        animator.Play("Show");
    }

    public void Hide() => animator.Play("Hide");

    protected override void OnUpdate()
    {
        Age += Clock.Delta;
        if (Target.Exists)
            Object.Position = Vector3.Lerp(Object.Position, Target.Position, Math.Min(1, Clock.RealDelta * scaleTimeAnimation));
    }
}
