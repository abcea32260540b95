namespace Orvo.MapBase;

using Ixtrel;

/// <summary>The sounds of the map modes, by their labels.</summary>
static class MapSoundManager
{
    public const string Alarm = "se_start_error";

    /// <summary>Plays sounds. Labels that are missing or empty are passed over, since many come from the page.</summary>
    public static void Play(params ReadOnlySpan<string?> labels)
    {
        foreach (string? label in labels)
        {
            if (!string.IsNullOrEmpty(label))
                AudioManager.Play(label, -1);
        }
    }

    public static void PlayEncounter() => Play("se_battle_win", Alarm, "se_factionbattle_logo_01");

    public static void PlayPickUp() => Play("se_gacha_back", "se_comp_card_one", "se_card_obtained", "se_card_received", "se_comp_card_one_2");

    /// <summary>Plays the sounds of an answer that leads on.</summary>
    public static void PlayAccept() => Play("se_sys_check", "se_sys_ok");

    /// <param name="randomize">Whether the wait is anything up to the time.</param>
    public static IEnumerator<Wait> PlaySoundAsync(string label, float time, bool randomize)
    {
        yield return Wait.Seconds(randomize ? time * World.Current.Random.NextSingle() : time);
        Play(label);
    }

    /// <param name="limit">How often the sound plays; -1 goes on until the routine is stopped.</param>
    public static IEnumerator<Wait> PlayLoop(string label, float time, int limit = -1)
    {
        for (int played = 0; limit == -1 || played < limit; played++)
        {
            Play(label);
            yield return Wait.Seconds(time);
        }
    }
}
