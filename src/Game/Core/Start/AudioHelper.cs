namespace Orvo.Core;

using Ixtrel;
using Orvo.Engine;

/// <summary>Brings up the sound library with the tables and clips that are there.</summary>
public static class AudioHelper
{
    /// <summary>While it is set, a boot under way waits.</summary>
    public static bool PauseBootOrRebootAudioModule { get => World.The<Memory>().IsPaused; set => World.The<Memory>().IsPaused = value; }

    public static IEnumerator<Wait> BootOrRebootAudioModule()
    {
        yield break;
    }

    public static void ApplyMasterVolumeFromSystemData()
    {
        bool isOff = SystemData.GetSoundOff();
        AudioManager.SetMasterVolume("BGM", isOff ? 0 : SystemData.GetBgmVolume(), -1);
        AudioManager.SetMasterVolume("SE", isOff ? 0 : SystemData.GetSeVolume(), -1);
    }

    sealed class Memory
    {
        public bool IsPaused { get; set; }
    }
}
