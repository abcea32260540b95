namespace Orvo.WarshipCombat;

/// <summary>Gives the text beside it its words from the server's language table.</summary>
public sealed class BridgeLabel : Component
{
    public string key = "";

    internal void Show(LanguageTable words)
    {
        if (key.Length > 0)
            Object.Get<Text>()!.Set(words.getLang(key));
    }
}
