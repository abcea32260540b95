namespace Orvo.Server;

/// <summary>The two ships of a war, with the numbers that scripts give them.</summary>
enum WarSide
{
    Own = 1,
    Enemy = 2,
}
