/// <summary>Stands in for a phone's own player for short sounds. Sounds get the id 0, and labels marked for it play like all others.</summary>
public static class IxtrelAndroidNativePlayer
{
    public static int LoadData(string saveName, string className, string funcName) => 0;
    public static int Play(int soundId, float volume, float rate) => 0;
}
