namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// Sparks, smoke, rain: many small pictures that fly, change and vanish. They go on without a window too, because rules wait
/// for their end. Pairs of numbers are the least and the most that chance may give.
/// </summary>
public sealed partial class Particles : SurfaceRenderer
{
    const int Most = 2000;

    /// <summary>The number of particles that come in a second.</summary>
    public float rate;

    /// <summary>The moments at which many come at once.</summary>
    public List<Burst> burst = [];

    /// <summary>The seconds of a round, in which new ones come.</summary>
    public float duration = 1;

    /// <summary>Whether rounds follow each other until <see cref="Stop"/>.</summary>
    public bool loop;

    /// <summary>Whether it begins when the object is switched on.</summary>
    public bool playing = true;

    /// <summary>Whether it begins as if a round had passed already, so that rain falls everywhere at once.</summary>
    public bool warm;

    /// <summary>The seconds that each one lives.</summary>
    public Vector2 life = Vector2.One;

    /// <summary>The speed at the start, in units a second.</summary>
    public Vector2 speed = Vector2.One;

    /// <summary>The size at the start, in units.</summary>
    public Vector2 size = new(0.1f);

    /// <summary>The size at the end of its life, as a share of that at the start.</summary>
    public float endSize = 1;

    /// <summary>The colour at the end of its life. Without one they fade away in their own.</summary>
    public Color? endColor;

    /// <summary>The share of its life in which each one appears, instead of being there at once.</summary>
    public float fadeIn;

    /// <summary>The change of the speed in each second, in units.</summary>
    public Vector3 gravity;

    /// <summary>The share of the speed that is lost each second.</summary>
    public float drag;

    /// <summary>The degrees round the object's y axis within which they fly off. 180 is every way.</summary>
    public float spread = 180;

    /// <summary>The size of a box in which they start anywhere.</summary>
    public Vector3 area;

    /// <summary>The distance at which they start, along their way. With a negative speed they run inwards.</summary>
    public float radius;

    /// <summary>The frames of the picture, which is a strip then. Each particle plays them once in its life.</summary>
    public int frames = 1;

    /// <summary>The rotation at the start, in degrees.</summary>
    public Vector2 turn;

    /// <summary>The degrees that they turn in a second.</summary>
    public Vector2 spin;

    /// <summary>The seconds of its way by which each one is drawn longer: streaks, shots, rain.</summary>
    public float stretch;

    /// <summary>Whether they stay where they are when the object moves on.</summary>
    public bool free;

    public ParticlesEnd atEnd;

    readonly List<Particle> _particles = [];
    Random? _random;
    float _time, _due;
    bool _isEmitting, _mustEnd;

    /// <summary>The factor by which all that start from now on are larger.</summary>
    public float StartSizeFactor { get; set; } = 1;

    /// <summary>Whether any particle lives or is still to come, here or below.</summary>
    public bool IsAlive => IsRunning && (_isEmitting || _particles.Count > 0) || AnyBelow(Object);

    public int Count => _particles.Count;

    /// <summary>Starts a new round, here and below. What still flies goes on.</summary>
    public void Play()
    {
        Start();
        ForEachBelow(Object, static other => other.Start());
    }

    /// <summary>Lets no new ones come, here and below.</summary>
    public void Stop()
    {
        _isEmitting = false;
        ForEachBelow(Object, static other => other._isEmitting = false);
    }

    protected internal override void OnEnabled()
    {
        if (playing)
            Start();
    }

    protected internal override void OnDisabled()
    {
        _isEmitting = false;
        _particles.Clear();
    }

    protected internal override void OnAnimate()
    {
        Move(Clock.Delta);
        if (atEnd == ParticlesEnd.stay || !_mustEnd || IsAlive)
            return;
        _mustEnd = false;
        if (atEnd == ParticlesEnd.destroy)
            Object.Destroy();
        else
            Object.IsActive = false;
    }

    void Start()
    {
        _time = 0;
        _due = 0;
        _isEmitting = true;
        _mustEnd = true;
        if (!warm)
            return;
        const float step = 1 / 15f;
        for (float passed = 0; passed < duration; passed += step)
            Move(Math.Min(step, duration - passed));
    }

    void Move(float seconds)
    {
        Age(seconds);
        if (_isEmitting && seconds > 0)
            Emit(seconds);
    }

    void Age(float seconds)
    {
        float rest = MathF.Pow(1 - Math.Clamp(drag, 0, 1), seconds);
        int kept = 0;
        var particles = CollectionsMarshal.AsSpan(_particles);
        foreach (ref var particle in particles)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            particle.Velocity = particle.Velocity * rest + gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation += particle.Spin * seconds;
            particles[kept++] = particle;
        }

        _particles.RemoveRange(kept, _particles.Count - kept);
    }

    void Emit(float seconds)
    {
        float before = _time;
        _time += seconds;
        for (_due += rate * seconds; _due >= 1; _due--)
            Add();
        foreach (var many in burst)
        {
            if (many.at < before || many.at >= _time || many.at > duration)
                continue;
            for (int i = 0; i < many.count; i++)
                Add();
        }

        if (_time < duration)
            return;
        _time = 0;
        _isEmitting = loop;
    }

    void Add()
    {
        if (_particles.Count >= Most)
            return;
        _random ??= new Random(Object.Id); // its own, so that what is seen never changes the game's chances
        float around = Between(0, MathF.Tau), away = MathF.Cos(Math.Clamp(spread, 0, 180) * MathF.PI / 180);
        float up = Between(away, 1), aside = MathF.Sqrt(1 - up * up);
        var direction = new Vector3(aside * MathF.Cos(around), up, aside * MathF.Sin(around));
        var position = new Vector3(Between(-area.X, area.X), Between(-area.Y, area.Y), Between(-area.Z, area.Z)) / 2 + direction * radius;
        if (free)
        {
            ref readonly var place = ref Object.Matrix;
            position = Vector3.Transform(position, place);
            direction = Vector3.TransformNormal(direction, place);
        }

        _particles.Add(new Particle
        {
            Position = position,
            Velocity = direction * Between(speed),
            Life = Math.Max(0.001f, Between(life)),
            Size = Between(size) * StartSizeFactor,
            Rotation = Between(turn),
            Spin = Between(spin),
        });
    }

    float Between(Vector2 range) => Between(range.X, range.Y);

    float Between(float least, float most) => least + (most - least) * _random!.NextSingle();

    static bool AnyBelow(SceneObject item)
    {
        foreach (var child in item.ChildList)
        {
            if (child.IsOn && !child.IsDestroyed && (child.Get<Particles>()?.IsAlive ?? AnyBelow(child)))
                return true;
        }

        return false;
    }

    static void ForEachBelow(SceneObject item, Action<Particles> action)
    {
        foreach (var child in item.ChildList)
        {
            if (child.Get<Particles>() is { } other)
                action(other);
            ForEachBelow(child, action);
        }
    }
}
