namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Collects all that may be drawn in a frame, in the order of the tree. The lists are used again, so that a frame makes no garbage.</summary>
sealed class VisibleObjects
{
    readonly List<Item> _renderers = [];
    readonly List<Camera> _cameras = [];

    /// <summary>The ways in which parts of the tree are drawn. Thousands of things share a few of them.</summary>
    readonly List<Branch> _branches = [];

    public ReadOnlySpan<Item> Renderers => CollectionsMarshal.AsSpan(_renderers);

    /// <summary>The cameras by their order, those behind first.</summary>
    public ReadOnlySpan<Camera> Cameras => CollectionsMarshal.AsSpan(_cameras);

    /// <param name="area">The part of the window that the game fills.</param>
    public void Collect(World world, SKRectI area)
    {
        _renderers.Clear();
        _cameras.Clear();
        _branches.Clear();
        _branches.Add(new Branch { Opacity = 1, Clip = area, Layer = "" });
        foreach (var root in CollectionsMarshal.AsSpan(world.RootList))
            Add(root, branch: 0);
    }

    public ref readonly Branch BranchOf(in Item item) => ref CollectionsMarshal.AsSpan(_branches)[item.Branch];

    /// <summary>Tells whether a camera sees a layer: one that it names, or, if it names none, one that no other claims.</summary>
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

    void Add(SceneObject item, int branch)
    {
        if (!item.IsOn || item.IsDestroyed)
            return;

        // What styles the branch holds for all components of the object, wherever it stands among them.
        int outer = branch, first = _renderers.Count;
        if (item.Layer.Length > 0)
            Own(ref branch, outer).Layer = item.Layer;
        foreach (var component in CollectionsMarshal.AsSpan(item.ComponentList))
        {
            if (!component.IsRunning)
                continue;
            if (component is Renderer renderer)
                _renderers.Add(new Item(renderer, outer));
            else if (component is Canvas canvas)
                Own(ref branch, outer).Canvas = canvas;
            else if (component is Camera camera)
                Add(camera);
            else if (component is IBranchStyle style)
                style.Style(ref Own(ref branch, outer));
        }

        if (branch != outer)
        {
            if (_branches[branch] is { Opacity: <= 0 } or { Clip.Width: <= 0 } or { Clip.Height: <= 0 })
            {
                _renderers.RemoveRange(first, _renderers.Count - first);
                return;
            }

            foreach (ref var own in CollectionsMarshal.AsSpan(_renderers)[first..])
                own.Branch = branch;
        }

        foreach (var child in CollectionsMarshal.AsSpan(item.ChildList))
            Add(child, branch);
    }

    /// <summary>Finds the branch to change. An object gets one of its own with the first change to the one that it lies in.</summary>
    ref Branch Own(ref int branch, int outer)
    {
        if (branch == outer)
        {
            branch = _branches.Count;
            _branches.Add(_branches[outer]);
        }

        return ref CollectionsMarshal.AsSpan(_branches)[branch];
    }

    void Add(Camera camera)
    {
        int place = _cameras.Count;
        while (place > 0 && _cameras[place - 1].order > camera.order)
            place--;
        _cameras.Insert(place, camera);
    }

    /// <param name="Branch">The number of the branch; see <see cref="BranchOf"/>.</param>
    public record struct Item(Renderer Renderer, int Branch);
}
