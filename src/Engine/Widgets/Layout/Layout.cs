namespace Orvo.Engine;

/// <summary>
/// Places the objects that lie directly in its own. It happens at the end of each step, and costs next to nothing when nothing has
/// changed. Switched-off objects take no room.
/// </summary>
public abstract class Layout : Component, IContent
{
    public Edges padding;

    public float gap;

    /// <summary>The side to which things go when there is room left.</summary>
    public Alignment align;

    /// <summary>The directions in which its object gets the size of what is in it.</summary>
    public Fit fit;

    public abstract float PreferredWidth { get; }

    public abstract float PreferredHeight(float width);

    /// <summary>Places everything now, for code that needs to know sizes at once.</summary>
    public void Arrange()
    {
        Place();
        for (int i = 0; i < Object.Children.Count; i++)
            Object.Children[i].Get<Layout>()?.Arrange();
    }

    protected internal override void OnLateUpdate() => Place();

    /// <summary>Places what is directly in it.</summary>
    /// <param name="width">The width inside the padding.</param>
    protected abstract void Place(float width, float height);

    /// <summary>Whether an object takes part in the layout.</summary>
    protected static bool IsIn(SceneObject item) => item is { IsActive: true, IsDestroyed: false, Box: not null } && item.Get<Sizing>() is not { free: true };

    void Place()
    {
        var box = Object.EnsureBox();
        if (fit != Fit.none && !IsInLayout)
            Measure.FitToContent(Object, fit);
        var size = box.Size;
        Place(size.X - padding.Across, size.Y - padding.Down);
    }

    /// <summary>Whether its object lies in another layout, which then has given it the size it wants.</summary>
    bool IsInLayout => IsIn(Object) && Object.Parent?.Get<Layout>() is { IsRunning: true };
}
