namespace Orvo.Presentation;

/// <summary>Shows a card picture that moves, frame by frame, on a renderer of its object.</summary>
public abstract class AnimationCardPlayer<T> : Component, IAnimationCardPlayer where T : Renderer
{
    /// <summary>The tolerance for added times: five sixtieths of a second are a twelfth, however they were added up.</summary>
    const float Rounding = 1e-6f;

    float time;
    int frame;

    /// <summary>The frames in a second, for all players of this kind.</summary>
    public static float Fps { get => World.The<Rate>().Fps; set => World.The<Rate>().Fps = value; }

    /// <summary>The frames to play, from the first one on.</summary>
    public AnimationCardData? AnimationCardData
    {
        get;
        set
        {
            field = value;
            Rewind();
        }
    }

    /// <summary>The renderer. Null until the player has been switched on.</summary>
    public T? Component { get; private set; }

    protected Picture[] cachedTextures { get; private set; } = [];

    protected Picture[] cachedSprites { get; private set; } = [];

    /// <param name="frame">The number of the frame, which the data may lack.</param>
    protected abstract void onFrameChanged(int frame);

    /// <summary>Shows a frame on a thing in space. Only this renderer changes, not those that share its material.</summary>
    protected void setTexture(Picture? texture)
    {
        if (texture != null && Component.Live is SurfaceRenderer surface)
            surface.Set("_MainTex", texture);
    }

    protected override void OnEnabled()
    {
        Component = Object.Get<T>();
        Rewind();
    }

    protected override void OnUpdate()
    {
        if (time < 1 / Fps - Rounding)
        {
            time += Clock.Delta;
            return;
        }

        time = 0;
        int size = AnimationCardData?.Size ?? 0;
        if (size == 0)
            return;
        frame = (frame + 1) % size;
        onFrameChanged(frame);
    }

    void Rewind()
    {
        cachedTextures = AnimationCardData?.Textures ?? [];
        cachedSprites = AnimationCardData?.Sprites ?? [];
        frame = 0;
        onFrameChanged(frame);
    }

    sealed class Rate
    {
        public float Fps { get; set; } = 12;
    }
}
