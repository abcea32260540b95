namespace Orvo.Editors;

/// <summary>Shares the window's height between grid and list. In a low window the grid shrinks, so that a row and a half of cards stay.</summary>
sealed class EditorLayout : Component
{
    /// <summary>Windows whose height is less than about this many widths count as tablets.</summary>
    const float CardListThreshold = 1.3333334f;

    const float GridMargin = 5;

    [At("Upper")]
    public SceneObject upper = null!;

    [At("Upper/Field/Grid")]
    public SceneObject grid = null!;

    [At("Lower")]
    public SceneObject lower = null!;

    [At("Lower/List")]
    public EditorList list = null!;

    float _height;

    public static bool IsTablet(float aspectRatio) => aspectRatio - 0.1 <= CardListThreshold;

    protected override void OnUpdate()
    {
        var size = Object.Box!.Size;
        if (size.Y == _height)
            return;
        _height = size.Y;
        list.IsTablet = IsTablet(size.Y / size.X);

        float top = -upper.Box!.OffsetMax.Y;
        float aboveGrid = -grid.Box!.AnchoredPosition.Y;
        float footer = lower.Box!.OffsetMin.Y;
        float bar = -list.Object.Box!.OffsetMax.Y;
        float room = size.Y - top - aboveGrid - GridMargin - bar - list.LeastHeight - footer;
        float scale = Math.Clamp(room / grid.Box.Height, 0.3f, 1);
        grid.LocalScale = new Vector3(scale, scale, 1);
        upper.Box.Height = MathF.Round(aboveGrid + scale * grid.Box.Height + GridMargin);
        lower.Box.OffsetMax = new Vector2(0, -top - upper.Box.Height);
    }
}
