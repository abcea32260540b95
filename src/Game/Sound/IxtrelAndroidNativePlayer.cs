/// <summary>The phone's own player for short sounds. Without one, sounds get the id 0, and labels marked for it play like all others.</summary>
public static class IxtrelAndroidNativePlayer
{
    public static int LoadData(string saveName, string className, string funcName) => 0;
    public static int Play(int soundId, float volume, float rate) => 0;
}
