namespace Orvo.Apps;

/// <summary>What templates and callers may choose.</summary>
public partial class Dialog
{
    public enum StateType
    {
        /// <summary>It is coming.</summary>
        Showing,

        /// <summary>It is going.</summary>
        Hiding,

        /// <summary>It is not there.</summary>
        Idle,

        /// <summary>It is there, at rest.</summary>
        Busy,
    }

    public enum FrameType
    {
        Normal,
        Frameless,
    }

    /// <summary>What an answer or a cancel leads to.</summary>
    public enum CancelModeType
    {
        /// <summary>It can be shown again.</summary>
        Hide,

        /// <summary>It is destroyed once it is hidden.</summary>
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

    /// <summary>How a template wants its dialog.</summary>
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

        /// <summary>The title is the key of a text.</summary>
        public bool ShouldUseLocalization;
    }
}
