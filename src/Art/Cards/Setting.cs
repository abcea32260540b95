namespace Orvo.Art;

/// <summary>The backdrops of cards.</summary>
enum Setting
{
    /// <summary>Ridges or towers, for people.</summary>
    Land,
    /// <summary>A wide lit plain below y = 560, for machines that stand on it.</summary>
    Plain,
    /// <summary>The edge of a planet, streaks and far ships.</summary>
    Space,
}
