namespace Orvo.Engine;

/// <summary>The object's place in space: left-handed, y up, z away. Rectangles of canvases have a <see cref="Box"/> besides.</summary>
public partial class SceneObject
{
    Vector3 _position, _scale = Vector3.One;
    Quaternion _rotation = Quaternion.Identity;
    Matrix4x4 _matrix;
    bool _hasMoved = true;

    /// <summary>The rectangle on a canvas; null for things in space.</summary>
    public Box? Box { get; private set; }

    /// <summary>The place relative to the parent. For a box: from the parent's pivot to its own.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            Box?.Resolve();
            return _position;
        }
        set
        {
            if (Box != null)
                Box.MoveTo(value);
            else
                PlaceAt(value);
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>The rotation relative to the parent, as degrees round x, y and z, each from 0 to 360. They are applied in the order z, x, y.</summary>
    public Vector3 LocalAngles
    {
        get => _rotation.ToDegrees();
        set => LocalRotation = Rotations.FromDegrees(value);
    }

    /// <summary>The place in the world.</summary>
    public Vector3 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Parent == null ? value : Vector3.Transform(value, Parent.Matrix.Inverse());
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _rotation : Parent.Rotation * _rotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The rotation in the world, in degrees like <see cref="LocalAngles"/>.</summary>
    public Vector3 WorldAngles
    {
        get => Rotation.ToDegrees();
        set => Rotation = Rotations.FromDegrees(value);
    }

    /// <summary>The scale in the world: those of all above, multiplied. It is exact as long as none of them is turned and uneven.</summary>
    public Vector3 WorldScale => Parent == null ? _scale : Parent.WorldScale * _scale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>The matrix that leads from the object's own space to the world's.</summary>
    public ref readonly Matrix4x4 Matrix
    {
        get
        {
            Box?.Resolve();
            if (_hasMoved)
            {
                _matrix = Rotations.MatrixOf(_position, _rotation, _scale);
                if (Parent != null)
                    _matrix *= Parent.Matrix;
                _hasMoved = false;
            }

            return ref _matrix;
        }
    }

    /// <summary>Turns the object about its own axes, by degrees.</summary>
    public void Rotate(Vector3 turn) => LocalRotation *= Rotations.FromDegrees(turn);

    /// <summary>Makes the object a rectangle on a canvas, if it isn't one.</summary>
    public Box EnsureBox() => Box ??= new Box(this);

    /// <summary>Gives the object the place in its parent that another has in its own.</summary>
    internal void PlaceLike(SceneObject other)
    {
        LocalRotation = other._rotation;
        LocalScale = other._scale;
        if (other.Box is { } box)
            EnsureBox().PlaceLike(box);
        else
            LocalPosition = other._position;
    }

    internal void PlaceAt(Vector3 position)
    {
        _position = position;
        MarkMoved();
    }

    /// <summary>Lets the matrix be made again when somebody asks. All below a marked object are marked too, so the walk down can stop early.</summary>
    internal void MarkMoved()
    {
        if (_hasMoved)
            return;
        _hasMoved = true;
        foreach (var child in _children)
            child.MarkMoved();
    }

    void ParentChanged()
    {
        Box?.Invalidate();
        MarkMoved();
    }
}
