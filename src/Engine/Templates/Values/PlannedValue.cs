namespace Orvo.Engine;
/// <summary>The value that a field gets in each copy.</summary>
abstract class PlannedValue
{
    public abstract object? For(CopyParts parts);

    public virtual void Put(object target, TemplateMember member, CopyParts parts) => member.Set(target, For(parts));
}
