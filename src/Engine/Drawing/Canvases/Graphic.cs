namespace Orvo.Engine;

/// <summary>The base of all that is drawn in the box of an object on a canvas.</summary>
public abstract class Graphic : Renderer
{
    VertexModifiers? _modifiers;

    /// <summary>The colour while the control that it belongs to is disabled or chosen, instead of its own. Images stay as clear as they are.</summary>
    internal Color? StateColor { get; set; }

    /// <summary>Whether the pointer lies on the control that it belongs to.</summary>
    internal bool IsLit { get; set; }

    /// <summary>Whether it stops the pointer, which goes through what draws nothing.</summary>
    internal virtual bool IsInTheWay => true;

    internal override (Vector2 Min, Vector2 Max)? Bounds => (Object.Box!.Min, Object.Box.Max);

    protected internal override void OnCreated() => Object.EnsureBox();

    /// <summary>The components on the object that change the surfaces. Null as long as there are none.</summary>
    private protected VertexModifiers? Modifiers => VertexModifiers.AreOn(Object) ? _modifiers ??= new VertexModifiers(Object) : null;

    /// <summary>Counts the times when something else than the graphic's own fields wants it built anew.</summary>
    private protected int Changes { get; private set; }

    /// <summary>Lets the modifiers on the object work again, because what they do has changed.</summary>
    public void Rebuild() => Changes++;

    internal sealed override void Draw(DrawView view)
    {
        if (view.Canvas == null)
            return;
        var place = new BoxPlace(Object, view);
        Draw(view, place);
        if (IsLit)
            DrawLight(view, place);
    }

    /// <summary>Draws the light under the pointer: a faint veil over the whole box, as a row gets it.</summary>
    private protected virtual void DrawLight(DrawView view, in BoxPlace place)
    {
        var box = SKRect.Create(place.Width, place.Height);
        new ImagePainter(view, place, Color.White.WithAlpha(0.05f).ToTint(view.Opacity), box).Draw(view.Textures.White, box, SKRect.Create(1, 1));
    }

    private protected abstract void Draw(DrawView view, in BoxPlace place);
}
