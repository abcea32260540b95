namespace Orvo.Engine;

/// <summary>A thing that will be over one day, and for which routines can wait.</summary>
public interface IEnding
{
    bool IsCompleted { get; }
}
