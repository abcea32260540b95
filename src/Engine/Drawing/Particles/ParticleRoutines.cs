namespace Orvo.Engine;

public static class ParticleRoutines
{
    /// <summary>Hands over the object once its last particle has gone. That never happens when it is destroyed before.</summary>
    public static IEnumerator<Wait> WhenGone(this Particles? particles, Action<SceneObject> then)
    {
        while (particles.Exists && particles.IsAlive)
            yield return Wait.Step;
        if (particles.Exists)
            then(particles.Object);
    }
}
