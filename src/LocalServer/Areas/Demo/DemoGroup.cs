namespace Orvo.Server;

/// <summary>A heading of the demo page with its buttons. They are for developers, and stay English.</summary>
sealed record DemoGroup(string Name, IEnumerable<DemoLink> Links);
