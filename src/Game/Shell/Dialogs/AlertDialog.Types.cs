namespace Orvo.Apps;

/// <summary>The settings of an alert dialog: what its buttons say and do.</summary>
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

        /// <param name="source">The settings to copy. Without any, the button is off.</param>
        public ButtonSettings(ButtonSettings? source) : this(source?.Enabled ?? false, source?.Label ?? "", source?.OnClick, source?.SE ?? "", source?.Color)
        {
        }

        public bool Enabled { get; set; } = enabled;

        public string Label { get; set; } = label;

        /// <summary>The colour. Null leaves the button the one that it has.</summary>
        public Color? Color { get; set; } = color;

        public Action? OnClick { get; set; } = onClick;

        public string SE { get; set; } = se;
    }

    /// <summary>The settings that a template gives its dialog.</summary>
    public sealed class AlertDialogInitParams
    {
        public string Detail = "";

        /// <summary>Whether the detail is the key of a text.</summary>
        public bool ShouldUseLocalization;

        public ButtonsOrientationType ButtonsOrientation = ButtonsOrientationType.Horizontal;
        public ButtonInitParams PositiveButtonInitParams = new(), NeutralButtonInitParams = new(), NegativeButtonInitParams = new();

        public sealed class ButtonInitParams
        {
            public bool Enabled = true;
            public string Label = "";

            /// <summary>Whether the label is the key of a text.</summary>
            public bool ShouldUseLocalization;

            public readonly Event OnClick = new();
            public string SE = ButtonSound;
            public Color Color = Color.Clear;
            public bool ShouldOverrideButtonColor;

            internal ButtonSettings ToSettings() =>
                new(Enabled, Localized(Label, ShouldUseLocalization), OnClick.Raise, SE, ShouldOverrideButtonColor ? Color : null);
        }
    }
}
