namespace Orvo.Engine;

/// <summary>The directions in which an object takes the size of what is in it.</summary>
[Flags]
public enum Fit : byte
{
    none = 0,
    width = 1,
    height = 2,
    both = width | height,
}
