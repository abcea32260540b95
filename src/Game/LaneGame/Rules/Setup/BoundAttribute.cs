namespace Orvo.Quest;

/// <summary>The server's set-up may fill this property, under the property's own name.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class BoundAttribute : Attribute;
