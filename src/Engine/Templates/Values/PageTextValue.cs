namespace Orvo.Engine;
/// <summary>Gives a field the text that the page has sent. Without one, the written text stays.</summary>
sealed class PageTextValue(string name, TemplateTexts texts) : PlannedValue
{
    public override string? For(CopyParts parts) => name.Length > 0 ? texts.OfPage?.Invoke(name) : null;

    public override void Put(object target, TemplateMember member, CopyParts parts)
    {
        if (For(parts) is { } text)
            member.Set(target, text);
    }
}
