namespace Orvo.Server;

/// <summary>What an account remembers for both map modes.</summary>
sealed class MapState
{
    /// <summary>The map pages served so far, which gives each its own number.</summary>
    public int Visits { get; set; }

    public bool IsHighSpeed { get; set; }

    public bool IsBattleSkip { get; set; }

    public bool ShowsMiniMap { get; set; } = true;

    /// <summary>Keeps the switches that an accepted post carries.</summary>
    public void SaveSwitches(Call call)
    {
        IsHighSpeed = Switch("ui_highspeed_flag", "true") ?? IsHighSpeed;
        IsBattleSkip = Switch("battle_skip_flag", "1") ?? IsBattleSkip;
        ShowsMiniMap = Switch("ui_minimap_flag", "true") ?? ShowsMiniMap;

        bool? Switch(string key, string on) => call.Has(key) ? call[key] == on : null;
    }
}
