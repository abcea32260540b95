namespace Orvo.Controllers.ButtonSetting;

/// <summary>The marks that a button carries.</summary>
[Flags]
public enum StateFlagType
{
    Default = 0,

    /// <summary>Something new waits behind the button.</summary>
    Notification = 1,

    /// <summary>Something is wrong behind the button.</summary>
    Warning = 2,

    /// <summary>The page, scene or menu that it opens is shown.</summary>
    Selected = 4,
}
