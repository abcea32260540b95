namespace Orvo.Core;
/// <summary>Where this installation keeps what outlives the program.</summary>
public sealed record DataFolder(string Path);
