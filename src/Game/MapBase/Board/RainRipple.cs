namespace Orvo.MapBase;

/// <summary>A ring that widens and fades where a drop has landed, again and again at other places of its tile.</summary>
sealed class RainRipple : Component
{
    /// <summary>Seconds for which a ring is seen.</summary>
    const float Life = 0.8f;

    /// <summary>How far from the middle of its tile a drop may land.</summary>
    const float Reach = 20;

    const float Size = 24, Strength = 0.6f;

    Quad _ring = null!;
    float _age;

    protected override void OnStart()
    {
        _ring = Object.Get<Quad>()!;
        _age = World.Random.NextSingle();
        Land();
    }

    protected override void OnUpdate()
    {
        _age += Clock.Delta / Life;
        if (_age >= 1)
        {
            _age %= 1;
            Land();
        }

        _ring.size = new Vector2(1 + Size * _age);
        _ring.color = _ring.color.WithAlpha(Strength * (1 - _age));
    }

    void Land() => Object.LocalPosition = Object.LocalPosition with { X = Somewhere(), Z = Somewhere() };

    float Somewhere() => (World.Random.NextSingle() * 2 - 1) * Reach;
}
