namespace Orvo.Engine;
/// <summary>A plain record inside a component, or a stored one: each copy has its own.</summary>
sealed class RecordValue(TemplateType type, List<Setting> settings) : PlannedValue
{
    public TemplateType Type => type;

    public override object For(CopyParts parts)
    {
        object record = type.Create();
        foreach (var (member, value) in settings)
            value.Put(record, member, parts);
        return record;
    }
}
