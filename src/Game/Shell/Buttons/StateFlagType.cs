namespace Orvo.Controllers.ButtonSetting;

/// <summary>The marks that a button carries.</summary>
[Flags]
public enum StateFlagType
{
    Default = 0,

    /// <summary>Something new waits behind it.</summary>
    Notification = 1,

    /// <summary>Something is wrong behind it.</summary>
    Warning = 2,

    /// <summary>What it opens is shown.</summary>
    Selected = 4,
}
