namespace Orvo.WarshipCombat;

/// <summary>The texts of the command screen, which the server sends with its first reply.</summary>
sealed class LanguageTable
{
    Json languageConf;

    /// <returns>False when the reply has no table.</returns>
    public bool setLanguageConf(Json reply)
    {
        var table = reply["event_conf_list"];
        if (table.IsObject)
            languageConf = table;
        return table.IsObject;
    }

    /// <returns>The text; empty for a key that the table lacks.</returns>
    public string getLang(string key) => languageConf[key].Text ?? "";

    /// <summary>Fills values into a text. One whose placeholders make no sense is shown as it is.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values) => getLang(key).Fill(values);
}
