namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>Decides between the music of the sector, a boss, an encounter and danger, and starts a piece only when it changes.</summary>
sealed class GOMusic(MapValues page, Action<string> play)
{
    string? _theme = page.Text("music_file"), _playing = page.Text("music_file");
    bool _isInDanger;

    public void SetDanger(bool isInDanger)
    {
        if (isInDanger == _isInDanger)
            return;
        _isInDanger = isInDanger;
        Resume();
    }

    public void PlayBoss()
    {
        _theme = Named("boss_music_file") ?? _theme;
        Play(Named("boss_music_file"));
    }

    public void PlayEncounter() => Play(Named("change_music_file"));

    /// <summary>Returns to the music that belongs to the board.</summary>
    public void Resume() => Play((_isInDanger ? Named("pinch_music_file") : null) ?? _theme);

    string? Named(string key) => page.CheckKeyNotEmpty(key) ? page.Text(key) : null;

    void Play(string? label)
    {
        if (label == null || label == _playing)
            return;
        _playing = label;
        play(label);
    }
}
