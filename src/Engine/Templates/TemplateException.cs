namespace Orvo.Engine;

/// <summary>Tells what is wrong with a written value. The place in the file is added by whoever reads it.</summary>
sealed class TemplateException(string message) : Exception(message)
{
    /// <summary>A placeholder that shows what is missing.</summary>
    public object? Instead { get; init; }
}
