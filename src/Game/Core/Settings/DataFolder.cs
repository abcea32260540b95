namespace Orvo.Core;
/// <summary>The folder in which this installation keeps what outlives the program.</summary>
public sealed record DataFolder(string Path);
