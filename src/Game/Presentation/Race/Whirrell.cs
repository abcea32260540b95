namespace Orvo.Whirrell;

/// <summary>Switches the effect beside it off again when its last particle is gone.</summary>
public sealed class Whirrell : Component
{
    public static IEnumerator<Wait> AutoStop(Particles particle)
    {
        do
            yield return Wait.Step;
        while (particle.IsAlive && particle.Object.IsOn);
        particle.World.Log.Note("race", "AUTO STOP");
        particle.Object.IsActive = false;
    }

    protected override void OnEnabled()
    {
        if (Object.Get<Particles>() is { } particle)
            StartRoutine(AutoStop(particle));
    }
}
