namespace Orvo.Engine;
/// <summary>Gives a field a text of the player's language. It is looked up at each copy, since the language may have changed.</summary>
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
