namespace Orvo.Engine;

/// <summary>
/// Places the objects in its own. It happens at the end of each step; what has not changed costs next to nothing.
/// Switched-off objects take no room.
/// </summary>
public abstract class Layout : Component, IContent
{
    public Edges padding;

    public float gap;

    /// <summary>Where things stand when there is room left.</summary>
    public Alignment align;

    /// <summary>Gives its object the size of what is in it.</summary>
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
    /// <param name="width">Inside the padding.</param>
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

    /// <summary>Then the outer layout has given it the size it wants.</summary>
    bool IsInLayout => IsIn(Object) && Object.Parent?.Get<Layout>() is { IsRunning: true };
}
