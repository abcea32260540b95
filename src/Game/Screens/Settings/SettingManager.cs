namespace Orvo.Settings;

using Orvo.Engine;

/// <summary>The settings dialog.</summary>
public sealed class SettingManager : Component
{
    public static void Open()
    {
    }
}
