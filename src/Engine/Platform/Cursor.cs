namespace Orvo.Engine;

/// <summary>What the mouse pointer looks like.</summary>
public enum Cursor : byte
{
    Arrow,

    /// <summary>Over something that can be pressed.</summary>
    Hand,

    /// <summary>Over text that can be edited.</summary>
    Text,
}
