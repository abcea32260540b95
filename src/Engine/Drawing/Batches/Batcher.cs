namespace Orvo.Engine;

using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

/// <summary>
/// Collects surfaces, puts them in order and draws neighbours of equal state with one call.
/// Changing the texture costs more than surfaces do: pictures that appear together belong on one page.
/// </summary>
sealed class Batcher(GL gl) : IDisposable
{
    /// <summary>The driver may still read the corners of the last two frames, so three sets of buffers take turns.</summary>
    readonly List<VertexBuffer>[] _buffers = [[], [], []];
    readonly KeySorter _sorter = new();
    readonly List<DrawState> _states = [];
    readonly List<Run> _runs = [];
    readonly List<Matrix4x4> _spaces = [];
    Corners[] _surfaces = new Corners[1024], _sorted = [];
    ulong[] _keys = new ulong[256];
    Item[] _items = new Item[256];
    int _surfaceCount, _itemCount, _frame, _nextBuffer;
    SKSizeI _target;

    /// <summary>Cuts off what is added from now on; in pixels of the window.</summary>
    public SKRectI Clip { get; set; }

    /// <summary>Since the start of the frame, for <c>./bench</c> and the gallery.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Since the start of the frame.</summary>
    public int DrawnSurfaces { get; private set; }

    /// <summary>All the time so far that the graphics driver took to draw.</summary>
    public TimeSpan DriverTime { get; private set; }

    public void BeginFrame(SKSizeI target)
    {
        _target = target;
        _frame = (_frame + 1) % _buffers.Length;
        _nextBuffer = DrawCalls = DrawnSurfaces = 0;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); // colours are premultiplied
    }

    /// <summary>Starts what one camera sees, in a part of the target counted from its top left corner.</summary>
    public void BeginView(SKRectI viewport)
    {
        gl.Viewport(viewport.Left, _target.Height - viewport.Bottom, (uint)viewport.Width, (uint)viewport.Height);
        Clip = SKRectI.Intersect(viewport, SKRectI.Create(_target));
        _spaces.Clear();
        _states.Clear();
        _itemCount = _surfaceCount = 0;
    }

    /// <summary>Names a matrix that brings corners onto the screen. Equal ones get one name, and share draw calls.</summary>
    public int AddSpace(in Matrix4x4 toScreen)
    {
        int known = _spaces.IndexOf(toScreen);
        if (known >= 0)
            return known;
        _spaces.Add(toScreen);
        return _spaces.Count - 1;
    }

    /// <summary>Reserves surfaces for the caller to fill at once: the next call may move them.</summary>
    public Span<Corners> Add(ulong order, Shader shader, uint texture, int space, int count, MaterialValues? values = null)
    {
        if (_states.Count == 0 || !CollectionsMarshal.AsSpan(_states)[^1].Is(shader, texture, space, Clip, values))
            _states.Add(new DrawState(shader, texture, space, Clip, values));

        if (_itemCount == _items.Length)
        {
            Array.Resize(ref _items, _itemCount * 2);
            Array.Resize(ref _keys, _itemCount * 2);
        }

        if (_surfaceCount + count > _surfaces.Length)
            Array.Resize(ref _surfaces, Math.Max(_surfaceCount + count, _surfaces.Length * 2));

        _keys[_itemCount] = order;
        _items[_itemCount++] = new Item(_surfaceCount, count, _states.Count - 1);
        _surfaceCount += count;
        return _surfaces.AsSpan(_surfaceCount - count, count);
    }

    /// <summary>Draws all that was added to the view.</summary>
    public void EndView()
    {
        if (_surfaceCount == 0)
            return;
        var order = _sorter.Sort(_keys.AsSpan(0, _itemCount));
        var surfaces = order.IsEmpty ? TakeInPlace() : Gather(order);
        long start = Stopwatch.GetTimestamp();
        var buffer = NextBuffer();
        buffer.Upload(surfaces);
        Draw(buffer);
        DriverTime += Stopwatch.GetElapsedTime(start);
        DrawnSurfaces += _surfaceCount;
    }

    public void Dispose()
    {
        foreach (var buffer in _buffers.SelectMany(buffers => buffers))
            buffer.Dispose();
    }

    ReadOnlySpan<Corners> TakeInPlace()
    {
        _runs.Clear();
        foreach (ref readonly var item in _items.AsSpan(0, _itemCount))
            AddToRuns(item);
        return _surfaces.AsSpan(0, _surfaceCount);
    }

    ReadOnlySpan<Corners> Gather(ReadOnlySpan<KeySorter.Entry> order)
    {
        if (_sorted.Length < _surfaceCount)
            _sorted = new Corners[_surfaces.Length];

        _runs.Clear();
        int end = 0;
        foreach (ref readonly var entry in order)
        {
            ref readonly var item = ref _items[entry.Index];
            if (item.Count == 1)
                _sorted[end] = _surfaces[item.First];
            else
                _surfaces.AsSpan(item.First, item.Count).CopyTo(_sorted.AsSpan(end));
            end += item.Count;
            AddToRuns(item);
        }

        return _sorted.AsSpan(0, end);
    }

    void AddToRuns(in Item item)
    {
        var runs = CollectionsMarshal.AsSpan(_runs);
        if (!runs.IsEmpty && (runs[^1].State == item.State || _states[runs[^1].State] == _states[item.State]))
            runs[^1].Count += item.Count;
        else
            _runs.Add(new Run { State = item.State, Count = item.Count });
    }

    void Draw(VertexBuffer buffer)
    {
        DrawState last = default;
        int start = 0;
        gl.Enable(EnableCap.ScissorTest);
        foreach (var run in _runs)
        {
            var state = _states[run.State];
            if (state.Clip is { Width: > 0, Height: > 0 })
            {
                if (state.Shader != last.Shader || state.Space != last.Space || state.Values != last.Values)
                    state.Shader.Use(_spaces[state.Space], state.Values);
                if (state.Clip != last.Clip)
                    gl.Scissor(state.Clip.Left, _target.Height - state.Clip.Bottom, (uint)state.Clip.Width, (uint)state.Clip.Height);
                gl.BindTexture(TextureTarget.Texture2D, state.Texture);
                buffer.Draw(start, run.Count);
                DrawCalls++;
                last = state;
            }

            start += run.Count;
        }

        gl.Disable(EnableCap.ScissorTest);
    }

    VertexBuffer NextBuffer()
    {
        var buffers = _buffers[_frame];
        if (buffers.Count == _nextBuffer)
            buffers.Add(new VertexBuffer(gl));
        return buffers[_nextBuffer++];
    }

    readonly record struct Item(int First, int Count, int State);

    struct Run
    {
        public int State, Count;
    }
}
