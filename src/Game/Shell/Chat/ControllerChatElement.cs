namespace Orvo.Controllers;

using Orvo.Chats;

/// <summary>A message in the chat window. Its bubble is there only while it can be seen; the row keeps its height.</summary>
public sealed class ControllerChatElement : Component
{
    // Far more than players can type. A server may send any length, and setting it would stop the game.
    const int LongestName = 40, LongestMessage = 2000;

    /// <summary>The opacity of the bubble, over the seconds since it came into view.</summary>
    public Curve duration = new();

    /// <summary>The space that holds the row open, and the bubble at its side.</summary>
    public Sizing layoutElementSpace = null!;

    public SceneObject gameObjectBody = null!;
    public Text textName = null!, textDate = null!, textMessage = null!;

    /// <summary>The mark that is shown beside the name of important messages.</summary>
    public SceneObject tagImportant = null!;

    public Image imageBody = null!;
    public Picture? spriteMe, spriteOther, spriteImportant;
    public Color colorMe, colorOther, colorImportant;

    float _timeLine;
    Group _canvasGroupBody = null!;
    Column _layoutBody = null!;

    public Chat Chat
    {
        get;
        set
        {
            field = value;
            bool isImportant = value.SubmitType == SubmitType.Important;
            textName.text = value.Name.Shortened(LongestName);
            textDate.text = value.Date.Shortened(LongestName);
            textMessage.text = value.Message.Shortened(LongestMessage);
            tagImportant.IsActive = isImportant;
            imageBody.sprite = value.IsMine ? spriteMe : isImportant ? spriteImportant : spriteOther;
            textName.color = isImportant ? colorImportant : value.IsMine ? colorMe : colorOther;

            // The name stands at the outer edge.
            _layoutBody.align = new Alignment(value.IsMine ? 1 : 0, 0);
            textName.Object.Index = value.IsMine ? int.MaxValue : 0;
            gameObjectBody.Index = value.IsMine ? int.MaxValue : 0;
        }
    } = null!;

    public Box RectTransform => Object.Box!;

    /// <summary>Lets the bubble fade in, if it isn't there.</summary>
    public void Show()
    {
        if (gameObjectBody.IsActive)
            return;
        gameObjectBody.IsActive = true;
        _timeLine = 0;
        _canvasGroupBody.alpha = duration.At(0);
    }

    public void HideImmediately() => gameObjectBody.IsActive = false;

    /// <summary>Does nothing: messages are not read aloud.</summary>
    public void Speak()
    {
    }

    protected override void OnCreated()
    {
        _canvasGroupBody = gameObjectBody.Get<Group>()!;
        _layoutBody = gameObjectBody.Get<Column>()!;
    }

    /// <summary>Shows a new row at once, without fading.</summary>
    protected override void OnEnabled()
    {
        gameObjectBody.IsActive = true;
        _timeLine = duration.Length;
    }

    protected override void OnUpdate()
    {
        if (gameObjectBody.IsActive)
            layoutElementSpace.preferred.Y = _layoutBody.PreferredHeight(gameObjectBody.Box!.Width);
        _canvasGroupBody.alpha = duration.At(_timeLine);
        _timeLine = Math.Min(_timeLine + Clock.RealDelta, duration.Length);
    }
}
