namespace Orvo.Battle;

/// <summary>How a skill is shown on the cards that it touches.</summary>
enum SkillShow
{
    /// <summary>The game's own table doesn't tell; those that come with battles may.</summary>
    Unknown,
    Nothing,

    /// <summary>An effect that plays once.</summary>
    Effect,

    /// <summary>The mark that stays for a turn.</summary>
    Mark,

    /// <summary>A mark while the battle runs and the skill is sure to help its own side, else an effect.</summary>
    MarkOrEffect,

    Cloak,

    // Each of these has a show of its own.
    Master,
    Dictator,
    Revenge,
    Station,
}
