/*
 * Builds what surrounds a dialog's content and keeps its switches in step. OnCreated copies the
 * base template, gets the content, finds the parts, moves the content into the frame, registers
 * with the controller and only then applies InitParams through the property setters. Frame,
 * LayoutMethod and the switches for cancelling write straight to the parts, so these must be found
 * first. Cancelable, CloseButtonEnabled and OutsideTouchable share _cancelable, and setting one
 * may change it.
 */
namespace Orvo.Apps;

using System.Numerics;
using Orvo.Engine;
using Orvo.Localizations;
using Orvo.Shell;

/// <summary>The base that every dialog gets: an area outside that takes all touches, and on it the frame with the content.</summary>
public partial class Dialog
{
    const string BaseTemplate = "Prefab/Common/Dialog/Dialog";

    readonly List<Scroll> _scrolls = [];

    Animator _animator = null!;
    Image _frameImage = null!;
    SceneObject _edge = null!, _line = null!, _contentRoot = null!;
    Text _title = null!;
    Button _outside = null!, _closeButton = null!;
    bool _cancelable = true;
    /// <summary>
    /// Measured in GetDialogComponents before a setter moves anything, so that Frame and
    /// LayoutMethod can go back to these values.
    /// </summary>
    Vector2 _contentOffsetMin, _contentOffsetMax, _closeButtonPosition, _contentSize;

    public FrameType Frame
    {
        get;
        set
        {
            field = value;
            bool hasFrame = value == FrameType.Normal;
            _frameImage.enabled = _edge.IsActive = _line.IsActive = _title.Object.IsActive = hasFrame;
            _contentRoot.Box!.OffsetMin = hasFrame ? _contentOffsetMin : Vector2.Zero;
            _contentRoot.Box.OffsetMax = hasFrame ? _contentOffsetMax : Vector2.Zero;
        }
    }

    public LayoutMethodType LayoutMethod
    {
        get;
        set
        {
            field = value;
            if (value == LayoutMethodType.StretchToScreen)
            {
                FrameBox.Fill(0, 0, 0, 0);
                _closeButton.Object.Box!.AnchoredPosition = Vector2.Zero;
                Content.Box!.Fill(0, 0, 0, 0);
                return;
            }

            var middle = new Vector2(0.5f);
            // The frame is as large as the content plus its insets. With a content of 600 by 400,
            // OffsetMin (20, 20) and OffsetMax (-20, -80), it becomes 640 by 500.
            FrameBox.Pin(middle, Vector2.Zero, _contentSize + _contentOffsetMin - _contentOffsetMax);
            _closeButton.Object.Box!.AnchoredPosition = _closeButtonPosition;
            Content.Box!.Pin(middle, Vector2.Zero, _contentSize);
        }
    }

    /// <summary>Whether the back key may cancel it. Off: neither can the close button or a touch outside.</summary>
    public bool Cancelable
    {
        get => _cancelable;
        set
        {
            // The field goes first: once it is false, the two setters below can only leave it so.
            // Setting true brings neither way of cancelling back.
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
            // Turning the button off leaves the dialog cancelable only if it was so before and the
            // area outside still takes touches.
            _cancelable = value || (_cancelable && OutsideTouchable);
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
            // The initial true goes to the field without running this setter, so the controller
            // first hears of it from OnCreated.
            field = value;
            Controller.SetDialogDimmable(this);
        }
    } = true;

    public string Title
    {
        get => _title.text;
        set => _title.text = value;
    }

    /// <summary>Everything that belongs to the dialog lies in it.</summary>
    internal SceneObject Base { get; private set; } = null!;

    protected SceneObject Content { get; private set; } = null!;

    protected SceneObject FrameObject { get; private set; } = null!;

    protected Box FrameBox => FrameObject.Box!;

    protected override void OnCreated()
    {
        Base = World.Templates.Copy(BaseTemplate);
        Content = SetContent();
        Content.EnsureBox();
        GetDialogComponents();
        // The scrolls found now start without taking input and are noted in _scrolls; one that is
        // added to the content later is not covered.
        foreach (var scroll in Content.All<Scroll>())
        {
            scroll.interactable = false;
            _scrolls.Add(scroll);
        }

        Content.SetParent(_contentRoot);
        Content.LocalScale = Vector3.One;
        Base.Box!.Fill(0, 0, 0, 0);
        Controller.RegisterDialog(this);

        _closeButton.onClick.Add(Cancel);
        _closeButton.onClick.Add(PlayCancelSound);
        _outside.onClick.Add(TouchOutside);
        CancelSound = "se_sys_window_cls";
        Frame = InitParams.Frame;
        CancelMode = InitParams.CancelMode;
        LayoutMethod = InitParams.LayoutMethod;
        Cancelable = InitParams.Cancelable;
        CloseButtonEnabled = InitParams.CloseButtonEnabled;
        OutsideTouchable = InitParams.OutsideTouchable;
        Dimmable = InitParams.Dimmable;
        Title = Localized(InitParams.Title, InitParams.ShouldUseLocalization);
    }

    /// <summary>What the frame is round.</summary>
    protected virtual SceneObject SetContent() => Object;

    /// <summary>Finds the parts that it works with.</summary>
    protected virtual void GetDialogComponents()
    {
        // The template must hold all these parts under these names, since a missing one stays null
        // and fails where it is first used. An override has to call this one or set the same
        // fields.
        _animator = Base.Get<Animator>()!;
        _outside = Base.Get<Button>()!;
        var frame = FrameObject = Base.Find("Frame")!;
        _frameImage = frame.Get<Image>()!;
        _edge = frame.Find("Edge")!;
        _line = frame.Find("Line")!;
        _title = frame.Find<Text>("Title")!;
        _contentRoot = frame.Find("ContentRoot")!;
        _closeButton = frame.Find<Button>("CloseButton")!;
        (_contentOffsetMin, _contentOffsetMax) = (_contentRoot.Box!.OffsetMin, _contentRoot.Box.OffsetMax);
        _closeButtonPosition = _closeButton.Object.Box!.AnchoredPosition;
        _contentSize = Content.Box!.Size;
    }

    /// <summary>The frame lies on the area outside, which hears of clicks on it, too.</summary>
    void TouchOutside()
    {
        // With StretchToScreen the frame fills the whole area, so no touch gets past this test.
        if (World.The<Input>().Pointer.IsOver(FrameObject))
            return;
        Cancel();
        PlayCancelSound();
    }

    /// <summary>
    /// A key that the table lacks gives "Undefined"; a text that is no key is shown as it stands.
    /// </summary>
    protected static string Localized(string text, bool isKey) => isKey ? LocalizationManager.Instance.GetValue(text) : text;
}
