/*
 * A play begins in two phases: prepareInstance yields a player and an id, addPlayInfo registers
 * them, and playInstance looks the player up by that id and starts it. PlayOption runs both phases
 * in one call, while Prepare leaves the second to the caller, so that a place can be set in
 * between, as Play3D does. Stops, pauses and resumes reach one play or one label through PlayerOf,
 * or go over the plays of a category, a master or the whole manager with a Fade delegate. These
 * walks read _playAudioDict for the player of an id and _playCategoryDict for the ids of a
 * category.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

/// <summary>
/// Plays, stops and pauses sounds. Delays and fades are in seconds; negative ones take the label's own, and a fade of 0 acts at once.
/// </summary>
public partial class AudioManager
{
    /// <summary>
    /// The three actions that the group walks can apply. They capture nothing, so one delegate of
    /// each serves all calls, and the time comes in as an argument.
    /// </summary>
    static readonly Fade Stopping = static (player, id, time) => player.Stop(id, time);
    static readonly Fade Pausing = static (player, id, time) => player.OnPause(id, time);
    static readonly Fade Resuming = static (player, id, time) => player.OffPause(id, time);

    delegate void Fade(AudioPlayer player, int instanceId, float time);

    /// <returns>The id of the play, or <see cref="INSTANCE_ID_ERROR"/> when the label may not play now.</returns>
    public static int Play(string labelName, float delay) => PlayOption(labelName, DEFAULT_VOLUME, DEFAULT_FADE, DEFAULT_PAN, DEFAULT_PITCH, delay);

    /// <summary>
    /// ManagerFor notes the label before the manager is tested, so a request without a manager is
    /// logged too and then gives INSTANCE_ID_ERROR.
    /// </summary>
    public static int PlayOption(string labelName, float volume, float fadeTime, float pan, int pitch, float delay) =>
        ManagerFor(labelName)?.playOption(labelName, volume, fadeTime, pan, pitch, delay) ?? INSTANCE_ID_ERROR;

    /// <summary>Makes a silent play ready for <see cref="PlayInstance"/>.</summary>
    public static int Prepare(string labelName) => PrepareOption(labelName, DEFAULT_VOLUME, DEFAULT_FADE, DEFAULT_PAN, DEFAULT_PITCH);

    public static int PrepareOption(string labelName, float volume, float fadeTime, float pan, int pitch) =>
        ManagerFor(labelName)?.prepareOption(labelName, volume, fadeTime, pan, pitch, isForce2D: false) ?? INSTANCE_ID_ERROR;

    public static void PlayInstance(int instanceId, float delay) => manager?.playInstance(instanceId, delay);

    /// <summary>Plays a sound that follows the target.</summary>
    public static int Play3D(string labelName, SceneObject target, float delay)
    {
        // The target is set between preparing and starting, so the sound does not begin in the
        // wrong place. If the label may not play, the id is INSTANCE_ID_ERROR, PlayerOf finds
        // nothing for it and both further calls pass by.
        int id = Prepare(labelName);
        SetTrackingObject(id, target);
        PlayInstance(id, delay);
        return id;
    }

    public static int Play3D(string labelName, Vector3 position, float delay)
    {
        int id = Prepare(labelName);
        SetPosition(id, position);
        PlayInstance(id, delay);
        return id;
    }

    /// <summary>Plays a sound as if it were everywhere, even if the label has a place in space.</summary>
    public static int Play2D(string labelName, float delay)
    {
        // Goes to prepareOption directly, because PrepareOption fixes isForce2D to false.
        int id = ManagerFor(labelName)?.prepareOption(labelName, DEFAULT_VOLUME, DEFAULT_FADE, DEFAULT_PAN, DEFAULT_PITCH, isForce2D: true) ?? INSTANCE_ID_ERROR;
        PlayInstance(id, delay);
        return id;
    }

    public static void SetTrackingObject(int instanceId, SceneObject target) => manager?.PlayerOf(instanceId)?.SetTrackingObject(instanceId, target);

    public static void Stop(int instanceId, float fadeTime) => manager?.PlayerOf(instanceId)?.Stop(instanceId, fadeTime);
    public static void OnPause(int instanceId, float fadeTime) => manager?.PlayerOf(instanceId)?.OnPause(instanceId, fadeTime);
    public static void OffPause(int instanceId, float fadeTime) => manager?.PlayerOf(instanceId)?.OffPause(instanceId, fadeTime);

    /// <summary>
    /// A label leads straight to its player, which handles its own plays, so no ids are needed
    /// here.
    /// </summary>
    public static void StopLabel(string labelName, float fadeTime) => manager?.PlayerOf(labelName)?.StopAll(fadeTime);
    public static void OnPauseLabel(string labelName, float fadeTime) => manager?.PlayerOf(labelName)?.OnPauseAll(fadeTime);
    public static void OffPauseLabel(string labelName, float fadeTime) => manager?.PlayerOf(labelName)?.OffPauseAll(fadeTime);

    public static void StopCategory(string categoryName, float fadeTime) => manager?.InCategory(categoryName, fadeTime, Stopping);
    public static void OnPauseCategory(string categoryName, float fadeTime) => manager?.InCategory(categoryName, fadeTime, Pausing);
    public static void OffPauseCategory(string categoryName, float fadeTime) => manager?.InCategory(categoryName, fadeTime, Resuming);

    public static void StopMaster(string masterName, float fadeTime) => manager?.InMaster(masterName, fadeTime, Stopping);
    public static void OnPauseMaster(string masterName, float fadeTime) => manager?.InMaster(masterName, fadeTime, Pausing);
    public static void OffPauseMaster(string masterName, float fadeTime) => manager?.InMaster(masterName, fadeTime, Resuming);

    public static void StopAll(float fadeTime) => manager?.stopAll(fadeTime);
    public static void OnPauseAll(float fadeTime) => manager?.Everywhere(fadeTime, Pausing);
    public static void OffPauseAll(float fadeTime) => manager?.Everywhere(fadeTime, Resuming);

    internal int playOption(string labelName, float volume, float fadeTime, float pan, int pitch, float delay)
    {
        // When queueOn comes back true, the time from prepareInstance replaces the delay of the
        // caller. With a delay of 0.5 and a queue time of 2, the play is started with a delay of
        // 2.
        int id = prepareInstance(labelName, volume, fadeTime, pan, pitch, isForce2D: false, out var player, out float time, out bool queueOn);
        if (id == INSTANCE_ID_ERROR)
            return id;
        // Must come before playInstance, which finds the player only by the registered id.
        addPlayInfo(player!, id);
        playInstance(id, queueOn ? time : delay);
        return id;
    }

    internal int prepareOption(string labelName, float volume, float fadeTime, float pan, int pitch, bool isForce2D)
    {
        int id = prepareInstance(labelName, volume, fadeTime, pan, pitch, isForce2D, out var player, out _, out _);
        if (id != INSTANCE_ID_ERROR)
            addPlayInfo(player!, id);
        return id;
    }

    internal void playInstance(int instanceId, float delay)
    {
        // An id that is unknown or no longer registered is passed over, before any group is
        // stopped or any category ducked.
        if (PlayerOf(instanceId) is not { } player)
            return;
        // The single group is dealt with before the new play starts; a player without settings
        // hands over null as its group.
        stopSameSingleGroup(player.GetLabelSettings()?.singleGroup, player.PlayerName);
        startDucking(player);
        player.PlayInstance(instanceId, delay);
    }

    internal void stopAll(float fadeTime) => Everywhere(fadeTime, Stopping);

    /// <summary>Notes what is asked for, also while nothing can be played.</summary>
    static AudioManager? ManagerFor(string labelName)
    {
        World.Current.Log.Note("sound", labelName);
        return manager;
    }

    void Everywhere(float time, Fade fade)
    {
        // A player comes up once for each of its plays. The action must not add to _playAudioDict,
        // since the enumerator would throw.
        foreach (var (id, player) in _playAudioDict)
            fade(player, id, time);
    }

    void InCategory(string categoryName, float time, Fade fade)
    {
        if (!_playCategoryDict.TryGetValue(categoryName, out var playing))
            return;
        // The action must leave this list unchanged while the loop runs, as a changed list makes
        // the enumerator throw.
        foreach (int id in playing)
        {
            // An id may still be listed here when its entry in _playAudioDict is gone; such an id
            // is skipped.
            if (PlayerOf(id) is { } player)
                fade(player, id, time);
        }
    }

    void InMaster(string masterName, float time, Fade fade)
    {
        // A master has no list of plays, so they are reached through its categories. With two
        // categories of 3 and 2 registered plays, the action runs 5 times.
        foreach (var category in _categoryDict.Values)
        {
            if (category.masterName == masterName)
                InCategory(category.categoryName, time, fade);
        }
    }

    /// <summary>
    /// The overloads search different tables: an id is looked up among the registered plays, a name
    /// among the labels. Both give null when there is no entry, which the callers pass over with a
    /// null check.
    /// </summary>
    AudioPlayer? PlayerOf(int instanceId) => _playAudioDict.GetValueOrDefault(instanceId);
    AudioPlayer? PlayerOf(string labelName) => _sourceDict.GetValueOrDefault(labelName);
}
