namespace Orvo.Engine;

/// <summary>The looks of the mouse pointer.</summary>
public enum Cursor : byte
{
    Arrow,

    /// <summary>The pointer lies on something that can be pressed.</summary>
    Hand,

    /// <summary>The pointer lies on text that can be edited.</summary>
    Text,
}
