namespace Orvo.Engine;

/// <summary>
/// The hit test: finds what the player points at, the topmost graphic, in the order of drawing. Only what is drawn is in the way,
/// clear colours included; what a mask cuts off, what has faded away and what lies in a group that doesn't block is not.
/// </summary>
sealed class PointerSearch(World world)
{
    SKRect _area;
    SceneObject? _found;
    (int Camera, int Canvas) _foundOrder;

    /// <summary>Whether something lies over the whole screen.</summary>
    public bool IsCovered => Find(SKRect.Inflate(World.The<Display>().Layout.Area, -1, -1)) != null;

    /// <param name="pixel">A place in the window, from its upper left corner.</param>
    public SceneObject? Find(Vector2 pixel) => Find(new SKRect(pixel.X, pixel.Y, pixel.X, pixel.Y));

    /// <summary>Finds the topmost graphic that covers an area.</summary>
    SceneObject? Find(SKRect area)
    {
        _area = area;
        _found = null;
        _foundOrder = (int.MinValue, int.MinValue);
        var screen = World.The<Display>().Layout.Area;
        foreach (var root in world.RootList)
            Search(root, new Branch { Opacity = 1, Clip = screen, Layer = "" }, default);
        return _found;
    }

    void Search(SceneObject item, Branch branch, Sight sight)
    {
        if (!item.IsOn || item.IsDestroyed)
            return;

        bool isGraphic = false;
        for (int i = 0; i < item.Components.Count; i++)
        {
            var component = item.Components[i];
            if (!component.IsRunning)
                continue;
            if (component is Canvas canvas)
            {
                if (!sight.TryEnter(canvas, _area))
                    return;
                branch.Canvas ??= canvas;
            }

            if (component is Group { blocks: false })
                return;
            if (component is IBranchStyle style)
                style.Style(ref branch);
            isGraphic |= component is Graphic { IsInTheWay: true };
        }

        if (branch.Opacity <= 0 || branch.Clip.IsEmpty)
            return;
        bool isInFront = isGraphic && branch.Canvas != null && sight.Order.CompareTo(_foundOrder) >= 0;
        if (isInFront && ((SKRect)branch.Clip).Contains(_area) && sight.Covers(item.Box!))
        {
            _found = item;
            _foundOrder = sight.Order;
        }

        foreach (var child in item.ChildList)
            Search(child, branch, sight);
    }

    /// <summary>The area, seen on a canvas.</summary>
    struct Sight
    {
        Vector3 _corner, _opposite;

        public (int Camera, int Canvas) Order { get; private set; }

        public bool TryEnter(Canvas canvas, SKRect area)
        {
            var ground = canvas.Ground;
            Order = (ground.camera is { IsRunning: true } camera ? camera.order : int.MaxValue, canvas.order);
            return ground.TryFind(new Vector2(area.Left, area.Top), out _corner) && ground.TryFind(new Vector2(area.Right, area.Bottom), out _opposite);
        }

        public readonly bool Covers(Box box) => box.Contains(_corner) && (_opposite == _corner || box.Contains(_opposite));
    }
}
