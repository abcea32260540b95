/*
 * Changes and reads values of sounds at four levels: a single play by its id, a label by its name,
 * a category and a master. The first two go through PlayerOf to the AudioPlayer, while categories
 * and masters carry their own volume movement, which is started on their settings object. Ducking
 * is a separate factor on the category, lowered by SetDucking and brought back to 1 by the resets.
 * The getters answer with a fixed value when the manager or the entry is missing, and that value
 * differs from one getter to another.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

/// <summary>Sets volumes, pitches, pans and places of what plays, of labels, categories and masters.</summary>
public partial class AudioManager
{
    /// <summary>
    /// An id touches one play, while the overload with a label name hands the change to the player
    /// for its plays together.
    /// </summary>
    public static void SetVolume(int instanceId, float newVolume, float moveTime) => manager?.PlayerOf(instanceId)?.SetVolume(instanceId, newVolume, moveTime);
    public static void SetVolume(string labelName, float newVolume, float moveTime) => manager?.PlayerOf(labelName)?.SetVolumeAll(newVolume, moveTime);

    /// <param name="newPitch">The pitch in cents.</param>
    public static void SetPitch(int instanceId, int newPitch, float moveTime) => manager?.PlayerOf(instanceId)?.SetPitch(instanceId, newPitch, moveTime);
    public static void SetPitch(string labelName, int newPitch, float moveTime) => manager?.PlayerOf(labelName)?.SetPitchAll(newPitch, moveTime);

    public static void SetPan(int instanceId, float newPan, float moveTime) => manager?.PlayerOf(instanceId)?.SetPan(instanceId, newPan, moveTime);
    public static void SetPan(string labelName, float newPan, float moveTime) => manager?.PlayerOf(labelName)?.SetPanAll(newPan, moveTime);

    public static void SetPosition(int instanceId, Vector3 position) => manager?.PlayerOf(instanceId)?.SetPosition(instanceId, position);
    public static void SetPosition(string labelName, Vector3 position) => manager?.PlayerOf(labelName)?.SetPositionAll(position);

    /// <summary>Lets loops begin at the start again that would go on where they ended.</summary>
    public static void ResetPlayPosition(string labelName) => manager?.PlayerOf(labelName)?.ResetPlayPosition();

    public static void ResetPlayPositionAll()
    {
        // Without a manager the loop runs over an empty sequence.
        foreach (var player in manager?._sourceDict.Values ?? Enumerable.Empty<AudioPlayer>())
            player.ResetPlayPosition();
    }

    /// <param name="moveTime">The seconds that the change takes. 0 is one second, and -1 arrives at the next step.</param>
    public static void SetMasterVolume(string masterName, float volume, float moveTime) => manager?.setMasterVolume(masterName, volume, moveTime);

    /// <inheritdoc cref="SetMasterVolume"/>
    public static void SetCategoryVolume(string categoryName, float volume, float moveTime) => manager?.setCategoryVolume(categoryName, volume, moveTime);

    /// <summary>Lowers a category; a deeper ducking that is already there stays.</summary>
    public static void SetDucking(string categoryName, float targetVolumeFactor, float fadeTime) =>
        manager?.setDucking(categoryName, targetVolumeFactor, fadeTime, isLow: true);

    /// <summary>
    /// A reset is a ducking towards the factor 1 with isLow false, so it may raise the category
    /// where SetDucking would leave a deeper ducking alone.
    /// </summary>
    public static void ResetDucking(string categoryName, float fadeTime) => manager?.setDucking(categoryName, 1, fadeTime, isLow: false);

    public static void ResetDuckingAll(float fadeTime) => manager?.resetDuckingAll(fadeTime);

    /// <summary>Finds the volume of a play itself, before all factors.</summary>
    public static float GetInstanceVolume(int instanceId) => manager?.PlayerOf(instanceId)?.GetCurrentVolume(instanceId) ?? 0;

    /// <summary>Finds the volume that is heard of a play.</summary>
    public static float GetInstanceCalcVolume(int instanceId) => manager?.PlayerOf(instanceId)?.GetCalcVolume(instanceId) ?? 0;

    /// <summary>
    /// An unknown id reads as STOP, so a play that has been removed and one that never was look the
    /// same.
    /// </summary>
    public static INSTANCE_STATUS GetInstanceStatus(int instanceId) => manager?.PlayerOf(instanceId)?.GetInstanceStatus(instanceId) ?? INSTANCE_STATUS.STOP;
    /// <summary>
    /// The value -1 marks a missing play, since 0 is a real position at the start of a sound.
    /// </summary>
    public static float GetPlayTime(int instanceId) => manager?.PlayerOf(instanceId)?.GetPlayTime(instanceId) ?? -1;
    public static int GetPlaySamples(int instanceId) => manager?.PlayerOf(instanceId)?.GetPlaySamples(instanceId) ?? -1;
    /// <summary>
    /// A missing manager or label gives null, and null compared with 0 is false.
    /// </summary>
    public static bool IsPlayingLabel(string labelName) => manager?.PlayerOf(labelName)?.GetPlayingNum() > 0;
    /// <summary>
    /// Gives 1, the neutral factor, both for an unknown master and when there is no manager.
    /// </summary>
    public static float GetMasterVolume(string masterName) => manager?._masterDict.GetValueOrDefault(masterName)?.GetCurrentVolume() ?? 1;

    /// <summary>
    /// Tells two cases apart: 0 when there is no manager, but 1 when there is one that does not
    /// know the category.
    /// </summary>
    public static float GetCategoryVolume(string categoryName) =>
        manager is { } alive ? alive._categoryDict.GetValueOrDefault(categoryName)?.GetCurrentVolume() ?? 1 : 0;

    /// <summary>
    /// Reads the volume in the settings of the label, not that of any play, so SetVolume on one
    /// play does not show here.
    /// </summary>
    public static float GetLabelVolume(string labelName) => manager?.PlayerOf(labelName)?.GetLabelSettings()?.volume ?? 0;

    internal void setMasterVolume(string masterName, float volume, float moveTime)
    {
        if (_masterDict.TryGetValue(masterName, out var master))
            master.SetVolumeUpdater(master.GetCurrentVolume(), volume, moveTime);
    }

    /// <summary>
    /// The movement starts from the current volume, so a change that comes during another goes on
    /// from the level reached. If the first has got from 1 to 0.6, the next begins at 0.6. An
    /// unknown category is passed over in silence.
    /// </summary>
    internal void setCategoryVolume(string categoryName, float volume, float moveTime)
    {
        if (_categoryDict.TryGetValue(categoryName, out var category))
            category.SetVolumeUpdater(category.GetCurrentVolume(), volume, moveTime);
    }

    internal void setDucking(string categoryName, float targetVolumeFactor, float fadeTime, bool isLow)
    {
        // Only ducking logs an unknown category; the volume setters do not.
        if (_categoryDict.TryGetValue(categoryName, out var category))
            category.SetDuckingVolumeUpdater(targetVolumeFactor, fadeTime, isLow);
        else
            _platform.DebugLog.Log("not found category;", categoryName);
    }

    internal void resetDuckingAll(float fadeTime)
    {
        // Goes over the registered categories, whether ducked or not, and leaves the labels noted
        // in _playDuckingTrigger alone.
        foreach (var category in _categoryDict.Values)
            category.SetDuckingVolumeUpdater(1, fadeTime, isLow: false);
    }
}
