/// <summary>Tells of a phone's ringer and headset. A desktop has neither, and other programs' music does not silence the game there.</summary>
public static class IxtrelPlugin
{
    public static bool IsMusicPlaying() => false;
    public static bool IsOtherAudioPlaying() => false;
    public static bool IsSpeaker() => false;
    public static bool IsMannerMode() => true;
}
