namespace Orvo.Apps;

/// <summary>The settings that templates and callers may choose.</summary>
public partial class Dialog
{
    public enum StateType
    {
        /// <summary>The dialog is coming.</summary>
        Showing,

        /// <summary>The dialog is going.</summary>
        Hiding,

        /// <summary>The dialog is not there.</summary>
        Idle,

        /// <summary>The dialog is there, at rest.</summary>
        Busy,
    }

    public enum FrameType
    {
        Normal,
        Frameless,
    }

    /// <summary>The ways in which a dialog ends after an answer or a cancel.</summary>
    public enum CancelModeType
    {
        /// <summary>The dialog is hidden, and can be shown again.</summary>
        Hide,

        /// <summary>The dialog is destroyed once it is hidden.</summary>
        Dismiss,
    }

    public enum LayoutMethodType
    {
        StretchToScreen,
        Center,

        // Both lie in the middle, too.
        Top,
        Bottom,
    }

    /// <summary>The settings that a template gives its dialog.</summary>
    public sealed class DialogInitParams
    {
        public FrameType Frame = FrameType.Normal;
        public CancelModeType CancelMode = CancelModeType.Hide;
        public LayoutMethodType LayoutMethod = LayoutMethodType.Center;
        public bool Cancelable = true;
        public bool CloseButtonEnabled = true;
        public bool OutsideTouchable = true;
        public bool Dimmable = true;
        public bool EndsWithScreen;
        public string Title = "";

        /// <summary>Whether the title is the key of a text.</summary>
        public bool ShouldUseLocalization;
    }
}
