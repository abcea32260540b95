namespace Orvo.Shop;

/// <summary>Keeps a text until it is asked to show it.</summary>
public sealed class SingleCanvasObjectUtil : Component
{
    public Text m_TargetText = null!;
    public string m_SourceText = "";

    [Callable]
    public void SetSourceText(string text) => m_SourceText = text;

    [Callable]
    public void SetTargetText() => m_TargetText.text = m_SourceText;
}
