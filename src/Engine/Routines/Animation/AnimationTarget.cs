/*
 * Turns curve values into changes of one object and remembers enough to undo them. A layer calls
 * Begin when a state with this channel starts, then Write for each step that it shows; Restore
 * comes with the animator's Rebind. Begin looks the object up when needed and settles the rest,
 * the base to which Write adds or multiplies. Write reads its result back, so that the next Begin
 * can tell the animation's own work from a change made elsewhere.
 */
namespace Orvo.Engine;

using System.Runtime.CompilerServices;

/// <summary>
/// One thing that an animator changes on one object. Movements count from where the object stood when they began, so that
/// an animation works wherever code or a template has put it.
/// </summary>
sealed class AnimationTarget(Animator animator, AnimationChannel channel)
{
    /// <summary>The tolerance for values that are read back, since they are only nearly what was written.</summary>
    const float Nearly = 1e-6f;

    SceneObject? _item;
    Component? _shown;
    NumberMember? _field;
    /// <summary>
    /// The object's own value, what Read gave after the last write, and the last curve value before
    /// the rest was applied to it.
    /// </summary>
    Vector4 _rest, _written, _value;
    (Picture? Picture, SKRect Part) _restFrame;
    bool _isTouched, _isMissing;

    /// <summary>The value of the last curve when the state began. A fade goes on from there.</summary>
    public Vector4 Start { get; private set; }

    /// <summary>Gets ready for a state that changes this.</summary>
    public void Begin()
    {
        // A lookup that fails is tried again at the next Begin; until then Write does nothing.
        if (!_item.Exists && !Find())
            return;
        var now = Read();
        // The rest stays while the animation's own value is still there: with rest 10 and curve
        // value 5 the object is at 15, and taking 15 as the rest would shift it further with the
        // next state. The tolerance grows with the value: at 10 the squared distance may be about
        // 0.0001, which is 0.01 off.
        if (!_isTouched || Vector4.DistanceSquared(now, _written) > Nearly * (1 + now.LengthSquared()))
        {
            // Somebody else has put it there.
            _rest = now;
            // The curve value that gives back the rest: no offset, a factor of 1, or the value
            // itself for kinds that are written as they are.
            _value = channel.Kind switch
            {
                AnimationKind.Move or AnimationKind.Rotation => default,
                AnimationKind.Scale => Vector4.One,
                _ => now,
            };
        }

        Start = _value;
    }

    public void Write(Vector4 value)
    {
        if (!_item.Exists)
            return;
        _value = value;
        // The right factor of a rotation acts first, so the curve turns the object about its own
        // resting axes.
        Apply(channel.Kind switch
        {
            AnimationKind.Move => _rest + value,
            AnimationKind.Rotation => Of(ToRotation(_rest) * Rotations.FromDegrees(value.X, value.Y, value.Z)),
            AnimationKind.Scale => _rest * value,
            _ => value,
        });
        _written = Read();
        _isTouched = true;
    }

    public void Write(AnimationFrame frame)
    {
        if (!_item.Exists)
            return;
        // Only the first write still sees the object's own picture; a later one would save a frame
        // of the animation.
        if (!_isTouched)
            _restFrame = Frame;
        Frame = (frame.Picture, frame.Part);
        _isTouched = true;
    }

    /// <summary>Puts the object back to how it was before the first animation.</summary>
    public void Restore()
    {
        if (!_isTouched || !_item.Exists)
            return;
        _isTouched = false;
        if (channel.Kind == AnimationKind.Sprite)
            Frame = _restFrame;
        else
            Apply(_rest);
    }

    (Picture? Picture, SKRect Part) Frame
    {
        get => _shown switch
        {
            Image image => (image.sprite, image.Part),
            Quad quad => (quad.texture, quad.Part),
            _ => default,
        };
        set
        {
            if (_shown is Image image)
                (image.sprite, image.Part) = value;
            else if (_shown is Quad quad)
                (quad.texture, quad.Part) = value;
        }
    }

