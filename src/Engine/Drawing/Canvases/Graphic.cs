namespace Orvo.Engine;

/// <summary>What is drawn in the box of an object on a canvas.</summary>
public abstract class Graphic : Renderer
{
    /// <summary>Drawn instead of its own colour while the control that it belongs to is disabled or chosen.</summary>
    internal Color? StateColor { get; set; }

    protected internal override void OnCreated() => Object.EnsureBox();

    internal sealed override void Draw(DrawView view)
    {
        if (view.Canvas != null)
            Draw(view, new BoxPlace(Object, view));
    }

    private protected abstract void Draw(DrawView view, in BoxPlace place);
}
