namespace Orvo.Apps;

using Orvo.Localizations;

/// <summary>The base that every dialog gets: an area outside that takes all touches, and on it the frame with the content.</summary>
public partial class Dialog
{
    const string BaseTemplate = "Prefab/Common/Dialog/Dialog";

    readonly List<Scroll> _scrolls = [];

    Animator _animator = null!;
    Image _frameImage = null!;
    SceneObject _frame = null!, _edge = null!, _line = null!, _contentRoot = null!;
    Text _title = null!;
    Button _outside = null!, _closeButton = null!;
    bool _cancelable = true;
    Vector2 _contentOffsetMin, _contentOffsetMax, _closeButtonPosition;

    public FrameType Frame
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    public LayoutMethodType LayoutMethod
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    } = LayoutMethodType.Center;

    /// <summary>Whether the back key may cancel it. Off: neither can the close button or a touch outside.</summary>
    public bool Cancelable
    {
        get => _cancelable;
        set
        {
            _cancelable = value;
            if (value)
                return;
            CloseButtonEnabled = false;
            OutsideTouchable = false;
        }
    }

    /// <summary>As long as there is one way to cancel it, the back key is another.</summary>
    public bool CloseButtonEnabled
    {
        get => _closeButton.Object.IsActive;
        set
        {
            _closeButton.Object.IsActive = value;
            _cancelable = value || (_cancelable && OutsideTouchable);
            Arrange();
        }
    }

    public bool OutsideTouchable
    {
        get => _outside.interactable;
        set
        {
            _outside.interactable = value;
            _cancelable = value || (_cancelable && CloseButtonEnabled);
        }
    }

    /// <summary>The screen behind it is dimmed while it is the newest.</summary>
    public bool Dimmable
    {
        get;
        set
        {
            field = value;
            Controller.SetDialogDimmable(this);
        }
    } = true;

    /// <summary>It speaks of the screen that has shown it, and goes when another one comes. Others stay.</summary>
    public bool EndsWithScreen { get; set; }

    public string Title
    {
        get => _title.text;
        set
        {
            _title.text = value;
            Arrange();
        }
    }

    /// <summary>Everything that belongs to the dialog lies in it.</summary>
    internal SceneObject Base { get; private set; } = null!;

    protected SceneObject Content { get; private set; } = null!;

    /// <summary>The frame is as large as this wants it.</summary>
    protected Vector2 ContentSize
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    protected override void OnCreated()
    {
        Base = CreateBase();
        Content = SetContent();
        Content.EnsureBox();
        GetDialogComponents();
        GetScrollRectsInContent(Content);
        Content.SetParent(_contentRoot);
        Content.LocalScale = Vector3.One;
        Base.Box!.Fill(0, 0, 0, 0);
        Controller.RegisterDialog(this);

        _closeButton.onClick.Add(Leave);
        _outside.onClick.Add(() =>
        {
            // The frame lies on the area outside, which hears of clicks on it, too.
            if (!World.The<Input>().Pointer.IsOver(_frame))
                Leave();
        });
        CancelSound = "se_sys_window_cls";
        Frame = InitParams.Frame;
        CancelMode = InitParams.CancelMode;
        LayoutMethod = InitParams.LayoutMethod;
        Cancelable = InitParams.Cancelable;
        CloseButtonEnabled = InitParams.CloseButtonEnabled;
        OutsideTouchable = InitParams.OutsideTouchable;
        Dimmable = InitParams.Dimmable;
        EndsWithScreen = InitParams.EndsWithScreen;
        Title = Localized(InitParams.Title, InitParams.ShouldUseLocalization);
    }

    protected virtual SceneObject CreateBase() => World.Templates.Copy(BaseTemplate);

    /// <summary>What the frame is round.</summary>
    protected virtual SceneObject SetContent() => Object;

    /// <summary>Finds the parts that it works with.</summary>
    protected virtual void GetDialogComponents()
    {
        _animator = Base.Get<Animator>()!;
        _outside = Base.Get<Button>()!;
        _frame = Base.Find("Frame")!;
        _frameImage = _frame.Get<Image>()!;
        _edge = _frame.Find("Edge")!;
        _line = _frame.Find("Line")!;
        _title = _frame.Find<Text>("Title")!;
        _contentRoot = _frame.Find("ContentRoot")!;
        _closeButton = _frame.Find<Button>("CloseButton")!;
        _contentOffsetMin = _contentRoot.Box!.OffsetMin;
        _contentOffsetMax = _contentRoot.Box.OffsetMax;
        _closeButtonPosition = _closeButton.Object.Box!.AnchoredPosition;
        ContentSize = Content.Box!.Size;
    }

    /// <summary>What scrolls in there moves only while the dialog stands still.</summary>
    protected virtual void GetScrollRectsInContent(SceneObject obj)
    {
        foreach (var scroll in obj.All<Scroll>().Except(_scrolls).ToArray())
        {
            scroll.interactable = false;
            _scrolls.Add(scroll);
        }
    }

    /// <summary>Everything in its place, after a change of whatever it depends on.</summary>
    void Arrange()
    {
        // A dialog without a title and a close button needs no bar for them.
        bool hasFrame = Frame == FrameType.Normal, hasBar = hasFrame && (Title.Length > 0 || CloseButtonEnabled);
        _frameImage.enabled = _edge.IsActive = hasFrame;
        _line.IsActive = _title.Object.IsActive = hasBar;
        var lower = hasFrame ? _contentOffsetMin : Vector2.Zero;
        var upper = hasFrame ? _contentOffsetMax with { Y = hasBar ? _contentOffsetMax.Y : 0 } : Vector2.Zero;
        _contentRoot.Box!.OffsetMin = lower;
        _contentRoot.Box.OffsetMax = upper;

        if (LayoutMethod == LayoutMethodType.StretchToScreen)
        {
            _frame.Box!.Fill(0, 0, 0, 0);
            _closeButton.Object.Box!.AnchoredPosition = Vector2.Zero;
            Content.Box!.Fill(0, 0, 0, 0);
            return;
        }

        var middle = new Vector2(0.5f);
        _frame.Box!.Pin(middle, Vector2.Zero, ContentSize + lower - upper);
        _closeButton.Object.Box!.AnchoredPosition = _closeButtonPosition;
        Content.Box!.Pin(middle, Vector2.Zero, ContentSize);
    }

    void Leave()
    {
        if (!IsOpen)
            return;
        Cancel();
        PlayCancelSound();
    }

    protected static string Localized(string text, bool isKey) => isKey ? LocalizationManager.Instance.GetValue(text) : text;
}
