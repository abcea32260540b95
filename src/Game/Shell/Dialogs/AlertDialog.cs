namespace Orvo.Apps;

using Orvo.Localizations;

/// <summary>A title, a text and up to three answers: every question, message and error of the game.</summary>
public sealed partial class AlertDialog : Dialog
{
    const string ContentTemplate = "Prefab/Common/Dialog/AlertDialogContent";

    /// <summary>The share of its size down to which a text shrinks that is too long for the screen.</summary>
    const float SmallestText = 0.75f;

    const float BUTTON_HEIGHT = 34;

    /// <summary>What the screen's height must leave for the title and a margin.</summary>
    const float RoomAround = 64;

    public AlertDialogInitParams InitParams2 = new();

    SceneObject _buttons = null!;
    Choice _positive = null!, _neutral = null!, _negative = null!;
    (Picture? Sprite, Picture? Pressed, Color Label) _gold, _plain;
    float _contentMinimumHeight;

    public string Detail
    {
        get => DetailText.text;
        set
        {
            DetailText.text = value;
            ResizeContentArea();
        }
    }

    public ButtonSettings PositiveButtonSettings
    {
        get => _positive.Settings;
        set => Set(_positive, value);
    }

    public ButtonSettings NeutralButtonSettings
    {
        get => _neutral.Settings;
        set => Set(_neutral, value);
    }

    public ButtonSettings NegativeButtonSettings
    {
        get => _negative.Settings;
        set => Set(_negative, value);
    }

    /// <summary>
    /// The answers that are gold; a single one is also last. Gold is what most people want, and never what loses something: where the
    /// player must think, nothing is gold.
    /// </summary>
    public Answers Recommended
    {
        get;
        set
        {
            field = value;
            _negative.Look = value.HasFlag(Answers.Negative) ? _gold : _plain;
            _neutral.Look = value.HasFlag(Answers.Neutral) ? _gold : _plain;
            _positive.Look = value.HasFlag(Answers.Positive) ? _gold : _plain;
            _negative.MoveTo(value == Answers.Negative ? int.MaxValue : 0);
        }
    } = Answers.Positive;

    /// <summary>Answers too long to stand side by side stand one below the other all the same.</summary>
    public ButtonsOrientationType ButtonsOrientation
    {
        get;
        set
        {
            field = value;
            ResizeContentArea();
        }
    }

    public override string Caption => Title.Length > 0 ? Title : Detail;

    Text DetailText { get; set; } = null!;

    public static AlertDialog Create() => new SceneObject("AlertDialog").Add<AlertDialog>();

    /// <summary>Tells what went wrong. The player can only take note of it.</summary>
    /// <param name="next">What the OK leads to.</param>
    public static AlertDialog ShowError(string detail, Action? next = null) =>
        ShowQuestion(Localization.StringConsts.Error, detail, new(true, Localization.StringConsts.OK, next), new(false));

    /// <summary>Asks a question with two answers. The dialog is gone once it is answered or cancelled.</summary>
    /// <param name="positive">Gold, unless <see cref="Recommended"/> is changed.</param>
    public static AlertDialog ShowQuestion(string title, string detail, ButtonSettings positive, ButtonSettings negative)
    {
        var dialog = Create();
        dialog.CancelMode = CancelModeType.Dismiss;
        dialog.Title = title;
        dialog.Detail = detail;
        dialog.PositiveButtonSettings = positive;
        dialog.NeutralButtonSettings = new(false);
        dialog.NegativeButtonSettings = negative;
        dialog.Show();
        return dialog;
    }

    /// <summary>An answer closes it, and is no cancel.</summary>
    public void OnButtonClicked() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Object.Get<Graphic>() is { } graphic)
            graphic.enabled = false;
        Object.SetParent(Content.Parent);
        ButtonsOrientation = InitParams2.ButtonsOrientation;
        PositiveButtonSettings = InitParams2.PositiveButtonInitParams.ToSettings();
        NeutralButtonSettings = InitParams2.NeutralButtonInitParams.ToSettings();
        NegativeButtonSettings = InitParams2.NegativeButtonInitParams.ToSettings();
        Detail = Localized(InitParams2.Detail, InitParams2.ShouldUseLocalization);
    }

    protected override SceneObject SetContent() => World.Templates.Copy(ContentTemplate);

    protected override void GetDialogComponents()
    {
        base.GetDialogComponents();
        DetailText = Content.Find<Text>("Detail")!;
        _buttons = Content.Find("Buttons")!;
        _positive = new Choice(_buttons.Find("ButtonPositive")!);
        _neutral = new Choice(_buttons.Find("ButtonNeutral")!);
        _negative = new Choice(_buttons.Find("ButtonNegative")!);
        (_gold, _plain) = (_positive.Look, _negative.Look);
        _contentMinimumHeight = Content.Box!.Height;
    }

    void Set(Choice button, ButtonSettings settings)
    {
        button.Set(settings, this);
        ResizeContentArea();
    }

    /// <summary>Text and buttons decide how high the dialog is.</summary>
    public void ResizeContentArea()
    {
        Row row = _buttons.Get<Row>()!;
        Column column = _buttons.Get<Column>()!;
        int shown = (_positive.IsShown ? 1 : 0) + (_neutral.IsShown ? 1 : 0) + (_negative.IsShown ? 1 : 0);
        float room = (ContentSize.X - row.padding.Across - row.gap * (shown - 1)) / Math.Max(1, shown);
        bool isColumn = ButtonsOrientation == ButtonsOrientationType.Vertical || _positive.Width > room || _neutral.Width > room || _negative.Width > room;
        row.enabled = !isColumn;
        column.enabled = isColumn;
        float buttons = isColumn ? column.padding.Down + BUTTON_HEIGHT * shown + column.gap * (shown - 1)
            : shown > 0 ? column.padding.Down + BUTTON_HEIGHT
            : 0;
        _buttons.Box!.SizeDelta = new Vector2(0, buttons);

        // However much a server has to say, the buttons stay on the screen.
        float most = World.The<Display>().Layout.Height - RoomAround - _contentMinimumHeight - buttons;
        DetailText.fit = 0;
        float detail = Math.Min(DetailText.PreferredSize.Y, most);
        if (detail == most)
            DetailText.fit = SmallestText;
        DetailText.Object.Box!.Height = detail;
        ContentSize = ContentSize with { Y = _contentMinimumHeight + detail + buttons };
    }
}