    Color Color
    {
        get => _shown switch
        {
            Image image => image.color,
            Text text => text.color,
            SurfaceRenderer surface => surface.color,
            _ => Color.White,
        };
        set
        {
            if (_shown is Image image)
                image.color = value;
            else if (_shown is Text text)
                text.color = value;
            else if (_shown is SurfaceRenderer surface)
                surface.color = value;
        }
    }

    /// <summary>
    /// Looks up the object and the component that the channel needs. What was remembered belonged
    /// to the former object, so it no longer counts.
    /// </summary>
    bool Find()
    {
        _isTouched = false;
        _item = animator.Object.Find(channel.Of);
        if (_item != null && channel.Kind == AnimationKind.Field)
        {
            _shown = AnimationChannel.OwnerOf(channel.Field, _item.Components, static component => component.GetType());
            _field = _shown == null ? null : NumberMember.Find(_shown.GetType(), AnimationChannel.NameOf(channel.Field));
            // Without the field the object counts as missing too, so Read and Apply don't meet a
            // null field.
            if (_field == null)
                _item = null;
        }
        else
        {
            _shown = channel.Kind == AnimationKind.Alpha && _item?.Get<Group>() is { } group ? group : _item?.Get<Renderer>();
        }

        // Warns once, and again only if the object was found in between.
        if (_item == null && !_isMissing)
            animator.World.Log.Warning($"{animator.Object.Path}: there is no '{channel.Of}{(channel.Field == "" ? "" : $" {channel.Field}")}' to animate");
        _isMissing = _item == null;
        return !_isMissing;
    }

    /// <summary>
    /// Packs the value the way Apply unpacks it. A single number fills all four parts, of which
    /// Apply uses X.
    /// </summary>
    Vector4 Read() => channel.Kind switch
    {
        AnimationKind.Move when _item!.Box is { } box => new Vector4(box.AnchoredPosition, _item.LocalPosition.Z, 0),
        AnimationKind.Move => new Vector4(_item!.LocalPosition, 0),
        AnimationKind.Rotation => Of(_item!.LocalRotation),
        AnimationKind.Scale => new Vector4(_item!.LocalScale, 0),
        AnimationKind.Alpha => new Vector4(_shown is Group group ? group.alpha : Color.A),
        AnimationKind.Color => new Vector4(Color.R, Color.G, Color.B, 0),
        AnimationKind.Active => new Vector4(_item!.IsActive ? 1 : 0),
        AnimationKind.Field => new Vector4(_field!.Get(_shown!)),
        _ => default,
    };

    void Apply(Vector4 value)
    {
        var item = _item!;
        switch (channel.Kind)
        {
            case AnimationKind.Move when item.Box is { } box:
                box.AnchoredPosition = new Vector2(value.X, value.Y);
                if (value.Z != item.LocalPosition.Z)
                    item.LocalPosition = item.LocalPosition with { Z = value.Z };
                break;
            case AnimationKind.Move:
                item.LocalPosition = new Vector3(value.X, value.Y, value.Z);
                break;
            case AnimationKind.Rotation:
                item.LocalRotation = ToRotation(value);
                break;
            case AnimationKind.Scale:
                item.LocalScale = new Vector3(value.X, value.Y, value.Z);
                break;
            case AnimationKind.Alpha when _shown is Group group:
                group.alpha = value.X;
                break;
            case AnimationKind.Alpha:
                Color = Color.WithAlpha(value.X);
                break;
            case AnimationKind.Color:
                // Alpha has a channel of its own, so a colour curve keeps the current one.
                Color = new Color(value.X, value.Y, value.Z, Color.A);
                break;
            // Above 0.5 is on, so 0.5 itself is off; a state that already fits isn't set again.
            case AnimationKind.Active when item.IsActive != (value.X > 0.5f):
                item.IsActive = value.X > 0.5f;
                break;
            case AnimationKind.Field:
                _field!.Set(_shown!, value.X);
                break;
        }
    }

    static Vector4 Of(Quaternion rotation) => Unsafe.BitCast<Quaternion, Vector4>(rotation);

    static Quaternion ToRotation(Vector4 value) => Unsafe.BitCast<Vector4, Quaternion>(value);
}
