namespace Orvo.Quest;

/// <summary>Marks a property that the server's set-up may fill, under the property's own name.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class BoundAttribute : Attribute;
