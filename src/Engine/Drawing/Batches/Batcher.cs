namespace Orvo.Engine;

using System.Diagnostics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

/// <summary>
/// Collects surfaces, puts them in order and draws neighbours of equal state with one call.
/// Changing the texture costs more than surfaces do: pictures that appear together belong on one page.
/// </summary>
sealed class Batcher(GL gl) : IDisposable
{
    /// <summary>The driver may still read the corners of the last two frames, so three buffers take turns.</summary>
    readonly VertexBuffer[] _buffers = [new(gl), new(gl), new(gl)];
    readonly KeySorter _sorter = new();
    readonly List<DrawState> _states = [];
    readonly List<Run> _runs = [];
    readonly List<Matrix4x4> _spaces = [];
    Corners[] _surfaces = new Corners[1024];
    ulong[] _keys = new ulong[256];
    Item[] _items = new Item[256];
    int _surfaceCount, _itemCount, _nextBuffer;
    SKRectI _viewport;
    DrawList _frame = new(), _lastFrame = new();

    /// <summary>The part of the window, in pixels, outside of which everything is cut off that is added from now on.</summary>
    public SKRectI Clip { get; set; }

    /// <summary>The time that the graphics driver has taken to draw since the start.</summary>
    public TimeSpan DriverTime { get; private set; }

    public void BeginFrame(SKSizeI target)
    {
        (_frame, _lastFrame) = (_lastFrame, _frame);
        _frame.Begin(target);
    }

    /// <summary>Starts the view of one camera, in a part of the target counted from its top left corner.</summary>
    public void BeginView(SKRectI viewport)
    {
        _viewport = viewport;
        Clip = SKRectI.Intersect(viewport, SKRectI.Create(_frame.Target));
        _spaces.Clear();
        _states.Clear();
        _itemCount = _surfaceCount = 0;
    }

    /// <summary>Gives a number to a matrix that brings corners onto the screen. Equal matrices get the same, and share draw calls.</summary>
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

    /// <summary>Puts all that was added to the view in order.</summary>
    public void EndView()
    {
        if (_surfaceCount == 0)
            return;
        int first = _frame.Surfaces.Length;
        var order = _sorter.Sort(_keys.AsSpan(0, _itemCount));
        var sorted = _frame.AddSurfaces(_surfaceCount);
        _runs.Clear();
        if (order.IsEmpty)
            TakeInPlace(sorted);
        else
            Gather(order, sorted);

        foreach (var run in _runs)
        {
            var state = _states[run.State];
            if (state.Clip is { Width: > 0, Height: > 0 })
                _frame.Add(new DrawList.Call(_viewport, state, _spaces[state.Space], first, run.Count));
            first += run.Count;
        }
    }

    /// <returns>Whether the frame would look different from the one before.</returns>
    public bool EndFrame(long textureVersion, float time)
    {
        _frame.TextureVersion = textureVersion;
        _frame.Time = time;
        return !_frame.LooksLike(_lastFrame);
    }

    /// <summary>Has the graphics card draw the frame.</summary>
    public void Submit()
    {
        long start = Stopwatch.GetTimestamp();
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); // colours are premultiplied
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (!_frame.Calls.IsEmpty)
        {
            _nextBuffer = (_nextBuffer + 1) % _buffers.Length;
            var buffer = _buffers[_nextBuffer];
            buffer.Upload(_frame.Surfaces);
            Draw(buffer);
        }

        DriverTime += Stopwatch.GetElapsedTime(start);
    }

    public void Dispose()
    {
        foreach (var buffer in _buffers)
            buffer.Dispose();
    }

    void TakeInPlace(Span<Corners> sorted)
    {
        foreach (ref readonly var item in _items.AsSpan(0, _itemCount))
            AddToRuns(item);
        _surfaces.AsSpan(0, _surfaceCount).CopyTo(sorted);
    }

    void Gather(ReadOnlySpan<KeySorter.Entry> order, Span<Corners> sorted)
    {
        int end = 0;
        foreach (ref readonly var entry in order)
        {
            ref readonly var item = ref _items[entry.Index];
            if (item.Count == 1)
                sorted[end] = _surfaces[item.First];
            else
                _surfaces.AsSpan(item.First, item.Count).CopyTo(sorted[end..]);
            end += item.Count;
            AddToRuns(item);
        }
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
        DrawList.Call last = default;
        int height = _frame.Target.Height;
        gl.Enable(EnableCap.ScissorTest);
        foreach (ref readonly var call in _frame.Calls)
        {
            var area = call.Viewport;
            var state = call.State;
            if (area != last.Viewport)
                gl.Viewport(area.Left, height - area.Bottom, (uint)area.Width, (uint)area.Height);
            if (state.Shader != last.State.Shader || state.Values != last.State.Values || call.Space != last.Space)
                state.Shader.Use(call.Space, state.Values);
            if (state.Clip != last.State.Clip)
                gl.Scissor(state.Clip.Left, height - state.Clip.Bottom, (uint)state.Clip.Width, (uint)state.Clip.Height);
            gl.BindTexture(TextureTarget.Texture2D, state.Texture);
            buffer.Draw(call.First, call.Count);
            last = call;
        }

        gl.Disable(EnableCap.ScissorTest);
    }

    readonly record struct Item(int First, int Count, int State);

    struct Run
    {
        public int State, Count;
    }
}
