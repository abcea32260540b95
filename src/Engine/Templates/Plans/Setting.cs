namespace Orvo.Engine;
/// <summary>A field and what it gets.</summary>
readonly record struct Setting(TemplateMember Member, PlannedValue Value);
