namespace Ixtrel;

/// <summary>Serves the device: its silent mode, and its own player.</summary>
public partial class AudioManager
{
    /// <summary>Loads the sound of a label into the device's own player.</summary>
    public static void SetAndroidNativeToLabel(string labelName, string filePath, string className, string funcName)
    {
        if (manager?.LabelOf(labelName) is { } label)
            label.androidSoundId = IxtrelAndroidNativePlayer.LoadData(filePath, className, funcName);
    }

    /// <summary>Mutes the game while the ringer is silent and the sound would go to the loudspeaker.</summary>
    void SetMannerMode() => SetMannerMode(IxtrelPlugin.IsMannerMode() && IxtrelPlugin.IsSpeaker());

    void SetMannerMode(bool onMute)
    {
        if (!AudioDefine.ANDROID_MANNER_MODE_MUTE)
            return;
        foreach (var master in _masterDict.Values)
            master.SetMannerMode(onMute);
    }
}
