namespace Orvo.Engine;

/// <summary>Lets the pointer find a control or a list whose own object draws nothing.</summary>
sealed class TouchArea : Graphic
{
    public static void Ensure(SceneObject item)
    {
        if (item.Box != null && item.Get<Graphic>() == null)
            item.Add<TouchArea>();
    }

    private protected override void Draw(DrawView view, in BoxPlace place)
    {
    }
}
