namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// Everything that the graphics card is told for one frame. Equal lists give equal pictures, so nobody has to announce a change:
/// whatever a screen does shows here, or it can't be seen.
/// </summary>
sealed class DrawList
{
    readonly List<Call> _calls = [];

    /// <summary>The materials' values as they were in this frame. Their owners go on changing them.</summary>
    readonly List<(string Name, Vector4 Number, uint Texture)> _values = [];

    Corners[] _surfaces = [];
    int _surfaceCount;
    bool _followsTime;

    public SKSizeI Target { get; private set; }

    /// <summary>Changes whenever the pixels of any texture do.</summary>
    public long TextureVersion { get; set; }

    /// <summary>The time that is given to shaders that move by themselves.</summary>
    public float Time { get; set; }

    public ReadOnlySpan<Call> Calls => CollectionsMarshal.AsSpan(_calls);

    public ReadOnlySpan<Corners> Surfaces => _surfaces.AsSpan(0, _surfaceCount);

    public void Begin(SKSizeI target)
    {
        Target = target;
        _calls.Clear();
        _values.Clear();
        _surfaceCount = 0;
        _followsTime = false;
    }

    /// <summary>Makes room for more surfaces, for the caller to fill at once.</summary>
    public Span<Corners> AddSurfaces(int count)
    {
        if (_surfaceCount + count > _surfaces.Length)
            Array.Resize(ref _surfaces, Math.Max(1024, 2 * (_surfaceCount + count)));
        _surfaceCount += count;
        return _surfaces.AsSpan(_surfaceCount - count, count);
    }

    public void Add(in Call call)
    {
        _calls.Add(call);
        _followsTime |= call.State.Shader.FollowsTime;
        if (call.State.Values is not { } values)
            return;
        foreach (ref readonly var value in values.All)
            _values.Add((value.Name, value.Number, value.Texture));
    }

    public bool LooksLike(DrawList other) =>
        Target == other.Target && TextureVersion == other.TextureVersion && (!_followsTime || Time == other.Time)
        && MemoryMarshal.AsBytes(Surfaces).SequenceEqual(MemoryMarshal.AsBytes(other.Surfaces))
        && Calls.SequenceEqual(other.Calls)
        && CollectionsMarshal.AsSpan(_values).SequenceEqual(CollectionsMarshal.AsSpan(other._values));

    /// <summary>Neighbouring surfaces that are drawn in one go.</summary>
    public readonly record struct Call(SKRectI Viewport, DrawState State, Matrix4x4 Space, int First, int Count);
}
