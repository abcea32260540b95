namespace Orvo.Presentation;

using Orvo.Engine;

/// <summary>Shows a card picture that moves, frame by frame, on a renderer of its object.</summary>
public abstract class AnimationCardPlayer<T> : Component where T : Renderer
{
    float _time;
    int _frame;

    /// <summary>Frames a second, for all players of this kind.</summary>
    public static float Fps { get => World.The<Rate>().Fps; set => World.The<Rate>().Fps = value; }

    /// <summary>It begins with the first frame.</summary>
    public AnimationCardData? AnimationCardData
    {
        get;
        set
        {
            field = value;
            _frame = 0;
            if (value is { Size: > 0 })
                Show(value.textures[0]);
        }
    }

    protected T? Shown => Object.Get<T>();

    protected abstract void Show(Picture picture);

    protected override void OnEnabled() => AnimationCardData = AnimationCardData;

    protected override void OnUpdate()
    {
        if (_time < 1 / Fps)
        {
            _time += Clock.Delta;
            return;
        }

        _time = 0;
        if (AnimationCardData is not { Size: > 0 } data)
            return;
        _frame = (_frame + 1) % data.Size;
        Show(data.textures[_frame]);
    }

    sealed class Rate
    {
        public float Fps { get; set; } = 12;
    }
}
