namespace Orvo.Controllers.Slidable;

using Ixtrel;
using Orvo.Chats;
using Orvo.Localizations;

/// <summary>The guild's chat. It rises from behind the footer to the height that the player has dragged it to.</summary>
public sealed partial class SlidableChatWindow : SlidableCurtain, IPressable, IOverlay
{
    /// <summary>The least height for players without a guild, as a share of the screen: they must be able to read why it is empty.</summary>
    const float LeastForStrangers = 0.5f;

    /// <summary>The least height with which it opens, as a share of the screen: dragged down to the footer, it would come back without a message.</summary>
    const float LeastWhenOpened = 0.3f;

    /// <summary>The lowest top, as a share of the screen.</summary>
    public float minY = 0.1f;

    /// <summary>The part that the footer doesn't cover.</summary>
    public SceneObject body = null!;

    /// <summary>The upper edge, which can be dragged.</summary>
    public DragEvents handle = null!;

    public Text title = null!;

    /// <summary>The words that there are no messages.</summary>
    public Text empty = null!;

    /// <summary>The switch for important messages, which only members have.</summary>
    public SceneObject filterSelector = null!;

    /// <summary>The words that are shown instead of messages when there is no guild.</summary>
    public SceneObject announce = null!;

    /// <summary>The spinner that is shown while the first messages are on their way.</summary>
    public SceneObject spinner = null!;

    /// <summary>The words that are shown when the server is away.</summary>
    public SceneObject unconnectable = null!;

    bool _prevChatState = true, _enableSpinner = true, _enableUnconnectable;

    public event Action? OnBeginDrag, OnEndDrag;

    /// <summary>Whether only messages of one kind are shown; see <see cref="Filter"/>.</summary>
    public bool UseFilter
    {
        get;
        set
        {
            field = value;
            ShowCached();
        }
    }

    public SubmitType Filter
    {
        get;
        set
        {
            field = value;
            ShowCached();
        }
    } = SubmitType.Important;

    /// <summary>The height that the footer covers of it.</summary>
    public float BottomMargin
    {
        get => body.Box!.OffsetMin.Y;
        set => body.Box!.OffsetMin = body.Box.OffsetMin with { Y = value };
    }

    string IOverlay.Caption => title.text;

    bool IOverlay.Cancelable => true;

    /// <summary>The key of the title while it is filtered. Only important messages have one.</summary>
    string? FilterName => UseFilter && Filter == SubmitType.Important ? "UNITY_CLIENT_COMMENT_AS_NOTICE" : null;

    public override void OpenImmediately()
    {
        if (State is StateType.Closing or StateType.Closed)
            AudioManager.Play("se_sys_menu_opn", -1);
        base.OpenImmediately();
    }

    public override void CloseImmediately()
    {
        if (State is StateType.Opening or StateType.Opened)
            AudioManager.Play("se_sys_menu_cls", -1);
        base.CloseImmediately();
    }

    [Callable]
    public void ShowOnlyImportant(bool isOn) => UseFilter = isOn;

    void IOverlay.GoBack() => Controller.ToggleChatWindow(toggledByUser: true);

    /// <summary>Stops the list when the player takes hold of it.</summary>
    void IPressable.OnPointerDown(Pointer pointer) => _scrollWorker?.Stop();

    protected override void OnCreated()
    {
        if (World.Find<SlidableChatWindow>() != null)
        {
            Object.Destroy();
            return;
        }

        World.Set(this);
        handle.onBegin.Add(_ => OnBeginDrag?.Invoke());
        handle.onDrag.Add(DragTo);
        handle.onEnd.Add(_ =>
        {
            SystemData.SetChatWindowHeight(lastAnchorMax.Y); // it may be closing already
            OnEndDrag?.Invoke();
        });
        ChatManager.OnReceivedNewMessages += Receive;
        _lastChatID = SystemData.LastLegionChatID;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ChatManager.IntervalTime = SystemData.ChatIntervalTimeWhenOpen;
        ShowTitle();
        float height = SystemData.GetChatWindowHeight();
        if (height is >= 0 and <= 1)
            SetOpenTop(Math.Max(height, LeastWhenOpened));
        ScrollToNewest(atOnce: true);
    }

    protected override void OnStart()
    {
        if (!ChatManager.HasCachedMessages)
            return;
        ShowCached();
        _enableSpinner = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsRunning)
            return; // it has just closed
        bool isMember = ChatManager.IsLegionMember, isStopped = ChatManager.ShouldStopCheck;
        if (isMember && isStopped != _prevChatState)
        {
            _enableUnconnectable = isStopped;
            _enableSpinner &= !isStopped;
        }

        _prevChatState = isStopped;
        announce.IsActive = !isMember;
        spinner.IsActive = isMember && _enableSpinner;
        unconnectable.IsActive = isMember && _enableUnconnectable;
        filterSelector.IsActive = scroll.Object.IsActive = isMember;
        empty.Object.Parent!.IsActive = isMember && !_enableSpinner && !_enableUnconnectable && _elements.Count == 0;
        if (!isMember && State == StateType.Opened && lastAnchorMax.Y < LeastForStrangers)
        {
            SetOpenTop(LeastForStrangers);
            Open();
        }

        KeepNewestInView();
        ShowRowsInView();
    }

    protected override void OnDisabled()
    {
        ChatManager.IntervalTime = SystemData.ChatIntervalTimeWhenClose;
        OnEndDrag?.Invoke(); // an edge that is switched off never hears of the release
    }

    protected override void OnDestroyed() => ChatManager.OnReceivedNewMessages -= Receive;

    void DragTo(Pointer pointer)
    {
        if (State == StateType.Closing)
            return; // whatever closes it ends the drag
        float share = pointer.Position.Y / World.The<Display>().Layout.Area.Height;
        SetOpenTop(Math.Clamp(share, ChatManager.IsLegionMember ? minY : LeastForStrangers, 1));
        Open();
    }

    void ShowTitle()
    {
        var texts = LocalizationManager.Instance;
        title.text = texts.GetValue(FilterName ?? "UNITY_CLIENT_LEGION_CHAT");
        empty.text = texts.GetValue(FilterName == null ? "APP_CHAT_EMPTY" : "APP_CHAT_EMPTY_IMPORTANT");
    }
}
