namespace Orvo.Consts;

/// <summary>Tells an editor of templates to show a field without letting anybody change it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotEditabeAttribute : Attribute;
