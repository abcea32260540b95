namespace Orvo.Engine;

/// <summary>Lets the object fill its parent. Where that is too low for what is in it, it is drawn smaller, and gets wider in return.</summary>
public sealed class LeastHeight : Component
{
    public float height;

    Vector2 _room;

    protected internal override void OnLateUpdate()
    {
        var room = Object.Parent!.Box!.Size;
        if (room == _room || room.Y <= 0)
            return;
        _room = room;
        float scale = Math.Min(1, room.Y / height);
        Object.Box!.Pin(new Vector2(0.5f), Vector2.Zero, room / scale);
        Object.LocalScale = new Vector3(scale, scale, 1);
    }
}
