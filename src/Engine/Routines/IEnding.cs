namespace Orvo.Engine;

/// <summary>Something that will be over one day, and that routines can wait for.</summary>
public interface IEnding
{
    bool IsCompleted { get; }
}
