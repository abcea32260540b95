namespace Orvo.Engine;
/// <summary>Looked up at each copy: the language may have changed.</summary>
sealed class TextValue(Func<string> text) : PlannedValue
{
    public override object For(CopyParts parts) => text();

    public override void Put(object target, TemplateMember member, CopyParts parts)
    {
        if (target is Text label && member.Name == nameof(Text.text))
            label.Follow(text);
        else
            base.Put(target, member, parts);
    }
}
