namespace Orvo.Quest;

/// <summary>Plays sounds after a delay. The rules know no routines, so the scene runs these.</summary>
static class QuestSoundRoutines
{
    /// <param name="time">Real seconds to wait; with <paramref name="randomize"/>, at most.</param>
    public static IEnumerator<Wait> PlaySoundAsync(this QuestSound sound, string label, float time, bool randomize = false)
    {
        if (time > 0)
            yield return Wait.RealSeconds(randomize ? time * World.Current.Random.NextSingle() : time);
        sound.PlayDelayed(label);
    }
}
