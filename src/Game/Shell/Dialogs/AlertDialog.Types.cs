namespace Orvo.Apps;

using Ixtrel;

/// <summary>What its buttons say and do.</summary>
public partial class AlertDialog
{
    const string ButtonSound = "se_sys_menu_entr";

    public enum ButtonsOrientationType
    {
        Horizontal,
        Vertical,
    }

    /// <summary>Several of a dialog's answers, or none.</summary>
    [Flags]
    public enum Answers
    {
        None = 0,
        Negative = 1,
        Neutral = 2,
        Positive = 4,
        All = Negative | Neutral | Positive,
    }

    public sealed class ButtonSettings(bool enabled, string label = "", Action? onClick = null, string se = ButtonSound, Color? color = null)
    {
        public ButtonSettings() : this(true)
        {
        }

        /// <param name="source">Without one, the button is off.</param>
        public ButtonSettings(ButtonSettings? source) : this(source?.Enabled ?? false, source?.Label ?? "", source?.OnClick, source?.SE ?? "", source?.Color)
        {
        }

        public bool Enabled { get; set; } = enabled;

        public string Label { get; set; } = label;

        /// <summary>Null leaves the button the colour that it has.</summary>
        public Color? Color { get; set; } = color;

        public Action? OnClick { get; set; } = onClick;

        public string SE { get; set; } = se;
    }

    /// <summary>How a template wants its dialog.</summary>
    public sealed class AlertDialogInitParams
    {
        public string Detail = "";

        /// <summary>The detail is the key of a text.</summary>
        public bool ShouldUseLocalization;

        public ButtonsOrientationType ButtonsOrientation = ButtonsOrientationType.Horizontal;
        public ButtonInitParams PositiveButtonInitParams = new(), NeutralButtonInitParams = new(), NegativeButtonInitParams = new();

        public sealed class ButtonInitParams
        {
            public bool Enabled = true;
            public string Label = "";

            /// <summary>The label is the key of a text.</summary>
            public bool ShouldUseLocalization;

            public readonly Event OnClick = new();
            public string SE = ButtonSound;
            public Color Color = Color.Clear;
            public bool ShouldOverrideButtonColor;

            internal ButtonSettings ToSettings() =>
                new(Enabled, Localized(Label, ShouldUseLocalization), OnClick.Raise, SE, ShouldOverrideButtonColor ? Color : null);
        }
    }

    /// <summary>One of the three buttons, and what it is set to.</summary>
    sealed class Choice(SceneObject item)
    {
        public ButtonSettings Settings { get; private set; } = new(false);

        public bool IsShown => item.IsActive;

        /// <summary>The least that its label needs; 0 when it is not shown.</summary>
        public float Width => IsShown ? Label.PreferredWidth * Label.fit - Label.Object.Box!.SizeDelta.X : 0;

        Text Label { get; } = item.Find<Text>("Label")!;

        Button Button { get; } = item.Get<Button>()!;

        Image Image { get; } = item.Get<Image>()!;

        /// <summary>Gold or plain.</summary>
        public (Picture? Sprite, Picture? Pressed, Color Label) Look
        {
            get => (Image.sprite, Button.pressed, Label.color);
            set => (Image.sprite, Button.pressed, Label.color) = value;
        }

        public void MoveTo(int index) => item.Index = index;

        public void Set(ButtonSettings settings, AlertDialog dialog)
        {
            Settings = settings;
            item.IsActive = settings.Enabled;
            string sound = settings.SE;
            var click = Button.onClick;
            click.Clear();
            click.Add(() =>
            {
                if (!dialog.IsOpen)
                    return;
                Settings.OnClick?.Invoke();
                dialog.OnButtonClicked();
                AudioManager.Play(sound, -1);
            });
            Label.text = settings.Label;
            if (settings.Color is { } color)
                Image.color = color;
        }
    }
}
