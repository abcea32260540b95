namespace Orvo.Apps;

using Orvo.Localizations;

/// <summary>Gives every dialog its base: an area outside that takes all touches, and on it the frame with the content.</summary>
public partial class Dialog
{
    const string BaseTemplate = "Prefab/Common/Dialog/Dialog";

    readonly List<Scroll> _scrolls = [];

    Animator _animator = null!;
    DialogFrame _frame = null!;
    Button _outside = null!;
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

    /// <summary>Whether the back key may cancel it. If not, neither can the close button or a touch outside.</summary>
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

    /// <summary>Whether there is a close button. As long as there is one way to cancel the dialog, the back key is another.</summary>
    public bool CloseButtonEnabled
    {
        get => _frame.closeButton.Object.IsActive;
        set
        {
            _frame.closeButton.Object.IsActive = value;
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

    /// <summary>Whether the screen behind it is dimmed while it is the newest.</summary>
    public bool Dimmable
    {
        get;
        set
        {
            field = value;
            Controller.SetDialogDimmable(this);
        }
    } = true;

    /// <summary>Whether it speaks of the screen that has shown it, and goes when another one comes. Others stay.</summary>
    public bool EndsWithScreen { get; set; }

    public string Title
    {
        get => _frame.title.text;
        set
        {
            _frame.title.text = value;
            Arrange();
        }
    }

    /// <summary>The object in which everything lies that belongs to the dialog.</summary>
    internal SceneObject Base { get; private set; } = null!;

    /// <summary>The step in which another dialog has come over it.</summary>
    internal long CoveredIn { get; set; } = -1;

    protected SceneObject Content { get; private set; } = null!;

    /// <summary>The size of the content, which the frame follows.</summary>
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
        Content.SetParent(_frame.contentRoot);
        Content.LocalScale = Vector3.One;
        Base.Box!.Fill(0, 0, 0, 0);
        Controller.RegisterDialog(this);

        _frame.closeButton.onClick.Add(Leave);
        _outside.onClick.Add(() =>
        {
            // The frame lies on the area outside, which hears of clicks on it, too, and of drags that begin there.
            var pointer = World.The<Input>().Pointer;
            if (!pointer.IsOver(_frame.image.Object) && pointer.Pressed?.IsWithin(_frame.image.Object) != true)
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

    /// <summary>Finds or makes the object that the frame is put round.</summary>
    protected virtual SceneObject SetContent() => Object;

    /// <summary>Finds the parts that it works with.</summary>
    protected virtual void GetDialogComponents()
    {
        _animator = Base.Get<Animator>()!;
        _outside = Base.Get<Button>()!;
        _frame = Base.Get<DialogFrame>()!;
        _contentOffsetMin = _frame.contentRoot.Box!.OffsetMin;
        _contentOffsetMax = _frame.contentRoot.Box.OffsetMax;
        _closeButtonPosition = _frame.closeButton.Object.Box!.AnchoredPosition;
        ContentSize = Content.Box!.Size;
    }

    /// <summary>Finds the lists in the content, which move only while the dialog stands still.</summary>
    protected virtual void GetScrollRectsInContent(SceneObject obj)
    {
        foreach (var scroll in obj.All<Scroll>().Except(_scrolls).ToArray())
        {
            scroll.interactable = false;
            _scrolls.Add(scroll);
        }
    }

    /// <summary>Puts everything in its place, after a change of whatever it depends on.</summary>
    void Arrange()
    {
        // A dialog without a title and a close button needs no bar for them.
        bool hasFrame = Frame == FrameType.Normal, hasBar = hasFrame && (Title.Length > 0 || CloseButtonEnabled);
        _frame.image.enabled = _frame.edge.IsActive = hasFrame;
        _frame.line.IsActive = _frame.title.Object.IsActive = hasBar;
        var lower = hasFrame ? _contentOffsetMin : Vector2.Zero;
        var upper = hasFrame ? _contentOffsetMax with { Y = hasBar ? _contentOffsetMax.Y : 0 } : Vector2.Zero;
        _frame.contentRoot.Box!.OffsetMin = lower;
        _frame.contentRoot.Box.OffsetMax = upper;

        if (LayoutMethod == LayoutMethodType.StretchToScreen)
        {
            _frame.image.Object.Box!.Fill(0, 0, 0, 0);
            _frame.closeButton.Object.Box!.AnchoredPosition = Vector2.Zero;
            Content.Box!.Fill(0, 0, 0, 0);
            return;
        }

        var middle = new Vector2(0.5f);
        _frame.image.Object.Box!.Pin(middle, Vector2.Zero, ContentSize + lower - upper);
        _frame.closeButton.Object.Box!.AnchoredPosition = _closeButtonPosition;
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
