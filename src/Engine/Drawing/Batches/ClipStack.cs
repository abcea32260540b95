namespace Orvo.Engine;

using SkiaSharp;

/// <summary>Rectangles in pixels that cut off what is drawn, each inside the one round it.</summary>
sealed class ClipStack
{
    readonly List<SKRectI> _all = [];
    readonly Stack<int> _open = [];

    /// <summary>Names the clip that holds now.</summary>
    public int Current => _open.Peek();

    public SKRectI this[int clip] => _all[clip];

    public void Reset(SKRectI whole)
    {
        _all.Clear();
        _open.Clear();
        _all.Add(whole);
        _open.Push(0);
    }

    public void Push(SKRectI area)
    {
        _all.Add(SKRectI.Intersect(area, _all[Current])); // empty when they don't touch
        _open.Push(_all.Count - 1);
    }

    public void Pop() => _open.Pop();
}
