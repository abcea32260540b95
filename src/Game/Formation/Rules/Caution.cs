namespace Orvo.Formation;

/// <summary>The questions and warnings of the formation editor.</summary>
enum Caution
{
    /// <summary>Hides the one that is shown.</summary>
    None = 0,
    Template1 = 1,
    Template2 = 2,
    Template3 = 3,
    Automatic = 4,
    Copy = 5,
    Clear = 6,
    Leave = 7,
    OverLimit = 8,
    Recovery = 9,
    Template4 = 11,
    Template5 = 12,
    Template6 = 13,
}
