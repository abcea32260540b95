namespace Orvo.Engine;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>All that may be drawn in a frame, in the order of the tree. The lists are used again, so that a frame makes no garbage.</summary>
sealed class VisibleObjects
{
    readonly List<Item> _renderers = [];
    readonly List<Camera> _cameras = [];

    public ReadOnlySpan<Item> Renderers => CollectionsMarshal.AsSpan(_renderers);

    /// <summary>By their order, those behind first.</summary>
    public ReadOnlySpan<Camera> Cameras => CollectionsMarshal.AsSpan(_cameras);

    /// <param name="area">The part of the window that the game fills.</param>
    public void Collect(World world, SKRectI area)
    {
        _renderers.Clear();
        _cameras.Clear();
        var branch = new Branch { Opacity = 1, Clip = area, Layer = "" };
        var roots = world.RootList;
        for (int i = 0; i < roots.Count; i++)
            Add(roots[i], branch);
    }

    /// <summary>A camera sees the layers that it names. One without names sees all that no other claims.</summary>
    public bool Sees(Camera camera, string layer)
    {
        if (camera.layers.Length > 0)
            return camera.Names(layer);
        foreach (var other in _cameras)
        {
            if (other.Names(layer))
                return false;
        }

        return true;
    }

    public Camera? FirstToSee(string layer) => _cameras.Find(camera => Sees(camera, layer));

    void Add(SceneObject item, Branch branch)
    {
        if (!item.IsOn || item.IsDestroyed)
            return;
        if (item.Layer.Length > 0)
            branch.Layer = item.Layer;

        // What styles the branch holds for all components of the object, wherever it stands among them.
        var components = item.ComponentList;
        int first = _renderers.Count;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsRunning)
                continue;
            if (component is Renderer renderer)
                _renderers.Add(new Item(renderer));
            else if (component is Canvas canvas)
                branch.Canvas = canvas;
            else if (component is Camera camera)
                Add(camera);
            else if (component is IBranchStyle style)
                style.Style(ref branch);
        }

        if (branch.Opacity <= 0 || branch.Clip.Width <= 0 || branch.Clip.Height <= 0)
        {
            _renderers.RemoveRange(first, _renderers.Count - first);
            return;
        }

        foreach (ref var own in CollectionsMarshal.AsSpan(_renderers)[first..])
            own.Branch = branch;

        var children = item.ChildList;
        for (int i = 0; i < children.Count; i++)
            Add(children[i], branch);
    }

    void Add(Camera camera)
    {
        int place = _cameras.Count;
        while (place > 0 && _cameras[place - 1].order > camera.order)
            place--;
        _cameras.Insert(place, camera);
    }

    public struct Item(Renderer renderer)
    {
        public readonly Renderer Renderer = renderer;
        public Branch Branch;
    }
}
