namespace Orvo.Apps;

using Ixtrel;
using Orvo.Localizations;

/// <summary>A title, a text and up to three answers: every question, message and error of the game.</summary>
public sealed partial class AlertDialog : Dialog
{
    const string ContentTemplate = "Prefab/Common/Dialog/AlertDialogContent";

    /// <summary>The share of its size down to which a text shrinks that is too long for the screen.</summary>
    const float SmallestText = 0.75f;

    const float BUTTON_HEIGHT = 34;

    /// <summary>The height that the screen must leave for the title and a margin.</summary>
    const float RoomAround = 64;

    public AlertDialogInitParams InitParams2 = new();

    AlertDialogContent _parts = null!;
    (Picture? Sprite, Picture? Pressed, Color Label) _gold, _plain;
    float _contentMinimumHeight;

    public string Detail
    {
        get => _parts.detail.text;
        set
        {
            _parts.detail.text = value;
            ResizeContentArea();
        }
    }

    public ButtonSettings PositiveButtonSettings
    {
        get => _parts.positive.Settings;
        set => Set(_parts.positive, value);
    }

    public ButtonSettings NeutralButtonSettings
    {
        get => _parts.neutral.Settings;
        set => Set(_parts.neutral, value);
    }

    public ButtonSettings NegativeButtonSettings
    {
        get => _parts.negative.Settings;
        set => Set(_parts.negative, value);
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
            _parts.negative.Look = value.HasFlag(Answers.Negative) ? _gold : _plain;
            _parts.neutral.Look = value.HasFlag(Answers.Neutral) ? _gold : _plain;
            _parts.positive.Look = value.HasFlag(Answers.Positive) ? _gold : _plain;
            _parts.negative.Object.Index = value == Answers.Negative ? int.MaxValue : 0;
        }
    } = Answers.Positive;

    /// <summary>The way in which answers are laid out. Those too long to stand side by side stand one below the other all the same.</summary>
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

    public static AlertDialog Create() => new SceneObject("AlertDialog").Add<AlertDialog>();

    /// <summary>Tells what went wrong. The player can only take note of it.</summary>
    /// <param name="next">Called when the player has taken note.</param>
    public static AlertDialog ShowError(string detail, Action? next = null) =>
        ShowQuestion(Localization.StringConsts.Error, detail, new(enabled: true, Localization.StringConsts.OK, next), new(enabled: false));

    /// <summary>Asks a question with two answers. The dialog is gone once it is answered or cancelled.</summary>
    /// <param name="positive">The answer that is gold, unless <see cref="Recommended"/> is changed.</param>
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

    /// <summary>Closes the dialog after an answer, which is no cancel.</summary>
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
        _parts = Content.Get<AlertDialogContent>()!;
        _gold = _parts.positive.Look;
        _plain = _parts.negative.Look;
        _contentMinimumHeight = Content.Box!.Height;
    }

    void Set(AlertDialogButton button, ButtonSettings settings)
    {
        string sound = settings.SE;
        button.Set(settings, () =>
        {
            if (!IsOpen)
                return;
            button.Settings.OnClick?.Invoke();
            OnButtonClicked();
            AudioManager.Play(sound, -1);
        });
        ResizeContentArea();
    }

    /// <summary>Makes the dialog as high as its text and buttons want it.</summary>
    public void ResizeContentArea()
    {
        var row = _parts.row;
        var column = _parts.column;
        int shown = (_parts.positive.IsShown ? 1 : 0) + (_parts.neutral.IsShown ? 1 : 0) + (_parts.negative.IsShown ? 1 : 0);
        float room = (ContentSize.X - row.padding.Across - row.gap * (shown - 1)) / Math.Max(1, shown);
        bool isTooWide = _parts.positive.Width > room || _parts.neutral.Width > room || _parts.negative.Width > room;
        bool isColumn = ButtonsOrientation == ButtonsOrientationType.Vertical || isTooWide;
        row.enabled = !isColumn;
        column.enabled = isColumn;
        float buttons = isColumn ? column.padding.Down + BUTTON_HEIGHT * shown + column.gap * (shown - 1)
            : shown > 0 ? column.padding.Down + BUTTON_HEIGHT
            : 0;
        row.Object.Box!.SizeDelta = new Vector2(0, buttons);

        // However much a server has to say, the buttons stay on the screen.
        float most = World.The<Display>().Layout.Height - RoomAround - _contentMinimumHeight - buttons;
        _parts.detail.fit = 0;
        float detail = Math.Min(_parts.detail.PreferredSize.Y, most);
        if (detail == most)
            _parts.detail.fit = SmallestText;
        _parts.detail.Object.Box!.Height = detail;
        ContentSize = ContentSize with { Y = _contentMinimumHeight + detail + buttons };
    }
}
