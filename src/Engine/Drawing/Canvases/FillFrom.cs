namespace Orvo.Engine;

/// <summary>The side from which an image fills up.</summary>
public enum FillFrom : byte
{
    left, right, bottom, top,
}
