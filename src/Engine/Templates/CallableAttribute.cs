namespace Orvo.Engine;
/// <summary>Templates and animations may call this method, and no other.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallableAttribute : Attribute;
