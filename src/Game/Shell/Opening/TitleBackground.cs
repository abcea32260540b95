namespace Orvo.Opening;

/// <summary>Lets the scenery of the title appear out of the dark.</summary>
public sealed class TitleBackground : Component
{
    /// <summary>The share by which the scenery is nearer at first.</summary>
    const float Nearness = 0.08f;

    /// <summary>The height of the whole picture. In lower windows only its top is cut, so that no button covers a face.</summary>
    const float PictureHeight = ScreenLayout.Width * 16 / 9f;

    public SceneObject Picture = null!;

    /// <summary>The share of its light that is there: 0 is dark. The animation moves it.</summary>
    public float range = 1;

    public float Range
    {
        get => range;
        set
        {
            range = Math.Clamp(value, 0, 1);
            Show();
        }
    }

    protected override void OnLateUpdate() => Show();

    void Show()
    {
        Object.Get<Group>()!.alpha = range;
        Object.LocalScale = new Vector3(1 + Nearness * (1 - range));
        Picture.Box!.OffsetMax = new Vector2(0, Math.Max(0, PictureHeight - Object.Box!.Size.Y));
    }
}
