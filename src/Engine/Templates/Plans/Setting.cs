namespace Orvo.Engine;
/// <summary>A field, and the value that it gets in each copy.</summary>
readonly record struct Setting(TemplateMember Member, PlannedValue Value);
