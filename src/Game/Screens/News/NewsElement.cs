namespace Orvo.News;

/// <summary>A row of the news.</summary>
public sealed class NewsElement : Component
{
    /// <summary>Speed of a title that moves, in units a second.</summary>
    public float speed = 40;

    /// <summary>Seconds before the title moves.</summary>
    public float timeWait = 4;

    /// <summary>The window through which the title is seen.</summary>
    public SceneObject rectTransformMask = null!;

    public Text textTitle = null!, textDate = null!;

    TitleScroll _scroll = null!;

    public string Title { get => textTitle.text; set => textTitle.text = value; }

    public string Date { get => textDate.text; set => textDate.text = value; }

    public Event ClickedEvent => Object.Get<Button>()!.onClick;

    protected override void OnCreated() => _scroll = new TitleScroll(this, textTitle);

    protected override void OnEnabled() => _scroll.stopText();

    protected override void OnUpdate() => _scroll.Update(rectTransformMask.Box!.Width, timeWait, speed);
}
