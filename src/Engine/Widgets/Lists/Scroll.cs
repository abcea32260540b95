namespace Orvo.Engine;

/// <summary>
/// A window onto something larger, which is dragged or moved with the wheel. It goes on by itself for a while, and springs
/// back at its ends.
/// </summary>
public sealed partial class Scroll : Component, IDraggable, IRollable, IBranchStyle
{
    [At("Content")]
    public SceneObject content = null!;

    public bool vertical = true, horizontal;

    /// <summary>The bar that shows where in the content it stands. It disappears when nothing moves.</summary>
    [At("Bar")]
    public Image? bar;

    /// <summary>Whether the bar fades by itself. If not, something else shows and hides it.</summary>
    public bool hidesBar = true;

    /// <summary>Whether the player can move it.</summary>
    public bool interactable = true;

    Vector2 _offset;

    /// <summary>The part of the content that lies beyond the left and the upper edge, in layout units.</summary>
    public Vector2 Offset
    {
        get => _offset;
        set
        {
            _offset = Vector2.Clamp(value, Vector2.Zero, Range);
            Stop();
            Place();
        }
    }

    /// <summary>The place in the content: 1 at the top, 0 at the bottom.</summary>
    public float Position
    {
        get => Range.Y > 0 ? 1 - _offset.Y / Range.Y : 1;
        set => Offset = _offset with { Y = (1 - value) * Range.Y };
    }

    /// <summary>The largest offset.</summary>
    Vector2 Range
    {
        get
        {
            var rest = Vector2.Max(Vector2.Zero, content.Box!.Size - Object.Box!.Size);
            return new Vector2(horizontal ? rest.X : 0, vertical ? rest.Y : 0);
        }
    }

    void IBranchStyle.Style(ref Branch branch) => branch.CutTo(Object);

    /// <summary>Prepares the content, so that it grows and shrinks at its far end.</summary>
    protected internal override void OnCreated()
    {
        Object.EnsureBox();
        content ??= new SceneObject("Content", Object);
        content.EnsureBox().SetPivot(new Vector2(0, 1));
    }

    protected internal override void OnStart() => TouchArea.Ensure(Object);

    protected internal override void OnDisabled() => Stop();

    void Place()
    {
        var size = content.Box!.Size;
        content.Box.Place(-_offset.X, -_offset.Y, size.X, size.Y);
    }
}
