namespace Orvo.MapBase;

/// <summary>Takes pointer and keys as long as it is switched on, but only shows when the server is slow.</summary>
sealed class MapConnecting : Component
{
    /// <summary>Seconds before the veil begins to show.</summary>
    const float Delay = 0.3f;

    const float FadeTime = 0.2f;

    public Group Veil = null!;

    float _age;

    protected override void OnEnabled()
    {
        _age = 0;
        Veil.alpha = 0;
    }

    protected override void OnUpdate()
    {
        _age += Clock.RealDelta;
        Veil.alpha = Math.Clamp((_age - Delay) / FadeTime, 0, 1);
    }
}
