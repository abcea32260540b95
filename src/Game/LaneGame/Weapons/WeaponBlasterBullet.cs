/*
 * Flies a pooled bullet towards a point and reports its arrival once. Activate resets the flight,
 * then each update moves the bullet and checks the distance covered. The arrival callback decides
 * what follows: Deactivate frees the bullet, Reflect turns it aside, and doing neither lets it fly
 * on until age or height makes it fade.
 */
namespace Orvo.Quest.Weapon;

/// <summary>A bullet. It flies straight, and hits by the distance that it has come, not by touching anything.</summary>
public sealed class WeaponBlasterBullet : Component
{
    /// <summary>States of the bullet's animator.</summary>
    const string Busy = "Busy", Fading = "Destroy";

    public Quad spriteRenderer = null!;
    public Animator animator = null!;

    /// <summary>The picture of each <see cref="ColorType"/>.</summary>
    public Picture[] sprites = [];

    public float speed = 300, timeLife = 1.8f, radiusCollision = 45;

    /// <summary>The height at which a deflected bullet fades.</summary>
    public float lowest = -100;

    Action<WeaponBlasterBullet>? _onCollisionEnter;
    Vector3 _source, _direction;
    float _distance, _elapsedTimeLife;

    public enum ColorType
    {
        Red,
        Blue,
        Green,
    }

    public void Activate(Vector3 source, Vector3 destination, ColorType color, Action<WeaponBlasterBullet> onCollisionEnter)
    {
        _source = source;
        _distance = Vector3.Distance(source, destination);
        _onCollisionEnter = onCollisionEnter;
        _elapsedTimeLife = 0;
        spriteRenderer.texture = sprites[(int)color];
        Object.Position = source;
        // Equal points would divide zero by zero and give a direction of NaN, so the bullet then
        // flies along Z.
        Aim(_distance > 0 ? (destination - source) / _distance : Vector3.UnitZ);
        animator.Play(Busy);
    }

    /// <summary>Deflects the bullet to the left or the right.</summary>
    public void Reflect()
    {
        var random = World.Random;
        // The angle is 45 to 135 degrees to either side of the world's Z axis, whatever the flight
        // was before.
        float angle = float.Lerp(MathF.PI / 4, 3 * MathF.PI / 4, random.NextSingle()) * (random.Next(2) == 0 ? -1 : 1);
        Aim(new Vector3(MathF.Sin(angle), float.Lerp(-MathF.PI / 12, MathF.PI / 12, random.NextSingle()), MathF.Cos(angle)));
    }

    public void Deactivate() => Object.IsActive = false;

    protected override void OnUpdate()
    {
        if (Clock.Delta == 0)
            return;
        Object.Position += _direction * (speed * Clock.Delta);
        // With a distance of 300 and a radius of 45, the bullet arrives 255 from its source.
        if (_onCollisionEnter is { } hit && Vector3.Distance(_source, Object.Position) >= _distance - radiusCollision)
        {
            // Cleared before the call, so that a bullet flying on cannot report again.
            _onCollisionEnter = null;
            hit(this);
        }

        if (animator.State == Fading && animator.Progress > 1)
            Deactivate();
        else if (animator.State != Fading && (_elapsedTimeLife >= timeLife || Object.Position.Y < lowest))
            animator.Play(Fading);
        _elapsedTimeLife += Clock.Delta;
    }

    void Aim(Vector3 direction)
    {
        _direction = direction;
        Object.LocalRotation = Rotations.Towards(direction, Vector3.UnitY);
    }
}
