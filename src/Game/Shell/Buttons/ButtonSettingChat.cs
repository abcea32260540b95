namespace Orvo.Controllers.ButtonSetting;

/// <summary>Chosen while the chat window is there.</summary>
public sealed class ButtonSettingChat : ButtonSettingBase
{
    public static void SetEnable()
    {
    }

    public static void SetDisable()
    {
    }
}
