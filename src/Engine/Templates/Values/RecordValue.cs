namespace Orvo.Engine;
/// <summary>Gives a field a plain record, a new one in each copy. Files with stored records are such a value, too.</summary>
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
