namespace Orvo.Quest;

/// <summary>A dot of light that flies in an arc from one card to another, once, and is gone.</summary>
public sealed class QuestEffectLine : Component
{
    public Animator animator = null!;
    public SurfaceRenderer[] lights = [];
    public Color colorPlayer, colorEnemy, colorHealer;

    /// <summary>How much of a flight passes in a second; all of it is π.</summary>
    public float speed = 4;

    public float timeToDestroy = 1;

    bool _isProcessing;

    public float Speed
    {
        get => animator.speed;
        set => animator.speed = value;
    }

    public void Shoot(QuestCharacter character, Vector3 from, Vector3 to, float height) =>
        Launch(character is QuestPlayer ? colorPlayer : colorEnemy, from, to, height);

    public void Heal(Vector3 from, Vector3 to, float height) => Launch(colorHealer, from, to, height);

    void Launch(Color tint, Vector3 from, Vector3 to, float height)
    {
        if (_isProcessing)
            return;
        _isProcessing = true;
        StartRoutine(Fly(tint, from, to, height));
    }

    /// <summary>Flies half an ellipse over a straight track. The dot lands as high as it has started.</summary>
    IEnumerator<Wait> Fly(Color tint, Vector3 from, Vector3 to, float height)
    {
        foreach (var light in lights)
            light.color = tint;
        to.Y = from.Y;
        for (float degree = 0; degree <= MathF.PI; degree += speed * Clock.Delta)
        {
            float share = degree / MathF.PI, fromMiddle = 2 * share - 1;
            float rise = from == to ? 0 : MathF.Sqrt(Math.Max(0, 1 - fromMiddle * fromMiddle));
            Object.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (rise * height);
            yield return Wait.Step;
        }

        Object.Position = to;
        animator.Play("Hide");
        yield return Wait.Seconds(timeToDestroy);
        Object.Destroy();
    }
}
