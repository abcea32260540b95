namespace Orvo.Shop;

/// <summary>Lets a button turn the purchase history to another page.</summary>
public sealed class AlternativeAddListener : Component
{
    /// <summary>The path of the page's file. Without one the button does nothing.</summary>
    public string m_Url = "";

    public Buy_History_Parser? m_BHP;

    [Callable]
    public void SetUrl(string text) => m_Url = text;

    [Callable]
    public void Parse()
    {
        if (m_Url.Length > 0)
            m_BHP?.Parse(m_Url);
    }
}
