namespace Orvo.Controllers.Slidable;

using Orvo.Engine;

/// <summary>The guild's chat. The player drags it to the height he likes.</summary>
public sealed class SlidableChatWindow : SlidableCurtain
{
    public SceneObject body = null!;

    public event Action? OnBeginDrag, OnEndDrag;

    /// <summary>What the footer covers of it.</summary>
    public float BottomMargin
    {
        get => body.Box!.OffsetMin.Y;
        set => body.Box!.OffsetMin = body.Box.OffsetMin with { Y = value };
    }

    /// <summary>The player takes hold of its upper edge, and lets go again.</summary>
    void Drag(bool begins) => (begins ? OnBeginDrag : OnEndDrag)?.Invoke();
}
