namespace Orvo.Engine;

/// <summary>
/// A rectangle on a canvas, in layout units, y up. Two anchors are points of the parent, as shares of its size; the offsets
/// count from them to the lower left and upper right corner. Equal anchors give a fixed size, different ones stretch.
/// </summary>
public sealed class Box
{
    readonly SceneObject _object;
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _offsetMin, _offsetMax, _size;
    float _depth;
    bool _isDirty = true;

    internal Box(SceneObject item)
    {
        _object = item;
        _depth = item.LocalPosition.Z;
    }

    /// <summary>The anchor of the lower left corner: (0,0) is the parent's lower left, (1,1) its upper right.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>The anchor of the upper right corner.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The way from the anchor to the lower left corner.</summary>
    public Vector2 OffsetMin { get => _offsetMin; set => Set(ref _offsetMin, value); }

    /// <summary>The way from the anchor to the upper right corner.</summary>
    public Vector2 OffsetMax { get => _offsetMax; set => Set(ref _offsetMax, value); }

    /// <summary>The point of the box that counts as its place, about which it turns and grows; may lie outside 0 to 1.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            var place = AnchoredPosition;
            var size = SizeDelta;
            _pivot = value;
            SetOffsets(place, size);
        }
    }

    /// <summary>Gives the box another pivot, and leaves it where it is.</summary>
    public void SetPivot(Vector2 pivot)
    {
        if (pivot == _pivot)
            return;
        _pivot = pivot;
        Invalidate();
    }

    /// <summary>The way from the point that the anchors mark in the parent to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _offsetMin + SizeDelta * _pivot;
        set => Move(value - AnchoredPosition);
    }

    /// <summary>The size, less the distance of the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _offsetMax - _offsetMin;
        set
        {
            if (value != SizeDelta)
                SetOffsets(AnchoredPosition, value);
        }
    }

    /// <summary>The size that the box has now. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Resolve();
            return _size;
        }
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public float Width
    {
        get => Size.X;
        set => Size = Size with { X = value };
    }

    public float Height
    {
        get => Size.Y;
        set => Size = Size with { Y = value };
    }

    /// <summary>The lower left corner, seen from the pivot.</summary>
    public Vector2 Min => -Size * _pivot;

    /// <summary>The upper right corner, seen from the pivot.</summary>
    public Vector2 Max => Size * (Vector2.One - _pivot);

    /// <summary>Counts the changes of size, for those who keep something made for one size.</summary>
    public int Version
    {
        get
        {
            Resolve();
            return field;
        }
        private set;
    }

    Vector2 ParentSize => _object.Parent?.Box?.Size ?? Vector2.Zero;

    /// <summary>Ties the box to edges of the parent. A side that is null isn't tied: there the size decides.</summary>
    public void Fill(float? left, float? top, float? right, float? bottom)
    {
        var size = SizeDelta;
        (_anchorMin.X, _anchorMax.X, _offsetMin.X, _offsetMax.X) = Along(left, right, size.X);
        (_anchorMin.Y, _anchorMax.Y, _offsetMin.Y, _offsetMax.Y) = Along(bottom, top, size.Y);
        Invalidate();
    }

    /// <summary>
    /// Ties the box to a point of the parent, (0,0) lower left to (1,1) upper right. Without a pivot the box is held by the same
    /// point of its own.
    /// </summary>
    public void Pin(Vector2 point, Vector2 at, Vector2 size, Vector2? pivot = null)
    {
        _anchorMin = _anchorMax = point;
        _pivot = pivot ?? point;
        SetOffsets(at, size);
    }

    /// <summary>Moves the edges, which stay tied to the same anchors. Counted from the parent's upper left corner, y down.</summary>
    public void Place(float left, float top, float width, float height)
    {
        var room = ParentSize;
        var lower = new Vector2(left, room.Y - top - height);
        OffsetMin = lower - room * _anchorMin;
        OffsetMax = lower + new Vector2(width, height) - room * _anchorMax;
    }

    /// <param name="point">A place in the world, not seen from the parent.</param>
    public bool Contains(Vector3 point)
    {
        ref readonly var matrix = ref _object.Matrix;
        var local = matrix is { M12: 0, M21: 0, M13: 0, M31: 0, M23: 0, M32: 0 } // hardly anything is turned
            ? new Vector3((point.X - matrix.M41) / matrix.M11, (point.Y - matrix.M42) / matrix.M22, 0)
            : Vector3.Transform(point, matrix.Inverse());
        var min = Min;
        var max = Max;
        return local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y;
    }

    internal void PlaceLike(Box other)
    {
        _anchorMin = other._anchorMin;
        _anchorMax = other._anchorMax;
        _pivot = other._pivot;
        _depth = other._depth;
        _offsetMin = other._offsetMin;
        _offsetMax = other._offsetMax;
        Invalidate();
    }

    /// <summary>Moves the pivot to a place seen from the parent's pivot.</summary>
    internal void MoveTo(Vector3 place)
    {
        var now = _object.LocalPosition;
        _depth = place.Z;
        _object.PlaceAt(now with { Z = _depth });
        Move(new Vector2(place.X - now.X, place.Y - now.Y));
    }

    /// <summary>Works out size and place from the parent's, if anything has changed.</summary>
    internal void Resolve()
    {
        if (!_isDirty)
            return;
        _isDirty = false;
        var parent = _object.Parent?.Box;
        var room = parent?.Size ?? Vector2.Zero;
        var size = room * (_anchorMax - _anchorMin) + SizeDelta;
        var place = room * (_anchorMin - (parent?._pivot ?? Vector2.Zero)) + _offsetMin + size * _pivot;
        _object.PlaceAt(new Vector3(place, _depth));
        if (size != _size)
        {
            _size = size;
            Version++;
        }
    }

    /// <summary>Lets size and place be found again when somebody asks. All below a dirty box are dirty too, so the walk down can stop early.</summary>
    internal void Invalidate()
    {
        if (_isDirty)
            return;
        _isDirty = true;
        _object.MarkMoved();
        foreach (var child in _object.ChildList)
            child.Box?.Invalidate();
    }

    /// <summary>Finds anchors and offsets for one direction, from the distances to the near and the far edge of the parent.</summary>
    static (float AnchorMin, float AnchorMax, float OffsetMin, float OffsetMax) Along(float? near, float? far, float size) => (near, far) switch
    {
        ({ } start, { } end) => (0, 1, start, -end),
        ({ } start, null) => (0, 0, start, start + size),
        (null, { } end) => (1, 1, -end - size, -end),
        _ => (0.5f, 0.5f, -size / 2, size / 2),
    };

    void SetOffsets(Vector2 anchoredPosition, Vector2 sizeDelta)
    {
        _offsetMin = anchoredPosition - sizeDelta * _pivot;
        _offsetMax = anchoredPosition + sizeDelta * (Vector2.One - _pivot);
        Invalidate();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Invalidate();
    }

    /// <summary>Moves the box. Its size stays, so nothing below needs to be found again.</summary>
    void Move(Vector2 way)
    {
        if (way == Vector2.Zero)
            return;
        _offsetMin += way;
        _offsetMax += way;
        if (!_isDirty)
            _object.PlaceAt(_object.LocalPosition + new Vector3(way, 0));
    }
}
